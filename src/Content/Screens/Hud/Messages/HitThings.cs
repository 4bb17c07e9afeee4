using Kerbline.Content.Levels.Elements;
using Kerbline.Content.Sceneries.Furniture;
using VirovovIror;
using VirovovIror.Levels;

namespace Kerbline.Content.Screens.Hud;

/// <summary>What the player calls the things that he can hit, by the names of their objects.</summary>
internal static class HitThings
{
    private const string parkedCar = "hitCar", person = "hitPerson";

    private static readonly (string Text, string[] Objects)[] names =
    [
        ("hitLamp", [nameof(ThingKind.StreetLamp), nameof(ThingKind.SquareLamp), nameof(ThingKind.FloodMast)]),
        ("hitTree", [nameof(ThingKind.StreetTree), nameof(ThingKind.Tree), nameof(ThingKind.Fir), nameof(ThingKind.FestiveTree)]),
        ("hitHedge", [nameof(ThingKind.Hedge), nameof(ThingKind.Bush)]),
        ("hitFence", [nameof(ThingKind.Fence), nameof(ThingKind.GardenFence), nameof(ThingKind.MeadowFence), nameof(ThingKind.GardenGate)]),
        ("hitPost",
        [
            nameof(ThingKind.RoadPost), nameof(ThingKind.SnowStake), nameof(ThingKind.Bollard), nameof(ThingKind.WirePole), nameof(ThingKind.Carport),
            nameof(ThingKind.LightChain), nameof(ThingKind.Beacon), nameof(ThingKind.Crane), nameof(ThingKind.GravelChute), nameof(ThingKind.SkiJump),
            "Lift post", nameof(CarRoof)
        ]),
        ("hitBench", [nameof(ThingKind.Bench)]),
        ("hitFountain", [nameof(ThingKind.Fountain)]),
        ("hitStall", [nameof(ThingKind.MarketStall)]),
        ("hitBin", [nameof(ThingKind.Bin)]),
        ("hitTable", [nameof(ThingKind.CafeTable)]),
        ("hitFlowers", [nameof(ThingKind.Planter), nameof(ThingKind.FlowerBed), "Seasonal square"]),
        ("hitHydrant", [nameof(ThingKind.Hydrant)]),
        ("hitBicycles", [nameof(ThingKind.Bicycles)]),
        ("hitBusStop", [nameof(ThingKind.BusStop)]),
        ("hitSign",
        [
            nameof(ThingKind.ParkingSign), nameof(ThingKind.StopSign), nameof(ThingKind.SpeedSign), nameof(ThingKind.NoEntrySign),
            nameof(ThingKind.TownSign), "Sign", nameof(LevelSigns.Speed), nameof(LevelSigns.Stop), nameof(LevelSigns.NoEntry)
        ]),
        ("hitContainer", [nameof(ThingKind.Container), "Containers"]),
        ("hitCrates", [nameof(ThingKind.Crates), "Pallet"]),
        ("hitHouse", ["Solid house"]),
        ("hitShip", ["Ferry", nameof(ThingKind.CargoShip), nameof(ThingKind.CruiseShip)]),
        ("hitSnow", ["Snow bank", "Snow"]),
        ("hitPipe", [nameof(ThingKind.Culvert)]),
        ("hitTyres", [nameof(ThingKind.Tyres)]),
        ("hitSignal", ["Solid pole", nameof(LessonParts.Light)]),
        (parkedCar, ["Parked car", "ParkedCar", nameof(ThingKind.ForkLift), "Fork-lift", nameof(ThingKind.SnowPlough)]),
        ("hitCone", ["Cone", "LooseCone"]),
        ("hitBarrier", ["Barrier", "Block", "Works"]),
        (person, ["Passengers", "Children", "Cake", "Friend", "Solid guest"]),
        ("hitPillar", [nameof(ThingKind.Pillar)]),
        ("hitWall",
        [
            nameof(ThingKind.School), nameof(ThingKind.Church), nameof(ThingKind.Opera), nameof(ThingKind.Chimney), nameof(ThingKind.Lighthouse),
            nameof(ThingKind.Tank), nameof(ThingKind.SawShed), nameof(ThingKind.WashingLane), nameof(ThingKind.CampOffice),
            nameof(ThingKind.FishingHut), nameof(ThingKind.LiftStation), "Quay"
        ]),
        ("hitRail", ["Rail"]),
        ("hitPump", [nameof(ThingKind.FuelPumps)]),
        ("hitGarden", [nameof(ThingKind.GardenPiece)]),
        ("hitLogs", [nameof(ThingKind.Logs)]),
        ("hitBale", [nameof(ThingKind.Bale)]),
        ("hitGravel", [nameof(ThingKind.GravelHeaps)]),
        ("hitTent", [nameof(ThingKind.Tent)]),
        ("hitSheep", [nameof(ThingKind.Sheep)]),
        ("hitGround", ["Solid ground"])
    ];

    /// <summary>Text key of the first remark about such things.</summary>
    /// <param name="thing">Or a part of it.</param>
    /// <param name="reason">Text key, as the rules have it.</param>
    public static string KindOf(SceneObject thing, string reason)
    {
        string? name = NameOf(thing);
        if (reason == BumpRemarks.OnCars || name == parkedCar)
            return BumpRemarks.OnCars;

        if (name == person)
            return BumpRemarks.OnPeople;

        bool isLoose = thing.Alive() is { } known && (known.Tag == TagNames.Movable || known.Get<GivesWay>() != null);
        return isLoose ? BumpRemarks.OnLooseThings : reason;
    }

    /// <summary>Text key; null: it has no name of its own.</summary>
    /// <param name="thing">Or a part of it.</param>
    public static string? NameOf(SceneObject? thing)
    {
        for (var part = thing.Alive()?.Transform; part != null; part = part.Parent)
        {
            string? text = Array.Find(names, name => name.Objects.Contains(part.Name)).Text;
            if (text != null)
                return text;
        }

        return null;
    }
}
