namespace Kerbline.Content.Sceneries.Streets;

/// <summary>One end of a road at its node.</summary>
/// <param name="AtStart">The road begins here.</param>
/// <param name="Out">Direction away from the node, length 1.</param>
public sealed record Arm(Road Road, bool AtStart, Vector2 Out)
{
    /// <summary>0 south, 1 east, 2 north, 3 west, counted from the node's yaw.</summary>
    public int Side { get; internal set; }

    /// <summary>Degrees clockwise from north.</summary>
    public float Bearing { get; } = MathF.Round(MathF.Atan2(Out.X, Out.Y) * 180 / MathF.PI, 2);

    /// <summary>Lanes on which one comes to the node.</summary>
    public int LanesIn => AtStart ? Road.Form.Backward : Road.Form.Forward;

    /// <summary>Lanes on which one leaves it.</summary>
    public int LanesOut => AtStart ? Road.Form.Forward : Road.Form.Backward;

    /// <summary>A place on the arm.</summary>
    /// <param name="distance">Metres from the node.</param>
    /// <param name="side">Metres to the right, looking away from the node.</param>
    public Vector2 At(float distance, float side) =>
        AtStart ? Road.Line.At(distance, side) : Road.Line.At(Road.Line.Length - distance, -side);
}
