using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Kit;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror.Missions;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Pictures of vehicles and packs for code that knows only their names.</summary>
internal static class NamedPictures
{
    public static void Register()
    {
        Assets.Register(VehicleImageDataObject.path, () => new VehicleImageDataObject
        {
            ImageSet = [.. VehicleList.All.Select(vehicle => new NameToImageMap(vehicle.Id,
                () => VehiclePictures.Of(vehicle.Id, VehicleSide.Front, Paints.ChosenFor(vehicle.Id))))]
        });
        Assets.Register(MissionPackImageDataObject.path, () => new MissionPackImageDataObject
        {
            ImageSet = [.. PackList.All.Where(pack => pack.StoreItem != null).Select(pack => new NameToImageMap(pack.StoreItem!,
                () => Assets.Load<Picture>(pack.PicturePath)))]
        });
    }
}
