using Kerbline.Content.Vehicles;
using NewGarage;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Goods;

/// <summary>The vehicles as the game knows them.</summary>
internal static class GarageVehicles
{
    public static VehiclesInfoConfigNode MakeSection() => new() { items = [.. VehicleList.All.Select(Make)] };

    /// <summary>
    /// Borrowing one for a match costs the twentieth part of its price. One that nobody sells counts like the next of its kind; the first
    /// one is the player's from the start.
    /// </summary>
    public static RentCarConfigNode MakeRent()
    {
        const int share = 20;
        var prices = VehicleList.All.OrderBy(plan => plan.Item, StringComparer.Ordinal).Select(plan =>
            plan.Rank == 0 ? "x" : $"{PriceOf(plan) / share}");
        return new RentCarConfigNode { rentCarParam = string.Join(';', prices) };

        int PriceOf(VehiclePlan plan) => plan.Coins > 0
            ? plan.Coins
            : VehicleList.All.Where(other => other.Kind == plan.Kind && other.Coins > 0).Min(other => other.Coins);
    }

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
