namespace Kerbline.Content.Measures.Routes;

/// <summary>Drives a mission and tells how it went.</summary>
internal static class LevelMeasure
{
    /// <param name="mission">"pack/mission".</param>
    public static IEnumerable<Figure> Measure(string mission)
    {
        using var run = new DrivenLevel(mission);
        run.Drive();
        yield return new Figure("won", run.IsWon ? 1 : 0, "");
        yield return new Figure("stars", run.Stars, "");
        yield return new Figure("time", run.Time, "s");
        yield return new Figure("precision", run.Precision, "");
        yield return new Figure("hits", run.Hits, "");
    }
}
