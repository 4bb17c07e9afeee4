using VirovovIror.Traffic;

namespace GameStateRecording;

/// <summary>
/// All points that a car has got, in order. It gets them at one end of its way and drops them at the other, so that the way it knew
/// at any time is a piece of this row. Points are numbered from its first one on; memory of old ones serves again.
/// </summary>
internal sealed class WayMemory
{
    /// <summary>Points that a car gets in a busy half minute.</summary>
    private const int usual = 128;

    private TrafficPointData[] points = [];
    private int oldest, from, to;

    /// <summary>Takes over what is new.</summary>
    /// <returns>Numbers of the first point of the way and of the one that would come next.</returns>
    public (int From, int To) Note(List<TrafficPointData> way)
    {
        while (from < to && (way.Count == 0 || !IsSame(way[0], this[from])))
            from++;

        int known = to - from;
        if (known > way.Count || known > 0 && !IsSame(way[known - 1], this[to - 1]))
            (from, known) = (to, 0); // another way

        for (; known < way.Count; known++)
            Add(way[known]);

        return (from, to);
    }

    /// <summary>Gives a car its way back, and forgets what it got later.</summary>
    public void Restore((int From, int To) piece, List<TrafficPointData> way)
    {
        PointCopies.Return(way);
        (from, to) = piece;
        for (int i = from; i < to; i++)
        {
            var copy = PointCopies.Take(this[i]);
            (copy.newGroup, copy.crossing) = (this[i].newGroup, this[i].crossing);
            way.Add(copy);
        }
    }

    /// <summary>Nobody will ask for points before that one.</summary>
    public void ForgetBefore(int point) => oldest = Math.Clamp(point, oldest, from);

    private ref TrafficPointData this[int number] => ref points[number % points.Length];

    private static bool IsSame(TrafficPointData one, TrafficPointData other) =>
        one.pointId == other.pointId && one.groupId == other.groupId;

    private void Add(TrafficPointData point)
    {
        if (to - oldest == points.Length)
            Grow();

        PointCopies.Write(point, this[to]);
        (this[to].newGroup, this[to].crossing) = (point.newGroup, point.crossing);
        to++;
    }

    private void Grow()
    {
        var more = new TrafficPointData[Math.Max(points.Length * 2, usual)];
        for (int i = oldest; i < oldest + more.Length; i++)
            more[i % more.Length] = i < to ? this[i] : new TrafficPointData();

        points = more;
    }
}
