using System.Globalization;
using Velmorin.Hosting;

namespace Kerbline.Plugins.Social;

/// <summary>How far the player is with each achievement. Kept among his settings; a share never becomes smaller.</summary>
public static class TrophyCabinet
{
    private const string Prefix = "TROPHY_";

    /// <summary>Its id; once for each.</summary>
    public static event Action<string>? Won { add => won.Value += value; remove => won.Value -= value; }

    /// <summary>0 to 1; 1: he has it.</summary>
    public static float ShareOf(string id) => Prefs.GetFloat(Prefix + id) / 100;

    public static void Report(string id, float percent)
    {
        if (!(percent > Prefs.GetFloat(Prefix + id)))
            return;

        Prefs.Set(Prefix + id, Math.Min(percent, 100));
        Prefs.SaveLater();
        Log.Info(string.Create(CultureInfo.InvariantCulture, $"Trophy {id}: {percent:0} per cent."));
        if (percent >= 100)
            EachHandler.Call(won.Value, id);
    }

    private static readonly PerRun<Action<string>?> won = new();
}
