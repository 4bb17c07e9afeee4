using System.Globalization;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Lets a town live for some minutes, tells what went wrong in its streets, and what they cost.</summary>
internal static class TrafficMeasure
{
    private const int FramesASecond = 60;

    /// <summary>
    /// Seconds after which all cars have set off and all code is compiled as well as it ever will be: before that, everything costs up
    /// to twice as much.
    /// </summary>
    private const int WarmUp = 25;

    /// <summary>Seconds of each look at emptier streets.</summary>
    private const int LookTime = 10;

    /// <summary>Seconds from which on somebody wants to know who stood, and behind whom.</summary>
    private const int LongStand = 20;

    /// <param name="wish">Scenery, cars, people, seconds, seed of chance; all but the first have a usual value.</param>
    [Example("Halvesk 120 40 600", "a town with so many cars and people, for so many seconds: what goes wrong, what it costs")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        string[] words = wish.Split(' ');
        int cars = Number(words, 1, usual: 120), people = Number(words, 2, usual: 40), seconds = Number(words, 3, usual: 600);
        using var run = new TrafficRun(words[0], cars, people, seed: Number(words, 4, usual: 1));
        var traffic = run.Traffic;
        var lines = new LineWatch(traffic);
        var stands = new StandWatch(traffic);
        var lists = new ListWatch(traffic);
        var pavements = new PeopleWatch(run.People);
        var (aside, asideInBends) = (new List<float>(), new List<float>());
        var crashed = new HashSet<TrafficCarBehaviour>();
        var (before, cost) = (new HashSet<TrafficCarBehaviour>(), new List<float>());
        int crashes = 0, popped = 0;
        double speed = 0, looks = 0, garbage = 0;
        for (int frame = 0; frame < seconds * FramesASecond; frame++)
        {
            run.Game.Step();
            lines.Look();
            stands.Look();
            pavements.Look();
            if (frame > WarmUp * FramesASecond)
            {
                cost.Add(CostOf(run.Game.LastFrame));
                garbage += run.Game.LastFrame.GarbageBytes;
                popped += traffic.activeTrafficCars.Count(car => !before.Contains(car) && IsSeen(car));
            }

            before = [.. traffic.activeTrafficCars];
            foreach (var car in traffic.activeTrafficCars)
            {
                if (!car.Crashed)
                    crashed.Remove(car);
                else if (crashed.Add(car))
                    crashes++;
            }

            if (frame % FramesASecond != 0)
                continue;

            lists.Look();
            pavements.Count();
            foreach (var car in traffic.activeTrafficCars)
            {
                (car.Route is [_, { transitionType: TransitionType.Line }, ..] ? aside : asideInBends).Add(car.DistanceFromPath);
                (speed, looks) = (speed + car.CurrentVelocity, looks + 1);
            }
        }

        yield return new Figure("cars", traffic.activeTrafficCars.Count, "");
        yield return new Figure("passed-without-leave", lines.NotAdmitted, "");
        yield return new Figure("let-in-at-red", lines.AdmittedAtRed, "");
        yield return new Figure("passed-late", lines.TooLate, "");
        yield return new Figure("crashes", crashes, "");
        yield return new Figure("longest-stand", stands.Longest, "s" + (stands.Longest > LongStand ? ":" + stands.LongestStory : ""));
        yield return new Figure("longest-stand.with-lights", stands.LongestWithLights, "s");
        yield return new Figure("longest-queue", lines.LongestQueue, "s");
        yield return new Figure("speed", speed / Math.Max(looks, 1), "m/s");
        yield return new Figure("aside.straight", Sorted(aside, 0.99f), "m");
        yield return new Figure("aside.bend", Sorted(asideInBends, 0.99f), "m");
        yield return new Figure("wrong-lists", lists.WrongLists, "");
        yield return new Figure("wrong-loads", lists.WrongLoads, "");
        yield return new Figure("appeared-in-view", popped, "");

        yield return new Figure("people", run.People.ActivePedestrians.Count, "");
        yield return new Figure("people.run-over", pavements.RunOver, pavements.RunOverStory);
        yield return new Figure("people.crossed", pavements.Crossed, "");
        yield return new Figure("people.crossed-at-red", pavements.AtRed, "");
        yield return new Figure("people.longest-stand", pavements.LongestStand, "s" +
            (pavements.LongestStand > LongStand ? ":" + pavements.LongestStory : ""));
        yield return new Figure("people.wrong-loads", pavements.WrongLoads, "");

        // What is left without people is not their fault, and without cars not theirs.
        run.RemovePeople();
        var (deserted, desertedGarbage) = Rest(run.Game);
        yield return new Figure("people.step", Sorted(cost, 0.5f) - Sorted(deserted, 0.5f), "ms");
        yield return new Figure("people.garbage", garbage / Math.Max(cost.Count, 1) - desertedGarbage, "bytes/frame");

        traffic.DisableAllVehicles();
        traffic.maxActiveCars = 0;
        var (empty, emptyGarbage) = Rest(run.Game);
        yield return new Figure("step", Sorted(cost, 0.5f) - Sorted(empty, 0.5f), "ms");
        yield return new Figure("step.slowest-of-100", Sorted(cost, 0.99f) - Sorted(empty, 0.99f), "ms");
        yield return new Figure("garbage", garbage / Math.Max(cost.Count, 1) - emptyGarbage, "bytes/frame");
        foreach (var error in run.Game.Errors)
            throw new InvalidOperationException(error.Text);
    }

    /// <summary>Costs of some more seconds, and garbage of a frame.</summary>
    private static (List<float> Costs, double Garbage) Rest(HeadlessHost game)
    {
        var costs = new List<float>();
        double garbage = 0;
        for (int frame = 0; frame < LookTime * FramesASecond; frame++)
        {
            game.Step();
            costs.Add(CostOf(game.LastFrame));
            garbage += game.LastFrame.GarbageBytes;
        }

        return (costs, garbage / costs.Count);
    }

    private static int Number(string[] words, int place, int usual) =>
        words.Length > place ? int.Parse(words[place], CultureInfo.InvariantCulture) : usual;

    private static float CostOf(FrameReport frame) =>
        frame[FrameStage.Physics] + frame[FrameStage.Frame] + frame[FrameStage.Tasks] + frame[FrameStage.LateFrame];

    /// <summary>The value that this share of all does not pass.</summary>
    private static float Sorted(List<float> values, float share)
    {
        values.Sort();
        return values.Count == 0 ? 0 : values[(int)(share * (values.Count - 1))];
    }

    private static bool IsSeen(TrafficCarBehaviour car) =>
        Camera.All.Any(camera => camera.CountsAsViewer && camera.CanSee(new Bounds(car.Transform.Position, new Vector3(2))));
}
