using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Sceneries without a task. Each comes with the first pack that plays there, and pays only what lies on the road.</summary>
internal static class FreeDrive
{
    public static PackPlan Halvesk { get; } = In("Halvesk", "HalveskEvening", "scenery01");

    public static PackPlan LakeSide { get; } = In("LakeSide", "LakeSideEvening", "scenery02");

    public static PackPlan Tavoren { get; } = In("Tavoren", "Tavoren", "scenery07");

    public static PackPlan WinterHills { get; } = In("WinterHills", "WinterHills", "scenery09");

    private static PackPlan In(string town, string scenery, string storeItem) => new(town + "_FreeRoam", VehicleType.None)
    {
        StoreItem = storeItem,
        OpensAtOnce = 1,
        Missions = [new MissionPlan(scenery, 0, 1, 0) { Coins = 0, Experience = 0 }]
    };
}
