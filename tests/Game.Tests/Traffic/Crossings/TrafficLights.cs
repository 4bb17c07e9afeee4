/*
 * Runs a crossing with lights but no cars through 32 simulated seconds, gathers equal readings in
 * a row into runs with their lengths, and compares these runs with one full cycle.
 */
using VirovovIror.Traffic;
using static VirovovIror.Traffic.CrossroadSide;

namespace Kerbline.Game.Tests.Traffic.Crossings;

public class TrafficLights
{
    [Fact]
    public void BothRoadsTakeTurnsWithoutAnyCars()
    {
        using var model = new ModelCrossing(lit: true, lanes: 1);
        model.WaitFor(Bottom, LightState.Green);
        var seen = new List<(LightState, LightState, int)>();
        // 320 steps of 0.1 s are as long as the six expected phases together: 100 + 40 + 20 + 100
        // + 40 + 20.
        for (int tenth = 0; tenth < 320; tenth++)
        {
            var lights = model.Crossing.lightsStates;
            Assert.Equal(lights[0], lights[2]);
            Assert.Equal(lights[1], lights[3]);
            if (seen.Count == 0 || (seen[^1].Item1, seen[^1].Item2) != (lights[0], lights[1]))
                seen.Add((lights[0], lights[1], 0));
            seen[^1] = (lights[0], lights[1], seen[^1].Item3 + 1);
            model.Step(0.1f);
        }

        (LightState, LightState, int)[] expected =
        [
            (LightState.Green, LightState.Red, 100), (LightState.Yellow, LightState.Red, 40),
            (LightState.Red, LightState.YellowAndRed, 20), (LightState.Red, LightState.Green, 100),
            (LightState.Red, LightState.Yellow, 40), (LightState.YellowAndRed, LightState.Red, 20),
        ];
        Assert.Equal(expected.Select(light => (light.Item1, light.Item2)), seen.Take(6).Select(light => (light.Item1, light.Item2)));
        // A phase may be two readings off. Zip ends with the shorter list, so the start of a
        // seventh run is not compared.
        Assert.All(expected.Zip(seen), pair => Assert.InRange(pair.Second.Item3, pair.First.Item3 - 2, pair.First.Item3 + 2));
        Assert.Empty(model.Errors);
    }
}
