using System.Globalization;
using Kerbline.Content.Missions;
using VirovovIror.Scoring;

namespace Kerbline.Content.Measures.Routes;

/// <summary>
/// What the target time of a mission should be: the middle of nine careful drives in different traffic, with less to spare
/// the harder it is.
/// </summary>
internal static class TargetMeasure
{
    private const int Runs = 9;

    /// <param name="wish">"pack/mission"; a number behind it lets only that one of the drives take place.</param>
    [Example("Halvesk_Car/level05", "nine drives in other traffic, the faults of each, and what follows for its line: target time, metres, lights, turns, stops")]
    [Example("Halvesk_Car/level05 5", "only the fifth of them; ./shots --drive draws the same one")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        string[] words = wish.Split(' ');
        string mission = words[0];
        int only = words.Length > 1 ? int.Parse(words[1], CultureInfo.InvariantCulture) : 0;
        var times = new List<float>();
        int stars = 3, hits = 0, lights = 0, turns = 0, stops = 0;
        float metres = 0;
        for (int seed = only > 0 ? only : 1; seed <= (only > 0 ? only : Runs); seed++)
        {
            using var run = new DrivenLevel(mission, seed: seed);
            run.Drive();
            var faults = run.Deeds.Where(deed => deed.Points < 0).Select(deed => $"{deed.Type} {deed.Points}");
            string story = string.Concat(faults.Concat(run.Mishaps).Select(what => $"; {what}"));
            yield return new Figure($"drive{seed}", run.Time, $"s, {(run.IsWon ? run.Stars : 0)} stars{story}");
            times.Add(run.Time);
            stars = Math.Min(stars, run.IsWon ? run.Stars : 0);
            hits += run.Hits;
            metres = run.Metres;
            lights = Math.Max(lights, run.Praised(ComfortPointsType.Crossroad));
            turns = Math.Max(turns, run.Praised(ComfortPointsType.Blinkers));
            stops = Math.Max(stops, run.Praised(ComfortPointsType.Sign));
        }

        times.Sort();
        string[] names = mission.Split('/');
        var pack = PackList.All.First(plan => plan.Name == names[0]);
        int difficulty = pack.Find(names[1]).Difficulty;
        yield return new Figure("target.middle", times[times.Count / 2], "s");
        yield return new Figure("target.slowest", times[^1], "s");
        yield return new Figure("target.fewest", stars, "stars");
        yield return new Figure("target.hits", hits, "");
        yield return new Figure("target.wanted", MissionPlan.TargetFor(times[times.Count / 2], difficulty), "s");

        // The line of the mission wants these, too.
        yield return new Figure("target.metres", metres, "m");
        yield return new Figure("target.lights", lights, "");
        yield return new Figure("target.turns", turns, "");
        yield return new Figure("target.stops", stops, "");
    }
}
