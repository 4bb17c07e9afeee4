using System.Globalization;
using Velmorin.Items;
using VirovovIror;
using VirovovIror.Vehicles;

namespace PluginAgents.TarvoAsyncMultiplayer;

/// <summary>What two players drive, as texts that travel.</summary>
public sealed class MultiplayerData
{
    public string? levelName;

    /// <summary>Mission pack.</summary>
    public string? gameMode;
    public byte[]? additionalData;
    public string? enemyVehicle;
    public int randomSeed;

    /// <summary>Who drives beside the player, as plain text; null: he himself, in an earlier drive.</summary>
    public string? opponentName;

    /// <summary>Whoever it is, he drives what the player has driven best.</summary>
    public bool isForFun;

    /// <summary>"vehicle:seed".</summary>
    public string GeneratePrimaryData() => string.Create(CultureInfo.InvariantCulture, $"{enemyVehicle}:{randomSeed}");

    public static bool TryParsePrimaryData(string? value, string? categoryValue, out MultiplayerData data)
    {
        data = new MultiplayerData();
        if (value?.Split(':') is not [var vehicle, var seed] || ItemsGroup<VehicleInfo>.GetItem(vehicle) == null)
            return false;

        data.enemyVehicle = vehicle;
        return int.TryParse(seed, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out data.randomSeed)
            && TryParseCategory(categoryValue, out data.gameMode, out data.levelName);
    }

    /// <summary>
    /// "pack/mission", or the older "pack_mission": packs have such a stroke in their names, missions have none.
    /// </summary>
    public static bool TryParseCategory(string? category, out string? levelGroup, out string? levelName)
    {
        (levelGroup, levelName) = (null, null);
        int end = category?.LastIndexOfAny(['/', '_']) ?? -1;
        if (end <= 0 || ItemsGroup<LevelGroup>.GetItem(category![..end]) == null)
            return false;

        (levelGroup, levelName) = (category[..end], category[(end + 1)..]);
        return levelName != "";
    }
}
