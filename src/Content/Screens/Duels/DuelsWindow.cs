using Kerbline.Content.Goods;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;

namespace Kerbline.Content.Screens.Duels;

/// <summary>The league of the week round the player's own row, and what waits behind each door.</summary>
public sealed class DuelsWindow : HighscoreLeagueWindow
{
    /// <summary>The player's own row stands here when there are enough above him.</summary>
    private const int ownRow = 2;

    public Portrait face = null!;
    public Portrait doorFace = null!;
    public Label playerName = null!;
    public PictureWidget car = null!;
    public Silhouette otherCar = null!;

    /// <summary>Whose turn it is in a duel that waits; without one, how a duel goes.</summary>
    public Label turn = null!;
    public SceneObject league = null!;
    public SceneObject waiting = null!;
    public SceneObject failed = null!;
    public LeagueSign sign = null!;
    public Label leagueName = null!;
    public Label timeLeft = null!;
    public LeaderboardsPanelExtension[] rows = [];

    /// <summary>What a drive for the league has brought, over the field of duels until the page is left.</summary>
    public VersusPopup versus = null!;
    public Label drivenScore = null!;
    public Label outcome = null!;

    /// <summary>Stands there instead of the two rows when the week has ended before the drive.</summary>
    public SceneObject tooLate = null!;
    public PlateButton chase = null!;
    public PlateButton find = null!;

    /// <summary>Friends, gifts, spin, rankings, own page.</summary>
    public DuelDoor[] doors = [];

    private Ranking? ahead;
    private float own;
    private double end; // of the week, in real time
    private int shownSeconds;

    [Callable]
    public void FindOpponent()
    {
        if (failed.Active)
        {
            TarvoAsyncMultiplayerManager.StartMultiplayerGame();
            return;
        }

        BettingManager.friendToChallenge = null;
        ScreenControl.GetWindow<IChooseStakeWindow>()?.Show();
    }

    /// <summary>Drives the road of the week beside the one above the player.</summary>
    [Callable]
    public void Chase()
    {
        if (ahead != null)
            LeagueDrive.Chase(ahead);
    }

    [Callable]
    public void OpenFriends() => ScreenControl.GetWindow<IChallengeFriendsWindow>()?.Show();

    [Callable]
    public void OpenGifts()
    {
        if (ScreenControl.GetWindow<GiftsWindowControl>() is not { } window)
            return;

        window.Show();
        if (GiftsWindowControl.unreadMessages > 0)
            window.InboxTabButton();
    }

    [Callable]
    public void OpenSpin() => ScreenControl.GetWindow<IDailySpinWindow>()?.Show();

    [Callable]
    public void OpenRankings() => ScreenControl.GetWindow<ILeaderboardsWindow>()?.Show();

    [Callable]
    public void OpenProfile() => ScreenControl.GetWindow<IPlayerProfileWindow>()?.Show();

    /// <summary>For pictures, and when the service says it.</summary>
    public void ShowLeague(Ranking[] all, int? level, int secondsToEnd)
    {
        OnDisplayLoading(false);
        OnDisplayError(false);
        DisplayRankings(all);
        OnDisplayLeague(level);
        OnDisplayTime(secondsToEnd);
        OnSetOpponent(all[Math.Max(0, Array.FindIndex(all, row => row.isUser) - 1)], "", null);
    }

    protected override void OnDisplayLeague(int? league)
    {
        sign.League = league ?? 0;
        leagueName.SetText(Betting.config.leagues.ElementAtOrDefault(league ?? 0)?.leagueName ?? "boardsLeague");
    }

    protected override void OnDisplayLoading(bool active)
    {
        waiting.Active = active;
        league.Active = !active && !failed.Active;
    }

    protected override void OnDisplayError(bool active)
    {
        failed.Active = active;
        league.Active = !active && !waiting.Active;
        find.caption!.SetText(active ? "duelsForFun" : "duelsFind");
        foreach (var door in doors)
            door.button.Interactive = !active;
    }

    protected override void OnDisplayTime(int secondsToEnd)
    {
        end = Clock.RealNow + secondsToEnd;
        ShowTime(secondsToEnd);
    }

    protected override void Frame()
    {
        base.Frame();
        int left = Math.Max(0, (int)Math.Ceiling(end - Clock.RealNow));
        if (!IsVisible || left == shownSeconds)
            return;

        ShowTime(left);
        ShowDoors(); // another day may have begun
    }

    protected override void OnSetOpponent(Ranking opponent, string chunkId, byte[]? ghost)
    {
        ahead = opponent;
        if (opponent.isUser)
            chase.caption!.SetText("leagueLead");
        else
            TellPoints(chase.caption!, "leagueChase", opponent.nickname, Math.Max(1, opponent.score - own));
    }

    protected override void DisplayRankings(Ranking[] all)
    {
        playerName.SetTextDirectly(PlayerProfile.myNickname); // a new player has it from the service, which may be found later than this page
        int place = Math.Max(0, Array.FindIndex(all, row => row.isUser));
        own = all.ElementAtOrDefault(place)?.score ?? 0;
        int first = Math.Clamp(place - ownRow, 0, Math.Max(0, all.Length - rows.Length));
        for (int i = 0; i < rows.Length; i++)
            rows[i].DisplayValue((object?)all.ElementAtOrDefault(first + i));

        if (all.Length > place && LeagueDrive.TakeOutcome() is { } driven)
            ShowOutcome(all, place, driven);
    }

