namespace PM;

/// <summary>From shares of the picture to pixels.</summary>
public static class ScreenShares
{
    extension(PMUtils)
    {
        public static int GetPixelWidth(float screenWidthPortion) => (int)(Display.Width * screenWidthPortion);

        public static int GetPixelHeight(float screenHeightPortion) => (int)(Display.Height * screenHeightPortion);

        /// <summary>Begins at a whole pixel, if nothing else is wanted.</summary>
        public static Rect MakeRect(float posXFactor, float posYFactor, float widthFactor, float heightFactor, bool noRoundToInt = false) => new(
            noRoundToInt ? Display.Width * posXFactor : PMUtils.GetPixelWidth(posXFactor),
            noRoundToInt ? Display.Height * posYFactor : PMUtils.GetPixelHeight(posYFactor),
            Display.Width * widthFactor,
            Display.Height * heightFactor);
    }
}
