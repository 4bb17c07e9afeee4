using Garage;
using Kerbline.Content.Goods;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Interface;
using VirovovIror.Missions;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Selection;

/// <summary>The vehicle that a mission is driven with: the one that it lends, or the player's own. Lies in a <see cref="LevelButton"/>.</summary>
public sealed class CarIcon : PictureWidget
{
    private const int turns = 8; // pictures of several vehicles are not taken in one frame
    private const int height = 120; // pixels

    private LevelButton? card;
    private (string Vehicle, Color? Paint)? shown;

    protected override void Created() => card = Object.GetInParents<LevelButton>(inactiveToo: true);

    protected override void Frame()
    {
        if (card?.Mission is not { } mission || (Clock.FrameCount + card.LevelID) % turns != 0)
            return;

        string? vehicle = mission.ForceVehicleId ? mission.ForcedVehicleId : OwnVehicle;
        if (vehicle == null || !VehicleCatalogue.Kept.Contains(vehicle))
            return;

        var paint = mission.ForceVehicleId ? null : Paints.ChosenFor(vehicle);
        if (shown == (vehicle, paint))
            return;

        shown = (vehicle, paint);
        Picture = VehiclePictures.Of(vehicle, VehicleSide.Front, paint, height);
    }

    private string? OwnVehicle => Object.GetInParents<MissionPackPanel>()?.MissionPack is { } pack
        ? GarageConfigDataManager.Instance.Config.GetSelectedVehicleId(pack.VehicleTypeAllowed)
        : null;
}
