using Kerbline.Content.Sceneries.Streets;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Line 7: from stop to stop, and home to the depot.</summary>
internal static class HalveskBus
{
    private const string Depot = "Depot9";

    /// <summary>The city bus: stops, wide turns, the depot.</summary>
    public static PackPlan Plan { get; } = new("Halvesk_Bus", VehicleType.Bus)
    {
        StoreItem = "scenery05",
        Coins = 500,
        Rank = 15,
        Gift = "vehicle12",
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(FirstStop, "Halvesk", 90, 4, 240, Lights: 2, Turns: 1),
            new(ThreeStops, "Halvesk", 150, 5, 460, Lights: 3, Turns: 4),
            new(SchoolBus, "Halvesk", 160, 5, 590, Lights: 1, Turns: 3, Stops: 1),
            new(MainStreet, "Halvesk", 170, 6, 580, Lights: 5, Turns: 2, Vehicle: "Hollin_C12"),
            new(LineSevenInTheRain, "HalveskRain", 250, 6, 1060, Lights: 5, Turns: 5, Stops: 1),
            new(BackToTheDepot, "Halvesk", 170, 7, 600, Lights: 3, Turns: 3, Vehicle: "Hollin_C12"),
            new(CupFinal, "HalveskNight", 155, 8, 470, Lights: 2, Turns: 1, Vehicle: "Hollin_C12")
        ]
    };

    private static LevelPlan FirstStop(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus01Way", "Works", "StopWorks", "StopArcade")
            .Coin("line", town.On("r28.F0", 0.3f))
            .Coin("wide", town.On("r28.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r29.F0", 0.9f).Beside(1));
    }

    private static LevelPlan ThreeStops(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus02Way", "Canal", "StopCanal", "StopArcade", "StopPark")
            .Coin("line", town.On("r32.F0", 0.5f))
            .Coin("wide", town.On("r10.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r10.F0", 0.92f).Beside(1));
    }

    private static LevelPlan SchoolBus(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus03Way", "WestGate", "StopHill", "StopSchool", "StopMarket")
            .Coin("line", town.On("r21.F0", 0.5f))
            .Coin("wide", town.On("r26.B0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r9.F0", 0.92f).Beside(1))
            .SlowStreet(town.On("r26.B0", 0.2f), town.On("r26.B0", 0.6f));
    }

    private static LevelPlan MainStreet(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus04Way", "Works", "StopWorks", "StopArcade", "StopTown", "StopCinema")
            .Coin("line", town.On("r30.F0", 0.2f))
            .Coin("wide", town.On("r18.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r18.F0", 0.92f).Beside(1));
    }

    private static LevelPlan LineSevenInTheRain(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus05Way", "Bridge", "StopEast", "StopRing", "StopBell", "StopMarket")
            .Coin("line", town.On("r14.B0", 0.5f))
            .Coin("wide", town.On("r25.F0", 0.06f).Beside(-0.5f))
            .Coin("corner", town.On("r9.F0", 0.92f).Beside(1));
    }

    private static LevelPlan BackToTheDepot(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus06Way", "NorthRoad", "StopBell", Depot)
            .Coin("line", town.On("r14.B0", 0.5f))
            .Coin("wide", town.On("r33.B0", 0.06f).Beside(-0.5f));
    }

    private static LevelPlan CupFinal(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return Line(town, mission, "bus07Way", "OldTown", "StopMarket", "StopPark", Depot)
            .Coin("line", town.On("r8.F0", 0.7f))
            .Coin("wide", town.On("r33.B0", 0.06f).Beside(-0.5f));
    }

    /// <summary>People wait at every stop on the way.</summary>
    /// <param name="places">Where it begins, the stops, and the last one or the depot.</param>
    private static LevelPlan Line(Town town, MissionPlan mission, string hint, params string[] places)
    {
        var start = town.At(places[0]);
        var level = new LevelPlan(mission.Target).Clock(mission, isLong: true).Start(start).Hint(hint, before: start.Beside(0, 20));
        for (int i = 1; i < places.Length - 1; i++)
        {
            var stop = town.At(places[i]);
            level.Through(town.Gates(places[i - 1], places[i])).Swing(town, places[i - 1], places[i])
                .BusStop(stop, time: mission.Target / (places.Length - 1f))
                .Boarding("Passengers", stop.Beside(2.9f, 3) with { Yaw = stop.Yaw - 90, Height = stop.Height + Kerb.Height });
        }

        string last = places[^1] == Depot ? "Depot.In" : places[^1];
        level.Through(town.Gates(places[^2], last)).Swing(town, places[^2], last);
        return places[^1] == Depot ? IntoDepot(level, town) : level.Finish(town.At(last), "LastStop");
    }

    /// <summary>Backwards between two others.</summary>
    private static LevelPlan IntoDepot(LevelPlan level, Town town)
    {
        const float pitch = 4;
        var bay = town.At(Depot);
        return level.Enter(town, "Depot")
            .Coin("corner", town.In("Depot", 0, 21))
            .Finish(bay.Backwards)
            .Put("Obstacles/ParkedCar", bay.Beside(-pitch), ("vehicle", "Hollin_M8"))
            .Put("Obstacles/ParkedCar", bay.Beside(pitch), ("vehicle", "Hollin_M8"));
    }
}
