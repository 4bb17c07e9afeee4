using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>The harbour: a quay with cranes over the road, streets of containers, warehouses.</summary>
internal static class TavorenDocks
{
    public const string Plan = """
        city TavorenDocks seed 5 grid 4x3 pitch 170 jitter 0 quay 12
        street lanes 1+1 gap 1 lane 4 limit 30 pavement 4 corner 12
        # r0 to r8: rows from the quay up, three each; r9 to r16: columns from the west, two each
        road 0,2-1,2 limit 50   road 1,2-2,2 limit 50   road 2,2-3,2 limit 50       # the road to the city
        block 0,0 containers   block 1,0 containers   block 2,0 containers
        block 0,1 containers   block 1,1 industry     block 2,1 containers
        lot 0,1 name Docks side south rows 2 bays 28 size 4x18 fill 0.45 house containers
        lot 1,1 name Hall side south rows 2 bays 8 size 4x14 fill 0.3
        lot by r2 F at 0.5 name Ramp bays 1 size 3.6x20 angle 0 ferry 62 fill 0
        # Container Street: one straight lane through three yards, z 78.8; the stacks hide both crossings
        gate by r9 F at 0.455 width 12    gate by r11 B at 0.545 width 12   gate by r11 F at 0.455 width 12
        gate by r13 B at 0.545 width 12   gate by r13 F at 0.455 width 12   gate by r15 B at 0.545 width 20
        row RowC at 255,78.8 step 0,0 bays 1 yaw 90 size 4x20     row Scales at 425,78.8 step 0,0 bays 1 yaw 90 size 4x20
        water -3000,-3000 3500,-3000 3500,-16 -3000,-16
        clear -30,-40 560,-40 560,-5 -30,-5
        thing Crane at 62,-0.5 yaw 180 size 0     thing Crane at 118,-0.5 yaw 180 size 0    thing Crane at 246,-0.5 yaw 180 size 2
        thing Crane at 300,-0.5 yaw 180 size 1
        thing CargoShip at 108,-29 yaw 90         thing CargoShip at 272,-29 yaw -90
        thing CargoShip at 690,-250 yaw 62        thing CargoShip at -170,-330 yaw -75         # on their way out
        thing FarShore at 255,-60 yaw 180
        thing Beacon at -330,760 yaw 180          thing Lighthouse at 640,-30
        thing FloodMast at 85,92                thing FloodMast at 255,92                 thing FloodMast at 425,92
        thing FloodMast at 33,246               thing FloodMast at 137,246
        thing FloodMast at 255,222
        thing ForkLift at 150,190 to 150,212      thing ForkLift at 262,205 to 284,205    # they carry pallets between the two places
        spot Gate road r16 B0 at 0.25      spot GateWest road r10 B0 at 0.3     spot DockStreet road r3 F0 at 0.3
        spot RowC1 row RowC bay 1          spot Scales1 row Scales bay 1
        spot Dock9 lot Docks bay 9         spot Dock10 lot Docks bay 10     spot Dock12 lot Docks bay 12    spot Dock24 lot Docks bay 24
        spot Hall4 lot Hall bay 4          spot Ramp1 lot Ramp bay 1        spot ScalesWay road r2 B0 at 0.5
        spot YardWest road r9 B0 at 0.4     spot YardEast road r15 B0 at 0.5
        """;

    public static Landscape Land { get; } = new(Level: 150, Slope: 300, Hills: 24, Reach: 520);
}
