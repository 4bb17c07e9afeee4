using Kerbline.Content.Garage;
using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Vehicles to look at, with their trailers, under the paths that the catalogue names. They cannot drive.</summary>
internal static class GarageModels
{
    public static void Register()
    {
        foreach (var vehicle in GarageVehicles.MakeSection().items)
        {
            Assets.RegisterTemplate(vehicle.PathToCar, root => VehicleFigure.Place(VehicleCatalogue.Find(vehicle.id)!, root.Transform));
            Assets.RegisterTemplate(vehicle.PathToGarageCar, root => GarageFigure.Build(root, vehicle.id));
        }
    }
}
