using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.Items;
using Velmorin.UI;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Ending;

/// <summary>Takes the picture of the very car that is presented.</summary>
public sealed class NewCarWindow : NewCarModal
{
    public PictureWidget car = null!;

    /// <summary>One line about the vehicle.</summary>
    public Label character = null!;

    public override void Show(string carNameKey, string vehicleType)
    {
        car.Picture = VehiclePictures.Of(vehicleType, VehicleSide.Front);
        string? item = ItemsGroup<VehicleInfo>.GetItem(vehicleType)?.vehicleStoreItemKey;
        character.SetText(Core.Store.GetStoreItem(item ?? "")?.ItemDescriptionLocaleKey ?? "");
        base.Show(carNameKey, vehicleType);
    }
}
