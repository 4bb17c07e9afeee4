using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;
using Velmorin.UI.Internal;

namespace Velmorin.UI.DefinedWindows;

/// <summary>One dialog. Its template says how many buttons there can be; unused ones are switched off.</summary>
public class MessageDialogWindow : ModalWindow
{
    private Action<int>? showCallback;

    public override int RenderLayer => ActivityWindow.LayerOfQuestion(base.RenderLayer);

    public Label title = null!;
    public Label message = null!;
    public WindowButton[] buttons = [];
    public PictureWidget? picture;

    /// <summary>See <see cref="MessageDialogContent.isGrave"/>.</summary>
    protected bool IsGrave { get; private set; }

    /// <summary>It can ask the next question.</summary>
    internal event Action? Freed;

    public void Show(string titleKey, string messageKey, string[] buttonsLabelsKeys, Action<int> callback)
    {
        title.SetText(titleKey);
        message.SetText(messageKey);
        SetButtons(buttonsLabelsKeys.Length, (label, index) => label.SetText(buttonsLabelsKeys[index]));
        IsGrave = false;
        Ask(callback, shown: null);
    }

    /// <param name="titleContent">Without a text there is no title.</param>
    /// <param name="buttonsContent">Null: the buttons of the last time.</param>
    /// <param name="shown">In the place of the sign.</param>
    public void Show(
        LabelContent titleContent, LabelContent textContent, LabelContent[]? buttonsContent, Action<int> showResultCallback, Picture? shown = null,
        bool isGrave = false)
    {
        Fill(title, titleContent);
        Fill(message, textContent);
        if (buttonsContent != null)
            SetButtons(buttonsContent.Length, (label, index) => Fill(label, buttonsContent[index]));

        IsGrave = isGrave;
        Ask(showResultCallback, shown);
    }

    /// <summary>The template's buttons call this with their index.</summary>
    [Callable]
    public void ButtonPressed(int buttonIndex)
    {
        if (buttonIndex < 0 || buttonIndex >= buttons.Length)
        {
            Log.ErrorFormat("Button index {0} out of bounds", buttonIndex);
            buttonIndex = -1;
        }

        Answer(buttonIndex);
        Hide();
    }

    /// <summary>Closing in any other way answers 0.</summary>
    public override void Hide(HideCallArgs args)
    {
        base.Hide(args);
        Answer(0);
    }

    /// <summary>The look follows what is asked now.</summary>
    protected virtual void ContentChanged() { }

    private protected override void TellHidden()
    {
        base.TellHidden();
        Freed?.Invoke();
    }

    private void Ask(Action<int> callback, Picture? shown)
    {
        picture?.Picture = shown;
        showCallback = callback;
        ContentChanged();
        Show(null, () =>
        {
            Answer(0);
            if (IsHidden) // it never came up
                Freed?.Invoke();
        });
    }

    /// <summary>Forgotten before the call, since the caller may ask the next question at once.</summary>
    private void Answer(int answer)
    {
        var callback = showCallback;
        showCallback = null;
        callback?.Invoke(answer);
    }

    private void SetButtons(int count, Action<Label, int> fill)
    {
        for (int i = 0; i < buttons.Length; i++)
        {
            buttons[i].button.Object.Active = i < count;
            if (i < count)
                fill(buttons[i].label, i);
        }
    }

    private static void Fill(Label label, LabelContent? content)
    {
        bool isThere = content?.labelText is { } text && (text.localeKey != "" || text.rawString != "");
        label.Object.Active = isThere;
        if (!isThere)
            return;

        if (content!.labelText.isLocaleKey)
            label.SetText(content.labelText.localeKey, content.Parameters);
        else
            label.SetTextDirectly(content.labelText.rawString, content.Parameters);
    }
}

/// <summary>A place for a button in a dialog.</summary>
public sealed class WindowButton
{
    public Button button = null!;
    public Label label = null!;
}
