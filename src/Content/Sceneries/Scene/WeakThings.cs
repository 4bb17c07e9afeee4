using GameStateRecording;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Traffic.Signs;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>
/// Fences of meadows and road signs. They hold a car, but nothing heavy: that lays them flat and drives on, also when it stands right over
/// one, and pays for them as for a cone. With the next vehicle all of them stand again.
/// </summary>
internal sealed class WeakThings : Behaviour
{
    private const float heavy = 4000; // kilograms

    /// <summary>In the order in which they fell. After a rewind the last ones stand.</summary>
    private readonly List<(int Piece, float Side)> fallen = [];
    private int lying;
    private ScenerySpeedSign[]? numbers;
    private Vehicle? vehicle;

    /// <summary>A copy and a solid thing for each piece.</summary>
    public ManyModels models = null!;
    public SceneObject[] solids = [];

    protected override void Created() => Object.Add<SettingsRecorder>().Remember(() => lying, Show);

    protected override void Frame()
    {
        var now = GameManager.Instance?.Vehicle.Alive();
        if (now == vehicle)
            return;

        vehicle = now;
        Show(0);
        bool isHeavy = now?.Rigidbody.Mass >= heavy;
        foreach (var solid in solids)
            solid.Tag = isHeavy ? TagNames.Movable : "";

        if (!isHeavy)
            return;

        now!.Rigidbody.Object.Add<Weight>(weight => weight.things = this);
        foreach (var trailer in now.Trailers)
            trailer.Rigidbody.Object.Add<Weight>(weight => weight.things = this);
    }

    private bool TryLay(in Contact contact)
    {
        int piece = Array.IndexOf(solids, contact.Other.Object);
        if (piece < 0)
            return false;

        var thing = solids[piece].Transform;
        fallen.RemoveRange(lying, fallen.Count - lying);
        fallen.Add((piece, Vector3.Dot(contact.Own.Transform.Position - thing.Position, thing.Forward) > 0 ? -1 : 1));
        Show(lying + 1);
        return true;
    }

    private void Show(int count)
    {
        if (count == lying)
            return;

        const float flat = 84 * MathF.PI / 180;
        for (int i = 0; i < fallen.Count; i++)
        {
            var (piece, side) = fallen[i];
            solids[piece].Active = i >= count;
            var lean = i < count ? Quaternion.CreateFromAxisAngle(Vector3.UnitX, side * flat) : Quaternion.Identity;
            models.Items[piece].Rotation = solids[piece].Transform.Rotation * lean;
            NumberOf(piece)?.Object.Active = i >= count;
        }

        lying = count;
        models.Changed();
    }

    /// <summary>Of a speed sign, which stands there by itself.</summary>
    private ScenerySpeedSign? NumberOf(int piece)
    {
        const float near = 0.3f; // metres on the ground
        numbers ??= [.. World.FindAll<ScenerySpeedSign>()];
        var place = solids[piece].Transform.Position;
        return Array.Find(numbers, number => number.IsAlive && ((number.Transform.Position - place) with { Y = 0 }).Length() < near);
    }

    /// <summary>On each body of a heavy vehicle.</summary>
    private sealed class Weight : Behaviour
    {
        private const float kept = 0.9f; // of its speed

        public WeakThings things = null!;

        protected override void ContactBegan(in Contact contact)
        {
            if (things.TryLay(contact))
                Object.Get<Body>()!.Velocity = contact.RelativeVelocity * kept;
        }

        /// <summary>It was put there, or came over it on a slope.</summary>
        protected override void ContactLasted(in Contact contact) => things.TryLay(contact);
    }
}
