using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Screens.People;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using VirovovIror.Missions;

namespace OBRIN;

/// <summary>Adds the ranking of all time, the road of the week, and the way to catch the next one.</summary>
public sealed class LeaderboardsWindowControlExtension : LeaderboardsWindowControl
{
    private const int careerTab = 4;

    /// <summary>League, country, world, friends, all time.</summary>
    public ChoiceGroup choice = null!;
    public AsyncScrollableList career = null!;
    public PictureWidget view = null!;
    public Label road = null!;
    public LeagueSign sign = null!;
    public Label currentLeague = null!;
    public PlateButton chase = null!;
    public SceneObject prizesTitle = null!;

    /// <summary>No friend has driven yet.</summary>
    public SceneObject nobody = null!;

    /// <summary>The player belongs to no country.</summary>
    public SceneObject noFlag = null!;

    private static readonly BettingRankingType[] tabs = [BettingRankingType.League, BettingRankingType.Country, BettingRankingType.World, BettingRankingType.Friends];

    /// <summary>Without an id: nobody, since the player stands in no ranking yet. Null until one has come.</summary>
    private Ranking? ahead;

    /// <summary>Middle row of what he saw when he went to look at somebody.</summary>
    private int? left;

    /// <summary>Drives the road of the week beside the one above the player.</summary>
    [Callable]
    public void Chase()
    {
        if (ahead is { id: "" })
            LeagueDrive.Begin();
        else if (ahead != null)
            LeagueDrive.Chase(ahead);
    }

    [Callable]
    public void ChooseFlag()
    {
        if (ScreenControl.GetWindow<IChooseFlagWindow>() is not { } flags)
            return;

        flags.Hidden += AskAnew;
        flags.Show();

        void AskAnew()
        {
            flags.Hidden -= AskAnew;
            if (IsHidden || PlayerProfile.country == "")
                return;

            noFlag.Active = false;
            ClearRankings();
            RefreshButton();
        }
    }

    public override void SetActiveTab(BettingRankingType rankingType)
    {
        choice.Choose(Array.IndexOf(tabs, rankingType));
        ShowLeague();
    }

    /// <summary>For pictures.</summary>
    internal void Present(GetRankingsArgs args) => GetLeagueListSuccesful(args, currentRankingType);

    protected override bool IsShown(BettingRankingType type) => !career.Object.Active && base.IsShown(type);

    protected override void AskAgain()
    {
        if (career.Object.Active)
            ShowCareer();
        else
            base.AskAgain();
    }

    protected override void GetLeagueListSuccesful(GetRankingsArgs args, BettingRankingType type)
    {
        base.GetLeagueListSuccesful(args, type);
        if (!IsShown(type))
            return;

        ShowLeague();
        noFlag.Active = type == BettingRankingType.Country && PlayerProfile.country == "";
        nobody.Active = args.rankings.Length == 0 && !noFlag.Active;
        prizesTitle.Active = leaderboardsRewardRangeIndicators.Any(prize => prize.Object.Active); // friends drive for none
        int own = Array.FindIndex(args.rankings, row => row.isUser);
        ahead = own > 0 ? args.rankings[own - 1] : null;
        chase.Object.Active = true;
        if (ahead == null)
            chase.caption!.SetText("leagueLead");
        else
            chase.caption!.SetText("boardsChase", ahead.nickname);

        ahead ??= args.userRanking ?? new Ranking();
        if (IsFocused && InterfaceInput.Current?.Focused.Alive()?.GetInParents<ChoiceGroup>() == null)
            FocusRow(leaderboardsList, left ?? Math.Max(0, own - 1));

        left = null;
    }

    protected override void Initialize()
    {
        base.Initialize();
        career.Object.Active = false;
        career.DataDownloadFailed += HandleCareerFailed;
        career.ValueSet += GoBackInCareer;
        choice.WhenChosen(Turn);
        OBRINHandler.WeekEnded += Leave;
    }

    protected override void Deinitialize()
    {
        OBRINHandler.WeekEnded -= Leave;
        base.Deinitialize();
    }

