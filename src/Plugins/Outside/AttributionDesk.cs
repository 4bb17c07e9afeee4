using Kerbline.Plugins.Analytics;

namespace Kerbline.Plugins.Outside;

/// <summary>Stands in for a service that finds out where players come from: each call becomes a line in the file of events.</summary>
internal static class AttributionDesk
{
    private const string Service = "AppsFlyer";

    public static bool IsTracking { get => state.Value.IsTracking; set => state.Value.IsTracking = value; }

    public static string CustomerUserId { get => state.Value.CustomerUserId; set => state.Value.CustomerUserId = value; }

    /// <summary>False: it was not taken, since the player wants no figures.</summary>
    public static bool Report(string name, IReadOnlyDictionary<string, string> values)
    {
        if (!UsageFile.IsWanted || !IsTracking)
            return false;

        EventFile.Add(Service, name, CustomerUserId == "" ? values : new Dictionary<string, string>(values) { ["customer_user_id"] = CustomerUserId });
        return true;
    }

    private sealed class State
    {
        public bool IsTracking = true;
        public string CustomerUserId = "";
    }

    private static readonly PerRun<State> state = new(() => new());
}
