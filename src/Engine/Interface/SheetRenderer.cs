using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Interface;

/// <summary>Lays out and draws the sheets.</summary>
internal static class SheetRenderer
{
    /// <summary>Brings all layouts up to date; also in runs that draw nothing, so that pointers find their elements.</summary>
    public static void Layout()
    {
        var sheets = Sheet.All;
        for (int i = 0; i < sheets.Count; i++)
        {
            var sheet = sheets[i];
            sheet.PlaceGround();
            Arrangement.Run(sheet.Area);
            sheet.Drawn.Collect(sheet);
        }
    }

    /// <summary>
    /// All objects with widgets under a point of the window that stop pointers, topmost first, as they were last laid out.
    /// </summary>
    /// <returns>True: a modal sheet is up, nothing behind the found ones may answer.</returns>
    public static bool FindAt(Vector2 screen, List<SceneObject> found)
    {
        found.Clear();
        var sheets = Sheet.All;
        for (int i = sheets.Count - 1; i >= 0; i--)
        {
            var sheet = sheets[i];
            if (!sheet.IsShown)
                continue;

            if (sheet.TakesPointers && sheet.TryFromScreen(screen, out var place))
                sheet.Drawn.FindAt(place, found);

            if (sheet.Modal)
                return true;
        }

        return false;
    }

    /// <summary>All working sheets by order, over the finished 3D picture.</summary>
    public static void Draw(GameWindow window) { }
}
