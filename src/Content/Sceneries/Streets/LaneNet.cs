using System.Collections.Frozen;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Lanes with their points and links in flat arrays. Nobody writes them once they are made.</summary>
public sealed class LaneNet
{
    private readonly Lane[] lanes;
    private readonly LanePoint[] points;
    private readonly LaneLink[] links;
    private readonly FrozenDictionary<string, int> byName;

    public LaneNet(IReadOnlyList<Lane> lanes, IReadOnlyList<LanePoint[]> points, IReadOnlyList<List<LaneLink>> links)
    {
        this.lanes = [.. lanes];
        this.points = [.. points.SelectMany(part => part)];
        this.links = [.. links.SelectMany(part => part)];
        int point = 0, link = 0;
        for (int i = 0; i < lanes.Count; i++)
        {
            this.lanes[i] = lanes[i] with
            {
                FirstPoint = point,
                Points = points[i].Length,
                Length = points[i].Sum(item => item.FromPrevious),
                FirstLink = link,
                Links = links[i].Count
            };
            point += points[i].Length;
            link += links[i].Count;
        }

        byName = this.lanes.Select((lane, index) => (lane.Name, index)).ToFrozenDictionary(pair => pair.Name, pair => pair.index);
    }

    public ReadOnlySpan<Lane> Lanes => lanes;

    public ReadOnlySpan<LanePoint> Points => points;

    public ReadOnlySpan<LaneLink> Links => links;

    public ReadOnlySpan<LanePoint> PointsOf(int lane) => points.AsSpan(lanes[lane].FirstPoint, lanes[lane].Points);

    public ReadOnlySpan<LaneLink> LinksOf(int lane) => links.AsSpan(lanes[lane].FirstLink, lanes[lane].Links);

    /// <summary>-1 when there is none of that name.</summary>
    public int Find(string name) => byName.GetValueOrDefault(name, -1);

    /// <summary>All of it in short straight pieces, seen from above: lanes with their bends, and the ways over junctions.</summary>
    public IEnumerable<(Vector2 From, Vector2 To)> Pieces()
    {
        for (int lane = 0; lane < lanes.Length; lane++)
        {
            for (int i = 1; i < lanes[lane].Points; i++)
            {
                var (before, point) = (points[lanes[lane].FirstPoint + i - 1], points[lanes[lane].FirstPoint + i]);
                foreach (var piece in Bend(before.At, point.Control, point.At))
                    yield return piece;
            }

            for (int i = 0; i < lanes[lane].Links; i++)
            {
                var link = links[lanes[lane].FirstLink + i];
                var (end, start) = (points[lanes[lane].FirstPoint + lanes[lane].Points - 1], points[lanes[link.To].FirstPoint]);
                foreach (var piece in Bend(end.At, link.Shape == TransitionType.Line ? null : link.Control, start.At))
                    yield return piece;
            }
        }
    }

    /// <summary>A place on the lane, at a share of its length.</summary>
    public (Vector3 At, float Yaw) Along(int lane, float share)
    {
        var way = PointsOf(lane);
        float left = lanes[lane].Length * Math.Clamp(share, 0, 1);
        for (int i = 1; i < way.Length; i++)
        {
            if (left <= way[i].FromPrevious || i == way.Length - 1)
            {
                var step = way[i].At - way[i - 1].At;
                return (way[i - 1].At + step * Math.Min(left / way[i].FromPrevious, 1), Bearings.Of(step));
            }

            left -= way[i].FromPrevious;
        }

        return (way[0].At, way[0].Yaw);
    }

    private static IEnumerable<(Vector2 From, Vector2 To)> Bend(Vector3 from, Vector3? control, Vector3 to)
    {
        const int pieces = 8;
        Vector2 start = Flat(from), end = Flat(to), last = start;
        if (control is not { } middle)
        {
            yield return (start, end);
            yield break;
        }

        for (int i = 1; i <= pieces; i++)
        {
            var next = TrafficUtils.Bezier2(start, end, Flat(middle), (float)i / pieces);
            yield return (last, next);
            last = next;
        }

        static Vector2 Flat(Vector3 place) => new(place.X, place.Z);
    }
}
