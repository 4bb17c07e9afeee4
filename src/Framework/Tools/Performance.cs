using System.Diagnostics;

namespace Velmorin.Diagnostics;

/// <summary>Measures long work by name and writes the result to the log.</summary>
public static class Performance
{
    private const float frameTime = 1 / 60f;

    public static void StartExecution(string key)
    {
        if (!started.Value.TryAdd(key, Stopwatch.GetTimestamp()))
            Log.InfoFormat("The key {0} already is measured. ignoring", key);
    }

    public static void EndExecution(string key)
    {
        if (!started.Value.Remove(key, out long start))
        {
            Log.InfoFormat("The key {0} already not being currently measured. ignoring", key);
            return;
        }

        double seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Log.InfoFormat("Execution of {0} ended. Measured time: {1}. Approx: {2} 60FPS frames", key, seconds, seconds / frameTime);
    }

    private static readonly PerRun<Dictionary<string, long>> started = new(() => []);
}
