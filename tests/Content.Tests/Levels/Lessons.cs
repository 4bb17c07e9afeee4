using Kerbline.Content.Measures.Routes;

namespace Kerbline.Content.Tests.Levels;

public sealed class Lessons
{
    private static readonly string[] all = [.. Enumerable.Range(1, 8).Select(number => $"DrivingLicense/level0{number}")];

    [Fact]
    public void ACarefulDriverWinsEachLessonInTimeAndTouchesNothing()
    {
        using var run = new DrivenLevel(all[0]);
        foreach (string lesson in all)
        {
            run.Change(lesson);
            run.Drive();
            Assert.True(run.IsWon, $"{lesson} was not won in {run.Time} s.");
            Assert.True(run.Hits == 0, $"{lesson}: {run.Hits} hits.");
            Assert.True(run.Precision > 0.8f, $"{lesson}: precision {run.Precision}.");
            Assert.True(run.Stars >= 2, $"{lesson}: {run.Stars} stars with {run.Points} points.");
            Assert.True(run.Time < run.Target * 0.7f, $"{lesson} takes {run.Time} s, too near to {run.Target} s.");
        }

        Assert.Empty(run.Errors);
    }

    /// <summary>
    /// The first one forgives nearly everything, and at the kerb one touch is all that happens: three stars allow for one slip.
    /// </summary>
    [Fact]
    public void ACarelessDriverGetsNoThreeStars()
    {
        using var run = new DrivenLevel(all[0]);
        foreach (string lesson in all.Where((_, index) => index is not (0 or 5)))
        {
            run.Change(lesson);
            run.Drive(DrivingStyle.Careless);
            Assert.True(run.Hits > 0, $"{lesson}: he touched nothing.");
            Assert.True(run.Stars < 3, $"{lesson}: {run.Stars} stars with {run.Points} points.");
        }
    }
}
