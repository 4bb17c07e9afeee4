using System.Text.Json;

/// <summary>
/// Which of several pictures fits this window. Each is a list: its height as a share of its width, width and height in pixels, path. The
/// path is the answer; null: none fits.
/// </summary>
internal static class PictureChoice
{
    private const int Ratio = 0, Width = 1, Height = 2, Path = 3;

    /// <summary>Shares that count as the same.</summary>
    private const float Tolerance = 0.01f;

    /// <summary>A tenth of the window's height, all along its edge.</summary>
    public static string? ForBanner(JsonElement pictures) => Nearest(pictures, Display.Height * 0.1f / Display.Width, _ => true);

    /// <summary>An upright one never stands in a wide window, nor the other way round.</summary>
    public static string? ForRect(JsonElement pictures)
    {
        float wanted = (float)Display.Height / Display.Width;
        return Nearest(pictures, wanted, ratio => ratio >= 1 && wanted >= 1 || ratio <= 1 && wanted <= 1);
    }

    public static string? ForFullScreen(JsonElement pictures)
    {
        string? nearly = null;
        float wanted = (float)Display.Height / Display.Width;
        foreach (var picture in pictures.EnumerateArray())
        {
            if (picture[Width].NeededWholeNumber() == Display.Width && picture[Height].NeededWholeNumber() == Display.Height)
                return picture[Path].Text();

            if (Math.Abs(wanted - picture[Ratio].NeededNumber()) <= Tolerance)
                nearly = picture[Path].Text();
        }

        return nearly;
    }

    /// <param name="pictures">All of them.</param>
    /// <param name="heightShare">Of the window.</param>
    public static string? ForScreenAd(JsonElement pictures, float heightShare)
    {
        string? chosen = null;
        float wanted = Display.Height * heightShare;
        foreach (var picture in pictures.EnumerateArray())
        {
            float width = picture[Width].NeededNumber(), height = picture[Height].NeededNumber();
            if (Math.Abs(wanted - height) <= Tolerance)
            {
                chosen = picture[Path].Text();
                if (width <= Display.Width)
                    return chosen;
            }
            else if (chosen == null && wanted * width / height <= Display.Width)
            {
                chosen = picture[Path].Text();
            }
        }

        return chosen;
    }

    /// <summary>The nearest shape, and of those that fit the one whose width is nearest to the window's.</summary>
    private static string? Nearest(JsonElement pictures, float wanted, Func<float, bool> mayStandIn)
    {
        string? chosen = null;
        float best = -1;
        int bestWidth = -1;
        foreach (var picture in pictures.EnumerateArray())
        {
            float ratio = picture[Ratio].NeededNumber();
            int width = picture[Width].NeededWholeNumber();
            bool fits = Math.Abs(wanted - ratio) <= Tolerance;
            bool isBetter = Math.Abs(wanted - best) <= Tolerance
                ? fits && Math.Abs(Display.Width - width) < Math.Abs(Display.Width - bestWidth)
                : fits || Math.Abs(wanted - ratio) < Math.Abs(wanted - best) && mayStandIn(ratio);
            if (isBetter)
                (chosen, best, bestWidth) = (picture[Path].Text(), fits ? wanted : ratio, width);
        }

        return chosen;
    }
}
