namespace Kerbline.Engine.Interface;

/// <summary>One widget in the drawing order of its sheet, with all that the objects above it say.</summary>
/// <param name="ToSheet">From the lower left corner of its area to that of the sheet, in units.</param>
/// <param name="Clip">Number of the innermost clip around it; -1: none.</param>
internal readonly record struct DrawnWidget(
    Widget Widget, Matrix3x2 ToSheet, Vector2 Size, float Opacity, int Clip, bool TakesPointers)
{
    public bool Contains(Vector2 place) => DrawnClip.Contains(ToSheet, Size, place);
}

/// <param name="Outer">Number of the next clip around this one; -1: none.</param>
internal readonly record struct DrawnClip(Matrix3x2 ToSheet, Vector2 Size, float Radius, int Outer)
{
    public bool Contains(Vector2 place) => Contains(ToSheet, Size, place);

    public static bool Contains(in Matrix3x2 toSheet, Vector2 size, Vector2 place)
    {
        if (!Matrix3x2.Invert(toSheet, out var toLocal))
            return false;

        var local = Vector2.Transform(place, toLocal);
        return local.X >= 0 && local.Y >= 0 && local.X <= size.X && local.Y <= size.Y;
    }
}
