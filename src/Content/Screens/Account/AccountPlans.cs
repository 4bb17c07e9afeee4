using Kerbline.Content.Screens.Menu;
using Kerbline.Content.Screens.Together;
using Kerbline.Plugins.Outside;
using VirovovIror;

namespace Kerbline.Content.Screens.Account;

/// <summary>What belongs to a player beyond this computer: trophies, saved games, codes, notices.</summary>
internal static class AccountPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("Notices", ScreenHome.Tools, NoticeScreen.Build) { LiesOver = SceneNames.Garage, Sample = MenuWithOthersScreen.ShowSample },
        new("Greeting", ScreenHome.Tools, MainMenuScreen.Build) { LiesOver = SceneNames.Garage, Sample = Greeting.ShowSample },
        new("GreetingReward", ScreenHome.Tools, MainMenuScreen.Build) { LiesOver = SceneNames.Garage, Sample = Greeting.ShowReward },
        new("RewardCode", ScreenHome.OnDemand, CodeScreen.Build) { LiesOver = SceneNames.Garage },
        new(TextQuestionWindow.WindowKey, ScreenHome.OnDemand, TextQuestionScreen.Build) { LiesOver = SceneNames.Garage, Sample = TextQuestionScreen.ShowSample },
        new(LettersWindow.WindowKey, ScreenHome.OnDemand, LettersScreen.Build) { LiesOver = SceneNames.Garage },
        new("RewardCodeWrong", ScreenHome.Tools, CodeScreen.Build) { LiesOver = SceneNames.Garage, Sample = CodeScreen.ShowWrong },
        new("RewardCodeGiven", ScreenHome.Tools, CodeScreen.Build) { LiesOver = SceneNames.Garage, Sample = CodeScreen.ShowGiven },
        new("RewardCodeChecking", ScreenHome.Tools, CodeScreen.Build) { LiesOver = SceneNames.Garage, Sample = CodeScreen.ShowChecking },
        new("RateStars", ScreenHome.OnDemand, RateScreen.Build) { Path = PMRTA.Template, LiesOver = SceneNames.Garage, Sample = RateScreen.ShowSample },
        new("RateWords", ScreenHome.Tools, RateScreen.Build) { LiesOver = SceneNames.Garage, Sample = RateScreen.ShowWords },
        new(SavedGamesWindow.WindowKey, ScreenHome.Menu, SavedGamesScreen.Build) { Sample = SavedGamesWindow.ShowSample },
        new("Trophies", ScreenHome.Menu, TrophiesScreen.Build) { Sample = TrophiesWindow.ShowSample },
        new("BestLists", ScreenHome.Menu, BestListsScreen.Build) { Sample = BestListsWindow.ShowSample },
        new("BestListsSilent", ScreenHome.Tools, BestListsScreen.Build) { Sample = BestListsWindow.ShowSilent },
        new(ShareWindow.WindowKey, ScreenHome.OnDemand, ShareScreen.Build) { LiesOver = SceneNames.Garage, Sample = ShareScreen.ShowSample },
    ];
}
