using Kerbline.Engine.Drawing;
using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>A question with two buttons. It tells when it begins to cover the game, and when it has been answered.</summary>
public class PMPopup : Behaviour
{
    private const int MostButtons = 2;

    /// <summary>It waits for an answer.</summary>
    public bool usePMPopup { get; private set; }

    public event AdAction? DisableAllTouchesEvent;

    public event AdAction? EnableAllTouchesEvent;

    /// <summary>The text of the button.</summary>
    public event AdActionString? ClickButtonEvent;

    public virtual void Initialize(Transform? parent)
    {
        if (parent != null)
            Transform.SetParent(parent, keepWorldPlace: false);
    }

    public void ShowPMPopup(string title, string message, string[] buttons) => Show(title, message, buttons, picture: null);

    protected void Show(string title, string message, string[] buttons, Picture? picture)
    {
        string[] shown = [.. buttons.Take(MostButtons)];
        usePMPopup = true;
        EachHandler.Call(DisableAllTouchesEvent, handler => handler());
        OutsideDevice.Ask(title, message, shown, Answer, picture);

        void Answer(int button)
        {
            EachHandler.Call(EnableAllTouchesEvent, handler => handler());
            usePMPopup = false;
            EachHandler.Call(ClickButtonEvent, handler => handler(shown.ElementAtOrDefault(button) ?? ""));
        }
    }
}
