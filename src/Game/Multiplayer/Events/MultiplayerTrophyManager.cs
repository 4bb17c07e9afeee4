using PluginAgents;
using Velmorin.Networking;
using VirovovIror.Experience;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>
/// Trophy events: they begin and end for all players by the clock that they share. While one runs, the master puts each trophy that
/// somebody has taken to another place.
/// </summary>
public class MultiplayerTrophyManager : ICoreModule
{
    private const int superTrophyMaxCount = 3;

    /// <summary>Share of an event after which a newcomer waits for the next, and what is left of it when super trophies come.</summary>
    private const float lastEntry = 0.667f, superShare = 0.4f;

    /// <summary>Metres that a player drives before he takes part.</summary>
    private const float firstMetres = 10;

    /// <summary>Metres between places for trophies, and from a new one to all cars and other trophies.</summary>
    private const float placeDistance = 5, farFromAll = 100;

    /// <summary>Places that are drawn to find one far from all.</summary>
    private const int draws = 8;

    /// <summary>Seconds before the next event at which the results of the last one close.</summary>
    private const float resultsEnd = 30;

    /// <summary>Seconds after an event at which new times come: whose clock is late has ended it by then, too.</summary>
    private const float newTimes = 1;

    /// <summary>Seconds after an event in which everybody hears what the others have got in its last moment.</summary>
    private const float lastPoints = 0.5f;

    /// <summary>Seconds of an event, of a pause, and between two changes of them: a master's program may say anything.</summary>
    private const float shortest = 10;

    private readonly List<MultiplayerTrophy> trophies = [];
    private readonly List<Vector3> spawnPoints = [];
    private FrameTask? multiplayerTrophyEventTask, refresh;
    private float eventDuration = 300, eventCycleDuration = 360;

    /// <summary>The master has said how long events are.</summary>
    private bool isTold;

    /// <summary>Real seconds at which he has said it, or something new.</summary>
    private double toldAt;

    /// <summary>Where the event has found the player, who has not driven since; null: he has.</summary>
    private Vector3? start;

    /// <summary>The event in which this player drives, or for which he is not paid yet, counted from the beginning of the match, and his points in it.</summary>
    private (int Number, float Points)? present;

    /// <summary>Who drives in it, and the share of it that is over.</summary>
    private (IPlayer[] Players, IPlayer? Own, float Passed) company = ([], null, 0);

    /// <summary>Null before the start of the framework.</summary>
    public static MultiplayerTrophyManager? Instance => Core.GetModule<MultiplayerTrophyManager>();

    /// <summary>An event runs, and this player takes part.</summary>
    public static bool EventRunning { get => isRunning.Value; protected set => isRunning.Value = value; }

    /// <summary>He takes part in the present event; who comes in its last third waits for the next.</summary>
    public static bool EnabledLocally { get => isEnabled.Value; protected set => isEnabled.Value = value; }

    public static event Action<bool>? EventRunningStateChanged { add => changed.Value += value; remove => changed.Value -= value; }

    public bool IsInitialized { get; private set; }

    public IReadOnlyList<MultiplayerTrophy> Trophies => trophies;

    /// <summary>How the last event has ended, the same for all who drove in it; null from the beginning of the next one.</summary>
    public List<(IPlayer Player, int Score)>? Final { get; private set; }

    /// <summary>Seconds; each frame of a match.</summary>
    public event Action<float>? TimeToNextEventUpdated;

    /// <summary>Seconds; below 0 in the pause.</summary>
    public event Action<float>? TimeToEventEndUpdated;

    /// <summary>Seconds from a moment of the match to the beginning of the next event, for whoever does not drive yet.</summary>
    public static float UntilNextEvent(float timestamp)
    {
        float cycle = KnownTimes.Cycle;
        return cycle - MathF.Max(0, timestamp) % cycle;
    }

