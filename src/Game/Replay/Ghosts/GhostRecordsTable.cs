using DataManagement;

namespace TarvoGhost;

/// <summary>A recorded drive. Names and order are part of the stored form.</summary>
public class GhostRecordsTable
{
    /// <summary>Ten minutes.</summary>
    internal const int Longest = 6000;

    /// <summary>Bytes; more is no drive of ours.</summary>
    private const int biggest = 2_000_000;

    public GhostRecordsTable()
    {
    }

    /// <param name="count">So many of them are taken over.</param>
    /// <param name="data">In the order of the drive.</param>
    /// <param name="time">Seconds of the whole; 0: not known.</param>
    public GhostRecordsTable(int count, GhostRecord[] data, float time = 0) => (Count, Data, Time) = (count, data[..count], time);

    public GhostRecord[] Data { get; set; } = [];

    public int Count { get; set; }

    public float Time { get; set; }

    /// <summary>The same drive without what was before, and over as soon as the vehicle stands for good.</summary>
    /// <param name="start">Seconds; its time counts from there.</param>
    public GhostRecordsTable UntilArrival(float start)
    {
        const float still = 0.3f; // metres
        int count = Count;
        while (count > 1 && Vector3.Distance(Data[count - 2].Position, Data[Count - 1].Position) < still)
            count--;

        int first = Math.Max(0, Array.FindLastIndex(Data, record => record.FrameTime <= start));
        var rest = Data[first..Math.Max(first, count)];
        foreach (var record in rest)
            record.FrameTime = MathF.Max(0, record.FrameTime - start);

        return new GhostRecordsTable(rest.Length, rest, rest.Length > 0 ? rest[^1].FrameTime : 0);
    }

    /// <summary>Null, and a line in the log, when it is no drive that can be shown. The bytes may come from anybody.</summary>
    public static GhostRecordsTable? Read(byte[]? bytes)
    {
        if (bytes == null)
            return null;

        if (bytes.Length <= biggest && Serializer.Deserialize<GhostRecordsTable>(bytes) is { IsSound: true } table)
            return table;

        Log.Warning("A recorded drive is unreadable and is left out.");
        return null;
    }

    private bool IsSound => Data is { Length: <= Longest } && Count > 0 && Count <= Data.Length && float.IsFinite(Time) &&
        Data.Take(Count).All(record => record is { IsSound: true });
}
