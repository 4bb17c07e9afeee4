using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>
/// How a plate in the world appears in the window. Its three lines times (x, y, 1) give the pixel times its depth, and the depth.
/// </summary>
internal readonly record struct SheetView(Vector3 Across, Vector3 Upwards, Vector3 Depth)
{
    /// <summary>Null when no camera shows the plate, or a part of it lies behind the camera.</summary>
    public static SheetView? Of(Sheet sheet)
    {
        if (sheet.Viewer is not { IsWorking: true } camera || !camera.Sees.Has(sheet.Object.Layer))
            return null;

        var rect = sheet.Area.Rect;
        var toWorld = sheet.Transform.ToWorld;
        var corner = See(rect.Min);
        var right = See(new Vector2(rect.Max.X, rect.Y));
        var top = See(new Vector2(rect.X, rect.Max.Y));
        float farthest = right.Z + top.Z - corner.Z;
        if (corner.Z <= 0 || right.Z <= 0 || top.Z <= 0 || farthest <= 0 || rect.Width <= 0 || rect.Height <= 0)
            return null;

        var perX = (right - corner) / rect.Width;
        var perY = (top - corner) / rect.Height;
        return new SheetView(
            new Vector3(perX.X, perY.X, corner.X), new Vector3(perX.Y, perY.Y, corner.Y), new Vector3(perX.Z, perY.Z, corner.Z));

        // Pixels times depth are linear over a plane; a flat camera has the same depth everywhere.
        Vector3 See(Vector2 place)
        {
            var seen = camera.PointToScreen(Vector3.Transform(new Vector3(place, 0), toWorld));
            return camera.Flat ? seen with { Z = seen.Z > 0 ? 1 : -1 } : new Vector3(seen.X * seen.Z, seen.Y * seen.Z, seen.Z);
        }
    }

    public Vector2 Map(Vector2 place)
    {
        var point = new Vector3(place, 1);
        return new Vector2(Vector3.Dot(Across, point), Vector3.Dot(Upwards, point)) / Vector3.Dot(Depth, point);
    }

    /// <summary>
    /// Pixels for one unit that suit the plate where it is nearest. In steps, so that it is not always painted anew while the
    /// camera comes closer.
    /// </summary>
    public float DensityAt(Vector2 size)
    {
        float most = 0.25f;
        foreach (var corner in (ReadOnlySpan<Vector2>)[Vector2.Zero, new(size.X, 0), new(0, size.Y), size])
        {
            var here = Map(corner);
            most = MathF.Max(most, (Map(corner + Vector2.UnitX) - here).Length());
            most = MathF.Max(most, (Map(corner + Vector2.UnitY) - here).Length());
        }

        return MathF.Min(4, MathF.Pow(2, MathF.Ceiling(MathF.Log2(most))));
    }

    /// <summary>For canvases, where y grows downwards on the plate and in the window.</summary>
    public SKMatrix ToCanvas(int height)
    {
        var down = Depth * height - Upwards;
        return new SKMatrix(
            Across.X, -Across.Y, Across.Z, down.X, -down.Y, down.Z, Depth.X, -Depth.Y, Depth.Z);
    }

    public bool TryBack(Vector2 screen, out Vector2 place)
    {
        // Two lines of the plate cross at the place: each holds the points with the same x, and with the same y, in the window.
        var first = Across - Depth * screen.X;
        var second = Upwards - Depth * screen.Y;
        var crossing = Vector3.Cross(first, second);
        place = new Vector2(crossing.X, crossing.Y) / crossing.Z;
        return crossing.Z != 0 && Vector3.Dot(Depth, new Vector3(place, 1)) > 0;
    }
}
