using Kerbline.Content.Screens.Ending;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using OBRIN;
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
public sealed class EndScreenEventWindow : StandardWindow, IBackRequestHandler
{
    public Area place = null!;
    public CountRing untilNext = null!;

    /// <summary>There while a service keeps the list.</summary>
    public SceneObject ranking = null!;

    private SceneObject? content;
    private EventEndScreen.Moving moving;

    /// <summary>The last event has been paid. The results come back from behind the ranking as they were.</summary>
    private bool isPaid;

    /// <summary>Ranks that the event has brought, as long as the bar does not run yet.</summary>
    private int? newRanks;

    /// <summary>
    /// Out of the match, into the menu. A host is asked first: it ends with him. The results come by themselves, and whoever pressed for a
    /// pause at that moment stays.
    /// </summary>
    [Callable]
    public void ProcessBackRequest()
    {
        if (IsShowing)
            return;

        if (!MultiplayerModule.EndsForAll)
        {
            Leave();
            return;
        }

        Core.UI.DefinedWindows.MessageDialog.Show("hostLeave", "hostLeaveText", ["back", "mainMenu"], answer =>
        {
            if (answer == 1)
                Leave();
        });
    }

    /// <param name="verdict">Whether he has won it alone or with others; null: neither.</param>
    internal void Fill(IReadOnlyList<EndScreenEventRow> results, EloWinner? verdict)
    {
        World.Destroy(content);
        var area = place.Add<Area>("Players").Covering();
        content = area.Object;
        moving = EventEndScreen.Fill(area, results, verdict);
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
        ranking.Active = MultiplayerModule.IsOBRINInitialized();
        if (!MultiplayerModule.gameStarted)
            return;

        if (!isPaid)
            Pay();

        GameManager.Instance?.RestWhile(this);
    }

    /// <summary>First the verdict, then what the player has learnt flies into his bar.</summary>
    protected override void OnShown()
    {
        base.OnShown();
        moving.Verdict?.Play();
        if (newRanks is { } ranks)
            RunTask(Learn(ranks));
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        if (newRanks != null)
            Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues(); // the player was faster

        newRanks = null;
    }

    private void Leave()
    {
        MultiplayerCommands.Disconnect();
        Hide();
        CommonCommands.SwitchState(StateKeys.Menu);
    }

    private IEnumerator<Wait> Learn(int ranks)
    {
        const int sparks = 8;
        const float size = 44, wait = 0.6f, flight = 0.5f, rankTime = 1.25f; // units, then real seconds
        yield return Wait.RealSeconds(wait);
        if (moving.Gain.Alive() is { } gain)
            CoinFlight.Send<Spark>(Area, gain, moving.Bar, sparks, size);

        yield return Wait.RealSeconds(flight);
        newRanks = null;
        if (Core.GetModule<ExperienceModule>() is { } experience)
            Core.BehaviourHost.StartTask(experience.ExperienceAnimation(ranks, rankTime));
    }

    private void Pay()
    {
        isPaid = true;
        var players = MultiplayerTrophyManager.Instance?.Final ?? MultiplayerLeaderboard.GetPlayerScores();
        float[] rewards = MultiplayerLeaderboard.GetRewards(players, Networking.myPlayer);
        int own = players.FindIndex(entry => entry.Player == Networking.myPlayer);
        int[] places = MultiplayerLeaderboard.GetPlaces(players.Select(MultiplayerLeaderboard.ShownScore));
        bool isFirst = own >= 0 && places[own] == 1 && players.Count(entry => MultiplayerLeaderboard.HasDriven(entry.Player)) > 1;
        bool isWinner = isFirst && places.Count(place => place == 1) == 1;
        if (own >= 0)
            Reward(places[own], players[own].Score, rewards[own], isWinner);

        Fill([.. players.Select((entry, i) =>
            new EndScreenEventRow(Players.AsPerson(entry.Player), MultiplayerLeaderboard.ShownScore(entry), (int)rewards[i], i == own))],
            isWinner ? EloWinner.Player : isFirst ? EloWinner.Draw : null);
    }

    private void Reward(int place, int score, float experience, bool isWinner)
    {
        newRanks = Core.GetModule<ExperienceModule>()?.AddExperience(experience);
        MultiplayerExponeaTracking.EndTracking(place, (int)experience, 0, isWinner ? "win" : "loss");
        if (MultiplayerModule.GetLocalCar()?.tracking is { } tracking)
        {
            tracking.Score = score;
            tracking.EventCount++;
        }

        if (!isWinner)
            return;

        PropertyKeys.MultiplayerWinTotal.Value++;
        if (!MultiplayerModule.IsOBRINInitialized() || MultiplayerModule.connectionType != MultiplayerModule.ConnectionType.Photon)
            return; // no ranking counts it

        MenuState.showLeaderboardsWhenBackToLobby = true;
        OBRINHandler.ReportWin(MultiplayerModule.WeeklyCategory());
    }

    private void Report(bool isRunning)
    {
        if (!isRunning)
            return;

        isPaid = false;
        MultiplayerExponeaTracking.StartTracking();
    }

    private void Count(float seconds) => untilNext.SecondsLeft = (int)seconds;
}
