using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror.Experience;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Together;

/// <summary>What an event has brought everybody. The match goes on behind it, and the player's car is in nobody's way.</summary>
public sealed class EventEndWindow : StandardWindow
{
    public Area place = null!;
    public CountRing untilNext = null!;

    private SceneObject? content;

    [Callable]
    public void Leave()
    {
        MultiplayerCommands.Disconnect();
        Hide();
        CommonCommands.SwitchState(StateKeys.Menu);
    }

    internal void Fill(IReadOnlyList<EventEndScreen.Result> results)
    {
        World.Destroy(content);
        var area = place.Add<Area>("Players").Covering();
        content = area.Object;
        EventEndScreen.Fill(area, results);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => MultiplayerTrophyManager.EventRunningStateChanged += Report, () => MultiplayerTrophyManager.EventRunningStateChanged -= Report);
        if (MultiplayerTrophyManager.Instance is { } events)
            Listen(() => events.TimeToNextEventUpdated += Count, () => events.TimeToNextEventUpdated -= Count);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        if (!MultiplayerModule.gameStarted)
            return;

        var players = MultiplayerLeaderboard.GetPlayerScores();
        float[] rewards = MultiplayerLeaderboard.GetRewards(players);
        int own = players.FindIndex(entry => entry.Player == Networking.myPlayer);
        if (own >= 0)
            Reward(own + 1, players[own].Score, rewards[own], isWinner: own == 0 && players.Count > 1);

        Fill([.. players.Select((entry, i) => new EventEndScreen.Result(Players.AsPerson(entry.Player), entry.Score, (int)rewards[i], i == own))]);
        GameManager.Instance?.PauseLevel(true, false);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (MultiplayerModule.gameStarted)
            GameManager.Instance?.PauseLevel(false, false);
    }

    private static void Reward(int place, int score, float experience, bool isWinner)
    {
        Core.GetModule<ExperienceModule>()?.AddExperience(experience);
        MultiplayerExponeaTracking.EndTracking(place, (int)experience, 0, isWinner ? "win" : "loss");
        if (MultiplayerModule.GetLocalCar()?.tracking is { } tracking)
        {
            tracking.Score = score;
            tracking.EventCount++;
        }

        if (!isWinner)
            return;

        PropertyKeys.MultiplayerWinTotal.Value++;
        MenuState.showLeaderboardsWhenBackToLobby = true;
        if (MultiplayerModule.IsOBRINInitialized() && MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon)
            OBRIN.OBRINHandler.ReportWin(MultiplayerModule.WeeklyCategory());
    }

    private static void Report(bool isRunning)
    {
        if (isRunning)
            MultiplayerExponeaTracking.StartTracking();
    }

    private void Count(float seconds) => untilNext.SecondsLeft = (int)seconds;
}
