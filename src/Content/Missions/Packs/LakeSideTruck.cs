using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Heavy loads on narrow roads.</summary>
internal static class LakeSideTruck
{
    /// <summary>Metres from the middle of a place to the tractor's own point, when the whole train stands in the middle.</summary>
    private const float TractorAhead = 5.2f;

    /// <summary>Lorries and long trucks in the country.</summary>
    public static PackPlan Plan { get; } = new("LakeSide_Truck", VehicleType.Special)
    {
        StoreItem = "scenery06",
        Coins = 700,
        Rank = 21,
        Gift = "vehicle15",
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(FlourForTheMill, "LakeSide", 180, 4, 1040, Turns: 1, Vehicle: "Grent_L8"),
            new(UnderTheChute, "LakeSide", 140, 5, 650, Vehicle: "Grent_L8"),
            new(NarrowBridge, "LakeSide", 145, 6, 900, Turns: 1, Vehicle: "Grent_L8"),
            new(LongVehicle, "LakeSide", 155, 6, 780, Turns: 1, Vehicle: "Grent_R460"),
            new(RoundTheChurch, "LakeSide", 170, 7, 650, Turns: 1, Vehicle: "Grent_R460"),
            new(StraightToTheDock, "LakeSide", 265, 8, 1460, Turns: 1, Stops: 1, Vehicle: "Grent_R460"),
            new(Timber, "LakeSide", 200, 8, 850, Turns: 1, Stops: 1, Vehicle: "Grent_R460")
        ]
    };

    private static LevelPlan FlourForTheMill(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Tour(country, mission, "truck01Way", "Shore", "Mill.In")
            .Enter(country, "MillDock")
            .Coin("line", country.On("r9.F0", 0.5f))
            .Coin("wide", country.On("r10.F0", 0.6f).Beside(1.2f))
            .Coin("corner", country.In("MillDock", 5, 24))
            .Finish(country.At("MillDock2"));
    }

    private static LevelPlan UnderTheChute(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Backwards(Tour(country, mission, "truck02Way", "Shore", "Chute.In"), country, "Chute", "Chute3", isPassed: true)
            .Coin("line", country.On("r8.F0", 0.8f))
            .Coin("wide", country.On("r16.F0", 0.4f).Beside(1.2f));
    }

    private static LevelPlan NarrowBridge(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Backwards(Tour(country, mission, "truck03Way", "Boathouse", "FarmYard.In"), country, "FarmYard", "FarmYard4")
            .Coin("line", country.On("r12.F0", 0.7f))
            .Coin("wide", country.On("r2.B0", 0.06f).Beside(-0.5f));
    }

    private static LevelPlan LongVehicle(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Tour(country, mission, "truck04Way", "Shore", "Summit")
            .Coin("line", country.On("r9.F0", 0.5f))
            .Coin("wide", country.On("r10.F0", 0.4f).Beside(1.2f))
            .Enter(country, "Sawmill")
            .Coin("corner", country.In("Sawmill", 0, 24))
            .Finish(country.At("Sawmill2").Beside(0, TractorAhead), "ParkingTrain");
    }

    private static LevelPlan RoundTheChurch(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Tour(country, mission, "truck05Way", "Dam", "Halt4")
            .Coin("line", country.On("r11.F0", 0.8f))
            .Coin("wide", country.On("r2.B0", 0.06f).Beside(-0.5f))
            .Coin("corner", country.On("r15.B0", 0.9f).Beside(1))
            .Finish(country.At("Halt4").Beside(0, TractorAhead + 6.6f), "ParkingTrain");
    }

    private static LevelPlan StraightToTheDock(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Backwards(
                Tour(country, mission, "truck06Way", "Platform", "Sawmill.In"), country, "Sawmill", "Sawmill2", TractorAhead)
            .Coin("line", country.On("r14.F0", 0.6f))
            .Coin("wide", country.On("r12.B0", 0.06f).Beside(-0.5f));
    }

    private static LevelPlan Timber(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        return Backwards(
                Tour(country, mission, "truck07Way", "Church", "Sawmill.In"), country, "Sawmill", "Sawmill3", TractorAhead)
            .Coin("line", country.On("r12.B0", 0.6f))
            .Coin("wide", country.On("r11.B0", 0.6f).Beside(1.2f));
    }

    /// <summary>Start, clock, the first hint and all gates.</summary>
    private static LevelPlan Tour(Town town, MissionPlan mission, string hint, string from, string to)
    {
        var start = town.At(from);
        return new LevelPlan(mission.Target).Clock(mission, isLong: true).Start(start).Hint(hint, before: start.Beside(0, 20))
            .Through(town.Gates(from, to)).Swing(town, from, to);
    }

    /// <summary>Into a bay with another lorry beside it.</summary>
    /// <param name="ahead">Metres from its middle to where the lorry's own point has to be.</param>
    /// <param name="isPassed">The other lorry stands on the side of the entry: one drives past both, then back.</param>
    private static LevelPlan Backwards(LevelPlan level, Town town, string lot, string place, float ahead = 0, bool isPassed = false)
    {
        float pitch = isPassed ? 4.7f : 4; // whoever backs in from there swings out beside it
        Place bay = town.At(place), entry = town.Into(lot), left = bay.Beside(-pitch), right = bay.Beside(pitch);
        bool isLeftDeeper = Vector3.Distance(left.Position, entry.Position) > Vector3.Distance(right.Position, entry.Position);
        return level.Gate(entry, width: 0)
            .Coin("corner", town.In(lot, 0, 20))
            .Finish(bay.Backwards.Beside(0, ahead), ahead > 0 ? "ParkingTrain" : "Parking")
            .Put("Obstacles/ParkedCar", isLeftDeeper != isPassed ? left : right, ("vehicle", "Grent_L8"));
    }
}
