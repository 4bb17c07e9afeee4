using Kerbline.Content.Missions;
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>The shortest way between places of a scenery, for whoever writes a mission: what its plan has to say about it.</summary>
internal static class WayMeasure
{
    /// <param name="wish">The scenery, then two or more of its places at a street.</param>
    [Example("Halvesk Home Bell4", "the shortest way between places of a town: lanes, turns, lights, stop signs, metres")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        using var game = new HeadlessHost(); // sceneries live in a run
        string[] words = wish.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3)
            throw new ArgumentException("Wanted: a scenery and two or more of its places, such as \"Halvesk Home Bell4\".");

        var town = new Town(words[0]);
        int lights = 0, turns = 0, stops = 0;
        float metres = 0;
        foreach (var (lane, turn, from, to) in town.Way(words[1..]))
        {
            bool hasLights = to == lane.Length && town.HasLights(lane), hasStop = to == lane.Length && lane.StopSign;
            lights += hasLights ? 1 : 0;
            stops += hasStop ? 1 : 0;
            turns += turn is Direction.Left or Direction.Right ? 1 : 0;
            metres += to - from;
            yield return new Figure(lane.Name, to - from, $"m, {turn}{(hasLights ? ", lights" : "")}{(hasStop ? ", stop" : "")}");
        }

        yield return new Figure("way.lights", lights, "");
        yield return new Figure("way.turns", turns, "");
        yield return new Figure("way.stops", stops, "");
        yield return new Figure("way.metres", metres, "m");
    }
}