    /// <summary>The same until nobody can join the running event any more; below 0 afterwards.</summary>
    public static float UntilLastEntry(float timestamp)
    {
        var (duration, cycle) = KnownTimes;
        return lastEntry * duration - MathF.Max(0, timestamp) % cycle;
    }

    public void Initialize()
    {
        GameManager.InstanceInit += GameManagerInstanceInit;
        Networking.DisconectedEvent += DisconectedEvent;
        IsInitialized = true;
    }

    public void Deinitialize()
    {
        GameManager.InstanceInit -= GameManagerInstanceInit;
        Networking.DisconectedEvent -= DisconectedEvent;
        IsInitialized = false;
    }

    public void RegisterTrophy(MultiplayerTrophy trophy) => trophies.Add(trophy);

    public void UnregisterTrophy(MultiplayerTrophy trophy) => trophies.Remove(trophy);

    /// <summary>Tells everybody where each trophy is, and the times of events.</summary>
    /// <param name="delay">Real seconds. Whoever asks meanwhile hears it, too.</param>
    public void RefreshTrophiesWithDelay(float delay)
    {
        if (refresh is not { IsDone: false, WasStopped: false })
            refresh = Core.BehaviourHost.StartTask(RefreshLater(delay));
    }

    /// <summary>The master's times hold; the event goes on.</summary>
    /// <param name="duration">Seconds of an event.</param>
    /// <param name="cycle">Seconds of event and pause.</param>
    public void SynchronizeTime(float duration, float cycle)
    {
        bool isKnown = isTold && ((duration, cycle) == (eventDuration, eventCycleDuration) || Clock.RealNow - toldAt < shortest);
        if (!isKnown && duration >= shortest && cycle - duration >= shortest)
            (eventDuration, eventCycleDuration, isTold, toldAt) = (duration, cycle, true, Clock.RealNow);
    }

    /// <summary>On the surface of the road; the place itself where there is none.</summary>
    public static Vector3 GetAlignedToRoadPosition(Vector3 position) => MultiplayerCarController.CastAtPosition(position);

    /// <summary>The host has left in the middle of an event: everybody gets his share of it. Null when this player was in none.</summary>
    internal (int Place, int Players, int Experience)? TakeShare()
    {
        var standing = MultiplayerLeaderboard.GetPlayerScores(company.Players);
        int own = standing.FindIndex(entry => entry.Player == company.Own);
        if (present == null || own < 0)
            return null;

        present = null;
        float experience = MultiplayerLeaderboard.GetRewards(standing, company.Own)[own] * company.Passed;
        Core.GetModule<ExperienceModule>()?.AddExperience(experience);
        Core.GetModule<ExperienceModule>()?.UpdateExpDisplayValues();
        return (MultiplayerLeaderboard.GetPlaces(standing.Select(MultiplayerLeaderboard.ShownScore))[own], standing.Count, (int)experience);
    }

    private void GameManagerInstanceInit()
    {
        if (GameManager.Instance is { } level)
            level.VehicleLoaded += VehicleLoaded;
    }

    private void VehicleLoaded()
    {
        multiplayerTrophyEventTask?.Stop();
        if (MultiplayerModule.useMultiplayer)
            multiplayerTrophyEventTask = Core.BehaviourHost.StartTask(EventLoop());
    }

    private void DisconectedEvent(string reason)
    {
        multiplayerTrophyEventTask?.Stop();
        EventRunning = isTold = false;
        start = null;
    }

