using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Streets;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>
/// Places without a task. Thirty coins lie where one comes only out of curiosity: behind houses, at the far end of yards, beside
/// roads that lead nowhere in particular.
/// </summary>
internal static class FreeDrive
{
    public static PackPlan Halvesk { get; } = In("Halvesk", "HalveskEvening", "scenery01", InHalvesk);

    public static PackPlan LakeSide { get; } = In("LakeSide", "LakeSideEvening", "scenery02", RoundTheLake);

    public static PackPlan WinterHills { get; } = In("WinterHills", "WinterHills", "scenery09", OverSnowAndIce);

    public static PackPlan Tavoren { get; } = In("Tavoren", "Tavoren", "scenery07", BetweenPortAndBeacon);

    /// <summary>It comes with the first pack that plays there, and pays only what lies on the road.</summary>
    private static PackPlan In(string town, string scenery, string storeItem, Func<MissionPlan, LevelPlan> way) =>
        new(town + "_FreeRoam", VehicleType.None)
        {
            StoreItem = storeItem,
            OpensAtOnce = 1,
            Missions = [new MissionPlan(way, scenery, 0, 1, 0) { Coins = 0, Experience = 0 }]
        };

    private static LevelPlan InHalvesk(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Start(town.On("r14.F0", 0.16f))

            // Behind the houses.
            .Coin("cinema-screen", Yard(308, 442))
            .Coin("cinema-cellar", Yard(270, 388))
            .Coin("market-back", Yard(176, 326))
            .Coin("market-kitchen", Yard(210, 276))
            .Coin("arcade-delivery", Yard(328, 178))
            .Coin("arcade-bins", Yard(276, 152))
            .Coin("station-platform", Yard(172, 36))
            .Coin("station-shed", Yard(210, 84))
            .Coin("school-garden", Yard(46, 316))
            .Coin("works-alley", Yard(306, 22))
            .Coin("works-gate", Yard(262, 58))
            .Coin("containers", Yard(458, 62))
            .Coin("hall-end", Yard(320, 100))

            // At the far end of car parks.
            .Coin("cinema-row", town.In("Cinema", 0, 39))
            .Coin("market-row", town.In("Market", 0, 34))
            .Coin("station-row", town.In("Station", 0, 34))
            .Coin("arcade-corner", town.In("Arcade", 10, 44))
            .Coin("school-row", town.In("School", 1, 38))
            .Coin("depot-lane", town.In("Depot", 0, 21))

            // In the park.
            .Coin("park-gate", Yard(262, 262))
            .Coin("park-pond", Yard(362, 282))
            .Coin("park-oak", Yard(452, 332))

            // At the kerb.
            .Coin("bell-end", town.On("r13.F0", 0.9f).Beside(1))
            .Coin("mill-end", town.On("r27.F0", 0.92f).Beside(1))
            .Coin("lake-end", town.On("r11.F0", 0.9f).Beside(1))
            .Coin("south-west", town.On("r0.F0", 0.05f).Beside(1))
            .Coin("north-west", town.On("r16.B0", 0.9f).Beside(1))
            .Coin("north-east", town.On("r39.F0", 0.9f).Beside(1))
            .Coin("canal", town.On("r3.B0", 0.15f).Beside(1))
            .Coin("hill-street", town.On("r22.F0", 0.15f).Beside(1));
    }

    private static LevelPlan RoundTheLake(MissionPlan mission)
    {
        var town = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Start(town.On("r8.F0", 0.12f))

            // In the village.
            .Coin("church", town.On("r2.F0", 0.2f).Beside(1))
            .Coin("market", town.On("r1.F0", 0.9f).Beside(1))
            .Coin("shop", town.In("Shop", 0, 13))
            .Coin("yard", town.In("Yard", -39, 20))
            .Coin("well", town.On("r3.B0", 0.1f).Beside(1))

            // Down at the water.
            .Coin("west-meadow", town.On("r7.B0", 0.55f).Beside(10))
            .Coin("jetty", town.On("r7.B0", 0.06f).Beside(9))
            .Coin("slipway", town.In("Slipway", 0, 33))
            .Coin("shore", town.On("r8.B0", 0.27f).Beside(6))
            .Coin("camp", town.In("Camp", 0, 21))
            .Coin("mill-dock", town.In("MillDock", -3, 26))
            .Coin("dam", town.On("r11.F0", 0.55f).Beside(-12))
            .Coin("ferry", town.In("Ferry", -5, 20))
            .Coin("outflow", town.On("r12.F0", 0.42f))
            .Coin("boathouse", town.On("r12.B0", 0.3f).Beside(10))

            // Up on the hill.
            .Coin("view", town.On("r9.B0", 0.44f).Beside(2))
            .Coin("forest", town.On("r9.F0", 0.72f).Beside(6.5f))
            .Coin("hill-top", town.On("r10.F0", 0.04f).Beside(10))
            .Coin("summit", town.On("r10.B0", 0.66f).Beside(9))
            .Coin("sawmill", town.In("Sawmill", -34, 20))
            .Coin("orchard", town.On("r10.F0", 0.75f).Beside(9))
            .Coin("mill", town.In("Mill", 0, 18))

            // Where the gravel leads.
            .Coin("pass", town.On("r16.F0", 0.45f).Beside(8))
            .Coin("quarry", town.On("r17.F0", 0.03f).Beside(8))
            .Coin("chute", town.In("Chute", -16, 18))
            .Coin("barn", town.In("Barn", -7, 10))

            // In the west, where the trains stopped.
            .Coin("farm-track", town.On("r13.F0", 0.5f).Beside(9))
            .Coin("farmyard", town.In("FarmYard", 0, 19))
            .Coin("sidings", town.On("r14.F0", 0.6f).Beside(9))
            .Coin("halt", town.On("r15.F0", 0.16f).Beside(7));
    }

