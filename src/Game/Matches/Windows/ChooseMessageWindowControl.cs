using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>Words and signs for the opponent, always from the same list. Goes after a choice.</summary>
public class ChooseMessageWindowControl : ModalWindow, IChooseMessageWindow
{
    public InnerChooseMessageWindowControl chooser = null!;

    public void Show(Action<DirectMessageType, string> callback)
    {
        chooser.Show((kind, id) =>
        {
            callback(kind, id);
            Hide();
        });
        Show();
    }
}

/// <summary>The list itself, as a part of any window. Stays open after a choice.</summary>
public class InnerChooseMessageWindowControl : Element
{
    private Action<DirectMessageType, string>? callback;
    private ChooseMessageController? messageController;

    public void Show(Action<DirectMessageType, string>? callback)
    {
        messageController = Object.Get<ChooseMessageController>();
        if (messageController == null)
        {
            Log.Error($"{Name} has no {nameof(ChooseMessageController)}.");
            return;
        }

        this.callback = callback;
        messageController.frameRectTransform.Object.Active = true;
        messageController.InitializeLayout();
    }

    public void Hide() => messageController?.frameRectTransform.Object.Active = false;

    [Callable]
    public void MessageButton(int index) => Choose(DirectMessageType.Text, index);

    [Callable]
    public void EmoticonButton(int index) => Choose(DirectMessageType.Emoticon, index);

    private void Choose(DirectMessageType kind, int index) =>
        callback?.Invoke(kind, index.ToString(System.Globalization.CultureInfo.InvariantCulture));
}

/// <summary>Shows one line for each configured text.</summary>
public class ChooseMessageController : Element
{
    public Area frameRectTransform = null!;
    public Label[] lines = [];

    public void InitializeLayout()
    {
        for (int i = 0; i < lines.Length; i++)
        {
            string? text = Betting.config.GetMessage(i);
            lines[i].Object.GetInParents<Button>(inactiveToo: true)?.Object.Active = text != null;
            if (text != null)
                lines[i].SetText(text);
        }
    }
}
