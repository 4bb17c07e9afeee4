using Kerbline.Engine.Interface;
using Velmorin.Hosting;
using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>
/// One such window at a time has the focus. Keys and pads then operate its controls: the first one after opening, and the one
/// used last when the player comes back from another window.
/// </summary>
public abstract class FocusableWindow : Window, IFocusable, IPressTarget
{
    private SceneObject? lastControl;

    /// <summary>Answers keys when the window opens. Null: the first that can be used.</summary>
    public Control? firstControl;

    public override int HierarchyPower => 2;

    public override int RenderLayer => 2;

    public override int RenderOffset => IsFocused ? 1 : 0;

    [Copied(false)] public bool IsFocused { get; protected set; }

    public event Action? Focused;

    public event Action? Unfocused;

    public void Focus()
    {
        LogElementEvent("Focus requested");
        if (IsFocused)
            return;

        IsFocused = true;
        TakeKeys();
        EachHandler.Call(Focused);
        LogElementEvent("Focused");
    }

    public void Unfocus()
    {
        LogElementEvent("Unfocus requested");
        if (!IsFocused)
            return;

        RememberControl();
        IsFocused = false;
        EachHandler.Call(Unfocused);
        LogElementEvent("Unfocused");
    }

    public virtual void Pressed(Pointer pointer)
    {
        if (!IsFocused && !IsInTransition && IsVisible)
            ParentHierarchy?.Focus(this);

        ParentHierarchy?.UpdateRenderQueue(this);
    }

    public virtual void Released(Pointer pointer) { }

    private protected override void ExecuteShow(ShowCallArgs args)
    {
        // Another window may have covered it when it was last seen, and it was never gone back to.
        if (args.callType != CallType.History)
            lastControl = null;

        if (!args.IsTerminated && ParentHierarchy?.CurrentFocusedWindow != this)
            ParentHierarchy?.Focus(this);

        base.ExecuteShow(args);
    }

    private protected override void ExecuteHide(HideCallArgs args)
    {
        RememberControl();
        if (!args.IsTerminated && args.unfocusAtStart)
            ParentHierarchy?.Unfocus(this);

        base.ExecuteHide(args);
    }

    private protected override void HideSuccessfull(HideCallArgs args)
    {
        // Only the way back leads to the same control again.
        if (args.callType != CallType.History)
            lastControl = null;

        base.HideSuccessfull(args);
    }

    private protected override void TellEnabled()
    {
        base.TellEnabled();
        TakeKeys();
    }

    private protected override void TellDisabled()
    {
        RememberControl();
        base.TellDisabled();
    }

    private void TakeKeys()
    {
        if (!IsFocused || !IsEnabled || InterfaceInput.Current is not { } input || Holds(input.Focused))
            return;

        // One that has gone meanwhile would leave the keys to whatever stands beside its place.
        input.Focused = (lastControl.Alive() is { ActiveInScene: true } last ? last : null) ?? firstControl.Alive()?.Object ?? FindControl();
    }

    private void RememberControl()
    {
        if (InterfaceInput.Current?.Focused is { } control && Holds(control))
            lastControl = control;
    }

    private bool Holds(SceneObject? control) => control.Alive()?.Transform.IsBelow(Transform) == true;

    private SceneObject? FindControl() =>
        Object.GetAllInChildren<Control>().FirstOrDefault(control => control.TakesFocus && control.CanBeUsed)?.Object;
}

/// <summary>Takes the focus, but no place in the history.</summary>
public class FreeWindow : FocusableWindow;
