using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Promotion;

/// <summary>What is said when a clip has brought nothing.</summary>
internal static class ClipMessages
{
    public static void BuildNone(SceneObject root) => root.Window<ModalWindow>(WindowKeys.VideoAdNotAvailable, WindowGroups.Common, (_, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Clip, Palette.Info);
        frame.Title.SetText("clipNone");
        frame.Text.SetText("clipNoneText");
        frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Closes(WindowKeys.VideoAdNotAvailable);
    });

    public static void BuildStopped(SceneObject root) => root.Window<ClipStoppedWindow>(WindowKeys.VideoAdCanceled, WindowGroups.Common, (window, page) =>
    {
        var frame = MessageFrame.Make(page, Icons.Clip, Palette.Info);
        (window.title, window.text) = (frame.Title, frame.Text);
        window.again = frame.Buttons.SecondButton("clipAgain").Wish(height: 80, least: Style.SecondLeast)
            .Closes(WindowKeys.VideoAdCanceled).Do(window.WatchAgain).Object;
        frame.Buttons.Spring();
        frame.Buttons.MainButton("ok").Key(Shortcut.Confirm).Wish(height: 88, least: 360).Closes(WindowKeys.VideoAdCanceled);
    });
}
