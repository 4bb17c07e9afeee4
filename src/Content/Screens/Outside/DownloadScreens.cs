using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Packs that come after the program.</summary>
internal static class DownloadScreens
{
    public static void Build(SceneObject root) => root.Window<DownloadingModal>(WindowKeys.DownloadContent, WindowGroups.System, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Network, Palette.Info);
        frame.Title.SetText("download");
        frame.Text.SetText("downloadShare", "0");
        window.progressLabel = frame.Text;
        frame.Buttons.SecondButton("trialCancel").Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast).Do(window.Close);
    });

    public static void BuildFail(SceneObject root) => root.Window<ModalWindow>(WindowKeys.DownloadFail, WindowGroups.System, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Network, Palette.Stop, isAlarm: true);
        frame.Title.SetText("downloadFailed");
        frame.Text.SetText("downloadFailedText");
        frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Closes(WindowKeys.DownloadFail);
    });
}
