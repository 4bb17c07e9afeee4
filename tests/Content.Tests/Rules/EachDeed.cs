using Kerbline.Content.Rules;
using VirovovIror.Scoring;

namespace Kerbline.Content.Tests.Rules;

public sealed class EachDeed : IDisposable
{
    private readonly GameRun game = new();
    private readonly HeardPoints points;

    public EachDeed()
    {
        points = new SceneObject("Points").Add<HeardPoints>(DrivingPoints.Set);
        (points.minPoints, points.isNightScenery, points.trackBraking) = (-100_000, true, true);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void HasItsPointsAndIsToldOnceInWordsThatExist()
    {
        Assert.Equal(Enum.GetValues<ComfortPointsType>(), Deeds.All.Select(kind => kind.Type).Order());
        foreach (var kind in Deeds.All)
        {
            for (int i = 0; i < kind.Good.Length; i++)
                Check(kind, kind.Good[i], () => points.IncreasePoints(kind.Type, variant: i + 1), signs: []);

            var signs = kind.Signs?.Invoke(points) ?? [];
            for (int i = 0; i < kind.Faults.Length; i++)
                Check(kind, kind.Faults[i], () => points.DecreasePoints(kind.Type, variation: i + 1), signs);

            Assert.Equal(kind.Faults.Count(fault => fault.Points < 0), points.Account.Faults(kind.Type));
            Assert.All([kind.GoodName, kind.FaultName, kind.Advice], AssertText);
        }

        Assert.Empty(game.Errors);
    }

    [Fact]
    public void CostsNothingWhereAZoneExcusesIt()
    {
        foreach (var kind in Deeds.All)
        {
            points.Excuse(kind.Type, isInside: true);
            Assert.Equal(kind.AlwaysCounts, !points.IsOff(kind.Type));
            points.Excuse(kind.Type, isInside: false);
            Assert.False(points.IsOff(kind.Type));
        }
    }

    private void Check(DeedKind kind, Deed deed, Action report, PointsSign[] signs)
    {
        float before = points.currentPoints;
        points.Heard.Clear();
        report();
        Assert.True(before + deed.Points == points.currentPoints, $"{kind.Type} changed {points.currentPoints - before} points, not {deed.Points}.");
        string?[] told = deed.Header != null && signs.Length == 0 ? [deed.Header, deed.Info] : [];
        Assert.Equal(told, points.Heard);
        Assert.All([deed.Header, deed.Info, deed.BesideSwitch], AssertText);
    }

    private static void AssertText(string? key) => Assert.True(key == null || Core.Locale.TryGetString(key, out _), $"There is no text \"{key}\".");

    private sealed class HeardPoints : ComfortPoints
    {
        public List<string?> Heard { get; } = [];

        public override void ShowMessage(string header, string? info, int change) => Heard.AddRange([header, info]);
    }
}
