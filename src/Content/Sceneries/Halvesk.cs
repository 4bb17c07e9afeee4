using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>The town: an old quarter in the west, shops along Main Street, works in the south, a park in the east.</summary>
internal static class Halvesk
{
    public const string Plan = """
        city Halvesk seed 7 grid 5x5 pitch 120 jitter 0
        street lanes 1+1 gap 1 lane 4 limit 50 pavement 4 corner 10
        avenue column 2 lanes 2+2 limit 60                         # Main Street
        avenue row 1 lanes 2+2 limit 60                            # Station Road
        node 1,2 at 128,246   node 3,2 at 354,236   node 1,3 at 112,366   node 3,3 at 366,352
        skip 3,2-3,3                                               # the park takes two blocks
        road 0,2-1,2 limit 30   road 0,3-1,3 limit 30   road 0,2-0,3 limit 30   road 1,2-1,3 limit 30   # old town
        block 0,0 housing    block 1,0 downtown   block 2,0 industry   block 3,0 industry
        block 0,1 housing    block 1,1 downtown   block 2,1 downtown   block 3,1 housing
        block 0,2 housing    block 1,2 downtown   block 2,2 park       block 3,2 park
        block 0,3 housing    block 1,3 downtown   block 2,3 downtown   block 3,3 housing
        lot 1,0 name Station side north rows 2 bays 24 fill 0.6 house downtown
        lot 1,2 name Market side south rows 2 bays 24 fill 0.7 house downtown
        lot 2,1 name Arcade side west rows 4 bays 40 fill 0.7 angle 60 house downtown
        lot 0,2 name School side east rows 1 bays 12 fill 0.5 angle 60 house downtown
        lot 2,3 name Cinema side south rows 2 bays 28 fill 0.8 house downtown
        lot 2,0 name Depot side east rows 2 bays 14 fill 0.4 size 4x14
        thing FuelPumps at 311,53.6 yaw 90   thing WashingLane at 309,64 yaw 90
        strip r13 F from 0.2 to 0.8 name Bell fill 0.8   strip r17 F from 0.2 to 0.8 name Elm fill 0.8
        strip r27 F from 0.2 to 0.8 name Mill fill 0.8   strip r11 F from 0.2 to 0.8 name Lake fill 0.7
        thing SeasonalSquare at 257.4,256.6 yaw 225                # at the corner of the park, seen from Main Street
        thing FestiveLights at 240,274.5 size 21.5   thing FestiveLights at 240,288 size 21.5   thing FestiveLights at 240,168 size 21.5
        thing FestiveLights at 240,198 size 21.5
        thing Pizzeria at 227.2,295                                # at the stop on Main Street where drivers fetch pizza
        spot WestGate road r20 F0 at 0.3     spot HillStreet road r21 F0 at 0.3   spot NorthRoad road r15 B0 at 0.3
        spot Home road r24 F0 at 0.3         spot OldMill road r16 B0 at 0.3      spot RingEast road r39 B0 at 0.2
        spot Bridge road r36 F0 at 0.3       spot Works road r2 B0 at 0.4         spot ParkEast road r37 B0 at 0.3
        spot Canal road r3 B0 at 0.3
        spot StopWorks road r28 F0 at 0.7    spot StopArcade road r29 F0 at 0.6   spot StopTown road r30 F0 at 0.6
        spot StopPark road r10 F0 at 0.6     spot StopStation road r4 F0 at 0.6   spot StopHill road r22 F0 at 0.5
        spot StopSchool road r26 B0 at 0.4   spot StopMarket road r9 F0 at 0.5    spot StopCinema road r18 F0 at 0.5
        spot StopEast road r37 F0 at 0.5     spot StopRing road r15 B0 at 0.5     spot StopBell road r30 B0 at 0.5
        spot StopCanal road r6 B0 at 0.5     spot StopLake road r7 B0 at 0.5
        spot Station5 lot Station bay 5      spot School4 lot School bay 4        spot Market9 lot Market bay 9
        spot Arcade17 lot Arcade bay 17      spot Cinema11 lot Cinema bay 11      spot Depot9 lot Depot bay 9
        spot Bell4 strip Bell bay 4          spot Elm5 strip Elm bay 5            spot Mill3 strip Mill bay 3
        spot Lake3 strip Lake bay 3          spot Depot5 lot Depot bay 5          spot OldTown road r8 F0 at 0.2
        """;

    public static Landscape Land { get; } = new(Level: 90, Slope: 260, Hills: 34, Reach: 620);
}