    private IEnumerator<Wait> EventLoop()
    {
        yield return Wait.Frame; // the points of a new run come first
        ReadTimes();
        spawnPoints.Clear();
        float joined = Networking.myPlayer?.GetPlayerProperty(MultiplayerModule.PlayerStartTimeKey) as float? ?? Networking.timestamp;
        float begin = Networking.timestamp - Networking.timestamp % eventCycleDuration;
        bool isBack = IsEvent && MultiplayerModule.IsBack && present?.Number == Number;
        TakePart(isBack || joined - begin < lastEntry * eventDuration);
        if (isBack)
            SetPlayerScore(present!.Value.Points);

        float nextTimes = float.MaxValue, results = float.MaxValue, last = Networking.timestamp;
        for (bool wasEvent = isBack; ;)
        {
            if (Networking.timestamp > nextTimes)
            {
                nextTimes = float.MaxValue;
                ReadTimes();
            }

            float phase = Networking.timestamp % eventCycleDuration, left = eventDuration - phase;
            bool isEvent = left > 0;
            if (wasEvent && last < Networking.timestamp - phase)
            {
                // The game was minimised in an event whose results the others have had.
                SetRunning(false);
                TakePart(isEvent && phase < lastEntry * eventDuration);
                wasEvent = !isEvent;
            }

            if (wasEvent && !isEvent)
            {
                nextTimes = Networking.timestamp + newTimes;
                results = EnabledLocally ? Networking.timestamp + lastPoints : results;
                EndEvent();
            }

            if (Networking.timestamp > results)
            {
                results = float.MaxValue;
                Final = MultiplayerLeaderboard.GetPlayerScores();
                Core.UI.ShowWindow(WindowKeys.EventEnd);
            }

            if (!isEvent)
                Rest(eventCycleDuration - phase);

            SetRunning(isEvent && EnabledLocally);
            if (isEvent && !wasEvent)
                BeginEvent();

            if (EnabledLocally && start is { } place && MultiplayerModule.GetLocalCar() is { } car && Vector3.Distance(car.Transform.Position, place) > firstMetres)
                SetDriven(true);

            if (isEvent && Networking.isMasterClient)
                PlaceTrophies(left);

            (wasEvent, last) = (isEvent, Networking.timestamp);
            if (EventRunning)
                present = (Number, ComfortPoints.Instance?.currentPoints ?? 0);
            else if (results == float.MaxValue)
                present = null;

            company = (Networking.players, Networking.myPlayer, Math.Min(phase / eventDuration, 1));
            TimeToEventEndUpdated?.Invoke(left);
            TimeToNextEventUpdated?.Invoke(eventCycleDuration - phase);
            yield return Wait.Frame;
        }
    }

    private void TakePart(bool isIn)
    {
        EnabledLocally = isIn;
        foreach (var trophy in trophies)
            trophy.ShowIfWanted();
    }

    private int Number => (int)(Networking.timestamp / eventCycleDuration);

    private bool IsEvent => Networking.timestamp % eventCycleDuration < eventDuration;

    private void ReadTimes()
    {
        if (!Networking.isMasterClient && isTold)
            return;

        (eventDuration, eventCycleDuration) = OwnTimes;
        if (Networking.isMasterClient)
            SendTrophyTimeSync();
    }

    /// <summary>As the master has told them, or as he will find them himself.</summary>
    private static (float Duration, float Cycle) KnownTimes =>
        Instance is { isTold: true } told ? (told.eventDuration, told.eventCycleDuration) : OwnTimes;

