namespace Kerbline.Content.People.Moves;

/// <summary>The steps of somebody who walks, as they are measured with real people.</summary>
internal static class Gait
{
    /// <summary>Metres that two steps carry somebody of usual height.</summary>
    public const float Stride = 1.22f;

    // Degrees in even parts of two steps, from the moment in which the heel comes down.
    private static readonly float[] thigh =
        [30, 29, 27, 23.5f, 19, 14, 9, 4, -1, -5.5f, -9, -9.5f, -5, 3, 12, 20, 26, 30, 32, 31];

    private static readonly float[] knee = [4, 10, 16, 18, 16, 12, 8, 5, 4, 6, 11, 21, 37, 53, 61, 60, 50, 34, 16, 5];

    private static readonly float[] toes = [-2, -9, -11, -5.5f, -3, -2, -1, 1, 5, 10, 5, -2, -10, -10, -5, 0, 0, 2, 2, 0];

    /// <param name="steps">Pairs of steps done so far; the left heel comes down at whole numbers.</param>
    /// <param name="vigour">1 is a usual walk; 0 stands.</param>
    public static Pose At(float steps, float vigour)
    {
        var (sine, cosine) = MathF.SinCos(steps * MathF.Tau);
        float swing = 22 * vigour, bend = 22 + 8 * vigour;
        return new Pose
        {
            Sway = -0.018f * sine * vigour,
            Hips = new Vector3(2, 4.5f * cosine, 2.4f * sine) * vigour,
            Trunk = new Vector3(1.5f, -9 * cosine, -3.2f * sine) * vigour,
            Head = new Vector3(-1, 4 * cosine, 0.8f * sine) * vigour,
            Left = new Arm(-2 - swing * cosine, 6, 14, bend - 13 * cosine * vigour),
            Right = new Arm(-2 + swing * cosine, 6, 14, bend + 13 * cosine * vigour),
            LeftLeg = LegAt(steps, vigour),
            RightLeg = LegAt(steps + 0.5f, vigour),
        };
    }

    private static Leg LegAt(float steps, float vigour) =>
        new(Read(thigh, steps) * vigour, 1.5f, Read(knee, steps) * vigour, Read(toes, steps) * vigour);

    private static float Read(float[] curve, float steps)
    {
        float place = (steps - MathF.Floor(steps)) * curve.Length;
        int before = Math.Min((int)place, curve.Length - 1);
        float after = curve[(before + 1) % curve.Length];
        return curve[before] + (after - curve[before]) * (place - before);
    }
}
