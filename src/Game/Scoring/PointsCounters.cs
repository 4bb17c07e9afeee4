using Velmorin;
using Velmorin.Data.Preferences;

namespace VirovovIror.Scoring;

/// <summary>How often each fault and each good deed happened: shared values of this run of the program, for reports and tests.</summary>
internal sealed class PointsCounters
{
    private readonly SmartProperty<int>[] wrong = Each("_wrong");
    private readonly SmartProperty<int>[] right = Each("_right");
    private readonly SmartProperty<int> totalWrong = Get("totalWrong");
    private readonly SmartProperty<int> totalRight = Get("totalRight");
    private readonly SmartProperty<int> greenLight = Get("green_light_right");
    private readonly SmartProperty<int> redLight = Get("red_light_right");

    /// <summary>Points, not pieces.</summary>
    public SmartProperty<int> Trophies { get; } = Get("trophyPointsTotal");

    public void AddWrong(ComfortPointsType type) => wrong[(int)type].Value++;

    public void AddRight(ComfortPointsType type) => right[(int)type].Value++;

    public void AddCrossing(bool wasGreen) => (wasGreen ? greenLight : redLight).Value++;

    public void AddToWrongs() => totalWrong.Value++;

    public void AddToRights() => totalRight.Value++;

    public void Clear()
    {
        foreach (var counter in (SmartProperty<int>[])[.. wrong, .. right, totalWrong, totalRight, greenLight, redLight, Trophies])
            counter.Value = 0;

        PropertyKeys.RewindAmount.Value = 0;
    }

    private static SmartProperty<int>[] Each(string ending) =>
        [.. Enum.GetNames<ComfortPointsType>().Select(type => Get(type + ending))];

    private static SmartProperty<int> Get(string key) => Core.Data.GetProperty(key, 0, Persistence.VolatileName);
}
