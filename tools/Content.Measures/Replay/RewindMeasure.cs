using System.Diagnostics;
using System.Globalization;
using GameStateRecording;
using Kerbline.Content.Measures.Traffic;
using Kerbline.Engine.Hosting;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Measures.Replay;

/// <summary>What it costs to remember a town, and to wind it back.</summary>
internal static class RewindMeasure
{
    private const int FramesASecond = 60;

    /// <param name="wish">Scenery, cars, people, seconds; all but the first have a usual value.</param>
    [Example("Halvesk 120 40", "what it costs to remember a town with so many cars and people, and to wind it back")]
    public static IEnumerable<Figure> Measure(string wish)
    {
        string[] words = wish.Split(' ');
        using var run = new TrafficRun(words[0], Number(words, 1, usual: 120), Number(words, 2, usual: 40));
        int frames = Number(words, 3, usual: 60) * FramesASecond;
        var recorder = GameStateRecorder.Instance!;
        var all = World.FindAll<Behaviour>(inactiveToo: true).OfType<IObjectStateRecorder>().ToList();
        recorder.Enabled = false; // its part is done here, with a watch in the hand
        var (costs, garbage) = (new List<double>(frames), 0L);
        for (int frame = 0; frame < frames; frame++)
        {
            run.Game.Step();
            long before = GC.GetAllocatedBytesForCurrentThread(), start = Stopwatch.GetTimestamp();
            foreach (var one in all)
                one.RecordFrame(GameManager.Instance!.ElapsedTime);

            costs.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            if (frame > frames / 2)
                garbage += GC.GetAllocatedBytesForCurrentThread() - before;
        }

        yield return new Figure("recorders", all.Count, "");
        yield return new Figure("record", costs.Order().ElementAt(frames / 2), "ms");
        yield return new Figure("record.slowest-of-100", costs.Order().ElementAt(frames * 99 / 100), "ms");
        yield return new Figure("record.garbage", garbage * 2.0 / frames, "bytes/frame");

        recorder.Enabled = true;
        recorder.StartRewind();
        costs = [.. Scrub(recorder, run.Game)];
        yield return new Figure("wind", costs.Order().ElementAt(costs.Count / 2), "ms");
        yield return new Figure("wind.slowest-of-10", costs.Order().ElementAt(costs.Count * 9 / 10), "ms");
        foreach (var error in run.Game.Errors)
            throw new InvalidOperationException(error.Text);
    }

    /// <summary>To the beginning of the window and back, a tenth of a second in each frame.</summary>
    private static IEnumerable<double> Scrub(GameStateRecorder recorder, HeadlessHost game)
    {
        float length = recorder.recordingEndTime - recorder.recordingStartTime;
        for (float back = 0; back < 2 * length; back += 0.1f)
        {
            long start = Stopwatch.GetTimestamp();
            recorder.SetTime(recorder.recordingStartTime + MathF.Abs(length - back));
            yield return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            game.Step();
        }
    }

    private static int Number(string[] words, int place, int usual) =>
        words.Length > place ? int.Parse(words[place], CultureInfo.InvariantCulture) : usual;
}
