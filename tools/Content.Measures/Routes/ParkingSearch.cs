namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// Finds moves, forwards and backwards, that bring a car from one place to another between obstacles. Tries short pieces of
/// circles, the most promising first; a change of direction counts as some metres.
/// </summary>
/// <param name="room">Metres that stay free round the body.</param>
/// <param name="effort">Places that are tried before it gives up.</param>
/// <param name="onlyAhead">True: it never drives backwards.</param>
internal sealed class ParkingSearch(
    DrivenBody car, Obstacles obstacles, float room, int effort = ParkingSearch.Thorough, bool onlyAhead = false)
{
    public const int Brief = 30_000, Thorough = 400_000;

    private const float Step = 0.6f;

    /// <summary>Places nearer than this count as the same: metres and radians.</summary>
    private const float Cell = 0.25f;
    private const float AngleCell = 5 * MathF.PI / 180;
    private const float FoldCell = 7.5f * MathF.PI / 180;

    /// <summary>Radians by which a trailer may be folded in the end.</summary>
    private const float LastFold = 0.09f;

    private const float TurnBackCost = 2.5f;
    private const float BackwardsCost = 1.15f;

    /// <summary>Above 1 it heads for the goal and finds a good way soon, not always the best.</summary>
    private const float Eagerness = 1.2f;

    /// <summary>Metres by which a car that touches something may seem to be inside of it.</summary>
    private const float Touching = 0.25f;

    private static readonly float[] bends = [-1, -0.5f, 0, 0.5f, 1];

    private readonly List<Node> nodes = [];
    private readonly Dictionary<long, float> best = [];
    private readonly PriorityQueue<int, float> open = new();
    private Vector2 origin;
    private float kept = room;

    private readonly record struct Node(PathPoint Point, int Before, float Cost);

    /// <param name="from">Place of the rear axle.</param>
    /// <param name="to">The same at the end.</param>
    /// <param name="distance">Metres that it may miss.</param>
    /// <param name="angle">Radians that it may be turned.</param>
    /// <param name="fold">Of the trailer at the start.</param>
    /// <returns>Null when there is no way.</returns>
    public List<PathPoint>? Find(Pose from, Pose to, float distance, float angle, float fold = 0)
    {
        if (!IsFree(to, 0))
            return null;

        if (!IsFree(from, fold))
            kept = -Touching; // it must get away first

        origin = from.At;
        Add(new PathPoint(from, 0, false) { Fold = fold }, -1, 0, to);
        while (open.TryDequeue(out int index, out _) && nodes.Count < effort)
        {
            var node = nodes[index];
            var here = node.Point.Axle;
            if (Vector2.Distance(here.At, to.At) <= distance && MathF.Abs(Pose.Turn(here.Heading, to.Heading)) <= angle
                && MathF.Abs(node.Point.Fold) <= LastFold)
                return Way(index);

            if (best[Key(node.Point)] < node.Cost - 1e-4f)
                continue;

            bool isNear = Vector2.Distance(here.At, to.At) < 3;
            foreach (bool backwards in (ReadOnlySpan<bool>)[false, true])
            {
                if (backwards && onlyAhead)
                    continue;

                foreach (float share in bends)
                    Try(index, node, share / car.Radius, backwards, isNear ? Step / 2 : Step, to);
            }
        }

        return null;
    }

    private void Try(int index, in Node node, float bend, bool backwards, float step, Pose to)
    {
        float way = backwards ? -step : step;
        float half = Fold(node.Point.Fold, way / 2, bend), fold = Fold(half, way / 2, bend);
        if (MathF.Abs(fold) > DrivenTrailer.MostFold || !IsFree(node.Point.Axle.Along(way / 2, bend), half))
            return;

        var next = new PathPoint(node.Point.Axle.Along(way, bend), bend, backwards) { Fold = fold };
        if (!IsFree(next.Axle, fold))
            return;

        float steering = 0.3f * MathF.Abs(bend - node.Point.Bend) + 0.05f * MathF.Abs(bend);
        float cost = node.Cost + step * (backwards ? BackwardsCost : 1) + steering;
        if (node.Before >= 0 && node.Point.Backwards != backwards)
            cost += TurnBackCost;

        Add(next, index, cost, to);
    }

    private void Add(in PathPoint point, int before, float cost, Pose to)
    {
        long key = Key(point);
        if (best.TryGetValue(key, out float known) && known <= cost)
            return;

        best[key] = cost;
        nodes.Add(new Node(point, before, cost));
        float turn = MathF.Abs(Pose.Turn(point.Axle.Heading, to.Heading)) * car.Radius * 0.9f;
        open.Enqueue(nodes.Count - 1, cost + Eagerness * MathF.Max(Vector2.Distance(point.Axle.At, to.At), turn));
    }

    private bool IsFree(Pose axle, float fold) => !car.Meets(obstacles, axle, fold, kept);

    private float Fold(float before, float way, float bend) => car.Trailer is { } trailer ? trailer.After(before, way, bend) : 0;

    private long Key(in PathPoint point)
    {
        var cell = (point.Axle.At - origin) / Cell;
        long east = (int)MathF.Round(cell.X) + 4096, north = (int)MathF.Round(cell.Y) + 4096;
        int turn = (int)MathF.Round(Pose.Turn(0, point.Axle.Heading) / AngleCell) + 40;
        int fold = (int)MathF.Round(point.Fold / FoldCell) + 16;
        return (((east << 13 | north) << 7 | (long)turn) << 5 | (long)fold) << 1 | (point.Backwards ? 1L : 0);
    }

    /// <summary>From the start on, without it.</summary>
    private List<PathPoint> Way(int index)
    {
        var way = new List<PathPoint>();
        for (; nodes[index].Before >= 0; index = nodes[index].Before)
            way.Add(nodes[index].Point);

        way.Reverse();
        return way;
    }
}
