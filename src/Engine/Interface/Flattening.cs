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
}
