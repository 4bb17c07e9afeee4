using Kerbline.Content.Garage;
using Kerbline.Content.Traffic;
using Kerbline.Content.Vehicles;

namespace Kerbline.Content.Goods;

/// <summary>Vehicles to look at, with their trailers, under the paths that the catalogue names. They cannot drive.</summary>
internal static class GarageModels
{
    /// <summary>Others' cars: each in a colour of its own.</summary>
    public const string ParkedPath = "Garage/Parked/";

    public static void Register()
    {
        foreach (var vehicle in GarageVehicles.MakeSection().items)
        {
            Assets.RegisterTemplate(vehicle.PathToCar, root => VehicleFigure.Place(VehicleCatalogue.Find(vehicle.id)!, root.Transform));
            Assets.RegisterTemplate(vehicle.PathToGarageCar, root => GarageFigure.Build(root, vehicle.id));
            Assets.RegisterTemplate(ParkedPath + vehicle.id, root => BuildParked(root, vehicle.id));
        }
    }

    private static void BuildParked(SceneObject root, string id)
    {
        VehicleFigure.Place(VehicleCatalogue.Find(id)!, root.Transform);
        GarageFigure.KeepReadable(root);
        root.Add<TrafficPaint>(paint => paint.Paints = TrafficFleet.All.FirstOrDefault(look => look.Vehicle == id)?.Paints ?? []);
    }
}
