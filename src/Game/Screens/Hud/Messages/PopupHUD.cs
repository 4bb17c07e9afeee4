using Velmorin.UI;
using Velmorin.UI.Internal;
using VirovovIror.Gameplay;

namespace VirovovIror.UI;

/// <summary>A hint with a head and a text, both by key; an empty one hides its label.</summary>
public class PopupHUD : HudWindow
{
    public Label? header;
    public Label? info;

    /// <summary>Goes as soon as it has come: its times of showing and hiding are the time to read it.</summary>
    public bool autoHide;

    public virtual void ShowMessage(string headerKey, string infoKey, bool autoHide)
    {
        this.autoHide = autoHide;
        Write(header, headerKey);
        Write(info, infoKey);
        Show();
    }

    /// <summary>It goes as slowly as it is read: whoever takes it away at once does not wait for that.</summary>
    public override void Hide(HideCallArgs args)
    {
        if (IsHiding && args.SkipTransition)
            EffectGroup?.PlayImmediateHideTransition();

        base.Hide(args);
    }

    /// <summary>Behind a page nobody reads them.</summary>
    protected virtual bool CanBeRead => GameManager.Instance is not { GameState: GameState.Playing } || Core.UI.GetTopHistoryWindow() == null;

    /// <summary>The time to read them runs only while they can be read.</summary>
    protected override void Frame()
    {
        base.Frame();
        EffectGroup?.Rests = !CanBeRead;
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (autoHide)
            Hide();
    }

    /// <param name="label">May be missing.</param>
    /// <param name="key">Null or empty: no text.</param>
    protected static void Write(Label? label, string? key)
    {
        if (label == null)
            return;

        label.Object.Active = !string.IsNullOrEmpty(key);
        if (label.Object.Active)
            label.SetText(key!);
    }
}
