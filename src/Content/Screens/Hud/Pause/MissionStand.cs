using Kerbline.Content.Look;
using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Fills in how a mission stands, each time it is shown.</summary>
public sealed class MissionStand : Behaviour
{
    // One for each star.
    public Label[] goals = [];
    public Label[] states = [];

    public Label time = null!;
    public Label points = null!;
    public Label way = null!;

    /// <summary>Way and goals.</summary>
    public SceneObject mission = null!;

    /// <summary>In its place while there is no task.</summary>
    public SceneObject free = null!;
    public Label coins = null!;

    /// <summary>Before a number of coins.</summary>
    public SceneObject coin = null!;

    /// <summary>Where nobody counts coins.</summary>
    public SceneObject podium = null!;

    private int shownTime;

    /// <param name="driven">Seconds.</param>
    /// <param name="left">Metres; null: nobody knows.</param>
    /// <param name="now">Points.</param>
    /// <param name="gold">Those that the third star takes.</param>
    /// <param name="silver">And the second one.</param>
    public void Show(int driven, float? left, int now, int gold, int silver = 0)
    {
        bool isFree = GameplaySettings.MissionPack.Value is { HasTask: false };
        bool isChallenge = TarvoAsyncMultiplayerManager.IsChallengeRunning, isMatch = MultiplayerModule.useMultiplayer;
        (mission.Active, free.Active) = (!isFree && !isChallenge, isFree || isChallenge);
        this.At(1256, 212, 600, free.Active ? StandPanel.FreeHeight : StandPanel.Height);
        coin.Active = !isMatch && (!isChallenge || Duel.IsDriving && Duel.Current is { stake: > 0 });
        podium.Active = !coin.Active;
        if (isMatch)
            ShowPlace();
        else if (isChallenge)
            ShowChallenge(TarvoAsyncMultiplayerManager.lastMatchData?.opponentName);
        else
        {
            var hunt = CoinHunt.Now;
            coins.SetText("coinsFound", $"{hunt.Found}", $"{hunt.All}");
        }

        shownTime = driven;
        time.SetTextDirectly($"{driven / 60}:{driven % 60:00}");
        Span<char> text = stackalloc char[DistanceUnit.Room];
        way.SetTextDirectly(left is { } metres ? text[..DistanceUnit.Write(metres, text)].ToString() : "–");
        ShowGoals(now, silver, gold);
    }

    protected override void Switched(bool on)
    {
        if (on)
            Show();
    }

    /// <summary>A match goes on behind its pause.</summary>
    protected override void Frame()
    {
        if (MultiplayerModule.gameStarted && (int?)GameManager.Instance?.ElapsedTime != shownTime)
            Show();
    }

    private void Show()
    {
        if (GameManager.Instance is not { } level)
            return;

        if (level.ScoringMode == ScoringMode.Drift && PointsManager.Instance is { } slides)
            Show((int)level.ElapsedTime, Left(level), slides.totalPoints, DriftStand.PointsFor(3), DriftStand.PointsFor(2));
        else if (ComfortPoints.Instance is { } score)
            Show((int)level.ElapsedTime, Left(level), (int)score.currentPoints, (int)score.goldPoints);
    }

    /// <summary>Along the streets when there is a way, else straight from gate to gate to the parking place.</summary>
    private static float? Left(GameManager level)
    {
        if (TrafficGPS.Instance is { Line.IsEmpty: false, Chosen: null } guide)
            return guide.Line.Turns[^1].Way - guide.Progress + guide.WayBeyond;

        if (level.Vehicle.Alive() is not { } vehicle || level.FinishMonitor.Alive() is not { } finish)
            return null;

        float way = 0;
        var last = vehicle.Transform.Position;
        var gates = WaypointManager.Instance is { } route ? route.Waypoints.Skip(route.ActiveWaypointIndex) : [];
        foreach (var next in gates.Select(gate => gate.Transform.Position).Append(finish.Transform.Position))
        {
            way += Vector3.Distance(last, next);
            last = next;
        }

        return way;
    }

    /// <summary>Among those who drive in the same match.</summary>
    private void ShowPlace()
    {
        var players = MultiplayerLeaderboard.GetPlayerScores();
        int own = players.FindIndex(entry => entry.Player == Networking.myPlayer);
        if (players.Count > 1 && own >= 0)
            coins.SetText("standPlace", $"{MultiplayerLeaderboard.GetPlaces(players.Select(MultiplayerLeaderboard.ShownScore))[own]}", $"{players.Count}");
        else
            coins.SetText("lobbyNobody");
    }

    /// <summary>Stars do not count there.</summary>
    private void ShowChallenge(string? opponent)
    {
        if (Duel.IsDriving && Duel.Current is { stake: > 0 } duel)
            coins.SetText("standDuel", opponent ?? "", TextUtils.IntFormater(2 * duel.stake));
        else if (opponent != null)
            coins.SetText("standAgainst", opponent);
        else
            coins.SetText(TarvoAsyncMultiplayerManager.lastMatchData is { isForFun: true } ? "duelsForFun" : "standLeague");
    }

    private void ShowGoals(int now, int silver, int gold)
    {
        points.SetTextDirectly(now < 0 ? $"−{-now}" : $"{now}");
        points.Color = now < 0 ? Palette.Stop : Palette.Go;
        goals[0].SetText(GameManager.Instance?.FinishMonitor is EnterZoneFinish ? "hudReach" : "goalPark");
        states[0].SetText("goalOpen");
        ShowGoal(1, now, silver);
        ShowGoal(2, now, gold);
    }

    private void ShowGoal(int place, int now, int needed)
    {
        goals[place].SetText(needed == 0 ? "goalNotBelow" : "goalPoints", $"{needed}");
        bool isReached = now >= needed;
        states[place].SetText(isReached ? "goalNow" : "goalMissing", $"{(isReached ? now : needed - now)}");
        states[place].Color = isReached ? Palette.Go : Palette.SoftText;
    }
}
