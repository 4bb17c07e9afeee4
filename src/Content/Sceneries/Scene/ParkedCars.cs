using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Cars that stand in their bays for ever: drawn together kind by kind, each with solid boxes.</summary>
internal static class ParkedCars
{
    /// <summary>Metres.</summary>
    private const float GoneFrom = 240;

    /// <summary>Long bays are for buses and lorries.</summary>
    private const float LongBay = 9;

    private static readonly string[] cars = ["Torvan_T150", "Marnik_Estate", "KestoCX", "Pelka_S", "ArdenVan", "LindenMS"];

    private static readonly string[] longOnes = ["Hollin_M8", "Grent_L8"], lorries = ["Grent_L8"];

    private static readonly int[] paints =
        [0xD9DADB, 0xF0F0EE, 0x2B2D31, 0x6F757B, 0xB0342C, 0x2F5F9E, 0xA9B0B5, 0x3C6B52, 0xD9A441, 0x7FA3B8, 0x8C3B34, 0x4A4F57];

    /// <summary>Ids of the vehicles that this city needs.</summary>
    public static IEnumerable<string> Vehicles(City city) => Kinds(city).Select(kind => kind.Key);

    public static void Add(City city)
    {
        var root = new SceneObject("Parked cars").Transform;
        var plates = new ParkedPlates(root);
        foreach (var kind in Kinds(city))
            AddKind(VehicleCatalogue.Find(kind.Key)!, [.. kind], root, plates);
    }

    private static void AddKind(VehicleModel vehicle, Thing[] places, Transform root, ParkedPlates plates)
    {
        var home = new SceneObject(vehicle.Name, root);
        var bodies = AddModels(home, vehicle, vehicle.Body, [.. vehicle.Levels, new DetailLevel(GoneFrom, null)], places.Length);
        bodies.ShadowMesh = vehicle.Shadow;
        var wheels = vehicle.Wheels.Select(wheel => AddModels(home, vehicle, wheel.Mesh, wheel.Levels, places.Length)).ToArray();
        for (int i = 0; i < places.Length; i++)
        {
            var place = places[i];
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, place.Yaw * MathF.PI / 180);
            // The body's middle stands in the middle of the bay.
            var at = place.At - Vector3.Transform(vehicle.Bounds.Centre with { X = 0, Y = 0 }, turn);
            var paint = Color.Hex(paints[(int)(MathF.Abs(place.At.X * 13.7f + place.At.Z * 5.9f) % paints.Length)]);
            bodies.Items[i] = new ModelCopy(at, turn) { Tint = paint };
            for (int k = 0; k < wheels.Length; k++)
            {
                var wheel = vehicle.Wheels[k];
                wheels[k].CastsShadow = false;
                wheels[k].Items[i] = new ModelCopy(at + Vector3.Transform(wheel.Place, turn),
                    turn * wheel.MeshRotation)
                { Tint = paint };
            }

            var own = plates.Add(vehicle, at, turn);
            AddSolid(vehicle, at, turn, home.Transform).Add<StandingCar>(car =>
                (car.vehicle, car.paint, car.crowd, car.number, car.plates) = (vehicle, paint, [bodies, .. wheels], i, own)).Enabled = false;
        }

        bodies.Changed();
        home.Add<ReadableWriting>();
        foreach (var wheel in wheels)
            wheel.Changed();
    }

    private static ManyModels AddModels(SceneObject home, VehicleModel vehicle, Mesh mesh, IReadOnlyList<DetailLevel> levels,
        int count)
    {
        var models = home.Add<ManyModels>();
        (models.Mesh, models.Levels, models.Materials, models.Count) = (mesh, levels, vehicle.Materials, count);
        return models;
    }

    private static SceneObject AddSolid(VehicleModel vehicle, Vector3 at, Quaternion turn, Transform root)
    {
        var solid = new SceneObject("Parked car", root) { Fixed = true };
        (solid.Transform.LocalPosition, solid.Transform.LocalRotation) = (at, turn);
        foreach (var box in vehicle.Boxes)
            solid.Add<BoxShape>(shape => (shape.Centre, shape.Size) = (box.Centre, box.Size));

        var size = vehicle.Bounds.Size;
        var ground = new SceneObject("Soft shadow", solid.Transform);
        ground.Transform.LocalPosition = vehicle.Bounds.Centre with { Y = 0.02f };
        ground.Add<SoftShadow>(shadow => shadow.Size = new Vector2(size.X - 0.1f, size.Z - 0.2f));
        return solid;
    }

    private static IEnumerable<IGrouping<string, Thing>> Kinds(City city) =>
        city.Things.Where(thing => thing.Kind == ThingKind.ParkedCar).GroupBy(thing => KindOf(thing, city.Plan.IsHarbour));

    private static string KindOf(Thing thing, bool isHarbour)
    {
        var ids = thing.Size <= LongBay ? cars : isHarbour ? lorries : longOnes;
        return ids[(int)(MathF.Abs(thing.At.X * 3.7f + thing.At.Z * 11.3f) % ids.Length)];
    }
}
