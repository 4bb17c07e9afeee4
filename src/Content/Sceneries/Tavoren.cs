using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>The big city: a great avenue from the old port to the Beacon, a one-way ring round the Opera, a bridge over the bay.</summary>
internal static class Tavoren
{
    public const string Plan = """
        city Tavoren seed 11 grid 6x7 pitch 110 jitter 0 quay 16 palette port
        street lanes 1+1 gap 1 lane 4 limit 50 pavement 4 corner 10
        avenue column 3 lanes 2+2 limit 60                         # Grand Avenue, from the quay to the Beacon
        avenue row 2 lanes 2+2 limit 60                            # Market Street
        # r0 to r34: rows from the quay up, five each; r35 to r70: columns from the west, six each
        node 1,1 at 100,118   node 2,1 at 214,106   node 1,2 at 104,220   node 4,1 at 446,104   node 4,5 at 432,552   node 1,5 at 116,560

        # One way: round the Opera, anticlockwise, and up and down in the old port
        road 1,3-2,3 lanes 1+0 lane 5 limit 30   road 2,3-2,4 lanes 1+0 lane 5 limit 30
        road 1,4-2,4 lanes 0+1 lane 5 limit 30   road 1,3-1,4 lanes 0+1 lane 5 limit 30
        road 1,0-1,1 lanes 1+0 limit 30   road 1,1-1,2 lanes 1+0 limit 30   road 2,0-2,1 lanes 0+1 limit 30   road 2,1-2,2 lanes 0+1 limit 30
        road 0,1-1,1 limit 30   road 1,1-2,1 limit 30   road 1,0-2,0 limit 30     # the market on the quay
        node 1,3 lights   node 4,3 lights   node 4,4 lights

        # The bridge over the bay, highest in the axis of the avenue
        node moleW at 0,-190   node crest at 330,-190 height 6.5   node moleE at 550,-190
        road 0,0-moleW limit 60   road moleW-crest limit 80 pavement 0   road crest-moleE limit 80 pavement 0   road 5,0-moleE limit 60    # r71 to r74
        water -3000,-3000 3600,-3000 3600,-250 -3000,-250
        water -3000,-250 -52,-250 -52,-170 -18,-170 -18,-24 -3000,-24
        water 18,-250 532,-250 532,-24 18,-24
        water 532,-250 700,-250 700,-24 568,-24 568,-208 532,-208
        water 1060,-250 3600,-250 3600,120 1060,120
        clear -40,-26 590,-26 590,-5 -40,-5
        clear 296,664 372,664 372,790 296,790
        clear -70,-260 26,-260 26,-5 -70,-5   clear 524,-260 640,-260 640,-5 524,-5

        block 0,0 downtown   block 1,0 downtown   block 2,0 downtown   block 3,0 centre     block 4,0 downtown
        block 0,1 downtown   block 1,1 downtown   block 2,1 centre     block 3,1 centre     block 4,1 centre
        block 0,2 downtown   block 1,2 centre     block 2,2 centre     block 3,2 centre     block 4,2 downtown
        block 0,3 downtown   block 1,3 square      block 2,3 centre     block 3,3 centre     block 4,3 downtown
        block 0,4 park       block 1,4 downtown   block 2,4 centre     block 3,4 downtown   block 4,4 housing
        block 0,5 industry   block 1,5 housing    block 2,5 downtown   block 3,5 downtown   block 4,5 housing

        lot 3,1 name Hotel side east rows 2 bays 22 fill 0.7 house downtown
        lot 2,3 name Opera side west rows 2 bays 20 fill 0.7 house downtown
        lot 2,1 name Tower side south rows 2 bays 20 fill 0.7 house downtown
        lot 4,2 name Garage side south rows 2 bays 24 fill 0.7 house downtown
        lot 0,0 name Port side south rows 2 bays 20 fill 0.7 house downtown
        lot 0,5 name Depot side east rows 2 bays 14 fill 0.5
        lot 3,5 name Beacon side north rows 2 bays 20 fill 0.7 house downtown
        thing FuelPumps at 73,604 yaw 93   thing WashingLane at 71,615 yaw 93
        strip r3 F from 0.15 to 0.85 name South fill 0.8      strip r4 F from 0.15 to 0.85 name Casino fill 0.85
        strip r1 F from 0.15 to 0.85 name Quay fill 0.6
        strip r59 F from 0.15 to 0.85 name Gallery fill 0.9   strip r56 F from 0.2 to 0.8 name Avenue fill 0.85

        thing Beacon at 330,728 yaw 180
        thing Opera at 165,385 yaw 180
        thing Pylon at 330,-190
        thing Lighthouse at -34,-228
        thing CruiseShip at -33,-97 yaw 0
        thing TownSign at 9.4,-132 yaw 180 size 2    thing TownSign at 559.4,-150 yaw 180 size 2
        thing SailingBoat at 120,-90 yaw 40 size 0   thing SailingBoat at 205,-128 yaw 65 size 2   thing SailingBoat at 420,-84 yaw 30 size 1
        thing SailingBoat at 470,-140 yaw 80 size 0  thing SailingBoat at 262,-66 yaw 52 size 2
        thing Crane at 716,-60 yaw -90 size 0        thing Crane at 716,-110 yaw -90 size 2        thing Crane at 716,-164 yaw -90 size 1
        thing CargoShip at 684,-120 yaw 180

        spot Ring road r35 B0 at 0.4          spot Terminal road r71 F0 at 0.55    spot Hotel5 lot Hotel bay 5
        spot OldPort road r71 B0 at 0.2       spot Opera8 lot Opera bay 8
        spot NorthGate road r32 F0 at 0.25    spot South4 strip South bay 4
        spot Market road r10 F0 at 0.3        spot Gallery5 strip Gallery bay 5
        spot Suburb road r69 F0 at 0.2        spot Tower7 lot Tower bay 7
        spot Depot road r46 B0 at 0.3         spot CafeStop road r55 F0 at 0.6          spot Depot9 lot Depot bay 9
        spot Bridge road r72 F0 at 0.1        spot Casino5 strip Casino bay 5
        spot OperaSide road r50 F0 at 0.3     spot Garage9 lot Garage bay 9      spot Port9 lot Port bay 9
        """;

    public static Landscape Land { get; } = new(Level: 120, Slope: 300, Hills: 30, Reach: 560);
}
