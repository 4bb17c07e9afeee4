using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>The table of players, the time of the event, and the lamps of its last and first seconds. Empty outside of matches.</summary>
public sealed class EventWindow : HudWindow
{
    /// <summary>Seconds shown by the lamps.</summary>
    private const int lastSeconds = 5;

    /// <summary>Real seconds between two looks at the points.</summary>
    private const double lookTime = 0.25;

    public Area table = null!;
    public SceneObject time = null!;
    public Label timeWord = null!;
    public Label timeLeft = null!;
    public SceneObject lamps = null!;
    public StartLights lights = null!;

    private readonly List<EventScreen.Stand> shown = [];
    private SceneObject? content;
    private bool wasRunning;

    /// <summary>It shows a match, not invented players.</summary>
    private bool isLive;
    private int shownTime = -1;
    private double nextLook;

    internal void Show(IReadOnlyList<EventScreen.Stand> stands, bool isRunning, float seconds)
    {
        ShowTime(isRunning, (int)seconds);
        if (content.Alive() != null && wasRunning == isRunning && shown.SequenceEqual(stands))
            return;

        World.Destroy(content);
        wasRunning = isRunning;
        shown.Clear();
        shown.AddRange(stands);
        var place = table.Add<Area>("Players").Covering();
        content = place.Object;
        EventScreen.FillTable(place, stands, isRunning);
    }

    protected override void Initialize()
    {
        base.Initialize();
        if (MultiplayerTrophyManager.Instance is not { } events)
            return;

        float untilEnd = 0;
        Listen(() => events.TimeToEventEndUpdated += NoteEnd, () => events.TimeToEventEndUpdated -= NoteEnd);
        Listen(() => events.TimeToNextEventUpdated += Follow, () => events.TimeToNextEventUpdated -= Follow);

        void NoteEnd(float seconds) => untilEnd = seconds;

        void Follow(float untilNext) => Update(untilEnd > 0, untilEnd > 0 ? untilEnd : untilNext);
    }

    protected override void Frame()
    {
        if (isLive && !MultiplayerModule.gameStarted)
            Clear();
    }

    private void Update(bool isRunning, float seconds)
    {
        if (Clock.RealNow < nextLook)
            return;

        nextLook = Clock.RealNow + lookTime;
        isLive = true;
        bool takesPart = isRunning && MultiplayerTrophyManager.EventRunning;
        Show([.. MultiplayerLeaderboard.GetPlayerScores().Select(entry =>
            new EventScreen.Stand(Players.AsPerson(entry.Player), takesPart ? entry.Score : 0, entry.Player == Networking.myPlayer))], takesPart, seconds);
    }

    private void ShowTime(bool isRunning, int seconds)
    {
        if (shownTime == seconds && time.Active)
            return;

        shownTime = seconds;
        time.Active = true;
        timeWord.SetText(isRunning ? "multiEventEndsWord" : "multiEventStartsWord");
        timeLeft.SetTextDirectly($"{seconds / 60}:{seconds % 60:00}");
        lamps.Active = seconds <= lastSeconds;
        (lights.Seconds, lights.IsEnd) = (seconds, isRunning);
    }

    private void Clear()
    {
        World.Destroy(content);
        content = null;
        isLive = false;
        time.Active = lamps.Active = false;
    }
}
