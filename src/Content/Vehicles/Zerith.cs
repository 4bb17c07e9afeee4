using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A wedge with its engine behind the seats and a wing over it.</summary>
internal static class Zerith
{
    private static readonly WheelShape front = new(0.335, 0.25, 0.262) { Spokes = 7, Forked = true, Fill = 0.30, Finish = DarkRim };
    private static readonly WheelShape rear = new(0.35, 0.32, 0.272) { Spokes = 7, Forked = true, Fill = 0.30, Finish = DarkRim };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "Zerith",
        Paint = Color.Hex(0x74456F),
        PlateText = "Z 820",
        Tub = new Loft
        {
            Front = new(0, 2.12, .12, 2.22, .3, 2.23, .5, 2.17, .75, 2.05, 1, 1.88),
            Rear = new(0, -1.98, .15, -2.10, .4, -2.20, .65, -2.22, .85, -2.24, 1, -2.25),
            HalfWidth = new(1.9, .88, 1.65, .93, 1.3, .955, .7, .895, 0, .88, -.5, .91, -1.3, .985, -1.8, .965, -2.1, .92),
            Flank = new(0, .93, .1, .975, .25, .975, .45, .945, .62, .98, .78, 1, .84, .985, .93, .93, 1, .87),
            Lower = new(2.2, .12, 1.8, .10, 0, .10, -1.7, .12, -2.2, .26),
            Upper = new(2.2, .44, 1.95, .515, 1.6, .665, 1.3, .745, .9, .725, .3, .725, -.5, .80, -1.2, .875, -1.7, .885, -2.25, .86),
            Crown = new(2.2, .02, 1.6, -.01, 1.2, .0, .8, .03, 0, .03, -1, .0, -1.6, -.02, -2.25, .01),
            FrontCorner = new(.55, 2.2),
            RearCorner = new(.24, 3.6),
            Crease = .78,
            Flanks = [new(1.3, .50, .52, .34, .022), new(-1.3, .58, .66, .42, .026), new(.1, .42, .75, .24, -.05)],
            Domes = [new(1.28, .72, .55, .26, .05), new(-1.3, .72, .62, .24, .03)],
            Grid = new([0, .1, .25, .38, .5, .62, .78, .84, .93, 1], [.06, .2, .4, .7, 1], 22, [0, .25, .5, .78, .93, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.36, .5, .86, .9, .38, 1, .24),
            Rear = new(0, -1.86, .3, -1.48, .6, -1.02, .9, -.52, 1, -.36),
            HalfWidth = new(1.2, .62, .6, .72, 0, .735, -.6, .69, -1.2, .58, -1.8, .44),
            Flank = new(0, 1, .5, .88, .85, .75, .95, .70, 1, .64),
            Lower = new(1.4, .66, .6, .68, 0, .69, -.7, .77, -1.3, .82, -2, .82),
            Upper = new(.4, 1.055, .1, 1.08, -.2, 1.085, -.5, 1.07),
            Crown = new(.4, .03, 0, .04, -.6, .035),
            FrontCorner = new(.42, 2),
            RearCorner = new(.25, 2.2),
            Grid = new([0, .25, .5, .75, .88, .95, 1], [.07, .35, .67, 1], 15, [0, .5, .88, 1])
        },
        NoseFrom = 1.50,
        TailFrom = -1.90,
        Sill = .18,
        Patches =
        [
            Windscreen(Black, 0, .62, .68, .62, .47, 1.075, 0, 1.09) with { Until = 1 },
            Windscreen(Glass, 0, .745, .555, .745, .44, 1.045, .2, 1.06, 0, 1.065) with { IsWindow = true, Round = .03 },
            // The roof runs out into black slats over the engine.
            RearWindow(Black, 0, .86, .40, .86, .43, 1.085, 0, 1.095) with { Until = 1 },
            RearWindow(Gap, 0, .895, .34, .895, .345, .915, 0, .915) with { Depth = .02 },
            RearWindow(Gap, 0, .935, .35, .935, .355, .955, 0, .955) with { Depth = .02 },
            RearWindow(Gap, 0, .975, .36, .975, .365, .995, 0, .995) with { Depth = .02 },
            RearWindow(Gap, 0, 1.015, .37, 1.015, .375, 1.035, 0, 1.035) with { Depth = .02 },
            SideWindow(Black, 1.06, .735, .32, 1.035, -.1, 1.055, -.40, 1.02, -1.15, .87, -1.0, .845, -.3, .79) with { Until = 1 },
            SideWindow(Glass, .90, .745, .30, 1.005, -.1, 1.025, -.26, 1.01, -.34, .81) with { IsWindow = true, Round = .03 },
            // Big mouths before the rear wheels.
            Flank(Gap, -.12, .64, -.80, .74, -.80, .40, -.50, .27) with { Depth = .09, Until = 1, Round = .03 },
            Top(Gap, .30, 1.36, .52, 1.26, .54, 1.36, .34, 1.52) with { Depth = .025, Until = 1 },
            Nose(Gap, 0, .16, .34, .16, .40, .27, 0, .27) with { Until = 1, Depth = .05, Round = .015 },
            Nose(Gap, .50, .165, .86, .20, .82, .36, .55, .30) with { Until = 1, Depth = .05, Round = .02 },
            Nose(Black, .63, .17, .655, .17, .655, .34, .63, .33) with { Depth = -.03 },
            Nose(LampBowl, .52, .425, .95, .52, .95, .60, .72, .535) with { Until = 1, Depth = .012 },
            Nose(HeadLamp, .60, .452, .72, .478, .74, .515, .66, .492) with { Depth = -.006, Until = 1 },
            Nose(HeadLamp, .74, .482, .83, .50, .85, .545, .765, .52) with { Depth = -.006, Until = 1 },
            Nose(DayLight, .50, .412, .95, .512, .95, .526, .51, .426) with { Until = 1 },
            Nose(Indicator, .86, .553, .95, .575, .95, .59, .86, .568),
            // Lamps like claws, a dark mesh between them.
            Tail(Gap, 0, .56, .93, .545, .93, .765, 0, .775) with { Until = 1, Depth = .035 },
            Tail(TailLamp, .40, .735, .92, .725, .92, .742, .41, .752) with { Until = 1, Depth = -.03 },
            Tail(BrakeLamp, .46, .70, .92, .688, .92, .715, .47, .725) with { Until = 1, Depth = -.03 },
            Tail(TailLamp, .62, .635, .92, .625, .92, .64, .625, .65) with { Depth = -.03 },
            Tail(Indicator, .64, .655, .92, .645, .92, .675, .65, .685) with { Depth = -.03 },
            Tail(ReverseLamp, .30, .60, .40, .60, .40, .63, .30, .63) with { Depth = -.03 },
            Tail(Plastic, 0, .12, .88, .12, .76, .44, 0, .44) with { Until = 1 },
            Tail(Gap, 0, .44, .27, .44, .27, .545, 0, .545) with { Depth = .01 }
        ],
        Seams =
        [
            (Side.Flank, [.96, .70, .94, .45, .82, .20, -.20, .20, -.12, .45, -.08, .78]),
            (Side.Top, [.56, 1.28, .52, 1.55, .40, 1.86, 0, 1.98])
        ],
        FrontAxle = new(1.3, 1.62, front, new(1.3, .345, .37) { From = .19, Lip = .03 }),
        RearAxle = new(-1.3, 1.60, rear, new(-1.3, .36, .40) { From = .19, Lip = .03 }),
        FrontPlate = .295,
        RearPlate = .495,
        Mirror = new(.975f, .845f, .74f),
        MirrorSize = new(.18f, .085f, .12f),
        Exhausts = [new(.09f, .60f, -2.25f), new(.20f, .60f, -2.25f)],
        Interior = new CarInterior
        {
            Driver = new(-.33f, .26f, -.20f),
            Look = new(0x292630, 0x463D55, 0xB684FF, 0x1A191D, HoodShape.Twin),
            DashTop = .735,
            DashRear = .52,
            DashFront = 1.08,
            RearEnd = -.55,
            Floor = .17,
            Eyes = new(.64f, .12f),
            Mirror = new(0, .985f, .36f)
        },
        Extras = AddWing
    });

    private static void AddWing(MeshBuilder builder, int level)
    {
        builder.Finish = Black;
        builder.Box(new(0, 1.115f, -2.10f), new(1.66f, .028f, .27f), level == 0 ? .011f : 0);
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * .83f, 1.105f, -2.10f), new(.020f, .075f, .30f), level == 0 ? .008f : 0);
            builder.Box(new(side * .46f, .99f, -2.06f), new(.022f, .24f, .14f), level == 0 ? .008f : 0);
        }

        if (level > 0) return;
        builder.Finish = Plastic;
        foreach (float x in new[] { -.55f, -.33f, -.11f, .11f, .33f, .55f }) builder.Box(new(x, .235f, -2.05f), new(.014f, .16f, .26f));
    }
}
