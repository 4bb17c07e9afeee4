using NewGarage;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Developer;

/// <summary>Brings the vehicle that a developer takes onto its platform.</summary>
public sealed class PlainGarageWindow : GarageWindow
{
    [Callable]
    public void Place(string vehicle) => GarageManager.Instance?.FindGarageWithCar(vehicle, setList: true);
}
