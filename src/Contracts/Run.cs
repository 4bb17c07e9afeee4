namespace Kerbline.Contracts;

/// <summary>
/// A recorded drive as it travels: to the service, which checks it, and on to others, who see it drive beside them. Of a fixed
/// form, without any names of classes, so that bytes from strangers can do no harm.
/// </summary>
/// <param name="Mission">"pack/mission".</param>
/// <param name="Vehicle">Id of the vehicle.</param>
/// <param name="Score">Points at the end.</param>
public sealed record Run(string Mission, string Vehicle, float Score, IReadOnlyList<RunMoment> Moments)
{
    /// <summary>First number of the bytes. Others are no run, or one of another time.</summary>
    public const int Version = 1;

    /// <summary>Ten minutes, ten times a second.</summary>
    public const int Longest = 6000;

    public const int MostParts = 4;

    /// <summary>Bytes.</summary>
    public const int Biggest = 400_000;

    private const int longestText = 100;
    private const float farthest = 100_000, fastest = 120; // metres, metres a second

    public float Seconds => Moments.Count > 0 ? Moments[^1].Time : 0;

    public byte[] ToBytes()
    {
        var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        writer.Write(Version);
        writer.Write(Mission);
        writer.Write(Vehicle);
        writer.Write(Score);
        writer.Write(Moments.Count);
        foreach (var moment in Moments)
        {
            writer.Write(moment.Time);
            writer.Write(moment.Place.X);
            writer.Write(moment.Place.Y);
            writer.Write(moment.Place.Z);
            Write(writer, moment.Turn);
            writer.Write((byte)moment.Parts.Length);
            foreach (var part in moment.Parts)
                Write(writer, part);
        }

        return bytes.ToArray();
    }

    /// <summary>Null when nobody can have driven so.</summary>
    public static Run? Read(byte[]? bytes)
    {
        if (bytes is not { Length: > 0 and <= Biggest })
            return null;

        try
        {
            using var reader = new BinaryReader(new MemoryStream(bytes));
            if (reader.ReadInt32() != Version)
                return null;

            var run = new Run(reader.ReadString(), reader.ReadString(), reader.ReadSingle(), ReadMoments(reader));
            return run.IsSound ? run : null;
        }
        catch (Exception error) when (error is IOException or FormatException or ArgumentException)
        {
            return null;
        }
    }

    private bool IsSound
    {
        get
        {
            if (Moments.Count == 0 || !float.IsFinite(Score) || Mission.Length > longestText || Vehicle.Length > longestText)
                return false;

            for (int i = 0; i < Moments.Count; i++)
            {
                var moment = Moments[i];
                if (!float.IsFinite(moment.Time) || moment.Time < (i > 0 ? Moments[i - 1].Time : 0) || !(moment.Place.Length() < farthest))
                    return false;

                if (i > 0 && !(Vector3.Distance(moment.Place, Moments[i - 1].Place) <= 1 + fastest * (moment.Time - Moments[i - 1].Time)))
                    return false;
            }

            return true;
        }
    }

    private static RunMoment[] ReadMoments(BinaryReader reader)
    {
        int count = reader.ReadInt32();
        if (count is < 0 or > Longest)
            throw new FormatException("No run is as long.");

        var moments = new RunMoment[count];
        for (int i = 0; i < count; i++)
        {
            float time = reader.ReadSingle();
            var place = new Vector3(reader.ReadSingle(), reader.ReadSingle(), reader.ReadSingle());
            var turn = ReadTurn(reader);
            int parts = reader.ReadByte();
            if (parts > MostParts)
                throw new FormatException("No vehicle has as many parts.");

            moments[i] = new RunMoment(time, place, turn, [.. Enumerable.Range(0, parts).Select(_ => ReadTurn(reader))]);
        }

        return moments;
    }

    private static void Write(BinaryWriter writer, Quaternion turn)
    {
        writer.Write((short)(turn.X * short.MaxValue));
        writer.Write((short)(turn.Y * short.MaxValue));
        writer.Write((short)(turn.Z * short.MaxValue));
        writer.Write((short)(turn.W * short.MaxValue));
    }

    private static Quaternion ReadTurn(BinaryReader reader)
    {
        var turn = new Quaternion(reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16(), reader.ReadInt16());
        return turn.LengthSquared() > 0 ? Quaternion.Normalize(turn) : throw new FormatException("This is no turn.");
    }
}

/// <param name="Time">Seconds since the start.</param>
/// <param name="Parts">Turns as seen from the body: a front wheel, a rear wheel, then the trailers.</param>
public readonly record struct RunMoment(float Time, Vector3 Place, Quaternion Turn, Quaternion[] Parts);
