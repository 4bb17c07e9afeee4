using Kerbline.Content.Traffic;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Long roads round the lake: few crossings, other limits at every bend, and no kerb to lean on.</summary>
internal static class LakeSideCar
{
    /// <summary>Long roads round the lake.</summary>
    public static PackPlan Plan { get; } = new("LakeSide_Car", VehicleType.Car)
    {
        StoreItem = "scenery02",
        Coins = 250,
        Rank = 5,
        Missions =
        [
            // Way, scenery, seconds, difficulty, metres.
            new(MilkRound, "LakeSide", 90, 3, 550, Turns: 1),
            new(LakeRoad, "LakeSide", 190, 3, 1270, Turns: 1),
            new(TheSlowTractor, "LakeSide", 200, 4, 1290, Turns: 1, Stops: 1),
            new(MuddyBoots, "LakeSide", 100, 5, 550, Vehicle: "Marnik_Estate"),
            new(MarketDay, "LakeSide", 120, 5, 690, Turns: 2, Stops: 1),
            new(UpTheHill, "LakeSide", 130, 6, 700, Turns: 1, Stops: 2),
            new(LastFerry, "LakeSide", 225, 6, 1490, Turns: 2, Stops: 1, Vehicle: "LindenMS"),
            new(TheCakeThief, "LakeSide", 100, 4, 530, Turns: 3, Vehicle: "Pelka_S")
        ]
    };

