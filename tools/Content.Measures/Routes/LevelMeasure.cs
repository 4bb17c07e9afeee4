using System.Diagnostics;

namespace Kerbline.Content.Measures.Routes;

/// <summary>Plays a mission to its end without a window, tells how it went, and what loading and restarting cost.</summary>
internal static class LevelMeasure
{
    private const int Restarts = 20;

    /// <param name="mission">"pack/mission".</param>
    [Example("DrivingLicense/level01", "plays a mission to its end: loading, restarts, time, stars")]
    public static IEnumerable<Figure> Measure(string mission)
    {
        long began = Stopwatch.GetTimestamp();
        using var run = new DrivenLevel(mission);
        yield return new Figure("level.load", Stopwatch.GetElapsedTime(began).TotalSeconds, "s");

        run.Drive();
        yield return new Figure("level.won", run.IsWon ? 1 : 0, "");
        yield return new Figure("level.stars", run.Stars, "stars");
        yield return new Figure("level.points", run.Points, "points");
        foreach (var deed in run.Deeds)
            yield return new Figure($"level.points.{deed.Type}", deed.Points, "points");

        yield return new Figure("level.time", run.Time, "s");
        yield return new Figure("level.target", run.Target, "s");
        yield return new Figure("level.precision", run.Precision, "");
        yield return new Figure("level.hits", run.Hits, "");

        began = Stopwatch.GetTimestamp();
        run.Stay();
        yield return new Figure("level.next", Stopwatch.GetElapsedTime(began).TotalSeconds, "s, the next mission in the same place");

        began = Stopwatch.GetTimestamp();
        run.Change(mission);
        yield return new Figure("level.back", Stopwatch.GetElapsedTime(began).TotalSeconds, "s, with the place put up anew");

        run.Restart(times: 5);
        long before = GC.GetTotalMemory(forceFullCollection: true);
        began = Stopwatch.GetTimestamp();
        run.Restart(Restarts);
        yield return new Figure("level.restart", Stopwatch.GetElapsedTime(began).TotalMilliseconds / Restarts, "ms");
        long left = GC.GetTotalMemory(forceFullCollection: true) - before;
        yield return new Figure("level.leak", left / 1024.0 / Restarts, "KiB/restart");
    }
}
