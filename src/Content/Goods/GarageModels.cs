using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Vehicles to look at, with their trailers, under the paths that the catalogue names. They cannot drive.</summary>
internal static class GarageModels
{
    public static void Register()
    {
        foreach (var vehicle in VehicleOffers.MakeSection().items)
        {
            foreach (string path in new[] { vehicle.PathToCar, vehicle.PathToGarageCar })
                Assets.RegisterTemplate(path, root => VehicleFigure.Place(VehicleCatalogue.Make(vehicle.id)!, root.Transform));
        }
    }
}
