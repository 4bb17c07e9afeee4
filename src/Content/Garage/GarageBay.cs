using Kerbline.Content.Look;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Garage;

/// <summary>One of the garages that lie side by side in the hall.</summary>
/// <param name="Id">Names its panel, its colour and its text.</param>
/// <param name="Centre">Of its platform.</param>
/// <param name="Radius">Of the platform, in metres; the longest vehicle may pass its edge.</param>
internal sealed record GarageBay(string Id, VehicleInfo.VehicleType Kind, VehicleInfo.NewVehicleType Body, Color Color,
    Vector3 Centre, float Radius)
{
    private const float pitch = 32;

    public static IReadOnlyList<GarageBay> All { get; } =
    [
        new("CAR_GARAGE", VehicleInfo.VehicleType.Car, VehicleInfo.NewVehicleType.Car, Palette.Info, new(0, 0, 2.4f), 2.7f),
        new("CAR_TRAILER_GARAGE", VehicleInfo.VehicleType.CarAndTriler, VehicleInfo.NewVehicleType.Car, Palette.Main,
            new(pitch, 0, 1), 5.2f),
        new("BUS_GARAGE", VehicleInfo.VehicleType.Bus, VehicleInfo.NewVehicleType.Bus, Palette.Go, new(2 * pitch, 0, 0.6f), 5.8f),
        new("SPECIAL_GARAGE", VehicleInfo.VehicleType.Special, VehicleInfo.NewVehicleType.Truck, Palette.Special,
            new(3 * pitch, 0, -1), 6.6f)
    ];

    /// <summary>For the screens: each leads to its neighbours, round and round.</summary>
    public static GarageWindowConfig.GarageWindowsConfigNode MakeSection() => new()
    {
        items =
        [
            .. All.Select((bay, place) => new GarageWindowConfig.GarageWindow
            {
                id = bay.Id, garageColor = bay.Color, GarageWindowIcon = bay.Kind.ToString(),
                previousGarage = All[(place + All.Count - 1) % All.Count].Id, nextGarage = All[(place + 1) % All.Count].Id
            })
        ]
    };
}
