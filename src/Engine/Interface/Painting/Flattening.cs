using SkiaSharp;

namespace Kerbline.Engine.Interface;

/// <summary>Transforms as seen by the flat interface: depth falls away, turns out of the plane make things narrower.</summary>
internal static class Flattening
{
    public static Matrix4x4 LocalMatrix(this Transform transform)
    {
        var matrix = Matrix4x4.CreateScale(transform.LocalScale);
        var rotation = transform.LocalRotation;
        if (!rotation.IsIdentity)
            matrix *= Matrix4x4.CreateFromQuaternion(rotation);

        matrix.Translation = transform.LocalPosition;
        return matrix;
    }

    public static Matrix3x2 Flat(this in Matrix4x4 matrix) =>
        new(matrix.M11, matrix.M12, matrix.M21, matrix.M22, matrix.M41, matrix.M42);

    /// <summary>The same for a canvas, on which y grows downwards at both ends.</summary>
    public static SKMatrix ToCanvas(this in Matrix3x2 matrix) =>
        new(matrix.M11, -matrix.M21, matrix.M31, -matrix.M12, matrix.M22, -matrix.M32, 0, 0, 1);

    /// <summary>Whole pixels that hold the rectangle, at so many pixels a unit, y downwards.</summary>
    public static SKRectI PixelsOf(this in Matrix3x2 matrix, Rect rect, float density)
    {
        var first = Vector2.Transform(rect.Min, matrix);
        var second = Vector2.Transform(rect.Max, matrix);
        var third = Vector2.Transform(new Vector2(rect.X, rect.Max.Y), matrix);
        var fourth = Vector2.Transform(new Vector2(rect.Max.X, rect.Y), matrix);
        var least = Vector2.Min(Vector2.Min(first, second), Vector2.Min(third, fourth)) * density;
        var most = Vector2.Max(Vector2.Max(first, second), Vector2.Max(third, fourth)) * density;
        const float limit = 1e6f; // absurd places must not overflow whole numbers
        least = Vector2.Clamp(least, new Vector2(-limit), new Vector2(limit));
        most = Vector2.Clamp(most, new Vector2(-limit), new Vector2(limit));
        return new SKRectI(
            (int)MathF.Floor(least.X), (int)MathF.Floor(-most.Y), (int)MathF.Ceiling(most.X), (int)MathF.Ceiling(-least.Y));
    }
}
