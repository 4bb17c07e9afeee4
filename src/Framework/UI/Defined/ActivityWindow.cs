using Velmorin.UI.Internal;

namespace Velmorin.UI.DefinedWindows;

/// <summary>
/// Blocks everything while the game waits for something outside. Comes at once and lies over all other windows.
/// </summary>
public class ActivityWindow : ModalWindow
{
    public const int RenderingLayer = 1073741823;

    public override int RenderLayer => RenderingLayer;

    public override void Show(ShowCallArgs args)
    {
        args.SkipQueue = true;
        base.Show(args);
    }

    /// <summary>Just as quickly: a hiding that still waited would take away the cover of whoever enters next.</summary>
    public override void Hide(HideCallArgs args)
    {
        args.SkipQueue = true;
        base.Hide(args);
    }
}
