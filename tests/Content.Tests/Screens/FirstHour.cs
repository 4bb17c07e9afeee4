using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Physics;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Screens;

/// <summary>A new player who parks well and otherwise presses nothing but Enter.</summary>
public sealed class FirstHour : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });

    public void Dispose() => game.Dispose();

    [Fact]
    public void KeysLeadThroughTheLicenceIntoTheTownAndNothingIsPromisedThatIsNotThere()
    {
        var driven = new List<string>();
        var told = new HashSet<string>();
        while (driven.LastOrDefault() is not "Halvesk_Car/level02" and var last)
        {
            Assert.True(driven.Count < 12, string.Join(", ", driven));
            GoOnUntil(() => GameManager.Instance is { GameState: GameState.Playing }, told);
            driven.Add($"{GameplaySettings.MissionPack.Value!.PackName}/{GameplaySettings.Mission.Value!.missionName}");
            Assert.NotEqual(last, driven[^1]);
            game.StepSeconds(0.5f);
            GoOnUntil(() => !GameManager.Instance!.IsPaused, told); // a page may come first
            game.Input.Tap(Keys.E);
            game.StepSeconds(0.5f);
            Park();
            if (driven[^1] == "DrivingLicense/level03")
                Assert.True(game.StepUntil(() => World.Find<ResultWindow>()?.outlook.Text == "Errands in Halvesk: yours with 10 more experience", limit: 20));
        }

        Assert.Equal(["DrivingLicense/level01", "DrivingLicense/level02", "DrivingLicense/level03", "DrivingLicense/level04"], driven.Take(4));
        Assert.Contains(WindowKeys.LevelOnePopup, told);
        Assert.DoesNotContain(WindowKeys.CongratulationsModal, told);
        Assert.Empty(game.Errors);
    }

    private void GoOnUntil(Func<bool> isThere, HashSet<string> told)
    {
        for (int presses = 0; presses < 12; presses++)
        {
            Assert.True(game.StepUntil(() => isThere() || Core.UI?.GetCurrentFocusedWindow() is { IsEnabled: true }, limit: 60));
            if (isThere())
                return;

            var window = Core.UI.GetCurrentFocusedWindow()!;
            told.Add(window.Key);
            game.StepSeconds(0.7f);

            // Without gold, Enter would drive the same mission again.
            bool isOfferedAgain = window is ResultWindow results && results.Object.Get<MainAction>()!.button == results.ways.again;
            game.Input.Tap(isOfferedAgain ? Keys.N : Keys.Enter);
            game.StepSeconds(0.5f);
        }

        Assert.Fail($"{Core.UI.GetCurrentFocusedWindow()?.Key} leads nowhere.");
    }

    /// <summary>Through all gates and into the frame, without the way between.</summary>
    private void Park()
    {
        var level = GameManager.Instance!;
        var body = level.Vehicle!.Object.Get<Body>()!;
        foreach (var gate in WaypointManager.Instance!.Waypoints.Select(gate => gate.Transform).Append(level.FinishMonitor!.Transform).ToArray())
        {
            body.Teleport(gate.Position + new Vector3(0, 0.3f, 0), gate.Rotation);
            game.StepSeconds(0.3f);
        }

        Assert.True(game.StepUntil(() => level.GameState != GameState.Playing, limit: 10));
    }
}
