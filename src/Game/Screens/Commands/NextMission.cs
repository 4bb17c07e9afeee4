using Garage;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>What follows the mission that was just played.</summary>
internal static class NextMission
{
    /// <summary>False: the player owns no further mission, and has to choose himself.</summary>
    public static bool IsThere => GameplaySettings.MissionPack.Value is var pack
        && (pack?.GetNextMission(GameplaySettings.Mission.Value) != null || FindPackAfter(pack) is { Missions.Length: > 0 });

    /// <summary>Puts it into the gameplay settings. False, and nothing changes, when there is none.</summary>
    public static bool Choose()
    {
        var pack = GameplaySettings.MissionPack.Value;
        var next = pack?.GetNextMission(GameplaySettings.Mission.Value);
        if (next == null)
        {
            pack = FindPackAfter(pack);
            next = pack?.Missions?.FirstOrDefault();
        }

        if (pack == null || next == null)
            return false;

        GameplaySettings.MissionPack.Value = pack;
        GameplaySettings.Mission.Value = next;
        GameplaySettings.VehicleId.Value = GameplaySettings.VehicleFor(pack.VehicleTypeAllowed); // the last mission may have lent one
        return true;
    }

    /// <summary>Once round: bought, ready, no free drive, and with a vehicle of its kind.</summary>
    public static MissionPack? FindPackAfter(MissionPack? pack)
    {
        var packs = MissionPacksConfigNode.Current.MissionPacks;
        int place = packs.FindIndex(known => known.PackName == pack?.PackName) + 1;
        return packs.Skip(place).Concat(packs.Take(place)).FirstOrDefault(
            next => next.IsAvailableLesson && !next.IsLocked && next.PackName != pack?.PackName && HasVehicle(next));
    }

    private static bool HasVehicle(MissionPack pack) =>
        GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed) != null;
}
