using System.Diagnostics;
using Kerbline.Content.Measures;
using Kerbline.Engine.Hosting;

namespace Kerbline.Measure;

/// <summary>What a frame of a scene costs, drawn at 1280 x 720.</summary>
internal static class Frames
{
    private const int WarmUp = 120, Counted = 600;

    [Example("rush-hour", "cost of a frame and of each of its stages, draw calls, garbage; any scene or mission")]
    public static IEnumerable<Figure> Measure(string name)
    {
        using var game = Stage.Open(name, pictures: true);
        float slowest = 0;
        for (int frame = 0; frame < WarmUp; frame++)
        {
            game.Step();
            slowest = MathF.Max(slowest, game.LastFrame.Milliseconds);
        }

        var frames = new List<float>(Counted);
        var stages = new double[Enum.GetValues<FrameStage>().Length];
        long garbage = 0;
        var program = Process.GetCurrentProcess();
        var used = program.TotalProcessorTime;
        var clock = Stopwatch.StartNew();
        for (int frame = 0; frame < Counted; frame++)
        {
            game.Step();
            var report = game.LastFrame;
            frames.Add(report.Milliseconds);
            garbage += report.GarbageBytes;
            for (int stage = 0; stage < stages.Length; stage++)
                stages[stage] += report[(FrameStage)stage];
        }

        yield return new Figure("frame", clock.Elapsed.TotalMilliseconds / Counted, "ms");
        program.Refresh();
        yield return new Figure("processors", (program.TotalProcessorTime - used).TotalMilliseconds / Counted, "ms");
        frames.Sort();
        yield return new Figure("frame.median", frames[Counted / 2], "ms");
        yield return new Figure("frame.slowest-of-100", frames[Counted * 99 / 100], "ms");
        yield return new Figure("frame.slowest-at-first", slowest, "ms");
        foreach (var stage in Enum.GetValues<FrameStage>())
            yield return new Figure($"frame.{stage.ToString().ToLowerInvariant()}", stages[(int)stage] / Counted, "ms");

        yield return new Figure("draw-calls", game.LastFrame.DrawCalls, "calls");
        yield return new Figure("triangles", game.LastFrame.Triangles, "triangles");
        yield return new Figure("garbage", garbage / (double)Counted, "bytes/frame");
    }

}
