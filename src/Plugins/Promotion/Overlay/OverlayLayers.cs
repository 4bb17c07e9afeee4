using Kerbline.Engine.Interface;
using Velmorin.UI;

/// <summary>
/// What the outside layer draws over the windows of the game, as orders of its sheets. Upper ones get clicks and the Escape key first. The
/// game's windows stay below 700, its focus ring is 1000.
/// </summary>
public static class OverlayLayers
{
    public const int Icons = 700;
    public const int Promotions = 800;
    public const int TrialMark = 1001;

    /// <summary>In each frame: a strip lies over the pages of the game, and goes while a question stands there.</summary>
    public static void MakeRoomForQuestions(Sheet sheet, bool isStrip = true) =>
        sheet.Enabled = !isStrip || Core.UI?.GetTopHistoryWindow() is not ModalWindow;
}
