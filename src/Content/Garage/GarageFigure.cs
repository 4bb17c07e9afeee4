using Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Vehicles;
using NewGarage;
using VirovovIror.Controls;

namespace Kerbline.Content.Garage;

/// <summary>A vehicle in the garage with its trailer, its middle at the object's place, in the colour that the player chose.</summary>
internal sealed class GarageFigure : Behaviour
{
    private Vector3 place; // of the vehicle, so that its middle is that of the platform
    private VehicleFigure[] parts = [];

    public string vehicleId = "";
    public VehicleFigure vehicle = null!;

    /// <summary>Length, width and height of the whole, around the object.</summary>
    public Bounds Size { get; set; }

    public static void Build(SceneObject root, string id)
    {
        const float glare = 0.4f; // nobody buys what he cannot see for its lamps
        var model = VehicleCatalogue.Find(id)!;
        var size = model.Bounds;
        if (model is { Trailer: { Coupling: var pulled } trailer, Coupling: { } ball })
            size = size.Including(trailer.Bounds with { Centre = trailer.Bounds.Centre + ball - (pulled ?? Vector3.Zero) });

        var middle = size.Centre with { Y = 0 };
        var figure = VehicleFigure.Place(model, root.Transform);
        figure.Transform.LocalPosition = -middle;
        foreach (var part in root.GetAllInChildren<VehicleFigure>(inactiveToo: true))
            (part.DetailLimit, part.Glare) = (0, glare);

        KeepReadable(root);
        root.Add<GarageFlares>(lamps => lamps.carFlares = figure);
        root.Add<GarageFigure>(made => (made.vehicleId, made.vehicle, made.Size) = (id, figure,
            size with { Centre = size.Centre - middle }));
    }

    /// <summary>Garage and cards are never mirrored, so what is written on vehicles stays as it is.</summary>
    public static void KeepReadable(SceneObject root)
    {
        foreach (var writing in root.GetAllInChildren<ReadableWriting>(inactiveToo: true))
        {
            writing.Invert(false);
            World.DestroyNow(writing);
        }
    }

    /// <summary>After the player has chosen another colour.</summary>
    public void Refresh() => vehicle.Paint = Paints.ChosenFor(vehicleId) ?? vehicle.Vehicle!.Paint;

    /// <summary>The improved part shows itself: wheels turn, brake lamps glow, or head lamps flash.</summary>
    public void ShowUpgrade(int level) => RunTask(Present(level));

    /// <summary>The lamps greet a new owner.</summary>
    public void Greet() => ShowUpgrade(level: 3);

    protected override void Created()
    {
        Refresh();
        place = vehicle.Transform.LocalPosition;
        parts = Object.GetAllInChildren<VehicleFigure>(inactiveToo: true);
    }

    /// <summary>Another vehicle rolls onto the platform while the player looks on.</summary>
    protected override void Switched(bool on)
    {
        if (!on)
            return;

        Rest(); // he may have gone on to another one while it moved
        if (GarageManager.Instance is { garageCamera.Active: true })
            RunTask(RollIn());
    }

    private IEnumerator<Wait> RollIn()
    {
        const float way = 6, time = 0.9f; // metres, seconds
        float left = way;
        for (float passed = 0; passed < time; passed += Clock.RealDelta)
        {
            float rest = MathF.Pow(1 - passed / time, 2) * way;
            Roll(left - rest);
            left = rest;
            vehicle.Transform.LocalPosition = place - new Vector3(0, 0, left);
            yield return Wait.Frame;
        }

        vehicle.Transform.LocalPosition = place;
    }

    private void Roll(float metres)
    {
        foreach (var part in parts)
        {
            for (int i = 0; i < part.Wheels.Count; i++)
                part.Wheels[i].LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.UnitX, metres / part.Vehicle!.Wheels[i].Radius);
        }
    }

    private IEnumerator<Wait> Present(int level)
    {
        const float time = 1.8f; // seconds
        const float lock_ = 38; // degrees
        for (float passed = 0; passed < time; passed += Clock.RealDelta)
        {
            float wave = MathF.Sin(passed / time * MathF.Tau), on = passed % 0.45f < 0.28f ? 1 : 0;
            if (level == 1)
                Steer(wave * lock_);
            else
                vehicle.SetLamp(level == 2 ? VehicleLamps.Brake : VehicleLamps.Head, on);

            yield return Wait.Frame;
        }

        Rest();
    }

    /// <summary>In its place, with straight wheels and the lamps of one who is looked at.</summary>
    private void Rest()
    {
        vehicle.Transform.LocalPosition = place;
        Steer(0);
        vehicle.SetLamp(VehicleLamps.Brake, 0);
        Object.Get<GarageFlares>()?.ShowAgain();
    }

    private void Steer(float angle)
    {
        for (int i = 0; i < 2 && i < vehicle.Wheels.Count; i++)
            vehicle.Wheels[i].LocalAngles = new Vector3(0, angle, 0);
    }
}
