namespace Kerbline.Content.Levels;

/// <summary>Heavy loads on narrow roads.</summary>
internal static class LakeSideTruck
{
    public static IReadOnlyDictionary<string, Func<LevelPlan>> Levels { get; } = new Dictionary<string, Func<LevelPlan>>
    {
        ["level01"] = FlourForTheMill,
        ["level02"] = UnderTheChute,
        ["level03"] = NarrowBridge
    }.AsReadOnly();

    private static LevelPlan FlourForTheMill()
    {
        var country = new Town("LakeSide");
        return Tour(country, target: 170, "truck01Way", "Shore", "Mill.In")
            .Gate(country.Into("MillDock"), width: 0)
            .Coin("line", country.On("r9.F0", 0.5f))
            .Coin("wide", country.On("r10.F0", 0.6f).Beside(1.2f))
            .Coin("corner", country.In("MillDock", 5, 24))
            .Finish(country.At("MillDock2"));
    }

    private static LevelPlan UnderTheChute()
    {
        var country = new Town("LakeSide");
        return Backwards(Tour(country, target: 145, "truck02Way", "Shore", "Chute.In"), country, "Chute", "Chute3");
    }

    private static LevelPlan NarrowBridge()
    {
        var country = new Town("LakeSide");
        return Backwards(Tour(country, target: 175, "truck03Way", "Boathouse", "FarmYard.In"), country, "FarmYard", "FarmYard4");
    }

    /// <summary>Start, clock, the first hint and all gates.</summary>
    private static LevelPlan Tour(Town town, int target, string hint, string from, string to)
    {
        var start = town.At(from);
        return new LevelPlan(target).Clock().Start(start).Hint(hint, before: start.Beside(0, 20)).Through(town.Gates(from, to));
    }

    private static LevelPlan Backwards(LevelPlan level, Town town, string lot, string place)
    {
        var bay = town.At(place);
        return level.Gate(town.Into(lot), width: 0).Finish(bay with { Yaw = bay.Yaw + 180 });
    }
}
