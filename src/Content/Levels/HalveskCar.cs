namespace Kerbline.Content.Levels;

/// <summary>Errands in the first town. Gates stand wherever one could take the wrong street.</summary>
internal static class HalveskCar
{
    public static IReadOnlyDictionary<string, Func<LevelPlan>> Levels { get; } = new Dictionary<string, Func<LevelPlan>>
    {
        ["level01"] = MorningBread,
        ["level02"] = ThirtyMeansThirty,
        ["level03"] = FlowersForIda,
        ["level04"] = KerbAppeal
    }.AsReadOnly();

    private static LevelPlan MorningBread()
    {
        var town = new Town("Halvesk");
        var bay = town.At("Station5");
        return new LevelPlan(target: 90)
            .Clock()
            .Start(town.At("WestGate"))
            .Hint("errand01Way", before: town.On("r20.F0", 0.55f))
            .Gate(town.On("r20.F0", 0.8f), width: 0)
            .Signal(town.Turn("r20.F0", "r4.F0"))
            .Gate(town.On("r4.F0", 0.15f), width: 0)
            .Coin("line", town.On("r4.F0", 0.4f))
            .Gate(town.On("r4.F0", 0.7f), width: 0)
            .Coin("wide", town.On("r5.F0", 0.1f).Beside(-1.5f))
            .Gate(town.Into("Station"), width: 0)
            .Coin("corner", bay.Beside(20, -8))
            .Finish(bay, "ParkingExact");
    }

    private static LevelPlan ThirtyMeansThirty()
    {
        var town = new Town("Halvesk");
        var bay = town.At("School4");
        return new LevelPlan(target: 85)
            .Clock()
            .Start(town.At("HillStreet"))
            .Hint("errand02Way", before: town.On("r21.F0", 0.55f))
            .Gate(town.On("r21.F0", 0.8f), width: 0)
            .Gate(town.On("r22.F0", 0.5f), width: 0)
            .Coin("line", town.On("r22.F0", 0.7f))
            .Signal(town.Turn("r22.F0", "r12.F0"))
            .Gate(town.On("r12.F0", 0.15f), width: 0)
            .Gate(town.On("r12.F0", 0.8f), width: 0)
            .Signal(town.Turn("r12.F0", "r26.B0"))
            .Coin("wide", town.On("r26.B0", 0.05f).Beside(-1.5f))
            .Gate(town.On("r26.B0", 0.15f), width: 0)
            .Gate(town.Into("School"), width: 0)
            .Coin("corner", (bay with { Yaw = bay.Yaw + 60 }).Beside(8, 24))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-3, -1.7f), bay.Beside(3, 1.7f));
    }

    private static LevelPlan FlowersForIda()
    {
        var town = new Town("Halvesk");
        var bay = town.At("Market9");
        return new LevelPlan(target: 110)
            .Clock()
            .Start(town.At("NorthRoad"))
            .Hint("errand03Way", before: town.On("r15.B0", 0.55f))
            .Gate(town.On("r15.B0", 0.8f), width: 0)
            .Gate(town.On("r14.B0", 0.2f), width: 0)
            .Coin("line", town.On("r14.B0", 0.5f))
            .Gate(town.On("r14.B0", 0.8f), width: 0)
            .Signal(town.Turn("r14.B0", "r30.B1"))
            .Gate(town.On("r30.B1", 0.15f), width: 0)
            .Gate(town.On("r30.B0", 0.45f).Beside(-2), width: 0) // between the lanes: time to change
            .Gate(town.On("r30.B0", 0.75f), width: 0)
            .Signal(town.Turn("r30.B0", "r9.B0"))
            .Coin("wide", town.On("r9.B0", 0.05f).Beside(-1.5f))
            .Gate(town.On("r9.B0", 0.15f), width: 0)
            .Gate(town.Into("Market"), width: 0)
            .Coin("corner", bay.Beside(9, -8))
            .Finish(bay with { Yaw = bay.Yaw + 180 }, "ParkingExact")
            .ParkedCars(bay.Beside(-2.8f), bay.Beside(2.8f));
    }

    /// <summary>The free space is 2.6 m longer than the longest car.</summary>
    private static LevelPlan KerbAppeal()
    {
        var town = new Town("Halvesk");
        var bay = town.At("Bell4");
        return new LevelPlan(target: 95)
            .Clock()
            .Start(town.At("Home"))
            .Hint("errand04Way", before: town.On("r24.F0", 0.55f))
            .Gate(town.On("r24.F0", 0.8f), width: 0)
            .Gate(town.On("r25.F0", 0.15f), width: 0)
            .Coin("line", town.On("r25.F0", 0.5f))
            .Gate(town.On("r25.F0", 0.8f), width: 0)
            .Gate(town.On("r26.F0", 0.5f), width: 0)
            .Signal(town.Turn("r26.F0", "r13.F0"))
            .Coin("wide", town.On("r13.F0", 0.05f).Beside(-1.5f))
            .Gate(town.On("r13.F0", 0.1f), width: 0)
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", town.On("r13.F0", 0.9f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.95f), bay.Beside(0, 5.95f));
    }
}
