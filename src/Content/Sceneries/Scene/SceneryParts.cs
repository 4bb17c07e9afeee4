using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Houses;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>All meshes of a scenery, made beside the game.</summary>
internal sealed record SceneryParts
{
    public required City City { get; init; }

    public required Terrain Terrain { get; init; }

    public required IReadOnlyList<CellMeshes> Ground { get; init; }

    public required IReadOnlyList<(Mesh Mesh, GroundKind[] Kinds)> SolidGround { get; init; }

    public required HouseMaker Houses { get; init; }

    /// <summary>Pieces of the edge of the land.</summary>
    public required IReadOnlyList<(Vector2 From, Vector2 To)> Quays { get; init; }

    /// <summary>Null when they are painted already.</summary>
    public required Picture? Facades { get; init; }

    public required FurnitureModels Furniture { get; init; }

    /// <summary>Null without a lake.</summary>
    public required Mesh? Water { get; init; }

    /// <summary>Metres; null without a lake.</summary>
    public float? WaterLevel => Water == null ? null : Terrain.HasLake ? Landscape.WaterLevel : Waterside.Level;

    /// <summary>Null where no road crosses water.</summary>
    public required Mesh? Bridge { get; init; }

    /// <summary>Those of the city and the trees of the country.</summary>
    public required IReadOnlyList<Thing> Things { get; init; }

    /// <summary>New kinds among those that are parked or in the traffic.</summary>
    public required IReadOnlyList<VehicleModel> Vehicles { get; init; }

#pragma warning disable RS0030 // runs in the background already: these parts are made side by side
    /// <param name="former">The same town, perhaps under another sky: it is taken as it is.</param>
    public static SceneryParts Make(Scenery scenery, IReadOnlyCollection<string> keptVehicles, bool hasPictures, SceneryParts? former)
    {
        var facades = System.Threading.Tasks.Task.Run(() => hasPictures ? null : FacadePictures.Make());
        var city = former?.City ?? CityMaker.Make(scenery.Plan);
        string[] newVehicles = [.. ParkedCars.Vehicles(city).Union(TrafficFleet.Vehicles(scenery.Cars, city.Plan.IsHarbour)).Except(keptVehicles)];
        var vehicles = System.Threading.Tasks.Task.Run(() => VehicleCatalogue.MakeAll(newVehicles));
        if (hasPictures) // goes on while the scene is put together
            vehicles.ContinueWith(made => VehicleCatalogue.MakeLooks(made.Result), System.Threading.Tasks.TaskScheduler.Default);
        if (former != null)
            return former with { Facades = facades.Result, Vehicles = vehicles.Result };

        var terrain = GroundMaker.MakeTerrain(city, scenery.Land);
        Thing[] things =
        [
            .. city.Things.Where(thing => !city.IsWater(new(thing.At.X, thing.At.Z))),
            .. WoodMaker.Make(city, terrain).Concat(SightMaker.Make(city, terrain)).Where(thing => !city.IsWater(new(thing.At.X, thing.At.Z))
                && (thing.Kind == ThingKind.SnowStake || !city.IsIce(new(thing.At.X, thing.At.Z))) && city.Season.Stands(thing.Kind)
                && !city.Plan.Clear.Any(outline => Blocks.Polygon.Contains(outline, new(thing.At.X, thing.At.Z)))),
            .. PlacedThings.Make(city, terrain)
        ];
        var dugOut = city.Lots.Where(lot => lot.Plan.Slope < 0).Aggregate(terrain, (land, lot) => land.DugOutFor(lot));
        things = [.. things.Where(thing => city.Season.Stands(thing.Kind) && !IsUndermined(thing)).Select(city.Season.Dressed)];
        var furniture = System.Threading.Tasks.Task.Run(() => FurnitureModels.Make(things, city.Season));
        var houses = System.Threading.Tasks.Task.Run(() => HouseMaker.Make(city, terrain));
        var bridge = System.Threading.Tasks.Task.Run(() => GreatBridge.Make(city));
        var ground = GroundMaker.Make(city, dugOut);
        return new SceneryParts
        {
            City = city,
            Terrain = terrain,
            Ground = ground.SeenMeshes(),
            SolidGround = [.. ground.SolidMeshes()],
            Houses = houses.Result,
            Quays = [.. Waterside.Edges(city)],
            Facades = facades.Result,
            Furniture = furniture.Result,
            Vehicles = vehicles.Result,
            Things = things,
            Bridge = bridge.Result,
            Water = Sceneries.Ground.Water.Make(dugOut) ?? Waterside.Surface(city)
        };

        bool IsUndermined(Thing thing)
        {
            const float deep = 0.2f;
            var at = new Vector2(thing.At.X, thing.At.Z);
            return terrain.HeightAt(at) - dugOut.HeightAt(at) > deep;
        }
    }
#pragma warning restore RS0030
}
