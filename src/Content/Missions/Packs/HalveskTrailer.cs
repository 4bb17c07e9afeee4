using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Something hangs behind: wide corners at first, then backwards.</summary>
internal static class HalveskTrailer
{
    /// <summary>Metres from the middle of a place to the car's own point, when the whole train stands in the middle.</summary>
    private const float CarAhead = 2.4f;

    /// <summary>With a trailer behind, in town and at the lake.</summary>
    public static PackPlan Plan { get; } = new("Halvesk_Trailer", VehicleType.CarAndTriler)
    {
        StoreItem = "scenery03",
        Coins = 350,
        Rank = 9,
        Gift = "vehicle09",
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(Hooked, "Halvesk", 125, 3, 460, Lights: 3, Turns: 3),
            new(WideTurns, "Halvesk", 120, 4, 460, Turns: 3, Stops: 1),
            new(NoseIn, "Halvesk", 110, 4, 450, Lights: 3, Turns: 3),
            new(Slipway, "LakeSide", 180, 5, 780, Turns: 1, Stops: 1, Vehicle: "Orvik_P4_Boat"),
            new(GardenWaste, "Halvesk", 130, 6, 470, Lights: 4, Turns: 2),
            new(MovingDay, "Halvesk", 200, 7, 820, Lights: 4, Turns: 5, Stops: 1),
            new(PitchFourteen, "LakeSide", 185, 8, 1290, Turns: 1, Stops: 1, Vehicle: "Marnik_Caravan")
        ]
    };

    private static LevelPlan Hooked(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var place = town.At("Lake3");
        return Tour(town, mission, "trailer01Way", "Home", "Lake3")
            .Coin("line", town.On("r24.F0", 0.7f))
            .Coin("wide", town.On("r11.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r11.F0", 0.92f).Beside(1))
            .Hint("trailer01Place", before: place.Beside(-3.4f, -60))
            .Finish(place.Beside(0, CarAhead), "ParkingTrain");
    }

    /// <summary>A cone on each right corner: who drives as without a trailer knocks it over.</summary>
    private static LevelPlan WideTurns(MissionPlan mission)
    {
        const float inwards = 2.1f, behind = 3.1f;
        var town = new Town(mission.Scenery);
        return Tour(town, mission, "trailer02Way", "HillStreet", "Elm5")
            .Coin("line", town.On("r21.F0", 0.7f))
            .Coin("wide", town.On("r17.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r17.F0", 0.92f).Beside(1))
            .Cones(town.InsideOf("r22.F0", "r12.F0", inwards), town.InsideOf("r27.F0", "r17.F0", inwards))
            .Signs(town.InsideOf("r22.F0", "r12.F0", behind), town.InsideOf("r27.F0", "r17.F0", behind))
            .Finish(town.At("Elm5").Beside(0, CarAhead), "ParkingTrain");
    }

    private static LevelPlan NoseIn(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Depot5");
        return Tour(town, mission, "trailer03Way", "Canal", "Depot.In")
            .Coin("line", town.On("r3.B0", 0.7f))
            .Coin("wide", town.On("r28.F0", 0.06f).Beside(-0.5f))
            .Enter(town, "Depot")
            .Coin("corner", town.In("Depot", 0, 30))
            .Finish(bay.Beside(0, CarAhead), "ParkingTrain")
            .Put("Obstacles/ParkedCar", bay.Beside(-4), ("vehicle", "Hollin_M8"))
            .Put("Obstacles/ParkedCar", bay.Beside(4), ("vehicle", "Grent_L8"));
    }

    /// <summary>The boat swims in the end, and the wheels of the car are still dry.</summary>
    private static LevelPlan Slipway(MissionPlan mission)
    {
        var lake = new Town(mission.Scenery);
        const float rise = 8, dry = 1.5f; // degrees; metres up from the middle of the slipway
        var slip = lake.At("Slipway1");
        return Tour(lake, mission, "trailer04Way", "Orchard", "Slipway.In")
            .Coin("line", lake.On("r10.B0", 0.75f))
            .Coin("wide", lake.On("r8.B0", 0.05f).Beside(-0.5f))
            .Tells("Backing", before: lake.On("r8.B0", 0.3f)) // he has to drive past it first
            .Coin("corner", lake.In("Slipway", -4, 24))
            .Finish((slip.Backwards with { Rise = rise }).Beside(0, CarAhead + dry), "ParkingTrain");
    }

    private static LevelPlan GardenWaste(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return IntoDepot(Tour(town, mission, "trailer05Way", "WestGate", "Depot.In"), town, beside: 4.1f)
            .Tells("Backing", before: town.In("Depot", 0, 14))
            .Coin("line", town.On("r20.F0", 0.7f))
            .Coin("wide", town.On("r4.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.In("Depot", 0, 30));
    }

    private static LevelPlan MovingDay(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var house = town.At("Lake3").Beside(0, CarAhead);
        var level = Tour(town, mission, "trailer06Way", "NorthRoad", "Lake3")
            .Hint("trailer06Load", before: house.Beside(-3.4f, -24))
            .Hold(house, seconds: 5)
            .Through(town.Gates("Lake3", "Depot.In"))
            .Swing(town, "Lake3", "Depot.In");
        return IntoDepot(level, town, beside: 4)
            .Coin("line", town.On("r15.B0", 0.7f))
            .Coin("wide", town.On("r11.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.In("Depot", 0, 30));
    }

    private static LevelPlan PitchFourteen(MissionPlan mission)
    {
        var lake = new Town(mission.Scenery);
        var pitch = lake.At("Camp7");
        return Tour(lake, mission, "trailer07Way", "Church", "Camp.In")
            .Coin("line", lake.On("r12.B0", 0.6f))
            .Coin("wide", lake.On("r11.B0", 0.6f).Beside(1.2f))
            .Enter(lake, "Camp")
            .Coin("corner", lake.In("Camp", 0, 22))
            .Put("Obstacles/ParkedCar", pitch.Beside(-3.6f), ("vehicle", "ArdenVan"))
            .Put("Obstacles/ParkedCar", pitch.Beside(3.6f), ("vehicle", "Marnik_Estate"))
            .Finish(pitch.Backwards.Beside(0, CarAhead), "ParkingTrain");
    }

    /// <summary>Start, clock, the first hint and all gates.</summary>
    private static LevelPlan Tour(Town town, MissionPlan mission, string hint, string from, string to)
    {
        var start = town.At(from);
        return new LevelPlan(mission.Target).Clock(mission, isLong: true).Start(start).Hint(hint, before: start.Beside(0, 20))
            .Through(town.Gates(from, to)).Swing(town, from, to);
    }

    /// <summary>Backwards between two others.</summary>
    /// <param name="beside">Metres from the middle of the place to theirs.</param>
    private static LevelPlan IntoDepot(LevelPlan level, Town town, float beside)
    {
        var bay = town.At("Depot9");
        return level.Enter(town, "Depot")
            .Finish(bay.Backwards.Beside(0, CarAhead), "ParkingTrain")
            .Put("Obstacles/ParkedCar", bay.Beside(-beside), ("vehicle", "Grent_L8"))
            .Put("Obstacles/ParkedCar", bay.Beside(beside), ("vehicle", "Hollin_M8"));
    }
}
