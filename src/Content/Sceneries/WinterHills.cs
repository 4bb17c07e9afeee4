using Kerbline.Content.Sceneries.Ground;

namespace Kerbline.Content.Sceneries;

/// <summary>A village under snow between a frozen lake and a mountain, with a pass road and a way over the ice.</summary>
internal static class WinterHills
{
    public const string Plan = """
        city WinterHills seed 9 season winter
        street lanes 1+1 gap 1 lane 4 limit 60 corner 10
        node v1 at 280,300   node v2 at 400,296   node v3 at 520,300   node v4 at 276,412   node v5 at 400,416   node v6 at 524,410
        node east at 830,150   node hut at 640,-200   node south at 400,-222   node west at 80,-70
        node topE at 500,800 height 27   node topW at 372,806 height 27
        road v1-v2 limit 30 pavement 4   road v2-v3 limit 30 pavement 4      # r0, r1: the promenade
        road v4-v5 limit 30 pavement 4   road v5-v6 limit 30 pavement 4      # r2, r3: High Street
        road v1-v4 limit 30 pavement 4   road v2-v5 limit 30 pavement 4   road v3-v6 limit 30 pavement 4    # r4 to r6
        road v3-east via 640,292 760,250       # r7
        road east-hut via 846,20 790,-120      # r8
        road hut-south    # r9
        road south-west via 270,-212 150,-160  # r10
        road west-v1 via 50,60 110,220         # r11
        road v2-south via 404,160 396,20 404,-120 limit 40 surface ice    # r12: over the lake
        road v6-topE via 650,424 770,490 760,590 630,610 520,650 560,740 limit 30    # r13: up to the pass
        road topE-topW limit 30                # r14
        road topW-v4 via 250,800 140,730 130,620 236,560 200,470 limit 30    # r15
        ice 140,250 90,60 130,-50 200,-120 300,-158 500,-160 640,-150 740,-90 800,30 790,140 720,215 600,262 500,270 300,270
        block at 340,355 square
        clear 292,318 388,318 388,398 292,398
        lot by r2 B at 0.5 name Inn rows 2 bays 16 fill 0.6 house housing
        lot by r14 F at 0.4 name Lift rows 2 bays 20 fill 0.7
        lot by r10 F at 0.3 name Hut rows 1 bays 5 fill 0.4 house housing
        lot by r8 F at 0.5 name Sawmill bays 3 size 4x18 fill 0.3 house country
        strip r0 F from 0.2 to 0.8 name Promenade fill 0.8     strip r3 F from 0.2 to 0.8 name High fill 0.7
        gate by r12 F at 0.2 width 16                                # through the bank of snow, onto the lake
        row Ice at 330,170 step 3.4,0 bays 6 yaw 0 size 3.2x6

        thing FishingHut at 297,182 yaw 120 size 0    thing FishingHut at 288,163 yaw 75 size 1     thing FishingHut at 309,121 yaw 20 size 2
        thing FishingHut at 352,112 yaw -30 size 3    thing FishingHut at 440,92 yaw 200 size 1      thing FishingHut at 452,76 yaw -110 size 0
        thing FishingHut at 372,-20 yaw 60 size 2     thing FishingHut at 360,-34 yaw 100 size 0     thing FishingHut at 428,-88 yaw -70 size 3

        # The square: a great fir with lights, stalls, snowmen
        thing FestiveTree at 338,352
        house housing at 304,378 yaw 90    house housing at 304,358 yaw 90    house housing at 304,338 yaw 90    house housing at 328,386 yaw 180
        house housing at 376,340 yaw -90   thing Church at 366,376 yaw 215
        thing MarketStall at 322,364 yaw 135 size 0   thing MarketStall at 330,369 yaw 160 size 1   thing MarketStall at 340,370 yaw 185 size 2
        thing MarketStall at 321,344 yaw 60 size 2    thing MarketStall at 326,336 yaw 35 size 0    thing MarketStall at 336,332 yaw 0 size 1
        thing MarketStall at 346,334 yaw -25 size 2   thing MarketStall at 355,341 yaw -55 size 0   thing MarketStall at 357,351 yaw -90 size 1
        thing Snowman at 318,322 yaw 170              thing Snowman at 352,366 yaw 200              thing Snowman at 360,320 yaw 190
        thing LightChain at 300,412.8 yaw 90          thing LightChain at 330,413.5 yaw 90          thing LightChain at 376,415 yaw 90
        thing LightChain at 430,414.5 yaw 90          thing LightChain at 492,411.5 yaw 90

        # The lift goes on up the mountain; its slope is a white band between the woods
        clear 440,418 486,418 486,470 440,470         thing LiftStation at 463,446 yaw 180
        thing Lift at 463,452 to 478,838
        thing LiftStation at 478,846 yaw 0            thing Lift at 478,856 to 345,1260
        clear 440,850 540,850 420,1270 290,1270
        thing SkiJump at 150,500 yaw 165
        thing SnowPlough at 700,283 yaw 95            thing SnowPlough at 500,440 yaw 90
        clear 692,276 712,276 712,290 692,290

        spot Church road r5 F0 at 0.4
        spot EastRoad road r7 B0 at 0.15     spot WestRoad road r10 F0 at 0.6     spot HighStreet road r3 B0 at 0.2
        spot Pass road r13 F0 at 0.1         spot Top road r14 F0 at 0.6          spot Shore road r11 F0 at 0.5
        spot SawmillWay road r8 B0 at 0.2    spot OnIce road r12 F0 at 0.14        spot FarShore road r9 B0 at 0.3
        spot Ice3 row Ice bay 3              spot Lift7 lot Lift bay 7            spot Inn5 lot Inn bay 5
        spot Hut2 lot Hut bay 2              spot Sawmill2 lot Sawmill bay 2
        spot Promenade4 strip Promenade bay 4     spot High5 strip High bay 5
        spot TopWest road r14 B0 at 0.3
        """;

    public static Landscape Land { get; } = new(Level: 26, Slope: 260, Hills: 60, Reach: 820)
    {
        Peaks = [(new(330, 1330), 330, 620), (new(-330, 900), 190, 480), (new(1180, 980), 220, 520), (new(1250, -420), 120, 420)]
    };
}
