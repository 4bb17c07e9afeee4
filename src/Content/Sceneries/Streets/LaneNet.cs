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
    public IReadOnlyList<(Vector2 From, Vector2 To)> Pieces()
    {
        var pieces = new List<(Vector2 From, Vector2 To)>();
        for (int lane = 0; lane < lanes.Length; lane++)
        {
            var way = PointsOf(lane);
            for (int i = 1; i < way.Length; i++)
                Add(way[i - 1].At, way[i].Control, way[i].At);

            foreach (var link in LinksOf(lane))
                Add(way[^1].At, link.Shape == TransitionType.Line ? null : link.Control, PointsOf(link.To)[0].At);
        }

        return pieces;

        void Add(Vector3 from, Vector3? control, Vector3 to)
        {
            int count = control == null ? 1 : 8;
            var last = from;
            for (int i = 1; i <= count; i++)
            {
                var next = control is { } bend ? TrafficUtils.Bezier2(from, to, bend, (float)i / count) : to;
                pieces.Add((new Vector2(last.X, last.Z), new Vector2(next.X, next.Z)));
                last = next;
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
}
