using GameStateRecording;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>A fork-lift at work between two places of the plan. It waits while somebody is in its way.</summary>
internal sealed class ForkLiftWork : Behaviour
{
    private readonly LoadingRound.Pose[] places = new LoadingRound.Pose[LoadingRound.Loads];
    private readonly Collider[] found = new Collider[8];
    private readonly Transform[] loads = new Transform[LoadingRound.Loads];
    private LoadingRound round = null!;
    private Transform lift = null!, forks = null!;

    /// <summary>Seconds that it has stood before others.</summary>
    private float waited;

    public static void Add(City city, Func<Vector2, float> heightAt)
    {
        var material = new Material(Shading.Solid);
        foreach (var thing in city.Plan.Things.Where(thing => thing is { Kind: nameof(Furniture.ThingKind.ForkLift), To: not null }))
        {
            var way = thing.To!.Value - thing.At;
            var home = new SceneObject("Fork-lift at work");
            home.Transform.LocalPosition = new Vector3(thing.At.X, heightAt(thing.At), thing.At.Y);
            home.Transform.LocalAngles = new Vector3(0, Bearings.Of(way), 0);
            home.Add<ForkLiftWork>(work => work.Begin(way.Length(), material));
        }
    }

    protected override void Created() => Object.Add<SettingsRecorder>().Remember(() => waited, known => waited = known);

    protected override void Frame()
    {
        if (IsBlocked())
            waited += Clock.Delta;
        Show();
    }

    private void Begin(float length, Material material)
    {
        round = new LoadingRound(length);
        lift = Part("Fork-lift", ForkLiftModel.Truck, new Bounds(new Vector3(0, 1.05f, -0.35f), new Vector3(1.2f, 2.1f, 2.5f)));
        forks = new SceneObject("Forks", lift).Transform;
        forks.Object.Add<Model>(model => (model.Mesh, model.Material) = (ForkLiftModel.Forks, material));
        for (int i = 0; i < loads.Length; i++)
            loads[i] = Part("Pallet", ForkLiftModel.Pallet(i), new Bounds(new Vector3(0, 0.65f, 0), new Vector3(1.1f, 1.3f, 1.1f)));
        Show();

        Transform Part(string name, Mesh mesh, Bounds solid)
        {
            var part = new SceneObject(name, Transform);
            part.Add<Model>(model => (model.Mesh, model.Material) = (mesh, material));
            part.Add<BoxShape>(box => (box.Centre, box.Size) = (solid.Centre, solid.Size));
            part.Add<Body>(body => body.IsKinematic = true);
            return part.Transform;
        }
    }

    private void Show()
    {
        var (pose, height) = round.At(MathF.Max(0, (GameManager.Instance?.ElapsedTime ?? 0) - waited), places);
        Place(lift, pose);
        forks.LocalPosition = new Vector3(0, height, 0);
        for (int i = 0; i < loads.Length; i++)
            Place(loads[i], places[i]);
    }

    private static void Place(Transform part, in LoadingRound.Pose pose)
    {
        part.LocalPosition = new Vector3(pose.At.X, pose.Height, pose.At.Y);
        part.LocalAngles = new Vector3(0, Bearings.Of(pose.Ahead), 0);
    }

    /// <summary>Only vehicles and people count, not what lies about.</summary>
    private bool IsBlocked()
    {
        const float near = 30; // metres
        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle || Vector3.Distance(vehicle.Transform.Position, lift.Position) > near)
            return false;

        var room = new Bounds(lift.Position + Vector3.UnitY, new Vector3(2.6f, 1.2f, 7));
        int count = Casts.InBox(room, lift.Rotation, LayerSet.All, found);
        for (int i = 0; i < count; i++)
        {
            if (found[i].Body is { IsKinematic: false })
                return true;
        }

        return false;
    }
}
