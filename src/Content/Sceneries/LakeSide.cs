using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>Country roads round a lake, a village in the west, hills and a quarry in the east.</summary>
internal static class LakeSide
{
    public const string Plan = """
        city LakeSide seed 3
        street lanes 1+1 gap 1 lane 4 limit 70 corner 10
        node v1 at 300,420   node v2 at 420,410   node v3 at 300,540   node v4 at 430,540   node v5 at 290,660
        node v6 at 420,670
        node pier at 720,330   node bay at 1060,400   node hill at 1150,720 height 12   node mill at 840,930 height 4
        node ferry at 560,900   node farm at 90,330   node halt at 70,740   node quarry at 1400,540
        road v1-v2 limit 50 pavement 4   road v3-v4 limit 30 pavement 4   road v5-v6 limit 50 pavement 4     # r0 to r2
        road v1-v3 limit 50 pavement 4   road v3-v5 limit 50 pavement 4    # r3, r4
        road v2-v4 limit 30 pavement 4   road v4-v6 limit 30 pavement 4    # r5, r6
        road v2-pier via 560,330   road pier-bay via 850,300 960,375 limit 50    # r7, r8
        road bay-hill via 1080,500 1200,600 limit 50   road hill-mill via 1090,860 960,930 limit 60    # r9, r10
        road mill-ferry via 760,960 660,950 limit 60   road ferry-v6 via 470,820    # r11, r12
        road v1-farm via 200,360 limit 60   road farm-halt via 20,420 10,620 limit 80    # r13, r14
        road halt-v5 via 150,690 limit 60    # r15
        road bay-quarry via 1200,380 1340,430 limit 50 surface gravel    # r16
        road quarry-hill via 1400,640 1280,720 limit 50 surface gravel    # r17
        bridge r12 at 0.42   # where the lake runs out
        lot by r5 F at 0.5 name Shop bays 8 house downtown      lot by r11 F at 0.1 name Mill bays 10 angle 60 house country
        lot by r9 B at 0.5 name Camp bays 10 size 4x14
        lot by r17 F at 0.5 name Barn bays 3 house country     lot by r12 B at 0.9 name Ferry bays 3 size 3x14 angle 0 ferry 62 fill 0
        lot by r8 B at 0.5 name Slipway bays 1 size 5x20 angle 0 slope -0.14 fill 0
        lot by r17 F at 0.1 name Chute bays 3 size 4x14     lot by r14 B at 0.8 name FarmYard bays 6 size 4x14 house country
        lot by r11 B at 0.9 name MillDock bays 3 size 4x18 angle 0 house industry
        lot by r10 B at 0.4 name Sawmill bays 3 size 4x18 house country
        lot by r6 B at 0.5 name Yard bays 2 size 5x24
        strip r1 F from 0.2 to 0.8 name Market fill 0.9 stalls 0.5   strip r9 B from 0.2 to 0.4 name View fill 0.6
        strip r15 B from 0.3 to 0.8 name Halt fill 0.3
        spot Farm road r14 B0 at 0.7     spot Jetty road r7 F0 at 0.9    spot Church road r2 F0 at 0.2
        spot Gravel road r16 F0 at 0.1   spot Platform road r14 F0 at 0.3 spot Pass road r16 F0 at 0.5
        spot Forest road r9 B0 at 0.2    spot Orchard road r10 B0 at 0.5 spot Shore road r8 F0 at 0.5
        spot Boathouse road r12 F0 at 0.3   spot Summit road r10 F0 at 0.3   spot Dam road r11 F0 at 0.5
        spot Shop3 lot Shop bay 3        spot Mill3 lot Mill bay 3        spot Camp4 lot Camp bay 4
        spot Barn2 lot Barn bay 2        spot Ferry2 lot Ferry bay 2
        spot Market9 strip Market bay 9  spot View3 strip View bay 3
        spot Slipway1 lot Slipway bay 1  spot Camp7 lot Camp bay 7        spot MillDock2 lot MillDock bay 2
        spot Chute3 lot Chute bay 3      spot FarmYard4 lot FarmYard bay 4 spot Sawmill2 lot Sawmill bay 2
        spot Halt4 strip Halt bay 4      spot Halt6 strip Halt bay 6      spot Sawmill3 lot Sawmill bay 3
        """;

    public static Landscape Land { get; } = new(Level: 16, Slope: 110, Hills: 16, Reach: 420)
    {
        LakeFrom = 46,
        Lake = new(760, 640)
    };
}
