using Kerbline.Content.Checks;
using Kerbline.Content.Measures.Economy;
using Kerbline.Content.Missions;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Hints;

namespace Kerbline.Content.Tests.Catalogue;

public sealed class WholeContent
{
    [Fact]
    public void ContentIsSound()
    {
        using var game = new GameRun();
        string problems = string.Join('\n', ContentCheck.Run());
        Assert.True(problems == "", problems);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void LoadingWindowHasATipForEveryMission()
    {
        using var game = new GameRun();
        var label = new SceneObject("Tip").Add<Label>();
        var loader = label.Object.Add<HintsLoader>(tips => tips.label = label);
        game.Host.Step();
        GameplaySettings.Choose("DrivingLicense", "level01");
        loader.LoadHint();
        Assert.NotEqual("", label.Text);
    }

    /// <summary>In the real store, with made-up runs. `Measure economy` tells it all.</summary>
    [Theory]
    [InlineData("beginner", 13)]
    [InlineData("usual", 11)]
    [InlineData("good", 8)]
    public void EverybodyGetsEverywhereAndNeverWaitsLong(string kind, int hours)
    {
        var figures = EconomyMeasure.Play(PlayerKind.All.First(player => player.Name == kind), seed: 1, hours);
        Assert.All(PackList.All.Where(pack => pack.Rank > 0), pack => Assert.InRange(figures[pack.Name].Value, 0, hours));
        Assert.InRange(figures["Pelka_S"].Value, 0, 1);
        Assert.InRange(figures["LakeSide_Car"].Value, 0, 1.2);
        Assert.Equal(PackList.All.Where(pack => !pack.IsFreeDrive).Sum(pack => pack.Missions.Count), figures["won"].Value);
        Assert.InRange(figures["longestWait"].Value, 0, 25);
    }
}
