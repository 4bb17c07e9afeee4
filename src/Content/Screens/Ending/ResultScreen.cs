using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using PluginAgents;
using TarvoStore;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Ending;

/// <summary>What a run has brought, and the way on: again, the next mission, garage or menu.</summary>
internal static class ResultScreen
{
    public const float RightWidth = 1048;

    private const float panelTop = 152;
    private const float panelHeight = 768;

    public static void Build(SceneObject root) =>
        root.Window<ResultWindow>(WindowKeys.EndScreen, WindowGroups.Common, (window, page) =>
        {
            (window.colorGreen, window.colorRed, window.textAnimationTime) = (Palette.Go, Palette.Stop, 0.8f);
            (window.noNextLabelKey, window.driveLabelKey) = ("resultRoads", "followingLesson");
            page.Backdrop();
            AddTitle(window, page);
            var middle = page.Held(0.5f, 0.5f);
            ScorePanel.Build(window, middle);

            var won = middle.Panel("Won").At(808, panelTop, RightWidth, panelHeight);
            WonPanel.Build(window, won);
            window.elementsSuccess = won.Object;
            var lost = middle.Panel("Lost").At(808, panelTop, RightWidth, panelHeight);
            LostPanel.Build(window, lost);
            window.elementsFail = lost.Object;
            window.freeDrive = FreeDriveResult.Make(middle);
            AddButtons(window, page);
        });

    private static void AddTitle(ResultWindow window, Area page)
    {
        var head = page.Edge(0, 1);
        head.Add<TitleBars>("Bars").At(Style.SideMargin, Style.TitleMiddle - TitleBars.Height / 2, TitleBars.Width, TitleBars.Height);
        var title = head.Row(28).At(146, Style.TitleMiddle - 40, 1100, 80);
        window.levelNameLabel = title.Text("", Style.Title).Capitals();
        window.missionName = title.Text("", Style.Value with { Size = 30 }, Palette.SoftText);
    }

    private static void AddButtons(ResultWindow window, Area page)
    {
        var ways = window.ways = window.Object.Add<WaysOn>();
        ways.corner = page.MainCorner();
        var bar = page.BottomBar();
        ways.next = ways.corner.MainButton("nextLesson", Icons.Next).Key(Shortcut.NextMission).Do(HUDCommands.LoadNextLevel).Told("resultNext");
        window.nextLessonLabel = ways.next.caption!;
        ways.menu = Second("resultMenu", Icons.MainMenu, Shortcut.Back).Do(CommonCommands.SwitchState, StateKeys.Menu);
        ways.garage = Second("resultGarage", Icons.Garage, Shortcut.Garage).Do(HUDCommands.GoToGarage);
        var company = bar.Row(0);
        company.SecondButton("menuTogether", Icons.Multiplayer).Key(new Shortcut(Keys.T, PadButton.RightShoulder))
            .Wish(height: Style.SecondHeight, least: Style.SecondLeast)
            .Do(HUDCommands.TryMultiplayer).Object.Add<TryMultiplayerVisibility>(way =>
            (way.paramName, way.defaultValue, way.targetValue, way.currencyID, way.minimumCount) =
                (RemoteParamName.DISABLE_MULTIPLAYER, "false", "false", StoreKeys.Rank, 1));
        window.freeDrive.company = company.Object;
        ways.missions = ways.corner.SecondButton("pauseMissions", Icons.Lesson).Key(Shortcut.Map).Opens(WindowKeys.ChooseMission);
        ways.again = ways.corner.SecondButton("resultAgain", Icons.Restart).Key(Shortcut.Restart)
            .Do(window.HideWithOthers).Do(HUDCommands.RestartLevel).Told("resultAgain");
        ways.town = Second("nextTutorial", Icons.Destination, Shortcut.City).Do(HUDCommands.SkipTutorial);
        window.skipTutorial = ways.town.Object;
        ways.skip = Second("resultSkip", Icons.Skip, Shortcut.Skip with { Pad = Shortcut.NextMission.Pad }).Do(ways.Skip); // it stands in its place

        PlateButton Second(Caption caption, Outline icon, Shortcut key) =>
            bar.SecondButton(caption, icon).Key(key).Wish(least: Style.SecondLeast);
    }
}
