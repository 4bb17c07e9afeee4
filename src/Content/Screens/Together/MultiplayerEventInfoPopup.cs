using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Interface;
using Velmorin;
using Velmorin.Networking;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Screens.Together;

/// <summary>The table of players, the time of the event, and the lamps of its last and first seconds. Empty outside of matches.</summary>
public sealed class MultiplayerEventInfoPopup : HudWindow
{
    /// <summary>Seconds in which the plate blinks once a second.</summary>
    private const int lastSeconds = 10;

    /// <summary>Real seconds between two looks at the points.</summary>
    private const double lookTime = 0.25;

    /// <summary>Where the table can lie.</summary>
    public Area leftSide = null!, rightSide = null!;
    public Area table = null!;
    public SceneObject time = null!;
    public Label timeWord = null!;
    public Label timeLeft = null!;
    public MultiplayerCounterHUD multiplayerCounterHUD = null!;

    /// <summary>Of the time.</summary>
    public PlateWidget frame = null!;

    /// <summary>Below the table: who has come or gone.</summary>
    public Area news = null!;
    public Label newsText = null!;

    private readonly List<LeaderboardPlayerData> shown = [];
    private double newsEnd;
    private int newsUnder;
    private SceneObject? content;
    private bool wasRunning;

    /// <summary>It shows a match, not invented players.</summary>
    private bool isLive;
    private bool isAtRight;
    private int shownRows;
    private int shownTime = -1;
    private double nextLook;

    internal void Show(IReadOnlyList<LeaderboardPlayerData> stands, bool isRunning, float seconds)
    {
        ShowTime(isRunning, (int)seconds);
        if (content.Alive() != null && wasRunning == isRunning && shownRows == EventScreen.RowsThatFit && shown.SequenceEqual(stands))
            return;

        World.Destroy(content);
        (wasRunning, shownRows) = (isRunning, EventScreen.RowsThatFit);
        shown.Clear();
        shown.AddRange(stands);
        var place = table.Add<Area>("Players").Covering();
        content = place.Object;
        EventScreen.FillTable(place, stands, isRunning);
    }

    protected override void Initialize()
    {
        base.Initialize();
        Listen(() => Networking.PlayerPropertyChangedEvent += NoteCame, () => Networking.PlayerPropertyChangedEvent -= NoteCame);
        Listen(() => Networking.PlayerDisconectedEvent += NoteLeft, () => Networking.PlayerDisconectedEvent -= NoteLeft);
        if (MultiplayerTrophyManager.Instance is not { } events)
            return;

        float untilEnd = 0;
        Listen(() => events.TimeToEventEndUpdated += NoteEnd, () => events.TimeToEventEndUpdated -= NoteEnd);
        Listen(() => events.TimeToNextEventUpdated += Follow, () => events.TimeToNextEventUpdated -= Follow);

        void NoteEnd(float seconds) => untilEnd = seconds;

        void Follow(float untilNext) => Update(MultiplayerTrophyManager.EventRunning ? untilEnd : untilNext);
    }

    protected override void Frame()
    {
        if (isLive && !MultiplayerModule.gameStarted)
            Clear();

        if (isAtRight != PropertyKeys.CarSteeringHand.Value)
        {
            isAtRight = !isAtRight;
            EventScreen.PlaceTable(table, isAtRight ? rightSide : leftSide, isLeft: !isAtRight);
        }

        if (isLive && content.Alive() is { } players)
            players.Active = IsTableWanted;

        if (news.Object.Active)
            ShowNews();

        if (time.Active)
            Blink();
    }

    /// <summary>While the player gets ready he needs his eyes for other things.</summary>
    private static bool IsTableWanted => PropertyKeys.CanDrive.Value && PropertyKeys.Seatbelts.Value;

    private void NoteCame(IPlayer player, string key, object? value)
    {
        if (key == MultiplayerModule.PlayerStartedKey && value is true && player.actorID != Networking.myID)
            Tell("matchCame", player);
    }

    /// <summary>Nobody has seen those who only waited in the car park.</summary>
    private void NoteLeft(IPlayer player)
    {
        if (player.GetPlayerProperty(MultiplayerModule.PlayerStartedKey) is true)
            Tell("matchLeft", player);
    }

    private void Tell(string key, IPlayer player)
    {
        if (MultiplayerModule.gameStarted)
            Tell(key, Players.AsPerson(player).Name);
    }

    /// <summary>Who has come or gone, for some seconds.</summary>
    internal void Tell(string key, string name)
    {
        const double duration = 6; // real seconds
        newsText.TellOf(key, name);
        news.Object.Active = true;
        newsEnd = Clock.RealNow + duration;
        newsUnder = -1;
        ShowNews();
    }

    private void ShowNews()
    {
        news.Object.Active = Clock.RealNow <= newsEnd;
        int rows = content.Alive() is { Active: true } ? Math.Min(shown.Count, shownRows) : 0;
        if (newsUnder == rows)
            return;

        newsUnder = rows;
        EventScreen.PlaceNews(news, rows);
    }

    /// <param name="seconds">Until the end of the event in which the player takes part, else until the next one begins.</param>
    private void Update(float seconds)
    {
        if (Clock.RealNow < nextLook)
            return;

        nextLook = Clock.RealNow + lookTime;
        isLive = true;
        bool takesPart = MultiplayerTrophyManager.EventRunning;
        Show([.. MultiplayerLeaderboard.GetPlayerScores().Select(entry =>
            new LeaderboardPlayerData(
                Players.AsPerson(entry.Player), takesPart ? MultiplayerLeaderboard.ShownScore(entry) : 0, entry.Player == Networking.myPlayer))], takesPart, seconds);
    }

    private void ShowTime(bool isRunning, int seconds)
    {
        if (shownTime == seconds && time.Active)
            return;

        shownTime = seconds;
        time.Active = true;
        timeWord.SetText(isRunning ? "multiEventEndsWord" : "multiEventStartsWord");
        timeLeft.SetTextDirectly(TimeString(seconds));
        multiplayerCounterHUD.UpdateTime(seconds, isRunning);
    }

    private void Clear()
    {
        World.Destroy(content);
        content = null;
        isLive = false;
        time.Active = false;
        multiplayerCounterHUD.Hide();
    }

    /// <summary>Minutes and seconds.</summary>
    internal static string TimeString(int seconds) => $"{seconds / 60}:{seconds % 60:00}";

    private void Blink()
    {
        bool isBright = shownTime < lastSeconds && Clock.RealNow % 1 < 0.5;
        var edge = isBright ? Palette.Text : Palette.Main;
        if (frame.Style.Edge != edge)
            frame.Style = frame.Style with { Edge = edge, EdgeWidth = isBright ? 4 : 2 };
    }
}
