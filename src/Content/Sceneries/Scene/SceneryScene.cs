using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Weather;
using Kerbline.Content.Vehicles;
using Kerbline.Content.Vehicles.Driving;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Performance;
using VirovovIror.Audio;
using VirovovIror.Levels;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Builds the scene of a scenery.</summary>
internal static class SceneryScene
{
    /// <summary>The town that was built last, with what it is made from: players often come back to it.</summary>
    private static readonly PerRun<(Scenery Scenery, SceneryParts Parts)?> last = new();

    /// <summary>Metres, of the town that was built last. Null: it has no water.</summary>
    public static float? WaterLevel => last.Value?.Parts.WaterLevel;

    public static IEnumerable<float> Build(Engine.Scene scene, Scenery scenery)
    {
        scene.Surroundings = scenery.Sky();
        string[] keptVehicles = [.. VehicleCatalogue.Kept];
        bool hasPictures = HouseObjects.HasPictures;
        var former = last.Value is { } town && (town.Scenery.Plan, town.Scenery.Land) == (scenery.Plan, scenery.Land) ? town.Parts : null;
        last.Value = null; // memory has room for one of them
        var making = Background.Run(_ => SceneryParts.Make(scenery, keptVehicles, hasPictures, former));
        while (!making.IsDone)
            yield return 0.1f;
        if (making.Error != null)
            throw making.Error;

        var parts = making.Result!;
        foreach (var vehicle in parts.Vehicles)
            VehicleCatalogue.Keep(vehicle);

        new SceneObject("Extras").Add<PerformanceHelper>(extras =>
        {
            (extras.Slow_, extras.Medium_, extras.Medium_Fast_) = (new(0, 1, 0.5f), new(0, 1, 0.25f), new(0.5f, 2));
            extras.flarePulseFrequency = 0.07f;
        });
        AddGround(parts);
        yield return 0.5f;
        HouseObjects.Add(parts);
        yield return 0.6f;
        var crossings = RoadGraph.Add(parts.City, scenery);
        RoadVolumes.Add(parts.City, crossings);
        yield return 0.7f;
        SignalObjects.Add(parts.City.TrafficLights, crossings);
        FurnitureObjects.Add(parts.Things, scene.Surroundings, parts.Furniture);
        CafeGuests.Add(parts, scene.Surroundings);
        RoadSigns.Add(parts.City);
        ParkedCars.Add(parts.City);
        ParkingAreas.Add(parts.City);
        MatchBays.Add(parts.City);
        Ferry.Add(parts.City);
        QuayEdge.Add(parts.Quays);
        GreatThings.Add(parts);
        ForkLiftWork.Add(parts.City, parts.Terrain.HeightAt);
        SeasonalThings.Add(parts.City);
        HeightBars.Add(parts.City);
        MapEdge.Add(parts.City);
        DeepWater.Add(parts);
        if (scenery.Storm is { } storm)
            StormObjects.Add(storm, scene.Surroundings);
        if (parts.City.Season.IsWinter)
            new SceneObject("Frost").Add<FrostedPanes>();
        FrostedStations.Add(parts.Things);

        new SceneObject("Haze").Add<ChangeFogParamsOnTargetPerformance>();
        new SceneObject("Light").Add<SceneryLight>(light => light.NeedsLamps = scenery.NeedsLamps);
        new SceneObject("Ambience").Add<PlayAmbientAudio>(sound => sound.audioKey = scenery.Ambience);
        if (!scenery.NeedsLamps)
            BirdFlock.Add(Color.Hex(parts.City.Season.IsPort ? 0xE9ECEE : 0x4A4F57)); // gulls, or pigeons

        last.Value = (scenery, parts with { Facades = null, Vehicles = [] });
        yield return 0.9f;
    }

    private static void AddGround(SceneryParts parts)
    {
        var root = new SceneObject("Ground").Transform;
        var material = new Material(Shading.Ground);
        foreach (var cell in parts.Ground)
            cell.Show("Ground", root, material, castsShadow: false);
        if (parts.Water is { } water)
            new SceneObject("Water", root).Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) =
                (water, new Material(Shading.Water), false));
        bool isWinter = parts.City.Season.IsWinter;
        foreach (var (mesh, kinds) in parts.SolidGround)
        {
            // In winter bodywork touches little else of it than snow, which gives way.
            var solid = new SceneObject(isWinter ? "Snow bank" : "Solid ground", root) { Fixed = true, Tag = isWinter ? TagNames.Movable : "" };
            solid.Add<MeshShape>(shape => (shape.Mesh, shape.PartSurfaces) = (mesh, [.. kinds.Select(kind => SurfaceOf(kind, isWinter))]));
        }
    }

    private static Surface SurfaceOf(GroundKind kind, bool isWinter) => kind switch
    {
        GroundKind.Asphalt when isWinter => RoadSurfaces.SnowyRoad,
        GroundKind.Grass or GroundKind.Sand when isWinter => RoadSurfaces.DeepSnow,
        GroundKind.Concrete when isWinter => RoadSurfaces.Snow,
        GroundKind.Concrete => RoadSurfaces.Concrete,
        GroundKind.Gravel => RoadSurfaces.Gravel,
        GroundKind.Grass => RoadSurfaces.Grass,
        GroundKind.Sand => RoadSurfaces.Sand,
        GroundKind.Ice => RoadSurfaces.Ice,
        _ => RoadSurfaces.Asphalt
    };
}
