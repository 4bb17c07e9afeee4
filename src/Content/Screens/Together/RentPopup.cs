using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using NewGarage;
using Velmorin.UI;
using VirovovIror.Multiplayer;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Together;

/// <summary>Offers a vehicle that the player does not own, each time another one, and shows it to him in the garage.</summary>
public sealed class RentPopup : ModalWindow
{
    public PictureWidget picture = null!;
    public Label car = null!;

    private VehicleInfo? offered;

    [Callable]
    public void Look()
    {
        Hide();
        if (offered != null)
            MultiplayerCommands.ShowVehicleToRent(offered, WindowKeys.LobbyWindow2);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        var vehicles = RentCar.Lendable;
        if (vehicles.Length == 0)
            return;

        offered = Chance.Game.Pick<VehicleInfo>(vehicles);
        picture.Picture = VehiclePictures.Of(offered.id, VehicleSide.Front);
        car.SetText(offered.DisplayNameKey ?? "");
    }
}
