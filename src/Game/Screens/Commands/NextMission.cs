using Garage;
using VirovovIror.Missions;

namespace VirovovIror.UI;

/// <summary>What follows the mission that was just played.</summary>
internal static class NextMission
{
    /// <summary>Puts it into the gameplay settings. False, and nothing changes, when the player owns no further mission.</summary>
    public static bool Choose()
    {
        var pack = GameplaySettings.MissionPack.Value;
        if (pack?.GetNextMission(GameplaySettings.Mission.Value) is { } next)
        {
            GameplaySettings.Mission.Value = next;
            return true;
        }

        if (FindPackAfter(pack) is not { Missions: [var first, ..] } following)
            return false;

        GameplaySettings.MissionPack.Value = following;
        GameplaySettings.Mission.Value = first;
        GameplaySettings.VehicleId.Value = VehicleFor(following);
        return true;
    }

    /// <summary>Once round: bought, ready, no free drive, and with a vehicle of its kind.</summary>
    private static MissionPack? FindPackAfter(MissionPack? pack)
    {
        var packs = MissionPacksConfigNode.Current.MissionPacks;
        int place = packs.FindIndex(known => known.PackName == pack?.PackName) + 1;
        return packs.Skip(place).Concat(packs.Take(place)).FirstOrDefault(
            next => next.IsAvailableLesson && !next.IsLocked && next.PackName != pack?.PackName && VehicleFor(next) != null);
    }

    private static string? VehicleFor(MissionPack pack) =>
        GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed);
}
