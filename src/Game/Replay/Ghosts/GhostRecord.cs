namespace TarvoGhost;

/// <summary>One moment of a recorded drive. Names and order are part of the stored form.</summary>
public class GhostRecord
{
    public GhostRecord()
    {
        WheelsRotations_x = new float[1];
        WheelsRotations_y = new float[1];
        WheelsRotations_z = new float[1];
        WheelsRotations_w = new float[1];
    }

    /// <param name="parts">Turns as seen from the body: a front wheel, a rear wheel, then the trailers.</param>
    /// <param name="frameTime">Seconds since the drive began.</param>
    public GhostRecord(Vector3 bodyPosition, Quaternion bodyRotation, ReadOnlySpan<Quaternion> parts, float frameTime)
    {
        (BodyPosition_x, BodyPosition_y, BodyPosition_z) = (bodyPosition.X, bodyPosition.Y, bodyPosition.Z);
        (BodyRotation_x, BodyRotation_y, BodyRotation_z, BodyRotation_w) =
            (bodyRotation.X, bodyRotation.Y, bodyRotation.Z, bodyRotation.W);
        WheelsRotations_x = new float[parts.Length];
        WheelsRotations_y = new float[parts.Length];
        WheelsRotations_z = new float[parts.Length];
        WheelsRotations_w = new float[parts.Length];
        for (int i = 0; i < parts.Length; i++)
        {
            (WheelsRotations_x[i], WheelsRotations_y[i], WheelsRotations_z[i], WheelsRotations_w[i]) =
                (parts[i].X, parts[i].Y, parts[i].Z, parts[i].W);
        }

        FrameTime = frameTime;
    }

    public float BodyPosition_x { get; set; }

    public float BodyPosition_y { get; set; }

    public float BodyPosition_z { get; set; }

    public float BodyRotation_x { get; set; }

    public float BodyRotation_y { get; set; }

    public float BodyRotation_z { get; set; }

    public float BodyRotation_w { get; set; }

    public float[] WheelsRotations_x { get; set; }

    public float[] WheelsRotations_y { get; set; }

    public float[] WheelsRotations_z { get; set; }

    public float[] WheelsRotations_w { get; set; }

    /// <summary>0 in all of them: nobody knows, they are spread evenly.</summary>
    public float FrameTime { get; set; }

    internal Vector3 Position => new(BodyPosition_x, BodyPosition_y, BodyPosition_z);

    internal Quaternion Rotation => new(BodyRotation_x, BodyRotation_y, BodyRotation_z, BodyRotation_w);

    /// <summary>The last one there is, for those beyond.</summary>
    internal Quaternion Part(int number)
    {
        int i = Math.Min(number, WheelsRotations_x.Length - 1);
        return new Quaternion(WheelsRotations_x[i], WheelsRotations_y[i], WheelsRotations_z[i], WheelsRotations_w[i]);
    }

    internal bool HasPart(int number) => number < WheelsRotations_x.Length;

    /// <summary>It can be shown: all numbers are numbers, in a world of our size. Comparing fails for those that are none.</summary>
    internal bool IsSound
    {
        get
        {
            const float farthest = 100000;
            const int mostParts = 4;
            float[]?[] parts = [WheelsRotations_x, WheelsRotations_y, WheelsRotations_z, WheelsRotations_w];
            return Position.Length() < farthest && IsTurn(Rotation) && float.IsFinite(FrameTime) &&
                parts.All(values => values?.Length is >= 1 and <= mostParts && values.Length == parts[0]!.Length) &&
                Enumerable.Range(0, parts[0]!.Length).All(i => IsTurn(Part(i)));
        }
    }

    private static bool IsTurn(Quaternion turn) => turn.LengthSquared() is > 0.5f and < 2;
}
