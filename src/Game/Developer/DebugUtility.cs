using Kerbline.Engine.Developer;

namespace VirovovIror;

/// <summary>Flat frames in the world for a frame; seen while developers have switched the marks on.</summary>
public static class DebugUtility
{
    /// <summary>The front view of a box in the plane of its middle, with a line from its least to its greatest corner.</summary>
    public static void DrawBounds(Bounds bounds, Color col)
    {
        DrawRect(new Rect(bounds.Min.X, bounds.Min.Y, bounds.Size.X, bounds.Size.Y), col, bounds.Centre.Z);
        DebugLines.Line(bounds.Min, bounds.Max, col);
    }

    public static void DrawRect(Rect rect, Color col, float depth)
    {
        Vector3 a = new(rect.X, rect.Y, depth), c = new(rect.Max.X, rect.Max.Y, depth), b = a with { Y = c.Y }, d = a with { X = c.X };
        DebugLines.Line(a, b, col);
        DebugLines.Line(b, c, col);
        DebugLines.Line(c, d, col);
        DebugLines.Line(d, a, col);
    }
}
