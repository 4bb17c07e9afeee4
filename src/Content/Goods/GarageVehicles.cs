using Kerbline.Content.Vehicles;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Goods;

/// <summary>The vehicles as the game knows them.</summary>
internal static class GarageVehicles
{
    public static VehiclesInfoConfigNode MakeSection() => new() { items = [.. VehicleList.All.Select(Make)] };

    private static VehicleInfo Make(VehiclePlan plan)
    {
        var vehicle = new VehicleInfo
        {
            id = plan.Id,
            vehicleStoreItemKey = plan.Item,
            vehicleType = plan.Kind,
            newVehicleType = BodyOf(plan.Kind),
            vehicleAttributes = plan.Traits,
            PathToCar = $"Vehicles/{plan.Id}/Model"
        };
        if (plan.Drive is { Engine: { } engine, Gears: { } gears } figures)
        {
            (vehicle.power_HP, vehicle.torque_NM) = (engine.Power, engine.Torque);
            (vehicle.traction, vehicle.weight_KG) = (gears.Driven.ToString(), figures.Weight);
        }

        return vehicle;
    }

    private static NewVehicleType BodyOf(VehicleType kind) => kind switch
    {
        VehicleType.Bus => NewVehicleType.Bus,
        VehicleType.Special => NewVehicleType.Truck,
        _ => NewVehicleType.Car
    };
}
