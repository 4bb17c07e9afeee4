namespace Kerbline.Content.Measures.Matches;

/// <summary>What several players have seen of one match.</summary>
/// <param name="logs">One for each, by time.</param>
internal sealed class MatchComparison(IReadOnlyList<MatchLine[]> logs)
{
    /// <summary>Seconds that a car is shown late at most.</summary>
    private const float latest = 0.5f;

    public IEnumerable<Figure> Figures()
    {
        yield return new Figure("drove", logs.Count, "players");
        foreach (var log in logs)
        {
            yield return new Figure($"player.{log[0].Own}.way", WayOf([.. log.Where(line => line.Driver == line.Own)]), "m");
            yield return new Figure($"player.{log[0].Own}.sees", log.Select(line => line.View).Distinct().Count(), "cars");
            yield return new Figure($"player.{log[0].Own}.error", ErrorsOf(log).DefaultIfEmpty().Max(), "m");
        }

        // Everybody's own offset between the computer's clock and that of the match.
        double[] clocks =
            [.. logs.Select(log => log.Select(line => line.Time * 1000.0 - line.Wall).Order().ElementAt(log.Length / 2)).Order()];
        if (clocks.Length > 1)
            yield return new Figure("clocks", clocks[^1] - clocks[0], "ms");

        float[] errors = [.. logs.SelectMany(ErrorsOf).Order()];
        yield return new Figure("seen", errors.Length, "places of others");
        if (errors.Length == 0)
            yield break;

        yield return new Figure("error.most", errors[(int)(errors.Length * 0.95f)], "m"); // nineteen of twenty are smaller
        yield return new Figure("error.worst", errors[^1], "m");
    }

    /// <summary>Metres between where this player has seen others, and the nearest place where they were shortly before.</summary>
    private IEnumerable<float> ErrorsOf(MatchLine[] log)
    {
        foreach (var seen in log.Where(line => line.Driver != line.Own))
        {
            // One who has lost his connection comes back under another number.
            var way = logs.SelectMany(log => log.Where(line => line.Own == seen.Driver && line.View == seen.View
                && seen.Time - line.Time is > -0.1f and < latest)).ToArray();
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