    protected override void Initialize()
    {
        base.Initialize();
        FriendList.Changed += ShowDoors;
        GiftManager.GiftRecieved += HandleGift;
        RewardManager.Changed += HandleRewards;
        LeagueDrive.Reported += HandleReported;
        LeagueDrive.Missed += ShowRankings;
        Duel.Waiting += HandleDuel;
        Duel.Decided += HandleDuel;
        Betting.ShopRequested += ShowWaysToCoins;
    }

    protected override void Deinitialize()
    {
        FriendList.Changed -= ShowDoors;
        GiftManager.GiftRecieved -= HandleGift;
        RewardManager.Changed -= HandleRewards;
        LeagueDrive.Reported -= HandleReported;
        LeagueDrive.Missed -= ShowRankings;
        Duel.Waiting -= HandleDuel;
        Duel.Decided -= HandleDuel;
        Betting.ShopRequested -= ShowWaysToCoins;
        base.Deinitialize();
    }

    protected override void OnWillShow()
    {
        face.Picture = doorFace.Picture = PlayerProfile.playerPicture;
        playerName.SetTextDirectly(PlayerProfile.myNickname);
        car.Picture = VehiclePictures.OfOwn(PlayerCar.Own, VehicleSide.Front);
        otherCar.Picture = VehiclePictures.Of("KestoCX", VehicleSide.FrontLeft);
        PlayerCar.Tell();
        ShowDoors();
        base.OnWillShow();
    }

    protected override void OnHidden()
    {
        versus.Hide();
        base.OnHidden();
    }

    private void HandleRewards()
    {
        if (IsFocused)
            MenuRow.ComeAgain();
    }

    /// <summary>Stakes are earned, not bought.</summary>
    private static void ShowWaysToCoins() => Core.UI.ShowWindow(WindowKeys.Shop);

    private void HandleGift(GiftMessage gift) => ShowDoors();

    private void HandleDuel(Battle battle) => ShowDoors();

    /// <summary>Beside the one whom the player wanted to catch. Who leads, or drove alone, sees who comes behind him.</summary>
    public void ShowOutcome(Ranking[] all, int place, LeagueOutcome driven)
    {
        drivenScore.SetText("leagueDriven", TextUtils.IntFormater(driven.Points));
        tooLate.Active = driven.IsLate;
        outcome.Object.Active = !driven.IsLate;
        if (driven.IsLate)
        {
            versus.ShowAlone();
            return;
        }

        var mine = all[place];
        var other = LeagueDrive.Opponent is { isUser: false } chased ? all.FirstOrDefault(row => row.id == chased.id) ?? chased : all.ElementAtOrDefault(place + 1);
        if (!versus.Show(mine, other))
            return;

        float lead = mine.score - other!.score;
        TellPoints(outcome, lead > 0 ? "leagueAhead" : lead < 0 ? "leagueBehind" : "leagueEven", other.nickname, MathF.Abs(lead));
        outcome.Color = lead > 0 ? Palette.Go : Palette.Text;
    }

    /// <param name="label">Shows it.</param>
    /// <param name="text">Key; the one for a single point ends with "One".</param>
    /// <param name="name">Of the other driver.</param>
    /// <param name="points">Between the two.</param>
    private static void TellPoints(Label label, string text, string name, float points)
    {
        string told = TextUtils.IntFormater(points);
        label.SetText(told == "1" ? text + "One" : text, name, told);
    }

    private void ShowTime(int seconds)
    {
        shownSeconds = seconds;
        timeLeft.SetText("leagueLeft", OBRINUtil.SecondsToTimeString(seconds), Core.Locale.GetString(MultiplayerState.leagueMission.Replace('/', '_')));
    }

    private void HandleReported(ScoreReportArgs answer) => ShowRankings();

    private void ShowRankings()
    {
        if (IsVisible)
            DownloadRankings();
    }

    private void ShowDoors()
    {
        if (this.Alive() == null)
            return;

        ShowTurn();
        if (FriendList.Challenger is { } challenger)
            doors[0].Show("duelsFriendsNote", hasNews: true, challenger.name);
        else
            doors[0].Show("duelsFriendsCount", hasNews: false, $"{FriendList.All.Count}");

        int gifts = GiftsWindowControl.unreadMessages;
        doors[1].Show(gifts > 0 ? "duelsGiftsNote" : "duelsGiftsNone", gifts > 0, $"{gifts}");
        doors[2].Show(DailySpinWindowControl.IsReady ? "duelsSpinNote" : "duelsSpinDone", DailySpinWindowControl.IsReady);
        doors[3].Show("duelsRankingsNote", hasNews: false);
        doors[4].Show("duelsProfileNote", hasNews: false);
    }

    private void ShowTurn()
    {
        if (FriendList.Challenger is { } challenger)
            turn.SetText("duelsYourTurn", challenger.name, OBRINUtil.SecondsToTimeString(FriendList.SecondsLeft(challenger)));
        else if (Duel.Unanswered.MinBy(duel => duel.SecondsLeft) is not { Battle: { } battle } duel)
            turn.SetText("duelsHow");
        else
        {
            float? points = battle.score ?? duel.PointsWithoutEnd;
            string key = battle.score != null ? "duelsTheirTurn" : points == null ? "duelsGivenUp" : "duelsGivenUpAt";
            turn.SetText(key, battle.opponent.name, OBRINUtil.SecondsToTimeString(duel.SecondsLeft), TextUtils.IntFormater(points ?? 0));
        }
    }
}

/// <summary>One way on from the page of duels, and what waits there.</summary>
public sealed class DuelDoor : Behaviour
{
    public PlateButton button = null!;
    public Label note = null!;
    public SceneObject news = null!;

    public void Show(string key, bool hasNews, params string[] values)
    {
        note.SetText(key, values);
        note.Color = hasNews ? Palette.Text : Palette.SoftText;
        news.Active = hasNews;
    }
}
