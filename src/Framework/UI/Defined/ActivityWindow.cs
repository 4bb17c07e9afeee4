using Velmorin.UI.Internal;

namespace Velmorin.UI.DefinedWindows;

/// <summary>
/// Blocks everything while the game waits for something outside. Comes at once and lies over all other windows.
/// </summary>
public class ActivityWindow : ModalWindow
{
    public const int RenderingLayer = 1073741823;

    public override int RenderLayer => RenderingLayer;

    /// <summary>For questions: one that is asked while the game waits for something outside lies over the cover, or nobody could answer it.</summary>
    /// <param name="usual">Layer at all other times.</param>
    public static int LayerOfQuestion(int usual) => Core.Activity is { IsEntered: true } ? RenderingLayer + 1 : usual;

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
