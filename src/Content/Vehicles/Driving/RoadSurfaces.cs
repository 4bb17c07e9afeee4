using Kerbline.Engine.Physics;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>
/// What roads are made of, for the colliders of sceneries, and how each feels to a tyre. A collider without one counts as
/// asphalt.
/// </summary>
public static class RoadSurfaces
{
    private sealed record Row(
        string Name, float Grip, float Rolling, float Holding, bool Smokes, bool Marks, CarDynamics.SurfaceType Type, float Print = 0, float Spray = 0);

    private static readonly Row[] rows =
    [
        new("Asphalt", 1, 0.012f, 1, true, true, CarDynamics.SurfaceType.track),
        new("Concrete", 0.95f, 0.012f, 1, true, true, CarDynamics.SurfaceType.track),
        new("Cobble", 0.85f, 0.018f, 1, false, true, CarDynamics.SurfaceType.track),
        new("Gravel", 0.65f, 0.035f, 1, false, false, CarDynamics.SurfaceType.offroad),
        new("Grass", 0.55f, 0.05f, 0.9f, false, false, CarDynamics.SurfaceType.grass),
        new("Sand", 0.5f, 0.1f, 1, false, false, CarDynamics.SurfaceType.sand),
        new("Ice", 0.25f, 0.012f, 0.3f, false, false, CarDynamics.SurfaceType.oil, Print: 0.05f, Spray: 0.2f),
        new("Snow", 0.5f, 0.02f, 0.9f, false, false, CarDynamics.SurfaceType.sand, Print: 0.16f, Spray: 0.8f),
        new("Snowy road", 0.7f, 0.016f, 1, false, false, CarDynamics.SurfaceType.sand, Print: 0.12f, Spray: 0.5f),
        new("Deep snow", 0.5f, 0.1f, 0.9f, false, false, CarDynamics.SurfaceType.sand, Print: 0.28f, Spray: 1)
    ];

    private static readonly PerRun<Surface[]> surfaces = new(() => [.. rows.Select(row => new Surface(row.Name))]);

    public static Surface Asphalt => surfaces.Value[0];

    public static Surface Concrete => surfaces.Value[1];

    public static Surface Cobble => surfaces.Value[2];

    public static Surface Gravel => surfaces.Value[3];

    public static Surface Grass => surfaces.Value[4];

    public static Surface Sand => surfaces.Value[5];

    public static Surface Ice => surfaces.Value[6];

    /// <summary>Rolled flat, for driving on it.</summary>
    public static Surface Snow => surfaces.Value[7];

    /// <summary>Cleared and gritted, with snow between the tracks.</summary>
    public static Surface SnowyRoad => surfaces.Value[8];

    /// <summary>Beside the roads, where nobody has driven.</summary>
    public static Surface DeepSnow => surfaces.Value[9];

    /// <summary>For <see cref="CarDynamics.physicMaterials"/>.</summary>
    internal static List<MyPhysicMaterial> Table() => [.. rows.Select((row, index) => new MyPhysicMaterial
    {
        physicMaterial = surfaces.Value[index],
        grip = row.Grip,
        rollingFriction = row.Rolling,
        staticFriction = row.Holding,
        isSkidSmoke = row.Smokes,
        isSkidMark = row.Marks,
        surfaceType = row.Type,
        print = row.Print,
        spray = row.Spray
    })];
}
