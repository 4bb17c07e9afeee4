using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.Utility;

namespace OBRIN;

public enum BettingRankingType
{
    World = 0,
    Country = 1,
    League = 2,
    Friends = 3,
}

/// <summary>
/// This week's rankings. Each tab asks once while the window is open; the player's own row stays at the edge when he has scrolled
/// away from it.
/// </summary>
public class LeaderboardsWindowControl : StandardWindow, ILeaderboardsWindow
{
    private const int top = 100;

    public ScrollableList leaderboardsList = null!;
    public LeaderboardsPanel? userPanel;
    public Label seasonEndsLabel = null!;
    public LoadingWindowControl? loading;
    public SceneObject? loadingIcon;

    /// <summary>With its button to try again.</summary>
    public SceneObject? connectionError;
    public Widget? worldFrame;
    public Widget? countryFrame;
    public Widget? leagueFrame;
    public Widget? friendsFrame;
    public Color activeTabColor = Color.White;
    public Color inactiveTabColor = Color.White;
    public LeaderboardsRewardRangeIndicator[] leaderboardsRewardRangeIndicators = [];

    /// <summary>Each opening asks anew.</summary>
    public bool clearRankingsOnDisable = true;

    private readonly Dictionary<BettingRankingType, GetRankingsArgs> cachedRankings = [];
    private readonly HashSet<BettingRankingType> asked = [];
    private FrameTask? countDownTimeEnumerator;
    private FrameTask? waiting;

    [Copied(false)] public BettingRankingType currentRankingType { get; private set; } = BettingRankingType.League;

    [Callable]
    public void WorldButton() => Open(BettingRankingType.World);

    [Callable]
    public void CountryButton() => Open(BettingRankingType.Country);

    [Callable]
    public void LeagueButton() => Open(BettingRankingType.League);

    [Callable]
    public void FriendsButton() => Open(BettingRankingType.Friends);

    [Callable]
    public void InfoButton() => ScreenControl.GetWindow<LeaderboardsInfoWindowControl>()?.Show();

    [Callable]
    public void RefreshButton()
    {
        connectionError?.Active = false;
        AskAgain();
    }

    public virtual void SetActiveTab(BettingRankingType rankingType)
    {
        Widget?[] frames = [worldFrame, countryFrame, leagueFrame, friendsFrame];
        for (int i = 0; i < frames.Length; i++)
            frames[i]?.Color = i == (int)rankingType ? activeTabColor : inactiveTabColor;
    }

    public virtual void SetTime(int secondsToReset) => seasonEndsLabel.SetText(
        "empty", TextUtility.ToCase($"{Core.Locale.GetString("SessionEndsText")} {OBRINUtil.SecondsToTimeString(secondsToReset)}", TextCaseFormat.Upper));

    protected override void Initialize()
    {
        base.Initialize();
        userPanel?.Object.GetOrAdd<ScrollableListAnchor>();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        AskAgain();
    }

    protected override void OnHidden()
    {
        waiting?.Stop();
        if (clearRankingsOnDisable)
            ClearRankings();

        base.OnHidden();
    }

    protected override void Destroyed()
    {
        countDownTimeEnumerator?.Stop();
        waiting?.Stop();
        base.Destroyed();
    }

    /// <summary>What is asked for there may be shown now.</summary>
    protected virtual bool IsShown(BettingRankingType type) => type == currentRankingType;

    /// <summary>Neither rows nor what stands for them.</summary>
    protected void HideAll()
    {
        ShowWaiting(false);
        DisplayError(false);
        leaderboardsList.Object.Active = false;
        userPanel?.Object.Active = false;
    }

    /// <summary>What the player sees now, or saw when he left: it could not be had before, or is forgotten.</summary>
    protected virtual void AskAgain() => GetLeagueListRequest(currentRankingType);

    /// <param name="isRefused">The service is there, so there is nothing to wait for.</param>
    protected void ShowFailure(bool isRefused)
    {
        HideAll();
        DisplayError(true);
        if (!isRefused)
            waiting = Core.BehaviourHost.StartTask(AskWhenServiceAnswers());
    }

    /// <summary>An answer that comes after the player has turned on is only kept.</summary>
    protected virtual void GetLeagueListSuccesful(GetRankingsArgs args, BettingRankingType type)
    {
        cachedRankings[type] = args;
        if (!IsShown(type))
            return;

        ShowWaiting(false);
        DisplayError(false);
        leaderboardsList.Object.Active = true;
        SetUserPanel(args.userRanking ?? args.rankings.FirstOrDefault(row => row.isUser));
        leaderboardsList.SetValue([.. args.rankings]);
        SetTimer();
        ShowPrizes(args, type);
    }