    protected override void OnWillShow()
    {
        nobody.Active = noFlag.Active = false;
        string mission = MultiplayerState.leagueMission;
        if (mission.Split('/') is [var pack, var level])
        {
            view.Picture = Assets.Load<Picture>($"Pictures/Packs/{pack}") ?? view.Picture;
            road.SetText($"{pack}_{level}");
        }

        base.OnWillShow();
    }

    protected override void OnHidden()
    {
        bool comesBack = Core.UI.GetWindowsHistory().Contains(this); // he looks at somebody who stands there
        var list = career.Object.Active ? career : leaderboardsList;
        left = comesBack ? list.GetEntryIndexAtSlot(list.slotsCount / 2) : null;
        career.Clear();
        career.Object.Active &= comesBack;
        base.OnHidden();
    }

    /// <summary>These rankings are over, and their drives are on another road. The page before finds the player his new league.</summary>
    private void Leave()
    {
        career.Object.Active = false;
        if (IsVisible)
            Hide();
    }

    private void ShowLeague()
    {
        currentLeague.SetText(Betting.config.leagues.ElementAtOrDefault(PlayerProfile.league)?.leagueName ?? "boardsLeague");
        sign.League = PlayerProfile.league;
    }

    /// <summary>Brings it into sight.</summary>
    private static void FocusRow(ScrollableList list, int index)
    {
        if (index >= list.slotsCount)
            list.ScrollTo(index, setTargetIndexInTheMiddleOfTheList: true, animate: false);

        int slot = Enumerable.Range(0, list.slotsCount).FirstOrDefault(slot => list.GetEntryIndexAtSlot(slot) == index);
        list.GetElementAtSlot(slot)?.Object.GetInChildren<Control>()?.Focus();
    }

    private void Turn(int tab)
    {
        if (IsHidden)
            return;

        left = null;
        career.Object.Active = tab == careerTab;
        nobody.Active = noFlag.Active = false;
        if (tab == careerTab)
            ShowCareer();
        else
            GetLeagueListRequest(tabs[tab]);
    }

    private void GoBackInCareer()
    {
        if (left is not { } row || career.GetEntryAtIndex(0) == null)
            return;

        left = null;
        FocusRow(career, row);
    }

    /// <summary>Rows that are there stay; the list itself asks for the others again.</summary>
    private void HandleCareerFailed()
    {
        if (career.Object.Active && career.GetEntryAtIndex(0) == null)
            ShowFailure(isRefused: false);
    }

    private void ShowCareer()
    {
        HideAll();
        SetTimer();
        career.SetValue(new CareerRankings());
    }
}

/// <summary>Its filter is a row of fields.</summary>
public sealed class BasicLeaderboardsWindowControlExtension : BasicLeaderboardsWindowControl
{
    public ChoiceGroup choice = null!;

    /// <summary>When the time in the rows is written again.</summary>
    private double next;

    private static readonly ChallengeRankingFilter[] filters =
        [ChallengeRankingFilter.Global, ChallengeRankingFilter.Country, ChallengeRankingFilter.Friends, ChallengeRankingFilter.League];

    /// <summary>For pictures.</summary>
    internal void Present(Ranking[] rows) => Present(isWaiting: false, isFailed: false, rows, rows[3]);

    protected override void Frame()
    {
        base.Frame();
        if (Clock.RealNow < next)
            return;

        next = Clock.RealNow + 1;
        string left = OBRINUtil.SecondsToTimeString(MultiplayerState.remainingLeagueTime);
        foreach (var row in list.Object.GetAllInChildren<RankingPanel>())
            row.RefreshTime(left);
    }

    public override void Turn(ChallengeRankingFilter to)
    {
        int place = Array.IndexOf(filters, to);
        choice.Choose(place);
        firstControl = choice.choices[place];
        base.Turn(to);
    }

    protected override void Initialize()
    {
        base.Initialize();
        choice.WhenChosen(place =>
        {
            if (!IsHidden)
                base.Turn(filters[place]);
        });
    }
}
