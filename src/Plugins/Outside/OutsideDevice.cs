using Kerbline.Engine.Drawing;
using Velmorin.UI;
using Velmorin.UI.DefinedWindows;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// What a phone offers to every program: questions, a share panel, mail, store pages, notices. Drawn with the game's own dialogs; a real
/// browser or mail program opens only for checked addresses. Every request is answered once, never inside the call.
/// </summary>
public static class OutsideDevice
{
    /// <param name="buttons">One to three; without one there is "OK".</param>
    /// <param name="answer">The place of the button.</param>
    /// <param name="picture">Beside the text.</param>
    public static void Ask(string title, string message, IReadOnlyList<string> buttons, Action<int> answer, Picture? picture = null)
    {
        string[] captions = buttons.Count == 0 ? ["OK"] : [.. buttons];
        var content = new MessageDialogContent
        {
            titleContent = Plain(title),
            textContent = Plain(message),
            buttonsContent = [.. captions.Select(Plain)],
            picture = picture
        };
        Core.UI.DefinedWindows.MessageDialog.Show(content, answer);
    }

    /// <param name="fields">One or two, with what stands in them at first.</param>
    /// <param name="answer">The texts; null: the player has closed it.</param>
    public static void AskForText(string title, string message, IReadOnlyList<string> fields, Action<string[]?> answer)
    {
        if ((Core.UI.GetWindow(TextQuestionWindow.WindowKey) ?? Core.UI.LoadAndRegisterWindow(TextQuestionWindow.Template)) is TextQuestionWindow window)
            window.Ask(title, message, fields, answer);
        else
            answer(null);
    }

    /// <summary>A panel from which the player copies the text, saves the picture or opens his mail program.</summary>
    /// <param name="picture">PNG, or null.</param>
    /// <param name="done">It has closed.</param>
    public static void Share(string text, string subject, byte[]? picture, Action done) => throw new NotImplementedException();

    /// <summary>The page of a pack or vehicle of this game; elsewhere the web page, if the address is one.</summary>
    /// <param name="done">Whether it was opened.</param>
    public static void OpenStorePage(string appId, Action<bool> done) => throw new NotImplementedException();

    /// <summary>Shown as news at the next start after its time.</summary>
    public static void Schedule(PM.PMGameNotif notice) => throw new NotImplementedException();

    public static void CancelScheduled() => throw new NotImplementedException();

    private static LabelContent Plain(string text) => new() { labelText = new LabelText(text, isLocaleKey: false) };
}
