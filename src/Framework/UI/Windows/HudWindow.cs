using Velmorin.UI.Internal;

namespace Velmorin.UI;

/// <summary>A part of the picture without focus and history: instruments, hints, backgrounds.</summary>
public class HudWindow : Window
{
    public HudLayer hudLayer;
    public int renderOffset;

    /// <summary>False: shows at once, past the queue.</summary>
    public bool useQueue;

    public override int RenderLayer => 2 * (int)hudLayer + 1;

    public override int RenderOffset => renderOffset;

    public override void Show(ShowCallArgs args)
    {
        args.SkipQueue |= !useQueue;
        base.Show(args);
    }

    public override void Hide(HideCallArgs args)
    {
        args.SkipQueue |= !useQueue;
        base.Hide(args);
    }

    internal override void Enable(EnableCallArgs args)
    {
        args.OverrideHierarchyLock |= hudLayer == HudLayer.OverModal;
        base.Enable(args);
    }

    internal override void Disable(DisableCallArgs args)
    {
        if (args.CallType == EnableCallType.UiLock && hudLayer == HudLayer.OverModal)
            args.Terminate();
        else
            base.Disable(args);
    }
}

public enum HudLayer
{
    /// <summary>Below the screens.</summary>
    Default = 0,
    OverStandard = 1,

    /// <summary>Works on while a modal window is up.</summary>
    OverModal = 2,
}
