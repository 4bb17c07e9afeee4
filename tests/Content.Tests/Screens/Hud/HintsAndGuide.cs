using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Screens.Hud;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Tests.Screens.Hud;

public sealed class HintsAndGuide
{
    private const string left = "{3}", right = "{4}";

    /// <summary>One of the two may name fewer turns, but none that the other contradicts.</summary>
    [Fact]
    public void VeraNamesTheTurnsThatTheGuideShows()
    {
        using var run = new DrivenLevel("DrivingLicense/level08");
        Compare("lesson08Start");
        for (int mission = 1; mission <= 8; mission++)
        {
            run.Change($"Halvesk_Car/level{mission:00}");
            Compare($"errand{mission:00}Way");
        }
    }

    [Fact]
    public void LeftAndRightChangePlacesForThoseWhoDriveOnTheLeft()
    {
        using var game = new GameRun();
        Assert.Equal(["left", "right"], HintWords.Now()[3..5]);

        PropertyKeys.InvertCamera.Value = true;
        Assert.Equal(["right", "left"], HintWords.Now()[3..5]);
    }

    private static void Compare(string hint)
    {
        string text = Core.Locale.GetString(hint);
        var told = text.Split('{').Select(part => "{" + part[..Math.Min(2, part.Length)]).Where(word => word is left or right);
        var shown = TrafficGPS.Instance!.Line.Turns.Select(turn => turn.Direction)
            .Where(direction => direction is Direction.Left or Direction.Right)
            .Select(direction => direction == Direction.Left ? left : right).ToArray();
        Assert.NotEmpty(shown);
        Assert.All(told.Zip(shown), pair => Assert.True(pair.First == pair.Second, $"{hint}: {text} The guide: {string.Join(' ', shown)}"));
    }
}
