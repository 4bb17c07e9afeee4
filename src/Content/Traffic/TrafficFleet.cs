using static VirovovIror.Traffic.TrafficVehicleType;

namespace Kerbline.Content.Traffic;

/// <summary>All kinds of cars in the traffic. A new one is a line here.</summary>
internal static class TrafficFleet
{
    private const int White = 0xF0F0EE, Silver = 0xC4C8CB, Grey = 0x6F757B, Black = 0x24262A, Red = 0xB0342C, Wine = 0x6E2530,
        Blue = 0x2F5F9E, Sky = 0x7FA3B8, Green = 0x3C6B52, Mustard = 0xD9A441, Orange = 0xD9672C, Cream = 0xE6DCC3;

    private static readonly Vector2 calm = new(10, 13), usual = new(11, 14.5f), brisk = new(12, 15);

    public static IReadOnlyList<TrafficLook> All { get; } =
    [
        new(Car0, "Torvan_T150", 1250, usual, "horn_hatchback", White, Silver, Red, Blue, Mustard, Grey),
        new(Car1, "Marnik_Estate", 1450, usual, "horn_hatchback", Silver, Black, Green, Wine, Sky, White),
        new(Car2, "ArdenVan", 1900, calm, "horn_hatchback", White, Mustard, Blue, Grey, White),
        new(Car3, "Pelka_S", 950, calm, "horn_hatchback", Cream, Sky, Red, Orange, Green),
        new(Car4, "KestoCX", 1350, brisk, "horn_sports", Grey, Black, White, Wine, Blue),
        new(Car5, "LindenMS", 1500, brisk, "horn_sports", Black, Silver, Green, Cream, Grey),
        new(Car6, "Orvik_P4_Box", 2000, usual, "horn_truck", Red, Grey, White, Green, Blue),
        new(Car7, "Grent_L8", 9000, calm, "horn_truck", White, Blue, Orange, Green),
        new(Car8, "Hollin_M8", 7000, calm, "horn_bus", Red, Mustard, Blue)
    ];

    /// <summary>Needs wide corners.</summary>
    public static bool IsLong(TrafficLook look) => look.Weight > 5000;
}
