using Velmorin.Data;
using Velmorin.Data.Preferences;
using VirovovIror;

namespace Kerbline.Content.Player;

/// <summary>Speeds are shown as on the signs of the player's country until he chooses himself.</summary>
internal static class SpeedUnits
{
    private static readonly PropertyKey<bool> isChosen = new("speedUnitChosen", Persistence.LocalName, false);
    private static readonly IReadOnlySet<string> regionsInMiles = new HashSet<string> { "US", "GB", "LR", "MM" }.AsReadOnly();

    /// <summary>Once, when the framework has started for the first time.</summary>
    public static void Choose()
    {
        if (isChosen.Value)
            return;

        isChosen.Value = true;
        PropertyKeys.MphSpeedUnit.Value = regionsInMiles.Contains(Device.Region);
    }
}
