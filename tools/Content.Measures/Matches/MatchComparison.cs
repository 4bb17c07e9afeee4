namespace Kerbline.Content.Measures.Matches;

/// <summary>What several players have seen of one match.</summary>
/// <param name="logs">One for each, by time.</param>
internal sealed class MatchComparison(IReadOnlyList<MatchLine[]> logs)
{
    /// <summary>Seconds that a car is shown late at most.</summary>
    private const float latest = 1.2f;

    /// <summary>Where each thing really was, by its number.</summary>
    private readonly ILookup<int, MatchLine> ways = logs.SelectMany(log => log).Where(line => !line.IsLed).ToLookup(line => line.View);

    public IEnumerable<Figure> Figures()
    {
        yield return new Figure("drove", logs.Count, "players");
        foreach (var log in logs)
        {
            string name = $"player.{log[0].Own}";
            yield return new Figure($"{name}.way", WayOf([.. log.Where(line => !line.IsTraffic && line.Driver == line.Own)]), "m");
            yield return new Figure($"{name}.sees", log.Where(line => !line.IsTraffic).Select(line => line.View).Distinct().Count(), "cars");
            yield return new Figure($"{name}.traffic", TrafficIn(log), "cars");
        }

        // Everybody's own offset between the computer's clock and that of the match.
        double[] clocks =
            [.. logs.Select(log => log.Select(line => line.Time * 1000.0 - line.Wall).Order().ElementAt(log.Length / 2)).Order()];
        if (clocks.Length > 1)
            yield return new Figure("clocks", clocks[^1] - clocks[0], "ms");

        foreach (var figure in TakeOvers())
            yield return figure;

        foreach (var (name, isTraffic) in new[] { ("players", false), ("traffic", true) })
        {
            float[] errors = [.. logs.SelectMany(log => ErrorsOf(log, isTraffic)).Order()];
            yield return new Figure($"{name}.seen", errors.Length, "places");
            if (errors.Length == 0)
                continue;

            yield return new Figure($"{name}.error.most", errors[(int)(errors.Length * 0.95f)], "m"); // nineteen of twenty are smaller
            yield return new Figure($"{name}.error.worst", errors[^1], "m");
        }
    }

    /// <summary>What a new master does with the traffic that he takes over.</summary>
    private IEnumerable<Figure> TakeOvers()
    {
        const float moved = 0.5f, pause = 0.5f; // metres, seconds
        foreach (var log in logs)
        {
            float jump = 0, moves = float.MaxValue;
            foreach (var car in log.Where(line => line.IsTraffic).GroupBy(line => line.View))
            {
                MatchLine[] lines = [.. car];
                int first = Array.FindIndex(lines, line => !line.IsLed);
                if (first <= 0 || lines[first].Time - lines[first - 1].Time > pause)
                    continue; // he was the master from the beginning, or never; or it was not on the road just then

                jump = MathF.Max(jump, Vector3.Distance(lines[first - 1].Place, lines[first].Place));
                var next = Array.Find(lines, line => !line.IsLed && Vector3.Distance(line.Place, lines[first].Place) > moved);
                if (next.View != 0)
                    moves = MathF.Min(moves, next.Time - lines[first].Time);
            }

            if (moves == float.MaxValue)
                continue;

            yield return new Figure("taken-over.jump", jump, "m");
            yield return new Figure("taken-over.moves-after", moves, "s");
        }
    }

    /// <summary>On the road at the same time, in the middle of the match.</summary>
    private static int TrafficIn(MatchLine[] log)
    {
        long middle = log[log.Length / 2].Wall;
        return log.Count(line => line.Wall == middle && line.IsTraffic);
    }

    /// <summary>Metres between where this player has seen others, and the nearest place where they were shortly before.</summary>
    private IEnumerable<float> ErrorsOf(MatchLine[] log, bool isTraffic)
    {
        foreach (var seen in log.Where(line => line.IsLed && line.IsTraffic == isTraffic))
        {
            // One who has lost his connection comes back under another number.
            var way = ways[seen.View].Where(line => seen.Time - line.Time is > -0.1f and < latest).ToArray();
            if (way is [_, _, ..])
                yield return way.Zip(way.Skip(1), (from, to) => Distance(seen.Place, from.Place, to.Place)).Min();
        }
    }

    private static float WayOf(MatchLine[] lines) => lines.Zip(lines.Skip(1), (from, to) => Vector3.Distance(from.Place, to.Place)).Sum();

    private static float Distance(Vector3 place, Vector3 from, Vector3 to)
    {
        var way = to - from;
        float share = way == Vector3.Zero ? 0 : Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(place, from + way * share);
    }
}
