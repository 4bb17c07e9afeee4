using Garage;
using VirovovIror.Missions;
using VirovovIror.Multiplayer;

namespace VirovovIror.Gameplay;

/// <summary>Which vehicle drives a mission: the one it asks for, else the player's choice.</summary>
internal static class VehicleChoice
{
    /// <summary>Writes the choice back to gameplay settings and garage, and returns its id; empty when there is none.</summary>
    public static string Settle(MissionPack pack, Mission mission)
    {
        var garage = GarageConfigDataManager.Instance.Config;
        var chosen = GameplaySettings.VehicleId;
        if (mission.ForceVehicleId)
            chosen.Value = mission.ForcedVehicleId;
        else if (!pack.HasTask && !IsBorrowed || string.IsNullOrEmpty(chosen.Value))
            chosen.Value = garage.LastSelectedVehicleId is { Length: > 0 } last ? last : garage.CurrentVehicleType;

        garage.CurrentVehicleType = chosen.Value;
        return chosen.Value ?? "";
    }

    /// <summary>The player has paid for another one than his own, for this match.</summary>
    private static bool IsBorrowed => MultiplayerModule.useMultiplayer && GameplaySettings.RentedCar;
}
