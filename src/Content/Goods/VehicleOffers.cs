using Kerbline.Content.Vehicles.Driving;
using VirovovIror.Vehicles;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Goods;

/// <summary>
/// All vehicles in the order of the garage. The place in this list makes the store item, "vehicle01" and so on, by which saves know
/// what the player owns: add new ones at the end and leave none out.
/// </summary>
internal static class VehicleOffers
{
    private const NewVehicleAttributes Trailer = NewVehicleAttributes.HasTrailer;

    public static IReadOnlyList<VehicleOffer> All { get; } =
    [
        new("Torvan_T150", VehicleType.Car, 0, 0),
        new("Pelka_S", VehicleType.Car, 400, 12),
        new("Marnik_Estate", VehicleType.Car, 800, 25),
        new("ArdenVan", VehicleType.Car, 1200, 40),
        new("LindenMS", VehicleType.Car, 1800, 60) { Traits = NewVehicleAttributes.Sport },
        new("KestoCX", VehicleType.Car, 2400, 95) { Traits = NewVehicleAttributes.Sport },
        new("BraxtonV8", VehicleType.Car, 3600, 150) { Traits = NewVehicleAttributes.Sport },
        new("Zerith", VehicleType.Car, 5500, 230) { Traits = NewVehicleAttributes.Sport },
        new("Orvik_P4_Box", VehicleType.CarAndTriler, 0, null) { Traits = Trailer },
        new("Orvik_P4_Boat", VehicleType.CarAndTriler, 1200, 55) { Traits = Trailer },
        new("Marnik_Caravan", VehicleType.CarAndTriler, 2000, 110) { Traits = Trailer },
        new("Hollin_M8", VehicleType.Bus, 0, null),
        new("Hollin_C12", VehicleType.Bus, 1800, 80),
        new("Hollin_Tour", VehicleType.Bus, 3000, 175),
        new("Grent_L8", VehicleType.Special, 0, null),
        new("Grent_R460", VehicleType.Special, 2200, 125) { Traits = Trailer },
        new("Grent_Tank", VehicleType.Special, 4000, 200) { Traits = Trailer },
        new("Pelka_Gelato", VehicleType.Car, 2800, 260) { Traits = NewVehicleAttributes.Special }
    ];

    public static string ItemOf(int index) => $"vehicle{index + 1:00}";

    public static VehiclesInfoConfigNode MakeSection() => new() { items = [.. All.Select(Make)] };

    private static VehicleInfo Make(VehicleOffer offer, int index)
    {
        var vehicle = new VehicleInfo
        {
            id = offer.Id,
            vehicleStoreItemKey = ItemOf(index),
            vehicleType = offer.Kind,
            newVehicleType = BodyOf(offer.Kind),
            vehicleAttributes = offer.Traits,
            PathToCar = $"Vehicles/{offer.Id}/Model"
        };
        if (VehicleTemplates.Figures(offer.Id) is { Engine: { } engine, Gears: { } gears } figures)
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