    protected void GetLeagueListRequest(BettingRankingType rankingType)
    {
        bool isOther = rankingType != currentRankingType;
        currentRankingType = rankingType;
        SetActiveTab(rankingType);
        if (cachedRankings.TryGetValue(rankingType, out var known))
        {
            if (isOther || clearRankingsOnDisable)
                GetLeagueListSuccesful(known, rankingType);

            return;
        }

        HideAll();
        ShowWaiting(true);
        if (Client.Instance is not { } client || !MultiplayerState.isInitialized)
        {
            GetLeagueListFailed(rankingType, isRefused: false);
            return;
        }

        if (!asked.Add(rankingType))
            return; // its answer is on the way

        var request = RequestFor(rankingType);
        request.RequestFailed += () => GetLeagueListFailed(rankingType, isRefused: request.Refusal != null);
        client.requestQueue.Add(request);
    }

    protected void ClearRankings()
    {
        userPanel?.Object.Active = false;
        cachedRankings.Clear();
        leaderboardsList.Clear();
        countDownTimeEnumerator?.Stop();
    }

    protected void SetTimer()
    {
        countDownTimeEnumerator?.Stop();
        countDownTimeEnumerator = Core.BehaviourHost.StartTask(CountDownTime());
    }

    private void Open(BettingRankingType type) => GetLeagueListRequest(type);

    private Request RequestFor(BettingRankingType type)
    {
        return type switch
        {
            BettingRankingType.World => OBRINRequests.GetLeagueHighscoresWeekly(Answer, top, null, country: false),
            BettingRankingType.Country => OBRINRequests.GetLeagueHighscoresWeekly(Answer, top, null, country: true),
            BettingRankingType.League => OBRINRequests.GetLeagueList(Answer, null, null),
            _ => OBRINRequests.GetFriendsLeagueHighscoresWeekly(Answer),
        };

        void Answer(GetRankingsArgs args) => Take(args, type);
    }

    private void Take(GetRankingsArgs args, BettingRankingType type)
    {
        asked.Remove(type);
        if (this.Alive() != null && !IsHidden)
            GetLeagueListSuccesful(args, type);
    }

    /// <param name="isRefused">The service is there, so there is nothing to wait for.</param>
    private void GetLeagueListFailed(BettingRankingType type, bool isRefused)
    {
        asked.Remove(type);
        if (this.Alive() != null && IsShown(type))
            ShowFailure(isRefused);
    }

    private void ShowWaiting(bool on)
    {
        loadingIcon?.Active = on;
        if (on)
            loading?.Show(loading.rotationSpeed);
        else
            loading?.Hide();
    }

    private void DisplayError(bool active)
    {
        connectionError?.Active = active;
        waiting?.Stop();
    }

    private IEnumerator<Wait> AskWhenServiceAnswers()
    {
        yield return Wait.For(Client.WaitForService());
        if (this.Alive() != null && !IsHidden)
            AskAgain();
    }

    private void SetUserPanel(Ranking? row)
    {
        userPanel?.DisplayValue((object?)row);
        if (row != null)
            userPanel?.Object.GetOrAdd<ScrollableListAnchor>().SetAt(leaderboardsList, row.realRank);
    }

    private void ShowPrizes(GetRankingsArgs args, BettingRankingType type)
    {
        (RewardRange Range, string Currency)[] ranges =
        [
            .. args.secondaryRewardRanges.Select(range => (range, Betting.config.bettingSecondaryCurrency)),
            .. args.rewardRanges.Select(range => (range, Betting.config.bettingCurrency)),
        ];
        for (int i = 0; i < leaderboardsRewardRangeIndicators.Length; i++)
        {
            var indicator = leaderboardsRewardRangeIndicators[i];
            if (i < ranges.Length)
            {
                indicator.Object.Active = true;
                indicator.SetLeaderboardsRewardRange(ranges[i].Range, ranges[i].Currency);
            }
            else if (type == BettingRankingType.League || ranges.Length == 0)
                indicator.Object.Active = false;
        }
    }

    private IEnumerator<Wait> CountDownTime()
    {
        while (this.Alive() != null)
        {
            SetTime(MultiplayerState.remainingLeagueTime);
            yield return Wait.RealSeconds(1);
        }
    }
}
