using Kerbline.Content.Vehicles.Driving.Models;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Vehicles;

/// <summary>All vehicles that the player can have, in the order of the garage. A new one is a file and one line here, at any place.</summary>
internal static class VehicleList
{
    private const NewVehicleAttributes Trailer = NewVehicleAttributes.HasTrailer;

    private const NewVehicleAttributes Sport = NewVehicleAttributes.Sport;

    public static IReadOnlyList<VehiclePlan> All { get; } =
    [
        // Id, store item, body, how it drives, kind, coins, rank.
        new("Torvan_T150", "vehicle01", Torvan.Make, TorvanT150Drive.Figures, VehicleType.Car, 0, 0),
        new("Pelka_S", "vehicle02", Pelka.Make, PelkaSDrive.Figures, VehicleType.Car, 400, 12),
        new("Marnik_Estate", "vehicle03", MarnikEstate.Make, MarnikEstateDrive.Figures, VehicleType.Car, 800, 25),
        new("ArdenVan", "vehicle04", ArdenVan.Make, ArdenVanDrive.Figures, VehicleType.Car, 1200, 40),
        new("LindenMS", "vehicle05", LindenMS.Make, LindenMSDrive.Figures, VehicleType.Car, 1800, 60) { Traits = Sport },
        new("KestoCX", "vehicle06", KestoCX.Make, KestoCXDrive.Figures, VehicleType.Car, 2400, 95) { Traits = Sport },
        new("BraxtonV8", "vehicle07", BraxtonV8.Make, BraxtonV8Drive.Figures, VehicleType.Car, 3600, 150) { Traits = Sport },
        new("Zerith", "vehicle08", Zerith.Make, ZerithDrive.Figures, VehicleType.Car, 5500, 230) { Traits = Sport },
        new("Orvik_P4_Box", "vehicle09", OrvikP4.MakeWithBox, OrvikP4Drive.WithBox, VehicleType.CarAndTriler, 0, null) { Traits = Trailer },
        new("Orvik_P4_Boat", "vehicle10", OrvikP4.MakeWithBoat, OrvikP4Drive.WithBoat, VehicleType.CarAndTriler, 1200, 55) { Traits = Trailer },
        new("Marnik_Caravan", "vehicle11", MarnikEstate.MakeWithCaravan, MarnikCaravanDrive.Figures, VehicleType.CarAndTriler, 2000, 110) { Traits = Trailer },
        new("Hollin_M8", "vehicle12", HollinM8.Make, HollinM8Drive.Figures, VehicleType.Bus, 0, null),
        new("Hollin_C12", "vehicle13", HollinC12.Make, HollinC12Drive.Figures, VehicleType.Bus, 1800, 80),
        new("Hollin_Tour", "vehicle14", HollinTour.Make, HollinTourDrive.Figures, VehicleType.Bus, 3000, 175),
        new("Grent_L8", "vehicle15", GrentL8.Make, GrentL8Drive.Figures, VehicleType.Special, 0, null),
        new("Grent_R460", "vehicle16", GrentR460.MakeWithBox, GrentR460Drive.Figures, VehicleType.Special, 2200, 125) { Traits = Trailer },
        new("Grent_Tank", "vehicle17", GrentR460.MakeWithTank, GrentTankDrive.Figures, VehicleType.Special, 4000, 200) { Traits = Trailer },
        new("Pelka_Gelato", "vehicle18", PelkaGelato.Make, PelkaGelatoDrive.Figures, VehicleType.Car, 2800, 120) { Traits = NewVehicleAttributes.Special }
    ];
}
