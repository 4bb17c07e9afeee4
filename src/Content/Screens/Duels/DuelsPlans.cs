using Kerbline.Content.Screens.People;
using VirovovIror;

namespace Kerbline.Content.Screens.Duels;

/// <summary>Duels, rankings, friends and gifts.</summary>
internal static class DuelsPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Duels", ScreenHome.Tools, DuelsScreen.Build) { Sample = Owned.Show },
        new("DuelsOffline", ScreenHome.Tools, DuelsScreen.BuildOffline) { Sample = Owned.Show },
        new("Stake", ScreenHome.Tools, StakeScreen.Build) { Sample = Owned.Show },
        new("OpponentSearch", ScreenHome.Tools, OpponentScreen.BuildSearch),
        new("OpponentFound", ScreenHome.Tools, OpponentScreen.BuildFound),
        new("OpponentWon", ScreenHome.Tools, OpponentScreen.BuildWon) { Sample = Owned.Show },
        new("OpponentLost", ScreenHome.Tools, OpponentScreen.BuildLost) { Sample = Owned.Show },
        new("OpponentFailed", ScreenHome.Tools, OpponentScreen.BuildFailed) { Sample = Owned.Show },
        new("Boards", ScreenHome.Tools, BoardsScreen.Build) { Sample = Owned.Show },
        new("BoardsWaiting", ScreenHome.Tools, BoardsScreen.BuildWaiting) { Sample = Owned.Show },
        new("BoardsFailed", ScreenHome.Tools, BoardsScreen.BuildFailed) { Sample = Owned.Show },
        new("Profile", ScreenHome.Tools, ProfileScreen.Build) { Sample = Owned.Show },
        new("ProfileOther", ScreenHome.Tools, ProfileScreen.BuildOther) { Sample = Owned.Show },
        new("Look", ScreenHome.Tools, LookScreen.Build) { Sample = Owned.Show },
        new("WeekReward", ScreenHome.Tools, RewardScreens.BuildWeek) { LiesOver = SceneNames.Garage },
        new("RankReward", ScreenHome.Tools, RewardScreens.BuildRank) { LiesOver = SceneNames.Garage },
        new("Friends", ScreenHome.Tools, FriendsScreen.Build) { Sample = Owned.Show },
        new("FriendsEmpty", ScreenHome.Tools, FriendsScreen.BuildEmpty) { Sample = Owned.Show },
        new("Gifts", ScreenHome.Tools, GiftsScreen.Build) { Sample = Owned.Show },
        new("GiftsSend", ScreenHome.Tools, GiftsScreen.BuildSend) { Sample = Owned.Show },
        new("GiftsEmpty", ScreenHome.Tools, GiftsScreen.BuildEmpty) { Sample = Owned.Show },
        new("Spin", ScreenHome.Tools, SpinScreen.Build) { Sample = Owned.Show },
        new("Invitation", ScreenHome.Tools, DuelPopups.BuildInvitation) { LiesOver = SceneNames.Garage },
        new("Flags", ScreenHome.Tools, DuelPopups.BuildFlags) { LiesOver = SceneNames.Garage },
        new("Talk", ScreenHome.Tools, DuelPopups.BuildTalk) { LiesOver = SceneNames.Garage },
        new("Leagues", ScreenHome.Tools, DuelPopups.BuildLeagues) { LiesOver = SceneNames.Garage },
        new("PictureLocked", ScreenHome.Tools, DuelPopups.BuildLocked) { LiesOver = SceneNames.Garage },
    ];
}
