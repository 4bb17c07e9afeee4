namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// A place on the plane and the way something looks there: x east, y north, heading in radians clockwise from north.
/// </summary>
internal readonly record struct Pose(Vector2 At, float Heading)
{
    public Vector2 Ahead => new(MathF.Sin(Heading), MathF.Cos(Heading));

    public Vector2 Right => new(MathF.Cos(Heading), -MathF.Sin(Heading));

    public static Pose Of(Transform place) => Of(place.Position, place.Forward);

    public static Pose Of(Vector3 place, Vector3 forward) =>
        new(new Vector2(place.X, place.Z), MathF.Atan2(forward.X, forward.Z));

    /// <summary>Moved along its own axis.</summary>
    public Pose Moved(float ahead) => this with { At = At + Ahead * ahead };

    /// <summary>Moved to its left.</summary>
    public Pose Left(float aside) => this with { At = At - Right * aside };

    /// <summary>After a piece of a circle.</summary>
    /// <param name="way">Metres, negative backwards.</param>
    /// <param name="bend">1 / radius, positive to the right.</param>
    public Pose Along(float way, float bend)
    {
        float turned = Heading + way * bend;
        float between = (Heading + turned) / 2;
        float half = way * bend / 2;
        float chord = MathF.Abs(half) < 1e-4f ? way : way * MathF.Sin(half) / half;
        return new Pose(At + new Vector2(MathF.Sin(between), MathF.Cos(between)) * chord, turned);
    }

    /// <summary>Between -pi and pi.</summary>
    public static float Turn(float from, float to) => MathF.IEEERemainder(to - from, MathF.Tau);
}
