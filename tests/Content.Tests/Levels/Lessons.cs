using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Scoring;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
    private static readonly string[] all = [.. Enumerable.Range(1, 8).Select(number => $"DrivingLicense/level0{number}")];
    private static readonly string[] errands = [.. Enumerable.Range(1, 8).Select(number => $"Halvesk_Car/level0{number}")];

    [Fact]
    public void ACarefulDriverWinsEachMissionInTimeAndTouchesNothing()
    {
        using var run = new DrivenLevel(all[0]);
        foreach (string lesson in (string[])[.. all, .. errands])
        {
            run.Change(lesson);
            run.Drive();
            string mishaps = string.Join("; ", run.Mishaps);
            Assert.True(run.IsWon, $"{lesson} was not won in {run.Time} s: {mishaps}");
            bool isInTraffic = errands.Contains(lesson);
            Assert.True(run.Hits == 0, $"{lesson}: {mishaps}");
            Assert.True(run.Stars == 3, $"{lesson}: only {run.Points} points.");
            // Between two moves at a kerb he may already stand well enough: then it is over.
            float precision = isInTraffic ? 0.63f : 0.8f, share = isInTraffic ? 1 : 0.7f;
            Assert.True(run.Precision > precision, $"{lesson}: precision {run.Precision}.");
            Assert.True(run.Time < run.Target * share, $"{lesson} takes {run.Time} s, too near to {run.Target} s.");
            int won = run.Deeds.Where(deed => deed.Points > 0 && deed.Type != ComfortPointsType.Trophy).Sum(deed => deed.Points);
            Assert.True(GameplaySettings.Mission.Value!.MaxPoints == 100 + won, $"{lesson} has {won} points to win by its rules.");
        }

        Assert.Empty(run.Errors);
    }

    /// <summary>Where there is nothing to run into, one slip is forgiven.</summary>
    [Fact]
    public void ACarelessDriverRarelyGetsThreeStars()
    {
        using var run = new DrivenLevel(all[0]);
        var golden = new List<string>();
        foreach (string lesson in all)
        {
            run.Change(lesson);
            run.Drive(DrivingStyle.Careless);
            if (run.Stars == 3)
                golden.Add(lesson);
        }

        Assert.True(golden.Count <= 2, string.Join(", ", golden));
        golden.Clear();
        foreach (string errand in errands)
        {
            run.Change(errand);
            run.Drive(DrivingStyle.Careless);
            if (run.Stars == 3)
                golden.Add(errand);
        }

        Assert.Empty(golden);
    }
}
