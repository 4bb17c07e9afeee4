using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;
using VirovovIror.UI;

namespace Kerbline.Content.Screens;

/// <summary>
/// The dialog of the framework: one to three buttons, of which the last is the wanted one and the first changes nothing.
/// </summary>
internal static class MessageScreen
{
    private const int mostButtons = 3;

    public static void Build(SceneObject root) =>
        root.Window<MessageWindow>("MessageDialog", WindowGroups.System, (window, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Information, Palette.Info);
            (window.title, window.message) = (frame.Title, frame.Text);
            window.sign = frame.Icon;
            window.picture = frame.Icon.Transform.Parent!.Object.Get<Area>()!.Add<PictureWidget>("Picture").Covering(new Margins(-18));
            window.picture.KeepAspect = true;
            window.buttons = new WindowButton[mostButtons];
            for (int i = 0; i < mostButtons; i++)
            {
                var button = frame.Buttons.SecondButton("").Key(Shortcut.Back).Do(window.ButtonPressed, i);
                window.buttons[i] = new WindowButton { button = button, label = button.caption! };
            }
        });

    public static void ShowSample(Window window)
    {
        var dialog = (MessageDialogWindow)window;
        dialog.title.SetTextDirectly("Leave the game?");
        dialog.message.SetTextDirectly("Vera keeps your place. All that you have earned is saved.");
        dialog.buttons[0].label.SetText("sampleEnd");
        dialog.buttons[1].label.SetText("sampleGoBack");
        dialog.buttons[2].button.Object.Active = false;
        ((MessageWindow)dialog).DressButtons();
    }

    public static void ShowPictured(Window window) => ((MessageDialogWindow)window).Show(
        Plain("More to drive"), Plain("This one waits for you in the garage."), [Plain("No, thanks"), Plain("Show me")], static _ => { },
        VehiclePictures.Of("ArdenVan", VehicleSide.Front));

    private static LabelContent Plain(string text) => new() { labelText = new LabelText(text, isLocaleKey: false) };

    public static void BuildAlarm(SceneObject root) =>
        root.Window<ModalWindow>("Alarm", WindowGroups.Common, (_, page) =>
        {
            var frame = MessageFrame.Make(page, Icons.Bump, Palette.Stop, isAlarm: true);
            frame.Title.SetText("sampleBump");
            frame.Text.SetText("sampleBumpText");
            frame.Buttons.SecondButton("sampleEnd", Icons.Finish).Key(Shortcut.Back).Wish(height: 80, least: Style.SecondLeast);
            frame.Buttons.Spring();
            frame.Buttons.MainButton("sampleGoBack", Icons.Rewind).Key(Shortcut.Confirm).Wish(height: 88, least: 480);
        });
}
