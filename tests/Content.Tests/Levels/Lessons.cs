using Kerbline.Content.Levels;
using Kerbline.Content.Measures.Routes;
using VirovovIror;
using VirovovIror.Scoring;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
    private static readonly string[] all = [.. LevelList.Packs["DrivingLicense"].Keys.Select(name => "DrivingLicense/" + name)];
    private static readonly string[] errands = [.. LevelList.Packs["Halvesk_Car"].Keys.Select(name => "Halvesk_Car/" + name)];

    /// <summary>Where there is nothing to run into, one slip is forgiven.</summary>
    [Fact]
    public void ACarelessDriverRarelyGetsThreeStars()
    {
        using var run = new DrivenLevel(all[0]);
        var golden = new List<string>();
        foreach (string lesson in all)
        {
            run.Change(lesson);
            run.Drive(DrivingStyle.Careless, limit: run.Target); // so fast, and not there by then: he is stuck
            if (run.Stars == 3)
                golden.Add(lesson);
        }

        Assert.True(golden.Count <= 2, string.Join(", ", golden));
        golden.Clear();
        foreach (string errand in errands)
        {
            run.Change(errand);
            run.Drive(DrivingStyle.Careless, limit: run.Target); // so fast, and not there by then: he is stuck
            if (run.Stars == 3)
                golden.Add(errand);
        }

        Assert.Empty(golden);
    }
}
