using Kerbline.Engine.Interface;

namespace Kerbline.Plugins.Channel;

/// <summary>The measures in which the channel thinks of a screen.</summary>
internal static class CanvasScale
{
    private const float longSide = 1024, shortSide = 576;

    public static void Fit(Sheet sheet)
    {
        bool isWide = Display.Width > Display.Height;
        sheet.MatchHeight = isWide ? 1 : 0;
        sheet.ReferenceSize = isWide ? new Vector2(longSide, shortSide) : new Vector2(shortSide, longSide);
    }
}
