namespace Kerbline.Engine.Drawing;

/// <summary>From where and how a picture is taken: all the mathematics of a camera, without the camera.</summary>
internal readonly struct Viewpoint
{
    private readonly Vector4 left, right, bottom, top, near, far;

    public Viewpoint(Vector3 eye, Quaternion rotation, in Matrix4x4 projection)
        : this(
            eye,
            Vector3.Transform(Vector3.UnitX, rotation),
            Vector3.Transform(Vector3.UnitY, rotation),
            Vector3.Transform(Vector3.UnitZ, rotation),
            projection,
            null)
    {
    }

    private Viewpoint(Vector3 eye, Vector3 right, Vector3 up, Vector3 forward, in Matrix4x4 projection, Matrix4x4? toPicture)
    {
        (Eye, Right, Up, Forward, Projection) = (eye, right, up, forward, projection);
        ToEye = new Matrix4x4(
            right.X, up.X, forward.X, 0,
            right.Y, up.Y, forward.Y, 0,
            right.Z, up.Z, forward.Z, 0,
            -Vector3.Dot(right, eye), -Vector3.Dot(up, eye), -Vector3.Dot(forward, eye), 1);
        ToPicture = toPicture ?? ToEye * projection;

        var m = ToPicture;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        (left, this.right) = (Plane(w + x), Plane(w - x));
        (bottom, top) = (Plane(w + y), Plane(w - y));
        (near, far) = (Plane(w + z), Plane(w - z));
    }

    public Vector3 Eye { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    public Vector3 Forward { get; }

    public Matrix4x4 Projection { get; }

    /// <summary>World to the camera's own axes.</summary>
    public Matrix4x4 ToEye { get; }

    /// <summary>World to the picture, -1 to 1.</summary>
    public Matrix4x4 ToPicture { get; }

    public bool IsFlat => Projection.M34 == 0;

    /// <summary>Left and right are changed over, so triangles turn the other way.</summary>
    public bool IsMirrored => Projection.M11 * Projection.M22 < 0;

    /// <summary>OpenGL's kind: depth from -1 to 1.</summary>
    /// <param name="halfHeight">Half the height of the picture at a distance of 1.</param>
    public static Matrix4x4 Perspective(float halfHeight, float aspect, float near, float far) => new(
        1 / (halfHeight * aspect), 0, 0, 0,
        0, 1 / halfHeight, 0, 0,
        0, 0, (far + near) / (far - near), 1,
        0, 0, -2 * far * near / (far - near), 0);

    public static Matrix4x4 Flat(float halfHeight, float aspect, float near, float far) => new(
        1 / (halfHeight * aspect), 0, 0, 0,
        0, 1 / halfHeight, 0, 0,
        0, 0, 2 / (far - near), 0,
        0, 0, -(far + near) / (far - near), 1);

    /// <summary>A picture on behalf of this camera that shows another part of the world; axes and distances stay the camera's.</summary>
    public Viewpoint Through(in Matrix4x4 toPicture) => new(Eye, Right, Up, Forward, Projection, toPicture);

    public bool Sees(Vector3 centre, float radius)
    {
        var place = new Vector4(centre, 1);
        return Vector4.Dot(left, place) >= -radius && Vector4.Dot(right, place) >= -radius
            && Vector4.Dot(bottom, place) >= -radius && Vector4.Dot(top, place) >= -radius
            && Vector4.Dot(near, place) >= -radius && Vector4.Dot(far, place) >= -radius;
    }

    public bool Sees(in Bounds box)
    {
        var centre = new Vector4(box.Centre, 1);
        var half = new Vector4(box.Size / 2, 0);
        return Reaches(left, centre, half) && Reaches(right, centre, half) && Reaches(bottom, centre, half)
            && Reaches(top, centre, half) && Reaches(near, centre, half) && Reaches(far, centre, half);
    }

    /// <summary>Whether something that lies in the way of this ball can be seen: for things whose shadow falls into the picture.</summary>
    /// <param name="way">As far as the shadow reaches.</param>
    public bool Sees(Vector3 centre, float radius, Vector3 way)
    {
        var (from, to) = (new Vector4(centre, 1), new Vector4(centre + way, 1));
        return Reaches(left, from, to, radius) && Reaches(right, from, to, radius)
            && Reaches(bottom, from, to, radius) && Reaches(top, from, to, radius) && Reaches(near, from, to, radius);
    }

    /// <summary>How far away a thing looks: the distance at which a usual camera would show it as large.</summary>
    public float SeemingDistance(Vector3 place)
    {
        const float usualHalfHeight = 0.577f; // of a camera that sees 60 degrees
        float halfHeight = 1 / Math.Abs(Projection.M22);
        return (IsFlat ? halfHeight : Vector3.Distance(place, Eye) * halfHeight) / usualHalfHeight;
    }

    private static bool Reaches(Vector4 plane, Vector4 centre, Vector4 half) =>
        Vector4.Dot(plane, centre) + Vector4.Dot(Vector4.Abs(plane), half) >= 0;

    private static bool Reaches(Vector4 plane, Vector4 from, Vector4 to, float radius) =>
        Math.Max(Vector4.Dot(plane, from), Vector4.Dot(plane, to)) >= -radius;

    private static Vector4 Plane(Vector4 sides) => sides / Math.Max(new Vector3(sides.X, sides.Y, sides.Z).Length(), 1e-12f);
}
