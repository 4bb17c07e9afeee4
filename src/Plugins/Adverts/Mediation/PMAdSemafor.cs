using System.Globalization;
using PM;

/// <summary>
/// Keeps a provider from being asked to load again and again in vain: after some tries its tag rests for a while. Each look at a tag that
/// has been tried counts as one more try.
/// </summary>
public sealed class PMAdSemafor
{
    private const int usualTries = 2;
    private const float usualTime = 15; // seconds

    private readonly Dictionary<string, (int Tries, double Last)> adFailCounter = [];
    private readonly string adType;
    private int adBanMaxTry;
    private float adBanMaxTime = usualTime;

    /// <param name="kind">Part of the parameters' names, in capitals.</param>
    /// <param name="tries">Until a configuration says otherwise.</param>
    public PMAdSemafor(string kind, int tries = usualTries)
    {
        (adType, adBanMaxTry) = (kind, tries);
        SetConfiguration();
        PlatformPluginManager.ConfigurationWasChangedEvent += SetConfiguration;
    }

    /// <summary>It was asked to load.</summary>
    public void BanAd(string adTag) => adFailCounter[adTag] = (adFailCounter.GetValueOrDefault(adTag).Tries + 1, Clock.RealNow);

    /// <summary>It has loaded.</summary>
    public void UnBanAd(string adTag) => adFailCounter.Remove(adTag);

    public bool IsAdBanned(string adTag)
    {
        if (!adFailCounter.TryGetValue(adTag, out var known))
            return false;

        if (known.Tries < adBanMaxTry)
        {
            BanAd(adTag);
            return false;
        }

        bool isOver = Clock.RealNow - known.Last > adBanMaxTime;
        if (isOver)
            UnBanAd(adTag);

        return !isOver;
    }

    /// <summary>What is no number counts as the usual one.</summary>
    private void SetConfiguration()
    {
        if (Parameter("TRY") is { Length: > 0 } tries)
            adBanMaxTry = int.TryParse(tries, NumberStyles.Integer, CultureInfo.InvariantCulture, out int count) ? count : usualTries;

        if (Parameter("TIME") is { Length: > 0 } time)
            adBanMaxTime = float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) ? seconds : usualTime;
    }

    private string? Parameter(string what) => PlatformPluginManager.instance?.GetRemoteParameter($"PM_{adType}_BAN_{what}");
}
