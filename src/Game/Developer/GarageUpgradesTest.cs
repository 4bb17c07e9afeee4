using Kerbline.Engine.Developer;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Garage;

/// <summary>For tuning: changes the upgrade of the vehicle in play, and begins the level anew with it.</summary>
public sealed class GarageUpgradesTest() : DeveloperPanel("Upgrades")
{
    protected override void Draw(PanelTools tools)
    {
        if (GameplaySettings.VehicleId.Value is not { } vehicle)
            return;

        var parameters = GarageConfigDataManager.Instance.Config.GetSerializableParameters(vehicle);
        tools.Text($"{vehicle}: {parameters.upgradeLevel}/{parameters.maxUpgradeLevel}");
        bool isLess = tools.Button("-");
        tools.SameLine();
        bool isMore = tools.Button("+");
        if (GameManager.Instance is not { GameState: GameState.WaitingForPlayer or GameState.Playing } level)
            return;

        if (isLess && GarageUpgrades.DowngradeVehicle(vehicle) || isMore && GarageUpgrades.UpgradeVehicle(vehicle))
            level.RestartLevel();
    }
}
