using PM;

namespace Kerbline.Plugins.Analytics;

/// <summary>
/// Stands in for a service that collects figures: what it is told becomes lines of the player's own file. It knows when a visit to the
/// game begins and ends.
/// </summary>
internal sealed class UsageService
{
    /// <summary>Whoever stays away longer begins a new visit.</summary>
    private static readonly TimeSpan longestBreak = TimeSpan.FromMinutes(10);

    private (DateTimeOffset Date, double Timestamp)? away;
    private string? customer;

    /// <summary>Seconds, on the same clock as <see cref="SessionStart"/>.</summary>
    public static double Timestamp => Clock.RealNow;

    /// <summary>NaN: there is no session.</summary>
    public double SessionStart { get; private set; } = double.NaN;

    public event Action? SessionStarted;

    public event Action? SessionEnded;

    public void Open()
    {
        if (!double.IsNaN(SessionStart))
            return;

        SessionStart = Timestamp;
        SessionStarted?.Invoke();
    }

    /// <summary>Its length can still be asked for while that is told.</summary>
    public void Close()
    {
        if (double.IsNaN(SessionStart))
            return;

        SessionEnded?.Invoke();
        SessionStart = double.NaN;
        customer = null;
    }

    public static void Track(string type, IReadOnlyDictionary<string, object?> properties) => UsageFile.Add(type, properties);

    public static void TrackSessionStart(IReadOnlyDictionary<string, object?> properties)
    {
        var all = new Dictionary<string, object?>(properties);
        if (PluginManager.GetParameter("EXPONEA_IDFA_ON") != "FALSE")
            all.TryAdd("advertising_id", PMNativeUtils.GetAdvertisingId());

        UsageFile.Add("session_start", all);
    }

    /// <summary>A line only when it is somebody else.</summary>
    public void Identify(string registeredId, IReadOnlyDictionary<string, object?> properties)
    {
        if (registeredId == customer)
            return;

        customer = registeredId;
        UsageFile.Add("identify", new Dictionary<string, object?>(properties) { ["registered"] = registeredId });
    }

    /// <returns>True: the player was away so long that this is a new visit.</returns>
    public bool ReportStatus(bool isPaused)
    {
        var (now, left) = (Clock.Wall.GetUtcNow(), away);
        away = isPaused ? (now, Timestamp) : null;
        if (isPaused || left is not { } since || now - since.Date <= longestBreak)
            return false;

        SessionStart += Timestamp - since.Timestamp; // it ended when he left
        return true;
    }
}
