namespace Kerbline.Content.People.Moves;

/// <summary>Turns poses into places of the pieces of a figure, in its own axes: metres of somebody 1.76 m tall.</summary>
internal static class Skeleton
{
    public const float Height = 1.76f;

    public const float Thigh = 0.43f, Shin = 0.41f, Ankle = 0.07f;
    public const float UpperArm = 0.275f, Forearm = 0.245f;

    /// <summary>Joint of an arm: from the middle of the body, and above the waist.</summary>
    public static readonly Vector2 Shoulder = new(0.175f, 0.348f);

    /// <summary>From the middle of the body to the joint of a leg.</summary>
    private const float hipAside = 0.086f;

    /// <summary>Of the waist above the hips, and of the neck above the waist.</summary>
    private const float waist = 0.10f, neck = 0.455f;

    /// <summary>Heel and toes from the ankle.</summary>
    private const float heel = -0.07f, tip = 0.16f;

    private const float degree = MathF.PI / 180;

    /// <param name="pieces">One for each <see cref="Piece"/>.</param>
    public static void Place(in Pose pose, Span<Matrix4x4> pieces)
    {
        float height = MathF.Max(Reach(pose.LeftLeg), Reach(pose.RightLeg));
        var hips = Turned(pose.Hips, new Vector3(pose.Sway, height, 0));
        pieces[(int)Piece.Hips] = hips;
        PlaceLeg(pose.LeftLeg, -1, pose, hips, pieces[(int)Piece.LeftThigh..]);
        PlaceLeg(pose.RightLeg, 1, pose, hips, pieces[(int)Piece.RightThigh..]);

        var trunk = Turned(pose.Trunk, new Vector3(0, waist, 0)) * hips;
        pieces[(int)Piece.Trunk] = trunk;
        pieces[(int)Piece.Head] = Turned(pose.Head, new Vector3(0, neck, 0)) * trunk;
        PlaceArm(pose.Left, -1, trunk, pieces[(int)Piece.LeftUpperArm..]);
        PlaceArm(pose.Right, 1, trunk, pieces[(int)Piece.RightUpperArm..]);
    }

    /// <summary>Height of the hips at which the lowest point of that foot stands on the ground.</summary>
    private static float Reach(Leg leg)
    {
        float shin = (leg.Forward - leg.Knee) * degree;
        var (sine, cosine) = MathF.SinCos(shin + leg.Toes * degree);
        return Thigh * MathF.Cos(leg.Forward * degree) + Shin * MathF.Cos(shin) + Ankle * cosine -
            MathF.Min(heel * sine, tip * sine);
    }

    /// <summary>The legs hang from the hips but do not lean with them.</summary>
    private static void PlaceLeg(Leg leg, float side, in Pose pose, in Matrix4x4 hips, Span<Matrix4x4> pieces)
    {
        var joint = Vector3.Transform(new Vector3(side * hipAside, 0, 0), hips);
        float out_ = side * leg.Out - pose.Sway * 60;
        var thigh = Matrix4x4.CreateRotationX(-leg.Forward * degree) * Matrix4x4.CreateRotationZ(out_ * degree);
        thigh.Translation = joint;
        pieces[0] = thigh;
        pieces[1] = Bent(leg.Knee, new Vector3(0, -Thigh, 0)) * thigh;
        pieces[2] = Bent(-leg.Toes, new Vector3(0, -Shin, 0)) * pieces[1];
    }

    private static void PlaceArm(Arm arm, float side, in Matrix4x4 trunk, Span<Matrix4x4> pieces)
    {
        var upper = Matrix4x4.CreateRotationY(-side * arm.Twist * degree) * Matrix4x4.CreateRotationX(-arm.Forward * degree) *
            Matrix4x4.CreateRotationZ(side * arm.Out * degree);
        upper.Translation = new Vector3(side * Shoulder.X, Shoulder.Y, 0);
        pieces[0] = upper * trunk;
        pieces[1] = Bent(-arm.Elbow, new Vector3(0, -UpperArm, 0)) * pieces[0];
        pieces[2] = Matrix4x4.CreateTranslation(0, -Forearm, 0) * pieces[1];
    }

    private static Matrix4x4 Bent(float angle, Vector3 joint)
    {
        var matrix = Matrix4x4.CreateRotationX(angle * degree);
        matrix.Translation = joint;
        return matrix;
    }

    private static Matrix4x4 Turned(Vector3 angles, Vector3 joint)
    {
        var matrix = Matrix4x4.CreateFromYawPitchRoll(angles.Y * degree, angles.X * degree, angles.Z * degree);
        matrix.Translation = joint;
        return matrix;
    }
}
