using Kerbline.Content.Screens.Kit;
using Velmorin.Networking;
using VirovovIror.Multiplayer;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Garage;

/// <summary>Takes the vehicle of the garage. On the way into a match the button says so, and the others see at once what has been chosen.</summary>
public sealed class SelectCarInMultiplayer : Behaviour
{
    public GarageVehicleSelectionButton garageSelectionButton = null!;

    public void SetVehicle()
    {
        var choice = garageSelectionButton.selectButtonVehicleParam;
        CommonCommands.SetVehicle(choice);
        Networking.myPlayer?.SetPlayerProperty(MultiplayerModule.PlayerVehiclePropertyKey, choice.vehicle);
    }

    protected override void Switched(bool on)
    {
        if (on)
            garageSelectionButton.selectButton.caption!.SetText(Networking.myPlayer != null ? "garageIntoMatch" : "garageDrive");
    }
}
