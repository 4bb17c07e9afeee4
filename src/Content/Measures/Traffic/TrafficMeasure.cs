using System.Diagnostics;
using Kerbline.Engine.Hosting;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Traffic;

/// <summary>Lets a town drive for some minutes and tells what went wrong in its streets, and what they cost.</summary>
internal static class TrafficMeasure
{
    /// <param name="wish">Scenery, cars, people, seconds; what is missing is chosen.</param>
    public static IEnumerable<Figure> Measure(string wish)
    {
        string[] words = wish.Split(' ');
        int cars = words.Length > 1 ? int.Parse(words[1]) : 120;
        int seconds = words.Length > 3 ? int.Parse(words[3]) : 600;
        using var run = new TrafficRun(words[0], cars);
        var traffic = run.Traffic;
        var times = new List<float>();
        double physics = 0, frame = 0, late = 0; long garbage = 0;
        var aside = new List<float>();
        int crashes = 0;
        var crashed = new HashSet<TrafficCarBehaviour>();
        double speeds = 0; long n = 0;
        for (int i = 0; i < seconds * 60; i++)
        {
            run.Game.Step();
            var report = run.Game.LastFrame;
            physics += report[FrameStage.Physics]; frame += report[FrameStage.Frame]; late += report[FrameStage.LateFrame];
            if (i > 600) garbage += report.GarbageBytes;
            times.Add(report.Milliseconds);
            if (i % 30 != 0) continue;
            foreach (var car in traffic.activeTrafficCars)
            {
                aside.Add(car.DistanceFromPath);
                speeds += car.CurrentVelocity; n++;
                if (car.Crashed) { if (crashed.Add(car)) { crashes++; Console.WriteLine($"{i/60} crash {car.Name} {car.CarPosition}"); } }
                else crashed.Remove(car);
            }
            if (i % 600 == 0) Console.WriteLine($"{i / 60} s: {traffic.activeTrafficCars.Count(c => c.CurrentVelocity < 0.3f)} stand, {traffic.activeTrafficCars.Count(c => c.Crashed)} crashed");
        }
        times.Sort(); aside.Sort();
        int frames = seconds * 60;
        yield return new Figure("cars", traffic.activeTrafficCars.Count, "");
        yield return new Figure("frame", times.Average(), "ms");
        yield return new Figure("frame.99", times[times.Count * 99 / 100], "ms");
        yield return new Figure("physics", physics / frames, "ms");
        yield return new Figure("frame-hooks", frame / frames, "ms");
        yield return new Figure("late", late / frames, "ms");
        yield return new Figure("garbage", garbage / (double)Math.Max(1, frames - 601), "bytes");
        if (aside.Count == 0) yield break;
        yield return new Figure("aside.median", aside[aside.Count / 2], "m");
        yield return new Figure("aside.99", aside[aside.Count * 99 / 100], "m");
        yield return new Figure("aside.most", aside[^1], "m");
        yield return new Figure("speed", speeds / n, "m/s");
        yield return new Figure("crashes", crashes, "");
        foreach (var e in run.Game.Errors.Take(10)) Console.WriteLine(e.Text);
    }
}
