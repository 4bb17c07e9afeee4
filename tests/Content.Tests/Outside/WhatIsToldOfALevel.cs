using System.Text.Json;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Analytics;
using PluginAgents.TarvoAsyncMultiplayer;
using PM;
using TarvoStore;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Tests.Outside;

/// <summary>Each level has one beginning and one end in the player's file, whatever he does with it.</summary>
public sealed class WhatIsToldOfALevel
{
    [Fact]
    public void BegunAnewWonAndLeft()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice()) });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        PropertyKeys.IsFirstPlay.Value = false;
        Core.Store.UnlockStoreItem(StoreKeys.FirstVehicle);
        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        Assert.True(game.StepUntil(() => UsageFile.Count > 0, limit: 30)); // whoever reports has come to life

        Load("level02");
        PropertyKeys.SportMode.Value = true;
        Restart();
        HalveskCommands.EndGame();
        WaitFor(GameState.EndGameScreen);
        Assert.Equal(1, PropertyKeys.WinStreak.Value);
        Load("level04");
        HalveskCommands.FailGame();
        WaitFor(GameState.EndGameScreen);
        Restart(); // after a defeat
        WaypointManager.Instance!.Waypoints[0].VisitWaypoint();
        Restart();
        Load("level03");
        Load("level02"); // without an end
        CommonCommands.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => GameManager.Instance == null, limit: 30));
        Assert.Equal(0, PropertyKeys.WinStreak.Value);
        TarvoAsyncMultiplayerManager.PlayChallenge(false, null, null, null, "", null, "DrivingLicense/level03", null);
        WaitFor(GameState.Playing);
        HalveskCommands.EndGame();
        WaitFor(GameState.EndGameScreen);
        game.StepSeconds(0.25f);
        Core.Activity.Enter(); // an advert comes up as it leads back to the menu
        game.StepSeconds(1);
        Core.Activity.Exit();
        Assert.True(game.StepUntil(() => Core.States.CurrentState.Key == StateKeys.Menu, limit: 30));
        Assert.True(game.StepUntil(() => Told().Last().StartsWith("level_end 3", StringComparison.Ordinal), limit: 60));

        Assert.Equal(
            [
                "level_start 2 menu", "level_end 2 restart 0, 1 sport", "level_start 2 restart", "level_end 2 win 40", "level_start 4 next", "level_end 4 loss 0",
                "level_start 4 restart", "level_end 4 restart 0", "level_start 4 restart", "level_end 4 quit 0",
                "level_start 3 next", "level_end 3 quit 0", "level_start 2 next", "level_end 2 quit 0", "level_start 3 menu", "level_end 3 win 0"
            ],
            Told());
        Assert.Empty(game.Errors);

        void Load(string mission)
        {
            GameplaySettings.Choose("DrivingLicense", mission);
            PropertyKeys.LevelStartCause.Value = "next";
            LevelLoader.LoadLevel();
            game.StepUntil(() => GameManager.Instance is not { GameState: GameState.Playing or GameState.EndGameScreen }, limit: 5);
            WaitFor(GameState.Playing);
        }

        void Restart()
        {
            GameManager.Instance!.RestartLevel();
            game.Step(5);
            WaitFor(GameState.Playing);
        }

        void WaitFor(GameState state) => Assert.True(game.StepUntil(() => GameManager.Instance?.GameState == state, limit: 60), $"{state}");
    }

    [Fact]
    public void AnEventOfAMatchThatIsLeft()
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Match = true }) });
        Assert.True(game.StepUntil(() => ConsentManager.instance != null, limit: 30));
        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        var heard = HeardOutside.Listen();
        Assert.True(game.StepUntil(() => MultiplayerTrophyManager.EventRunning, limit: 400));
        game.StepSeconds(2);
        Core.States.SwitchState(StateKeys.Menu);
        Assert.True(game.StepUntil(() => UsageFile.Count > 0 && Told().Any(), limit: 60)); // whoever reports comes in the menu
        Assert.Equal(["level_start 1 mp_event_started", "level_end 1 quit 0"], Told());
        Assert.Contains("\"result_placement\":-1,", Files.ReadText(UsageFile.Path)!);
        Assert.Single(heard, line => line.StartsWith("LogEvent STARTED", StringComparison.Ordinal));
        Assert.Equal(1, PropertyKeys.MatchesTotal.Value);
        Assert.Empty(game.Errors);
    }

    private static IEnumerable<string> Told()
    {
        foreach (string line in Files.ReadText(UsageFile.Path)!.Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var entry = JsonSerializer.Deserialize<JsonElement>(line);
            string name = entry.GetProperty("name").GetString()!;
            if (name is not ("level_start" or "level_end"))
                continue;

            var values = entry.GetProperty("values");
            string told = $"{name} {values.GetProperty("mission_number")} ";
            if (name == "level_start")
            {
                yield return told + values.GetProperty("start_cause");
                continue;
            }

            int sport = values.GetProperty("sport_mode_amount").GetInt32();
            yield return $"{told}{values.GetProperty("result")} {values.GetProperty("xp_gained")}" + (sport > 0 ? $", {sport} sport" : "");
        }
    }
}
