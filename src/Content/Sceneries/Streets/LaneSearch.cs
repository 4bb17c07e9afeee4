namespace Kerbline.Content.Sceneries.Streets;

/// <summary>The shortest way from lane to lane; a driver changes lanes where there is room for it.</summary>
public sealed class LaneSearch(LaneNet lanes)
{
    /// <summary>Metres that a change of lanes takes at least, and the end of a lane that is kept.</summary>
    public const float ShortestChange = 18, SolidLine = 22;

    /// <summary>Metres that a change of lanes counts as.</summary>
    private const float ChangeCost = 5;

    /// <summary>The lane beside which something stands, looking the way of its traffic; null: none is so near.</summary>
    /// <param name="aside">Metres.</param>
    /// <param name="aslant">Degrees between the two.</param>
    public LaneSpot? Beside(Vector3 at, float yaw, float aside = 8, float aslant = 30)
    {
        const float step = 1;
        (LaneSpot Spot, float Distance)? nearest = null;
        for (int lane = 0; lane < lanes.Lanes.Length; lane++)
        {
            float length = lanes.Lanes[lane].Length;
            if (Vector3.Distance(lanes.PointsOf(lane)[0].At, at) > length + aside)
                continue;

            for (float way = 0; way <= length && lanes.Lanes[lane].Kind == LaneKind.Traffic; way += step)
            {
                var (place, direction) = lanes.Along(lane, way / length);
                float distance = Vector3.Distance(place, at);
                if (distance < (nearest?.Distance ?? aside) && MathF.Abs(Bearings.Wrap(direction - yaw)) < aslant)
                    nearest = (new LaneSpot(lane, way), distance);
            }
        }

        return nearest?.Spot;
    }

    /// <summary>The whole way, lane by lane; null: there is none.</summary>
    public List<LaneStretch>? Way(LaneSpot from, LaneSpot to)
    {
        if ((from.Lane == to.Lane && from.Way <= to.Way ? [] : Find(from, to)) is not { } steps)
            return null;

        var way = new List<LaneStretch>();
        var (lane, start) = from;
        LaneLink? link = null;
        foreach (var step in steps)
        {
            // Lanes are changed half way.
            float end = lanes.Lanes[lane].Length, half = (start + end) / 2;
            way.Add(new LaneStretch(lane, link, start, step.Link == null ? half : end));
            (lane, link, start) = (step.Lane, step.Link, step.Link == null ? half : 0);
        }

        way.Add(new LaneStretch(lane, link, start, to.Way));
        return way;
    }

    /// <summary>The lanes that are taken after the first one.</summary>
    public List<LaneStep>? Find(LaneSpot from, LaneSpot to)
    {
        var cost = new Dictionary<int, float> { [from.Lane] = 0 };
        var before = new Dictionary<int, (int Lane, LaneStep Step)>();
        var open = new PriorityQueue<int, float>();
        open.Enqueue(from.Lane, 0);
        while (open.TryDequeue(out int lane, out float known))
        {
            if (lane == to.Lane && before.ContainsKey(to.Lane))
                return Back(before, from.Lane, to.Lane);

            if (known > cost[lane])
                continue;

            foreach (var link in lanes.LinksOf(lane))
                Try(lane, new LaneStep(link.To, link), known + link.Length + lanes.Lanes[link.To].Length);

            foreach (int other in Beside(lane))
            {
                float start = lane == from.Lane ? from.Way : 0;
                float end = other == to.Lane ? to.Way : lanes.Lanes[lane].Length - SolidLine;
                if (end - start >= ShortestChange)
                    Try(lane, new LaneStep(other, null), known + ChangeCost);
            }
        }

        return null;

        void Try(int lane, LaneStep step, float next)
        {
            if (before.ContainsKey(step.Lane) && cost[step.Lane] <= next)
                return;

            (cost[step.Lane], before[step.Lane]) = (next, (lane, step));
            open.Enqueue(step.Lane, next);
        }
    }

    /// <summary>Lanes next to it in the same direction.</summary>
    private IEnumerable<int> Beside(int lane)
    {
        var own = lanes.Lanes[lane];
        for (int other = 0; other < lanes.Lanes.Length; other++)
        {
            var form = lanes.Lanes[other];
            if (form.Kind == LaneKind.Traffic && form.Road == own.Road && form.Backward == own.Backward
                && Math.Abs(form.Number - own.Number) == 1)
                yield return other;
        }
    }

    private static List<LaneStep> Back(Dictionary<int, (int Lane, LaneStep Step)> before, int from, int to)
    {
        var steps = new List<LaneStep>();
        int lane = to;
        do
        {
            steps.Add(before[lane].Step);
            lane = before[lane].Lane;
        }
        while (lane != from);

        steps.Reverse();
        return steps;
    }
}
