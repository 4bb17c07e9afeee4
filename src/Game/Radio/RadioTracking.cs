using System.Globalization;
using Velmorin;

namespace VirovovIror.Radio;

/// <summary>How the radio was used in one level, for the report of its end.</summary>
internal sealed class RadioTracking
{
    private double start = double.NaN;
    private double played;
    private int timesPlayed, timesStopped;

    public int TimesPanelShown { get; private set; }

    public void IncreaseTimesPanelShownCount() => TimesPanelShown++;

    /// <summary>The player listens from now on.</summary>
    public void IncreaseTimesPlayedCount()
    {
        if (!double.IsNaN(start))
            return;

        start = Clock.RealNow;
        timesPlayed++;
    }

    public void IncreaseTimesStoppedCount()
    {
        if (double.IsNaN(start))
            return;

        played += Math.Floor(Clock.RealNow - start);
        start = double.NaN;
        timesStopped++;
    }

    public void SendRadioEvent()
    {
        if (!double.IsNaN(start))
            played += Math.Floor(Clock.RealNow - start);

        Core.Plugins?.Tracking?.LogEvent("RADIO", new Dictionary<string, string>
        {
            ["PlayTime"] = Text(Rounded((int)played)),
            ["TimesPanelShown"] = Text(TimesPanelShown),
            ["TimesPlayed"] = Text(timesPlayed),
            ["TimesStopped"] = Text(timesStopped)
        });
    }

    /// <summary>Down to coarse steps, the longer the coarser.</summary>
    internal static int Rounded(int seconds) => seconds switch
    {
        < 120 => seconds / 30 * 30,
        < 240 => seconds / 60 * 60,
        < 600 => seconds / 100 * 100,
        < 1200 => seconds / 200 * 200,
        _ => 1200
    };

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
