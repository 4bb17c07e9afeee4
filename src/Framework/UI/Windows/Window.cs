using Kerbline.Engine.Interface;
using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>Base of all windows. The key is unique; the group decides what is dropped when a state changes.</summary>
public abstract class Window : UIElement, IWindow
{
    public string key = "";
    public string groupIdentifier = "";

    /// <summary>Another ground than the main one.</summary>
    public string alternativeCanvas = "";

    public override int HierarchyPower => 1;

    public string Key => key;

    public virtual string Group => groupIdentifier;

    /// <summary>Empty: it stays when scenes go.</summary>
    [Copied(false)] public string SourceScene { get; protected internal set; } = "";

    public virtual int RenderLayer => 0;

    public virtual int RenderOffset => 0;

    [Copied(false)] public Sheet? Canvas { get; protected internal set; }

    /// <summary>Switches all controls of the window together.</summary>
    public ElementGroup CanvasGroup => Object.GetOrAdd<ElementGroup>();

    public event Action<string, string>? KeyChanged;

    /// <summary>A key that another window has is refused with an error line.</summary>
    public virtual void SetKey(string newKey)
    {
        if (ParentHierarchy?.IsValidWindowKey(newKey) == false)
            return;

        string oldKey = key;
        key = newKey;
        KeyChanged?.Invoke(oldKey, newKey);
        LogElementEvent("New key set");
    }

    public void Drop(Action? callback = null)
    {
        LogElementEvent("Drop requested.");
        if (ParentHierarchy != null)
            ParentHierarchy.DropWindow(this, callback);
        else
            HideWithoutTransition(callback, callback);
    }

    protected override void LogElementEvent(string message) => Log.InfoFormat("[ui] Window '{0}' -- {1}", key, message);

    /// <summary>Hides without waiting for its turn, and no other window answers by showing.</summary>
    internal void DropInternal(Action callback)
    {
        var args = new HideCallArgs { SkipQueue = true, TriggerHierarchyEvents = false };
        args.SuccessCallback += callback;
        args.FailCallback += callback;
        Hide(args);
    }

    internal override void BindToHierarchy(Hierarchy hierarchy, int layer, bool resetWindowPosition)
    {
        SourceScene = Object.Scene.Name;
        base.BindToHierarchy(hierarchy, layer, resetWindowPosition);
        ParentHierarchy = hierarchy;
        hierarchy.AssignWindow(this);
        if (resetWindowPosition)
            Area.Position = Vector2.Zero;
    }

    internal override void Enable(EnableCallArgs args)
    {
        LogElementEvent("Enable requested");
        if (!args.OverrideHierarchyLock && !args.IsTopModal && ParentHierarchy?.IsLockedByModal == true)
        {
            LogElementEvent("Enable could not be executed because of current hierarchy state.");
            args.Terminate();
            return;
        }

        base.Enable(args);
    }

    private protected override void PrepareElement() => SwitchControls(false);

    private protected override void TellWillShow()
    {
        ParentHierarchy?.UpdateRenderQueue(this);
        base.TellWillShow();
        ParentHierarchy?.NotifyWindowWillShow(this);
        LogElementEvent("Will show");
    }

    private protected override void TellWillHide()
    {
        base.TellWillHide();
        ParentHierarchy?.NotifyWindowWillHide(this);
        LogElementEvent("Will hide");
    }

    private protected override void TellShown()
    {
        base.TellShown();
        ParentHierarchy?.WindowWasShown(this);
        LogElementEvent("Shown");
    }

    private protected override void TellHidden()
    {
        ParentHierarchy?.WindowWasHidden(this);
        base.TellHidden();
        LogElementEvent("Hidden");
    }

    private protected override void TellEnabled()
    {
        SwitchControls(true);
        ParentHierarchy?.WindowWasEnabled(this);
        base.TellEnabled();
        LogElementEvent("Enabled");
    }

    private protected override void TellDisabled()
    {
        SwitchControls(false);
        ParentHierarchy?.WindowWasDisabled(this);
        base.TellDisabled();
        LogElementEvent("Disabled");
    }

    private void SwitchControls(bool on)
    {
        if (!Object.IsAlive)
            return;

        var group = CanvasGroup;
        group.Interactive = group.TakesPointers = on;
    }
}