    private static LevelPlan MilkRound(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("Shop3");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(country.At("Farm"))
            .Hint("country01Way", before: country.On("r14.B0", 0.85f))
            .Gate(country.On("r13.B0", 0.5f), width: 0)
            .Coin("line", country.On("r13.B0", 0.7f))
            .Gate(country.On("r0.F0", 0.2f), width: 0)
            .Coin("wide", country.On("r0.F0", 0.95f).Beside(-0.5f))
            .Gate(country.On("r5.F0", 0.15f), width: 0)
            .Enter(country, "Shop")
            .Coin("corner", country.In("Shop", 0, 14))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-2.85f), bay.Beside(2.85f));
    }

    private static LevelPlan LakeRoad(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("Mill3");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(country.At("Jetty"))
            .Hint("country02Way", before: country.On("r8.F0", 0.1f))
            .Gate(country.On("r8.F0", 0.4f), width: 0)
            .Coin("wide", country.On("r8.F0", 0.6f).Beside(1.2f))
            .Gate(country.On("r9.F0", 0.3f), width: 0)
            .Coin("line", country.On("r9.F0", 0.6f).Beside(1.2f))
            .Gate(country.On("r10.F0", 0.4f), width: 0)
            .Gate(country.On("r11.F0", 0.03f), width: 0)
            .Enter(country, "Mill")
            .Coin("corner", country.In("Mill", 0, 18))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(-2.85f, 1.6f), bay.Beside(2.85f, -1.6f));
    }

    /// <summary>Its gates stand where the line is solid: nobody misses one while he passes the tractor.</summary>
    private static LevelPlan TheSlowTractor(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("Camp4");
        var start = country.At("Church");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(start)
            .Ahead(TrafficFleet.Tractor, country.Route(0.55f, "r2.F0", "r12.B0", "r11.B0", "r10.B0", "r9.B0", "r8.B0"), start)
            .Hint("country03Way", before: country.On("r2.F0", 0.6f))
            .Gate(country.On("r12.B0", 0.06f), width: 0)
            .Coin("line", country.On("r12.B0", 0.8f))
            .Coin("wide", country.On("r11.B0", 0.85f).Beside(1.2f))
            .Gate(country.On("r10.B0", 0.95f), width: 0)
            .Gate(country.On("r9.B0", 0.06f), width: 0)
            .Enter(country, "Camp")
            .Coin("corner", country.In("Camp", 0, 24))
            .Finish(bay.Backwards, "ParkingExact")
            .ParkedCars(bay.Beside(-2.95f), bay.Beside(2.95f));
    }

    private static LevelPlan MuddyBoots(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("Barn2");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(country.At("Gravel"))
            .Hint("country04Way", before: country.On("r16.F0", 0.2f))
            .Gate(country.On("r16.F0", 0.5f), width: 0)
            .Coin("line", country.On("r16.F0", 0.8f))
            .Gate(country.On("r17.F0", 0.15f), width: 0)
            .Coin("wide", country.On("r17.F0", 0.3f).Beside(1.2f))
            .Enter(country, "Barn")
            .Coin("corner", country.In("Barn", 2, 12))
            .Finish(bay.Backwards, "ParkingExact")
            .ParkedCars(bay.Beside(-2.65f), bay.Beside(2.65f));
    }

    private static LevelPlan MarketDay(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("Market9");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(country.At("Platform"))
            .Hint("country05Way", before: country.On("r14.F0", 0.5f))
            .Gate(country.On("r14.F0", 0.85f), width: 0)
            .Gate(country.On("r15.F0", 0.5f), width: 0)
            .Coin("line", country.On("r15.F0", 0.75f))
            .Gate(country.On("r4.B0", 0.3f), width: 0)
            .Coin("wide", country.On("r1.F0", 0.06f).Beside(-0.5f))
            .Gate(country.On("r1.F0", 0.1f), width: 0)
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", country.On("r1.F0", 0.9f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.75f), bay.Beside(0, 5.75f));
    }

    private static LevelPlan UpTheHill(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var bay = country.At("View3");
        return new LevelPlan(mission.Target)
            .Clock(mission)
            .Start(country.At("Pass"))
            .Hint("country06Way", before: country.On("r16.F0", 0.65f))
            .Gate(country.On("r16.F0", 0.85f), width: 0)
            .Put("Signs/Stop", country.On("r17.F0", 0.45f)) // tractors come out of the barn
            .Gate(country.On("r17.F0", 0.5f), width: 0)
            .Coin("line", country.On("r17.F0", 0.75f))
            .Gate(country.On("r17.F0", 0.95f), width: 0)
            .Coin("wide", country.On("r9.B0", 0.04f).Beside(-0.5f))
            .Gate(country.On("r9.B0", 0.1f), width: 0)
            .Gate(bay.Beside(-3.4f, 6.5f), width: 0)
            .Coin("corner", country.On("r9.B0", 0.44f).Beside(1))
            .Finish(bay, "ParkingExact")
            .ParkedCars(bay.Beside(0, -5.6f), bay.Beside(0, 5.6f));
    }

    /// <summary>The ferry does not wait: late costs twice as much, and to be on board is enough.</summary>
    private static LevelPlan LastFerry(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var deck = country.At("Ferry2");
        return new LevelPlan(mission.Target)
            .Clock(mission, cost: 40)
            .Start(country.At("Forest"))
            .Hint("country07Way", before: country.On("r9.B0", 0.35f))
            .Gate(country.On("r9.B0", 0.7f), width: 0)
            .Gate(country.On("r8.B0", 0.4f), width: 0)
            .Coin("line", country.On("r8.B0", 0.7f))
            .Gate(country.On("r7.B0", 0.4f), width: 0)
            .Gate(country.On("r5.F0", 0.2f), width: 0)
            .Gate(country.On("r6.F0", 0.4f), width: 0)
            .Coin("wide", country.On("r12.B0", 0.05f).Beside(-0.5f))
            .Gate(country.On("r12.B0", 0.5f), width: 0)
            .Enter(country, "Ferry")
            .Coin("corner", country.In("Ferry", -12, 18))
            .Finish(deck, "Zone");
    }

    /// <summary>Somebody has driven off with a cake, and wants to sell it at the market. He must not notice who is behind him.</summary>
    private static LevelPlan TheCakeThief(MissionPlan mission)
    {
        var country = new Town(mission.Scenery);
        var (start, stall) = (country.At("Boathouse"), country.At("Market9"));
        return new LevelPlan(mission.Target)
            .Start(start)
            .Hint("country08Way", before: start.Beside(0, 12))
            .Through(country.Gates("Boathouse", "Market9"))
            .Coin("line", country.On("r2.B0", 0.5f))
            .Follow(from: start.Beside(0, 16), to: stall, farthest: 90, alarm: start.Beside(0, 4));
    }
}
