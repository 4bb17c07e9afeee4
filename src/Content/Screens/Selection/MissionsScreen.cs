using Kerbline.Content.Look;
using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>Leads from the pause to another mission of the same pack.</summary>
internal static class MissionsScreen
{
    public static void Build(SceneObject root) =>
        root.Window<ChooseMissionWindow>(WindowKeys.ChooseMission, WindowGroups.Common, (window, page) =>
        {
            page.Backdrop();
            page.Title("pauseMissions");
            var pack = PackCard.Make(page.Held(0.5f, 0.5f), null);
            pack.Get<PlateWidget>()!.At((1920 - PackCard.Width) / 2, 196, PackCard.Width, PackCard.Height);
            window.currentPanel = pack.Get<MissionPackPanel>()!;
            var bar = page.BottomBar();
            bar.SecondButton("back", Icons.Back).Key(Shortcut.Back).Wish(least: Style.SecondLeast).Closes(WindowKeys.ChooseMission);
            bar.SecondButton("resultRoads", Icons.Destination).Key(Shortcut.City).Wish(least: Style.SecondLeast).Do(MissionPauseWindow.GoToRoads)
                .With<PlateButton, ShowElementWithFirstMapUnlocked>();
            window.driveButton = SelectScreen.AddStart(window, page, window.StartMission, window.currentPanel.OnButtonClick);
        });

    public static void ShowSample(Window window)
    {
        Core.Store.UnlockStoreItem("scenery01");
        GameplaySettings.Choose("Halvesk_Car", "level02");
        ((ChooseMissionWindow)window).ShowPack(GameplaySettings.MissionPack.Value!);
    }
}
