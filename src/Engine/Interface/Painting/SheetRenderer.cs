using Kerbline.Engine.Hosting;
using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Lays out and draws the sheets.</summary>
internal static class SheetRenderer
{
    /// <summary>Brings all layouts up to date; also in runs that draw nothing, so that pointers find their elements.</summary>
    public static void Layout()
    {
        Fades.Advance(Clock.RealDelta);
        var sheets = Sheet.All;
        for (int i = 0; i < sheets.Count; i++)
        {
            var sheet = sheets[i];
            sheet.PlaceGround();
            Arrangement.Run(sheet.Area);
            sheet.Drawn.Collect(sheet);
            EvenTextSizes(sheet);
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
    public static void Draw(GameWindow window)
    {
        if (Sheet.All.Count == 0)
            return;

        var target = WindowCanvas.Current;
        Draw(target.Begin(window), window.PixelHeight, target.Painter, window.Skia);
        target.End(window);
    }

    /// <summary>The same on any canvas.</summary>
    /// <param name="card">Null for a canvas in plain memory.</param>
    public static void Draw(SKCanvas canvas, int height, SkiaPainter painter, GRContext? card)
    {
        var sheets = Sheet.All;
        for (int i = 0; i < sheets.Count; i++)
        {
            var sheet = sheets[i];
            if (!sheet.IsShown || sheet.Drawn.Widgets.IsEmpty || BasisOf(sheet, height, out float density) is not { } basis)
                continue;

            var round = new PaintRound(sheet.Drawn, painter, card, density);
            var ground = sheet.Drawn.Panels[0].Picture;
            var size = sheet.Size * density;
            ground.Prepare(round, 0, new SKRectI(0, -(int)MathF.Ceiling(size.Y), (int)MathF.Ceiling(size.X), 0));
            canvas.Save();
            ground.Draw(canvas, basis, round, 0, 1);
            canvas.Restore();
        }
    }

    /// <summary>From the sheet's units, y downwards, to pixels from the upper left. Null when the sheet cannot be seen.</summary>
    private static SKMatrix? BasisOf(Sheet sheet, int height, out float density)
    {
        density = sheet.Scale;
        if (!sheet.InWorld)
            return SKMatrix.CreateScaleTranslation(density, density, 0, height);

        if (SheetView.Of(sheet) is not { } view)
            return null;

        density = view.DensityAt(sheet.Size);
        return view.ToCanvas(height);
    }

    private static void EvenTextSizes(Sheet sheet)
    {
        var sizes = sheet.TextSizes;
        sizes.Clear();
        foreach (var drawn in sheet.Drawn.Widgets)
        {
            if (drawn.Widget is not TextWidget { SizeGroup: not "" } text)
                continue;

            float least = sizes.GetValueOrDefault(text.SizeGroup, float.MaxValue);
            sizes[text.SizeGroup] = MathF.Min(least, text.OwnShownSize);
        }

        if (sizes.Count == 0)
            return;

        foreach (var drawn in sheet.Drawn.Widgets)
        {
            if (drawn.Widget is TextWidget { SizeGroup: not "" } text)
                text.GroupSize = sizes[text.SizeGroup];
        }
    }
}
