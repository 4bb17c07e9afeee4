using Kerbline.Content.Sceneries.Plans;
using Performance;
using VirovovIror.Traffic;
using static VirovovIror.Traffic.TrafficVehicleType;

namespace Kerbline.Content.Traffic;

/// <summary>All kinds of cars in the traffic. A new one is a line here.</summary>
internal static class TrafficFleet
{
    private const int White = 0xF0F0EE, Silver = 0xC4C8CB, Grey = 0x6F757B, Black = 0x24262A, Red = 0xB0342C, Wine = 0x6E2530,
        Blue = 0x2F5F9E, Sky = 0x7FA3B8, Green = 0x3C6B52, Mustard = 0xD9A441, Orange = 0xD9672C, Cream = 0xE6DCC3;

    private static readonly Vector2 calm = new(10, 13), usual = new(11, 14.5f), brisk = new(12, 15);

    /// <summary>25 on the player's speedometer, in m/s.</summary>
    private const float TractorSpeed = 9.2f;

    private const string LorryHorn = "horn_truck";

    /// <summary>For routes of a level that have one ahead of the player.</summary>
    public const TrafficVehicleType Tractor = Car9;

    public static IReadOnlyList<TrafficLook> All { get; } =
    [
        new(Car0, "Torvan_T150", 1250, usual, 5, "horn_hatchback", White, Silver, Red, Blue, Mustard, Grey),
        new(Car1, "Marnik_Estate", 1450, usual, 4, "horn_hatchback", Silver, Black, Green, Wine, Sky, White),
        new(Car2, "ArdenVan", 1900, calm, 3, "horn_hatchback", White, Mustard, Blue, Grey, White),
        new(Car3, "Pelka_S", 950, calm, 3, "horn_hatchback", Cream, Sky, Red, Orange, Green),
        new(Car4, "KestoCX", 1350, brisk, 4, "horn_sports", Grey, Black, White, Wine, Blue),
        new(Car5, "LindenMS", 1500, brisk, 3, "horn_sports", Black, Silver, Green, Cream, Grey),
        new(Car6, "Orvik_P4_Box", 2000, usual, 2, LorryHorn, Red, Grey, White, Green, Blue),
        new(Car7, "Grent_L8", 9000, calm, 1.5f, LorryHorn, White, Blue, Orange, Green),
        new(Car8, "Hollin_M8", 7000, calm, 1, "horn_bus", Red, Mustard, Blue),
        new(Tractor, "Fenning_T2", 3200, new(TractorSpeed, TractorSpeed), 0, LorryHorn, Wine, Green)
    ];

    /// <summary>The pools of a scenery: some more than are on the road, so that there is always one of each kind to choose.</summary>
    /// <param name="cars">On the road at the same time.</param>
    /// <param name="plan">In a harbour there is goods traffic only, the heavier the more.</param>
    public static IEnumerable<TrafficVehiclePoolData> For(int cars, CityPlan plan)
    {
        bool isHarbour = plan.IsHarbour;
        var kinds = Kinds(cars, isHarbour).ToList();
        float whole = kinds.Sum(ShareOf);
        return kinds.Select(look => new TrafficVehiclePoolData
        {
            vehicleType = look.Type,
            vehiclePrefab = Assets.Load<SceneObject>(TrafficTemplates.PathOf(look)),
            defaultVehiclePool = PoolOf(look, 1),
            vehiclePool =
            [
                .. StreetShares.OfSlower.Append((DevicePerformanceClass.Plus, 1))
                    .Select(row => new VehiclePool { devicePerformance = row.Class, vehiclePoolSize = PoolOf(look, row.Share) })
            ]
        }).Concat(All.Where(look => look.Share == 0).Select(look => new TrafficVehiclePoolData
        {
            vehicleType = look.Type,
            guestPath = TrafficTemplates.PathOf(look, plan.Season.IsWinter)
        }));

        int PoolOf(TrafficLook look, float share) => (int)MathF.Ceiling(cars * share * ShareOf(look) / whole);

        float ShareOf(TrafficLook look) => isHarbour ? look.Share * look.Weight : look.Share;
    }

    /// <summary>Ids of the vehicles among them.</summary>
    public static IEnumerable<string> Vehicles(int cars, bool isHarbour) => Kinds(cars, isHarbour).Select(look => look.Vehicle);

    private static IEnumerable<TrafficLook> Kinds(int cars, bool isHarbour) =>
        All.Where(look => look.Share > 0 && (isHarbour ? look.Horn == LorryHorn : cars >= BusyFrom || look.Weight < Heavy));

    /// <summary>Kilograms from which one is a lorry or bus, and cars on the road from which on there are some.</summary>
    private const int Heavy = 5000, BusyFrom = 10;
}
