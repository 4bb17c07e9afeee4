using Kerbline.Content.Levels;
using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Missions;
using Xunit.Abstractions;

namespace Kerbline.Content.Tests.Missions;

/// <summary>The careful driver shows that each mission can be won, in traffic and with every vehicle that it is meant for.</summary>
public sealed class EveryMission(ITestOutputHelper output)
{
    /// <summary>Missions in which he may touch something, and why.</summary>
    private static readonly Dictionary<string, string> touching = new()
    {
        ["Halvesk_Trailer/level07"] = "he backs the caravan in beside a tree, with more moves than a player",
        ["LakeSide_Truck/level02"] = "the chute leaves him less room than he plans with"
    };

    [Fact]
    public void IsWonWithThreeStarsInTime()
    {
        string[] missions = Part.Of(LevelList.Names.Where(name => !IsFreeDrive(name)));
        var problems = new List<string>();
        using var run = new DrivenLevel(missions[0]);
        foreach (string mission in missions)
        {
            run.Change(mission);
            run.Drive();
            output.WriteLine($"{mission}: {run.Stars} stars, {run.Time:0} of {run.Target:0} s, precision {run.Precision:0.00}, {run.Hits} hits");
            if (!run.IsWon || run.Stars < 3 || run.Time > run.Target || (run.Hits > 0 && !touching.ContainsKey(mission)))
            {
                var faults = run.Deeds.Where(deed => deed.Points < 0).Select(deed => $"{deed.Type} {deed.Points}");
                string outcome = run.IsWon ? $"{run.Stars} stars" : "not won";
                problems.Add($"{mission}: {outcome} in {run.Time:0} of {run.Target:0} s; {string.Join("; ", faults.Concat(run.Mishaps))}");
            }
        }

        Assert.True(problems.Count == 0, string.Join("\n", problems));
        Assert.Empty(run.Errors);
    }

    private static bool IsFreeDrive(string name) => PackList.All.Single(pack => name.StartsWith(pack.Name + "/", StringComparison.Ordinal)).IsFreeDrive;
}
