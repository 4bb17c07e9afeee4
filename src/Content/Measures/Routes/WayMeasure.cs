using Kerbline.Content.Sceneries;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>The shortest way between places of a scenery, for whoever writes a mission: where its gates belong, and what its plan says.</summary>
internal static class WayMeasure
{
    /// <summary>Metres from a bay or a car park to its street.</summary>
    private const float Aside = 12;

    /// <param name="wish">The scenery, then two or more of its named places.</param>
    public static IEnumerable<Figure> Measure(string wish)
    {
        using var game = new HeadlessHost(); // sceneries live in a run
        string[] words = wish.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length < 3 || SceneryCatalogue.City(words[0]) is not { } city)
            throw new ArgumentException("Wanted: a scenery and two or more of its places, such as \"Halvesk Home Bell4\".");

        var ways = new StreetWays(city.Streets.Lanes);
        int lights = 0, turns = 0, stops = 0;
        float metres = 0;
        for (int i = 2; i < words.Length; i++)
        {
            var (from, to) = (Find(words[i - 1]), Find(words[i]));
            var lanes = ways.LanesOf(from, to) ?? throw new ArgumentException($"No lane leads from {words[i - 1]} to {words[i]}.");
            metres += ways.Way(from, to)!.Count / 2f;
            for (int k = 0; k < lanes.Count; k++)
            {
                var (lane, turn) = lanes[k];
                bool isLeft = k + 1 < lanes.Count && lane.Crossing >= 0 && lanes[k + 1].Lane.Road != lane.Road;
                bool hasLights = isLeft && city.Streets.Crossings[lane.Crossing].HasLights;
                lights += hasLights ? 1 : 0;
                stops += isLeft && lane.StopSign ? 1 : 0;
                turns += turn is Direction.Left or Direction.Right ? 1 : 0;
                yield return new Figure(lane.Name, lane.Length, $"m {turn}{(hasLights ? ", lights" : "")}{(isLeft && lane.StopSign ? ", stop" : "")}");
            }
        }

        yield return new Figure("way.lights", lights, "");
        yield return new Figure("way.turns", turns, "");
        yield return new Figure("way.stops", stops, "");
        yield return new Figure("way.metres", metres, "m");

        StreetWays.Spot Find(string name)
        {
            if (!city.Spots.TryGetValue(name, out var spot))
                throw new ArgumentException($"{words[0]} has no place \"{name}\".");

            var pose = new Pose(new Vector2(spot.At.X, spot.At.Z), spot.Yaw * MathF.PI / 180);
            return ways.Find(pose) ?? ways.Near(pose, Aside).MinBy(near => Vector2.Distance(ways.At(near).At, pose.At));
        }
    }
}
