using Velmorin.UI;
using Velmorin.UI.Internal;

namespace Kerbline.Plugins.Outside;

/// <summary>Asks the player for a text or two.</summary>
public sealed class TextQuestionWindow : ModalWindow
{
    public const string WindowKey = "TextQuestion", Template = "Screens/" + WindowKey;

    public Label title = null!;
    public Label message = null!;

    /// <summary>On the button that closes it.</summary>
    public Label refusal = null!;

    /// <summary>As many as can be asked for at once; the others are hidden.</summary>
    public InputField[] fields = [];

    private Action<string[]?>? waiting;
    private int asked;

    /// <param name="texts">What stands in the fields at first.</param>
    /// <param name="answer">Once. Null: he has closed it.</param>
    /// <param name="no">Another word for going back.</param>
    public void Ask(string titleText, string messageText, IReadOnlyList<string> texts, Action<string[]?> answer, string? no = null)
    {
        Tell(null);
        waiting = answer;
        asked = Math.Min(texts.Count, fields.Length);
        title.SetTextDirectly(titleText);
        message.SetTextDirectly(messageText);
        refusal.SetTextDirectly(no ?? Core.Locale.GetString("back"));
        for (int i = 0; i < fields.Length; i++)
        {
            fields[i].Object.Active = i < asked;
            fields[i].Text = i < asked ? texts[i] : "";
        }

        Show();
    }

    [Callable]
    public void Agree()
    {
        Tell([.. fields.Take(asked).Select(field => field.Text)]);
        Hide();
    }

    public override void Hide(HideCallArgs args)
    {
        Tell(null);
        base.Hide(args);
    }

    private void Tell(string[]? texts)
    {
        var answer = waiting;
        waiting = null;
        answer?.Invoke(texts);
    }
}
