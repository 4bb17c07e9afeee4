using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>The dialog of the framework: one to three buttons, of which the last is the wanted one and the first changes nothing.</summary>
internal static class MessageScreen
{
    public static void Build(SceneObject root) =>
        root.Window<MessageDialogWindow>("MessageDialog", WindowGroups.System, (window, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Information, Palette.Info);
            (window.title, window.message) = (frame.Title, frame.Text);
            var first = frame.Buttons.SecondButton("").Key(Shortcut.Back);
            var second = frame.Buttons.SecondButton("");
            var third = frame.Buttons.MainButton("").Key(Shortcut.Confirm);
            window.buttons = [.. new[] { first, second, third }.Select((button, index) => new WindowButton
            {
                button = button.Do(window.ButtonPressed, index).Wish(height: 80, least: Style.SecondLeast),
                label = button.caption!,
            })];
        });

    public static void ShowSample(Window window)
    {
        var dialog = (MessageDialogWindow)window;
        dialog.title.SetTextDirectly("Leave the game?");
        dialog.message.SetTextDirectly("Vera keeps your place. All that you have earned is saved.");
        dialog.buttons[0].label.SetText("sampleEnd");
        dialog.buttons[1].button.Object.Active = false;
        dialog.buttons[2].label.SetText("sampleGoBack");
    }

    public static void BuildAlarm(SceneObject root) =>
        root.Window<ModalWindow>("Alarm", WindowGroups.Common, (_, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Bump, Palette.Stop, isAlarm: true);
            frame.Title.SetText("sampleBump");
            frame.Text.SetText("sampleBumpText");
            frame.Buttons.SecondButton("sampleEnd", Icons.Finish).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
            frame.Buttons.Spring();
            frame.Buttons.MainButton("sampleGoBack", Icons.Rewind).Key(Shortcut.Confirm).Wish(480, 88);
        });
}
