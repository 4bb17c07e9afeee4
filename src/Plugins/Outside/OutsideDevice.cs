using Kerbline.Engine.Drawing;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// What a phone offers to every program: questions, and a way to share. Drawn with the game's own dialogs. Every request is answered once, never inside the call.
/// </summary>
public static class OutsideDevice
{
    /// <param name="buttons">One to three; without one there is "OK".</param>
    /// <param name="answer">The place of the button.</param>
    /// <param name="picture">Beside the text.</param>
    /// <param name="isGrave">The last button does harm, so another one is chosen at first.</param>
    public static void Ask(
        string title, string message, IReadOnlyList<string> buttons, Action<int> answer, Picture? picture = null, bool isGrave = false)
    {
        string[] captions = buttons.Count == 0 ? ["OK"] : [.. buttons];
        var content = new MessageDialogContent
        {
            titleContent = Plain(title),
            textContent = Plain(message),
            buttonsContent = [.. captions.Select(Plain)],
            picture = picture,
            isGrave = isGrave
        };
        Core.UI.DefinedWindows.MessageDialog.Show(content, answer);
    }

    /// <param name="fields">One or two, with what stands in them at first.</param>
    /// <param name="answer">The texts; null: the player has closed it.</param>
    /// <param name="no">Another word for going back.</param>
    public static void AskForText(string title, string message, IReadOnlyList<string> fields, Action<string[]?> answer, string? no = null)
    {
        if ((Core.UI.GetWindow(TextQuestionWindow.WindowKey) ?? Core.UI.LoadAndRegisterWindow(TextQuestionWindow.Template)) is TextQuestionWindow window)
            window.Ask(title, message, fields, answer, no);
        else
            answer(null);
    }

    /// <summary>In the player's file manager; where none answers he reads where the folder lies.</summary>
    public static void ShowFolder(string path)
    {
        if (!Device.ShowFolder(path))
            Ask(Core.Locale.GetString("folderTitle"), string.Format(Core.Locale.GetString("folderText"), path), [], static _ => { });
    }

    /// <summary>In the player's browser. Where none answers he reads the address; false then.</summary>
    public static bool OpenPage(string address)
    {
        if (Device.Open(address))
            return true;

        ShortMessage.Show(string.Format(Core.Locale.GetString("pageText"), address));
        return false;
    }

    /// <summary>The player decides where it goes. See <see cref="ShareWindow"/>.</summary>
    public static void Share(string text, string subject, Picture? picture) =>
        ((Core.UI.GetWindow(ShareWindow.WindowKey) ?? Core.UI.LoadAndRegisterWindow(ShareWindow.Template)) as ShareWindow)?.Share(text, subject, picture);

    private static LabelContent Plain(string text) => new() { labelText = new LabelText(text, isLocaleKey: false) };
}
