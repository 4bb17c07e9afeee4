using Kerbline.Content.Sceneries.Streets;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Errands in the first town. Gates stand wherever one could take the wrong street.</summary>
internal static class HalveskCar
{
    /// <summary>The first town: short ways, lights, every kind of parking.</summary>
    public static PackPlan Plan { get; } = new("Halvesk_Car", VehicleType.Car)
    {
        StoreItem = "scenery01",
        Rank = 1,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(MorningBread, "Halvesk", 70, 2, 240, Lights: 2, Turns: 1),
            new(ThirtyMeansThirty, "Halvesk", 85, 2, 350, Turns: 2),
            new(FlowersForIda, "Halvesk", 95, 3, 360, Lights: 2, Turns: 2),
            new(KerbAppeal, "Halvesk", 85, 4, 380, Lights: 1, Turns: 1, Stops: 2),
            new(SchoolRun, "Halvesk", 170, 4, 710, Lights: 2, Turns: 4, Stops: 1, Vehicle: "ArdenVan"),
            new(WrongAddress, "Halvesk", 125, 5, 470, Lights: 2, Turns: 3),
            new(RushHour, "HalveskRushHour", 200, 5, 790, Lights: 4, Turns: 7, Stops: 2),
            new(TheCake, "Halvesk", 255, 6, 1190, Lights: 5, Turns: 9, Stops: 2)
        ]
    };

    private static LevelPlan MorningBread(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Station5");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("WestGate"))
            .Hint("errand01Way", before: town.On("r20.F0", 0.55f), keepsLeft: true)
            .Hint("errand01Arrow", before: town.On("r20.F0", 0.55f), keepsLeft: false)
            .Hint("errand01On", before: town.On("r4.F0", 0.35f), keepsLeft: false)
            .Gate(town.On("r20.F0", 0.8f), width: 0)
            .Gate(town.On("r4.F0", 0.15f), width: 0)
            .Coin("line", town.On("r4.F0", 0.4f))
            .Gate(town.On("r4.F0", 0.7f), width: 0)
            .Coin("wide", town.On("r5.F0", 0.1f).Beside(-0.5f))
            .Enter(town, "Station")
            .Put("Obstacles/Barrier", town.In("Station", 0, 1))
            .Coin("corner", bay.Beside(20, -8))
            .Finish(bay, "ParkingExact");
    }

    private static LevelPlan ThirtyMeansThirty(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("School4");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("HillStreet"))
            .Hint("errand02Way", before: town.On("r21.F0", 0.55f))
            .Gate(town.On("r21.F0", 0.8f), width: 0)
            .Gate(town.On("r22.F0", 0.5f), width: 0)
            .Coin("line", town.On("r22.F0", 0.7f))
            .Gate(town.On("r12.F0", 0.15f), width: 0)
            .Gate(town.On("r12.F0", 0.8f), width: 0)
            .Coin("wide", town.On("r26.B0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r26.B0", 0.15f), width: 0)
            .Enter(town, "School")
            .Coin("corner", (bay with { Yaw = bay.Yaw + 60 }).Beside(8, 24))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-3, -1.7f), bay.Beside(3, 1.7f));
    }

    private static LevelPlan FlowersForIda(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Market9");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("NorthRoad"))
            .Hint("errand03Way", before: town.On("r15.B0", 0.55f))
            .Gate(town.On("r15.B0", 0.8f), width: 0)
            .Gate(town.On("r14.B0", 0.2f), width: 0)
            .Coin("line", town.On("r14.B0", 0.5f))
            .Gate(town.On("r14.B0", 0.8f), width: 0)
            .Gate(town.On("r30.B1", 0.15f), width: 0)
            .Gate(town.On("r30.B0", 0.45f).Beside(-2), width: 0) // between the lanes: time to change
            .Gate(town.On("r30.B0", 0.75f), width: 0)
            .Coin("wide", town.On("r9.B0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r9.B0", 0.15f), width: 0)
            .Enter(town, "Market")
            .Put("Lessons/Reminder", town.Into("Market"), new Vector3(8, 1, 2), ("index", 5))
            .Coin("corner", bay.Beside(9, -8))
            .Finish(bay.Backwards, "ParkingExact")
            .ParkedCars(bay.Beside(-2.8f), bay.Beside(2.8f));
    }

    /// <summary>The free space is 2.6 m longer than the longest car.</summary>
    private static LevelPlan KerbAppeal(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Bell4");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Home"))
            .Hint("errand04Way", before: town.On("r24.F0", 0.55f))
            .Gate(town.On("r24.F0", 0.8f), width: 0)
            .Gate(town.On("r25.F0", 0.15f), width: 0)
            .Coin("line", town.On("r25.F0", 0.5f))
            .Gate(town.On("r25.F0", 0.8f), width: 0)
            .Gate(town.On("r26.F0", 0.5f), width: 0)
            .Coin("wide", town.On("r13.F0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r13.F0", 0.1f), width: 0)
            .Put("Lessons/Reminder", town.On("r13.F0", 0.1f), new Vector3(6, 1, 2), ("index", 6))
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r13.F0", 0.9f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.95f), bay.Beside(0, 5.95f));
    }

    private static LevelPlan SchoolRun(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var (stop, bay) = (town.At("StopSchool"), town.At("Arcade17"));
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("OldMill"))
            .Hint("errand05Way", before: town.On("r16.B0", 0.55f))
            .Gate(town.On("r23.B0", 0.8f), width: 0)
            .Gate(town.On("r12.F0", 0.15f), width: 0)
            .Coin("line", town.On("r12.F0", 0.5f))
            .Gate(town.On("r12.F0", 0.8f), width: 0)
            .Coin("wide", town.On("r26.B0", 0.05f).Beside(-0.5f))
            .Hint("errand05Stop", before: town.On("r26.B0", 0.2f))
            .Hold(stop, seconds: 3)
            .Boarding("Children", stop.Beside(2.75f, 3) with { Yaw = stop.Yaw - 90, Height = Kerb.Height })
            .Gate(town.On("r25.B0", 0.15f), width: 0)
            .Gate(town.On("r25.B0", 0.8f), width: 0)
            .Gate(town.On("r5.F1", 0.15f), width: 0)
            .Gate(town.On("r5.F1", 0.8f), width: 0)
            .Gate(town.On("r29.F0", 0.2f).Beside(-2), width: 0) // between the lanes: time to change
            .Enter(town, "Arcade")
            .Coin("corner", town.In("Arcade", -18, 44))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-2.75f, 1.6f), bay.Beside(2.75f, -1.6f));
    }

    /// <summary>The house is passed on the wrong side. Who turns in the road loses nothing, who drives round the block is late.</summary>
    private static LevelPlan WrongAddress(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Elm5");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("RingEast"))
            .Hint("errand06Way", before: town.On("r39.B0", 0.5f))
            .Gate(town.On("r39.B0", 0.8f), width: 0)
            .Gate(town.On("r15.B0", 0.15f), width: 0)
            .Coin("line", town.On("r15.B0", 0.5f))
            .Gate(town.On("r14.B0", 0.2f), width: 0)
            .Gate(town.On("r14.B0", 0.8f), width: 0)
            .Coin("wide", town.On("r31.F0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r31.F0", 0.45f).Beside(-2), width: 0) // between the lanes: time to change
            .Gate(town.On("r31.F1", 0.75f), width: 0)
            .Gate(town.On("r17.B0", 0.15f), width: 0)
            .Gate(town.On("r17.B0", 0.45f), width: 0)
            .Hint("errand06Turn", before: town.On("r17.B0", 0.5f))
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Put("Rules/NoPenalties", town.On("r17.F0", 0.5f).Beside(-2.5f), new Vector3(14, 1, 100),
                ("missedRoad", true), ("upstream", true), ("doubleLine", true))
            .Coin("corner", town.On("r17.B0", 0.85f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.75f), bay.Beside(0, 5.75f));
    }

    private static LevelPlan RushHour(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var bay = town.At("Elm5");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Bridge"))
            .Hint("errand07Way", before: town.On("r36.F0", 0.55f))
            .Gate(town.On("r36.F0", 0.8f), width: 0)
            .Gate(town.On("r7.B1", 0.15f), width: 0)
            .Gate(town.On("r7.B0", 0.45f).Beside(-2), width: 0)
            .Gate(town.On("r7.B0", 0.75f), width: 0)
            .Gate(town.On("r33.F0", 0.15f), width: 0)
            .Coin("line", town.On("r33.F0", 0.5f))
            .Gate(town.On("r33.F0", 0.8f), width: 0)
            .Gate(town.On("r10.B0", 0.15f), width: 0)
            .Gate(town.On("r10.B0", 0.8f), width: 0)
            .Gate(town.On("r30.F0", 0.45f).Beside(-2), width: 0)
            .Gate(town.On("r30.F1", 0.75f), width: 0)
            .Gate(town.On("r13.B0", 0.15f), width: 0)
            .Gate(town.On("r13.B0", 0.8f), width: 0)
            .Coin("wide", town.On("r27.F0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r27.F0", 0.2f), width: 0)
            .Gate(town.On("r27.F0", 0.8f), width: 0)
            .Gate(town.On("r17.F0", 0.1f), width: 0)
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r17.F0", 0.9f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.75f), bay.Beside(0, 5.75f));
    }

    private static LevelPlan TheCake(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        var (shop, party) = (town.At("Market9"), town.At("Cinema11"));
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(town.At("Home"))
            .Hint("errand08Way", before: town.On("r24.F0", 0.55f))
            .Gate(town.On("r24.F0", 0.8f), width: 0)
            .Gate(town.On("r5.F0", 0.15f), width: 0)
            .Gate(town.On("r5.F0", 0.45f).Beside(-2), width: 0)
            .Gate(town.On("r5.F1", 0.75f), width: 0)
            .Gate(town.On("r29.F1", 0.15f), width: 0)
            .Coin("line", town.On("r29.F1", 0.5f))
            .Gate(town.On("r29.F1", 0.8f), width: 0)
            .Gate(town.On("r9.B0", 0.15f), width: 0)
            .Enter(town, "Market")
            .Hint("errand08Fetch", before: town.Into("Market").Beside(0, 8))
            .Hold(shop with { Yaw = shop.Yaw + 180 }, seconds: 3, "Bay")
            .Boarding("Cake", shop.Beside(0.3f, 3.9f) with { Yaw = shop.Yaw + 180 })
            .ParkedCars(shop.Beside(-2.55f), shop.Beside(2.55f))
            .Gate(town.OutOf("Market"), width: 0)
            .Gate(town.On("r9.B0", 0.8f), width: 0)
            .Gate(town.On("r26.F0", 0.15f), width: 0)
            .Gate(town.On("r26.F0", 0.8f), width: 0)
            .Coin("wide", town.On("r13.F0", 0.05f).Beside(-0.5f))
            .Gate(town.On("r13.F0", 0.5f), width: 0)
            .Gate(town.On("r31.F1", 0.15f), width: 0)
            .Gate(town.On("r31.F0", 0.45f).Beside(-2), width: 0)
            .Gate(town.On("r31.F0", 0.75f), width: 0)
            .Gate(town.On("r18.F0", 0.15f), width: 0)
            .Gate(town.On("r18.F0", 0.8f), width: 0)
            .Gate(town.On("r35.B0", 0.15f), width: 0)
            .Gate(town.On("r35.B0", 0.8f), width: 0)
            .Gate(town.On("r14.B0", 0.15f), width: 0)
            .Enter(town, "Cinema")
            .Coin("corner", town.In("Cinema", 0, 42))
            .Finish(party.Backwards, "ParkingExact")
            .ParkedCars(party.Beside(-2.55f), party.Beside(2.55f));
    }
}