    private static LevelPlan OverSnowAndIce(MissionPlan mission)
    {
        var hills = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Start(hills.On("r7.B0", 0.3f))

            // In the village.
            .Coin("great-fir", Yard(339, 334))
            .Coin("snowmen", Yard(312, 330))
            .Coin("stalls", Yard(362, 340))
            .Coin("gardens", Yard(462, 356))
            .Coin("church", hills.On("r5.F0", 0.6f).Beside(1))
            .Coin("inn", hills.In("Inn", 0, 18))
            .Coin("valley-station", Yard(450, 428))

            // On the lake.
            .Coin("ice-road", hills.On("r12.F0", 0.5f))
            .Coin("fishermen", Ice(330, 150))
            .Coin("reeds-west", Ice(160, 200))
            .Coin("wide-ice", Ice(300, 40))
            .Coin("south-west-bay", Ice(210, -90))
            .Coin("south-bay", Ice(460, -130))
            .Coin("open-ice", Ice(490, 60))
            .Coin("east-bay", Ice(740, 60))
            .Coin("north-east-bay", Ice(660, 200))

            // Round the lake.
            .Coin("hut", hills.In("Hut", 0, 9))
            .Coin("sawmill", hills.In("Sawmill", 0, 16))
            .Coin("east-shore", hills.On("r8.F0", 0.1f).Beside(5))
            .Coin("south-shore", hills.On("r9.F0", 0.5f).Beside(7))
            .Coin("south-road", hills.On("r10.F0", 0.8f).Beside(7))
            .Coin("west-shore", hills.On("r11.F0", 0.25f).Beside(7))
            .Coin("west-village", hills.On("r11.F0", 0.85f).Beside(1))

            // Up on the pass.
            .Coin("first-bend", hills.On("r13.F0", 0.25f).Beside(1))
            .Coin("forest", hills.On("r13.F0", 0.6f).Beside(1))
            .Coin("last-bend", hills.On("r13.F0", 0.9f).Beside(1))
            .Coin("lift", hills.In("Lift", 0, 18))
            .Coin("view", hills.On("r14.B0", 0.8f).Beside(1))
            .Coin("jump", hills.On("r15.F0", 0.55f).Beside(1))
            .Coin("way-down", hills.On("r15.F0", 0.85f).Beside(1));

        static Place Ice(float east, float north) => new(east, north, Height: Waterside.IceLevel);
    }

    private static LevelPlan BetweenPortAndBeacon(MissionPlan mission)
    {
        var city = new Town(mission.Scenery);
        return new LevelPlan(mission.Target)
            .Start(city.On("r53.F0", 0.3f))

            // At the far end of car parks.
            .Coin("hotel-row", city.In("Hotel", 0, 26))
            .Coin("opera-row", city.In("Opera", 0, 26))
            .Coin("tower-row", city.In("Tower", 0, 26))
            .Coin("garage-row", city.In("Garage", 0, 30))
            .Coin("port-row", city.In("Port", 0, 26))
            .Coin("beacon-row", city.In("Beacon", 0, 26))

            // Round the Opera.
            .Coin("opera-stage", Yard(134, 425))
            .Coin("opera-steps", Yard(200, 385))
            .Coin("opera-garden", Yard(134, 345))

            // In the depot, the park and the gardens.
            .Coin("depot-gate", Yard(92, 575))
            .Coin("depot-alley", Yard(50, 604))
            .Coin("depot-crane", Yard(72, 632))
            .Coin("park-north", Yard(90, 528))
            .Coin("park-south", Yard(30, 468))
            .Coin("north-gardens", Yard(165, 600))
            .Coin("east-gardens", Yard(490, 490))
            .Coin("far-gardens", Yard(490, 604))

            // At the water.
            .Coin("terminal", city.On("r71.F0", 0.8f).Beside(1))
            .Coin("lighthouse", Yard(-20, -214))
            .Coin("bridge-west", city.On("r72.F0", 0.5f))
            .Coin("bridge-crest", city.On("r73.B0", 0.95f))
            .Coin("east-mole", city.On("r74.F0", 0.85f).Beside(1))
            .Coin("quay", city.On("r2.F0", 0.5f).Beside(1))

            // Where the old port is narrow, and where the city ends.
            .Coin("old-port", city.On("r41.F0", 0.5f).Beside(1))
            .Coin("market-lane", city.On("r6.F0", 0.5f).Beside(1))
            .Coin("ring", city.On("r16.F0", 0.5f).Beside(1))
            .Coin("beacon", city.On("r32.F0", 0.6f).Beside(1))
            .Coin("north-west", city.On("r30.B0", 0.9f).Beside(1))
            .Coin("north-east", city.On("r70.F0", 0.8f).Beside(1))
            .Coin("west-end", city.On("r37.F0", 0.5f).Beside(1));
    }

    /// <summary>Yards, alleys and lawns lie as high as the pavements.</summary>
    private static Place Yard(float east, float north) => new(east, north, Height: Kerb.Height);
}
