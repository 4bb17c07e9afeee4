using Kerbline.Content.Screens.People;
using VirovovIror;

namespace Kerbline.Content.Screens.Together;

/// <summary>Driving together: from the menu into the same streets and back.</summary>
internal static class TogetherPlans
{
    public static IReadOnlyList<ScreenPlan> All { get; } =
    [
        new("MenuWithOthers", ScreenHome.Tools, MenuWithOthersScreen.Build) { LiesOver = SceneNames.Garage, Sample = MenuWithOthersScreen.ShowSample },
        new("Together", ScreenHome.Menu, TogetherScreen.Build) { Sample = Owned.Show },
        new("Room", ScreenHome.Menu, RoomScreen.Build) { LiesOver = SceneNames.Garage },
        new("Lobby", ScreenHome.Menu, LobbyScreen.Build),
        new("EventEnd", ScreenHome.Game, EventEndScreen.Build) { Sample = EventEndScreen.ShowSample },
        new("EventDisplay", ScreenHome.Game, EventScreen.Build) { LiesOver = "floor", Sample = EventScreen.ShowSample },
        new("TogetherHelp", ScreenHome.Menu, TogetherPopups.BuildHelp) { LiesOver = SceneNames.Garage },
        new("TogetherHelpInMatch", ScreenHome.Game, TogetherPopups.BuildHelp) { LiesOver = "floor" },
        new("Disconnected", ScreenHome.Game, TogetherPopups.BuildDisconnected) { LiesOver = "floor", Sample = DisconnectedWindow.ShowSample },
        new("RentCar", ScreenHome.Menu, TogetherPopups.BuildRent) { LiesOver = SceneNames.Garage },
    ];
}
