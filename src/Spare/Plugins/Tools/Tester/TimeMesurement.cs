using System.Globalization;

namespace PM;

/// <summary>Writes how long the program runs, and how long since the last call: for developers who look for slow steps.</summary>
public static class TimeMesurement
{
    public static void Log(string momentInfo)
    {
        double now = Clock.RealNow, last = lastTime.Value ?? now;
        lastTime.Value = now;
        PMLogger.Log($@"TIME :: {TimeSpan.FromSeconds(now):h\:m\:s\.fff} | {momentInfo}");
        PMLogger.Log(string.Create(CultureInfo.InvariantCulture, $"PERIOD TIME :: {now - last:0.000} | {momentInfo}"));
    }

    private static readonly PerRun<double?> lastTime = new();
}
