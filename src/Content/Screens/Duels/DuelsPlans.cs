using Kerbline.Content.Screens.People;
using OBRIN;
using VirovovIror;

namespace Kerbline.Content.Screens.Duels;

/// <summary>
/// Duels, rankings, friends and gifts. The first page comes with the menu; all others with the client of the service, which finds them
/// by their keys, see <see cref="ScreenControl"/>.
/// </summary>
internal static class DuelsPlans
{
    public const string Stake = "ChooseStakeWindow";
    public const string Opponent = "DrawingOpponentWindow";
    public const string Invitation = "AcceptInvitationWindow";
    public const string Talk = "ChooseMessageWindow";
    public const string Boards = "LeaderboardsWindow";
    public const string BasicBoards = "BasicLeaderboardsWindow";
    public const string Leagues = "LeaderboardsInfoWindow";
    public const string Profile = "PlayerProfileWindow";
    public const string Look = "PersonalizationWindow";
    public const string Flags = "ChooseFlagWindow";
    public const string Friends = "ChallengeFriendsWindow";
    public const string Gifts = "GiftsWindow";
    public const string Spin = "DailySpinWindow";
    public const string WeekReward = "RewardPopupWindow";
    public const string RankReward = "LevelUpWindow";
    public const string Locked = "ItemLockedPopup";
    public const string Loading = "LoadingWindow";

    /// <summary>Those that the client brings.</summary>
    public static IReadOnlyList<string> Windows { get; } = Array.AsReadOnly(
        [Stake, Opponent, Invitation, Talk, Boards, BasicBoards, Leagues, Profile, Look, Flags, Friends, Gifts, Spin, WeekReward, RankReward, Locked, Loading]);

    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Duels", ScreenHome.Menu, DuelsScreen.Build) { Sample = DuelSamples.ShowDuels },
        Page("Stake", Stake, StakeScreen.Build),
        Page("OpponentFound", Opponent, OpponentScreen.Build, DuelSamples.ShowFound),
        Page("Boards", Boards, BoardsScreen.Build, DuelSamples.ShowBoards),
        Page("BasicBoards", BasicBoards, BoardsScreen.BuildBasic, DuelSamples.ShowBasicBoards),
        Page("Profile", Profile, ProfileScreen.Build),
        Page("Look", Look, LookScreen.Build),
        Page("Friends", Friends, FriendsScreen.Build),
        Page("Gifts", Gifts, GiftsScreen.Build, DuelSamples.ShowGifts),
        Page("Spin", Spin, SpinScreen.Build),
        Page("WeekReward", WeekReward, RewardScreens.BuildWeek, DuelSamples.ShowWeek) with { LiesOver = SceneNames.Garage },
        Page("RankReward", RankReward, RewardScreens.BuildRank, DuelSamples.ShowRank) with { LiesOver = SceneNames.Garage },
        Page("Invitation", Invitation, DuelPopups.BuildInvitation, DuelSamples.ShowInvitation) with { LiesOver = SceneNames.Garage },
        Page("Flags", Flags, DuelPopups.BuildFlags) with { LiesOver = SceneNames.Garage },
        Page("Talk", Talk, DuelPopups.BuildTalk, DuelSamples.ShowTalk) with { LiesOver = SceneNames.Garage },
        Page("Leagues", Leagues, DuelPopups.BuildLeagues) with { LiesOver = SceneNames.Garage },
        Page("PictureLocked", Locked, DuelPopups.BuildLocked) with { LiesOver = SceneNames.Garage },
        Page("OneMoment", Loading, DuelPopups.BuildLoading) with { LiesOver = SceneNames.Garage },

        // Further states of the same pages, for pictures.
        new("LeagueDriven", ScreenHome.Tools, DuelsScreen.Build) { Sample = DuelSamples.ShowDriven },
        new("LeagueLate", ScreenHome.Tools, DuelsScreen.Build) { Sample = DuelSamples.ShowLate },
        new("OpponentSearch", ScreenHome.Tools, OpponentScreen.Build) { Sample = DuelSamples.ShowSearch },
        new("OpponentDrives", ScreenHome.Tools, OpponentScreen.Build) { Sample = DuelSamples.ShowWaiting },
        new("OpponentWon", ScreenHome.Tools, OpponentScreen.Build) { Sample = DuelSamples.ShowWon },
        new("OpponentLost", ScreenHome.Tools, OpponentScreen.Build) { Sample = DuelSamples.ShowLost },
        new("OpponentFailed", ScreenHome.Tools, OpponentScreen.Build) { Sample = DuelSamples.ShowFailed },
        new("ProfileOther", ScreenHome.Tools, ProfileScreen.Build) { Sample = DuelSamples.ShowOther },
    ];

    private static ScreenPlan Page(string name, string key, Action<SceneObject> build, Action<Window>? sample = null) =>
        new(name, ScreenHome.OnDemand, build) { Path = ScreenControl.Path + key, Sample = sample ?? Owned.Show };
}