    private static (float Duration, float Cycle) OwnTimes
    {
        get
        {
            float usual = MultiplayerModule.MultiplayerEventDuration, usualPause = MultiplayerModule.MultiplayerEventWaitForNext;
            float duration = PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.MULTI_EVENT_DURATION, usual);
            float pause = PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.MULTI_EVENT_WAIT_FOR_NEXT, usualPause);
            duration = duration > 0 ? duration : usual;
            return (duration, duration + (pause > 0 ? pause : usualPause));
        }
    }

    private void SendTrophyTimeSync() =>
        Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.TrophyTimeSync, eventDuration, eventCycleDuration);

    private void BeginEvent()
    {
        Final = null;
        SetPlayerScore(0);
        SetDriven(false);
        MultiplayerModule.TellRank();
        if (!Networking.isMasterClient)
            return;

        foreach (var car in MultiplayerModule.cars)
        {
            if (car is { IsAlive: true, IsAway: true })
                Networking.GetPlayer(car.view.ownerID)?.SetPlayerProperty(MultiplayerModule.PlayerDrivenKey, false); // he says so himself when he is back
        }
    }

    private void SetDriven(bool hasDriven)
    {
        start = hasDriven ? null : MultiplayerModule.GetLocalCar()?.Transform.Position;
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerDrivenKey, hasDriven);
    }

    private void EndEvent()
    {
        start = null;
        foreach (var trophy in trophies)
            trophy.Hide();
    }

    /// <summary>Nobody misses the next event behind the results, or behind the rankings that they lead to.</summary>
    private static void Rest(float untilNext)
    {
        EnabledLocally = true;
        if (untilNext >= resultsEnd || Core.UI.GetTopHistoryWindow() is not { IsVisible: true, IsHiding: false } page)
            return;

        if (page.Group == WindowGroups.Menu && Core.UI.GetWindow(WindowKeys.EventEnd) is IHistoryTrigger results)
            Core.UI.RemoveWindowFromHistory(results); // or they would come back from behind it
        else if (page.Key != WindowKeys.EventEnd)
            return;

        page.Hide();
    }

    private static void SetRunning(bool running)
    {
        if (EventRunning == running)
            return;

        EventRunning = running;
        EachHandler.Call(changed.Value, running);
    }

    private static void SetPlayerScore(float score)
    {
        if (ComfortPoints.Instance is not { } points)
            return;

        points.currentPoints = score;
        points.UpdatePoints();
    }

    private void PlaceTrophies(float left)
    {
        if (spawnPoints.Count == 0)
            CollectSpawnPoints();

        if (trophies.Count == 0)
        {
            Log.Info("### Spawn missing trophies");
            MultiplayerModule.SpawnTrophies();
        }

        if (spawnPoints.Count == 0)
            return;

        for (int i = 0; i < trophies.Count; i++)
        {
            if (!trophies[i].collected)
                continue;

            bool isSuper = left / eventDuration < superShare && CountSuper() < superTrophyMaxCount && Chance.Game.Happens(0.5f);
            trophies[i].SetPosition(spawnPoints[GetNextSpawnPointIndex()], isSuper ? TrophyType.Super : TrophyType.Normal);
        }
    }

    private int CountSuper() => trophies.Count(trophy => trophy is { collected: false, trophyType: TrophyType.Super });

    /// <summary>Not closer together than trophies need.</summary>
    private void CollectSpawnPoints()
    {
        foreach (var point in TrafficManager.Instance?.spawnPoints ?? [])
        {
            if (point.data is { } data && !spawnPoints.Exists(known => Vector3.DistanceSquared(known, data.cachedGlobalPosition) <= placeDistance * placeDistance))
                spawnPoints.Add(data.cachedGlobalPosition);
        }
    }

    /// <summary>Far from everybody, if one is found at once.</summary>
    private int GetNextSpawnPointIndex()
    {
        for (int i = 0; i < draws; i++)
        {
            int drawn = Chance.Game.Range(0, spawnPoints.Count);
            var place = spawnPoints[drawn];
            if (!PlayersOnRoad.IsAnyNear(place, farFromAll)
                && !trophies.Exists(trophy => Vector3.DistanceSquared(trophy.position, place) < farFromAll * farFromAll))
                return drawn;
        }

        return Chance.Game.Range(0, spawnPoints.Count);
    }

    private IEnumerator<Wait> RefreshLater(float delay)
    {
        yield return Wait.RealSeconds(delay);
        RefreshTrophies();
    }

    private void RefreshTrophies()
    {
        for (int i = 0; i < trophies.Count; i++)
            trophies[i].Refresh();

        if (Networking.isMasterClient)
            SendTrophyTimeSync();
    }

    private static readonly PerRun<bool> isRunning = new();
    private static readonly PerRun<bool> isEnabled = new();
    private static readonly PerRun<Action<bool>?> changed = new();
}
