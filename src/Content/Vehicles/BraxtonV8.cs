using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A broad muscle car: long bonnet, short tail, stripes.</summary>
internal static class BraxtonV8
{
    private static readonly WheelShape front = new(0.34, 0.25, 0.245) { Spokes = 5, Fill = 0.62, Finish = DarkRim };
    private static readonly WheelShape rear = new(0.345, 0.30, 0.248) { Spokes = 5, Fill = 0.62, Finish = DarkRim };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "BraxtonV8",
        Paint = Color.Hex(0xE98A1F),
        PlateText = "BX 520",
        Tub = new Loft
        {
            Front = new(0, 2.10, .1, 2.17, .25, 2.20, .42, 2.19, .50, 2.17, .86, 2.24, .95, 2.23, 1, 2.20),
            Rear = new(0, -2.24, .12, -2.33, .3, -2.37, .46, -2.36, .54, -2.31, .88, -2.34, 1, -2.35),
            HalfWidth = new(2.1, .87, 1.8, .91, 1.3, .935, .5, .905, -.4, .905, -1.3, .955, -1.9, .93, -2.25, .89),
            Flank = new(0, .94, .1, .98, .25, .985, .45, .965, .62, .98, .76, 1, .80, .995, .92, .965, 1, .925),
            Lower = new(2.2, .19, 1.9, .15, 0, .14, -2, .165, -2.35, .26),
            Upper = new(2.25, .835, 2, .855, 1.5, .885, 1, .905, 0, .92, -.8, .955, -1.4, .99, -2, .985, -2.35, .975),
            Crown = new(2.25, .015, 1.8, .025, 1, .03, 0, .02, -2.3, .015),
            FrontCorner = new(.16, 5.5),
            RearCorner = new(.18, 4.5),
            Crease = .76,
            Flanks = [new(1.3, .60, .6, .4, .016), new(-1.3, .68, .75, .42, .034), new(0, .42, .95, .24, -.028)],
            Domes = [new(1.45, .0, .85, .42, .035)],
            Grid = new([0, .1, .25, .38, .5, .62, .76, .80, .9, .96, 1], [.05, .2, .42, .7, 1], 21, [0, .25, .5, .76, .92, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, .86, .5, .48, .9, .14, 1, .02),
            Rear = new(0, -1.98, .3, -1.70, .6, -1.36, .9, -.98, 1, -.86),
            HalfWidth = new(.8, .75, .1, .775, -.6, .775, -1.3, .725, -1.9, .64),
            Flank = new(0, 1, .3, .96, .6, .89, .85, .81, .95, .765, 1, .70),
            Lower = new(.9, .86, 0, .875, -1.2, .93, -2, .95),
            Upper = new(.1, 1.265, -.15, 1.29, -.5, 1.30, -.9, 1.28, -1.1, 1.26),
            Crown = new(.1, .025, -.5, .035, -1, .03),
            FrontCorner = new(.22, 2.6),
            RearCorner = new(.18, 3),
            Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .3, .65, 1], 15, [0, .5, .87, 1])
        },
        NoseFrom = 1.86,
        TailFrom = -2.08,
        Sill = .215,
        Patches =
        [
            Windscreen(Black, 0, .86, .74, .86, .55, 1.28, 0, 1.29) with { Until = 1 },
            Windscreen(Glass, 0, .955, .665, .955, .525, 1.245, .3, 1.255, 0, 1.26) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, .985, .55, .985, .52, 1.275, 0, 1.285) with { Until = 1 },
            RearWindow(Glass, 0, 1.02, .51, 1.02, .485, 1.245, 0, 1.255) with { IsWindow = true, Round = .04 },
            SideWindow(Black, .70, .915, .07, 1.235, -.5, 1.262, -.78, 1.24, -1.28, 1.075, -1.22, .985, -.4, .945) with { Until = 1 },
            SideWindow(Glass, .585, .935, .06, 1.208, -.49, 1.232, -.56, .962) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -.66, .972, -.63, 1.214, -.76, 1.208, -1.20, 1.066, -1.17, 1.0) with { IsWindow = true, Round = .02 },
            // Two broad stripes over bonnet and boot, and air for eight cylinders.
            Top(Black, .09, -2.6, .30, -2.6, .30, 2.6, .09, 2.6) with { Until = 1 },
            Top(Gap, .12, 1.30, .27, 1.30, .27, 1.42, .12, 1.42) with { Depth = .02 },
            // The whole front between the bumper and the bonnet's edge is one dark box with four round lamps.
            Nose(Gap, 0, .525, .84, .525, .84, .765, 0, .765) with { Until = 1, Depth = .07 },
            new(Side.Nose, Chrome, Outline.Circle(.70, .645, .090, 18)) { Depth = -.045 },
            new(Side.Nose, HeadLamp, Outline.Circle(.70, .645, .076, 16)) { Until = 1, Depth = .008 },
            new(Side.Nose, FogLamp, Outline.Circle(.51, .645, .062, 14)) { Depth = -.035 },
            Nose(Black, 0, .585, .42, .585, .42, .597, 0, .597) with { Depth = -.03 },
            Nose(Black, 0, .64, .42, .64, .42, .652, 0, .652) with { Depth = -.03 },
            Nose(Black, 0, .695, .42, .695, .42, .707, 0, .707) with { Depth = -.03 },
            Nose(Gap, 0, .265, .60, .265, .64, .375, 0, .375) with { Until = 1, Depth = .04, Round = .02 },
            Nose(Indicator, .71, .40, .87, .40, .87, .435, .71, .435),
            Nose(DayLight, .71, .355, .87, .355, .87, .372, .71, .372) with { Until = 1 },
            // Three bars on each side.
            Tail(Black, 0, .66, .95, .66, .95, .86, 0, .86) with { Until = 1, Depth = .018 },
            Tail(BrakeLamp, .41, .685, .51, .685, .51, .835, .41, .835) with { Until = 1, Depth = -.012 },
            Tail(TailLamp, .55, .685, .65, .685, .65, .835, .55, .835) with { Until = 1, Depth = -.012 },
            Tail(BrakeLamp, .69, .685, .79, .685, .79, .835, .69, .835) with { Until = 1, Depth = -.012 },
            Tail(Indicator, .83, .70, .93, .70, .93, .82, .83, .82),
            Tail(ReverseLamp, .62, .435, .78, .435, .78, .465, .62, .465),
            Tail(Plastic, 0, .1, .86, .1, .76, .38, 0, .38) with { Until = 1 }
        ],
        Seams =
        [
            (Side.Flank, [.70, .90, .70, .55, .62, .26, -.52, .24, -.66, .45, -.64, .94]),
            (Side.Top, [.76, .82, .79, 1.5, .78, 2.0, .62, 2.11, 0, 2.12]),
            (Side.Top, [0, -2.02, .66, -2.02, .70, -2.5])
        ],
        FrontAxle = new(1.3, 1.60, front, new(1.3, .35, .39) { From = .22 }),
        RearAxle = new(-1.3, 1.60, rear, new(-1.3, .355, .40) { From = .22 }),
        FrontPlate = .455,
        RearPlate = .54,
        Mirror = new(.975f, .995f, .42f),
        MirrorSize = new(.19f, .115f, .11f),
        Handles = [(-.42, .80)],
        Exhausts = [new(.66f, .265f, -2.37f), new(.78f, .27f, -2.35f)],
        Interior = new CarInterior
        {
            Driver = new(-.37f, .40f, -.42f),
            Look = new(0x342A24, 0xA06640, 0xEADBC0, 0x7A4520, HoodShape.Twin),
            Rows = [-1.16],
            Across = 2,
            DashTop = .915,
            DashRear = .25,
            DashFront = .72,
            RearEnd = -1.78,
            Floor = .24,
            Eyes = new(.69f, .12f),
            Mirror = new(0, 1.19f, .14f)
        },
        Extras = (builder, level) =>
        {
            builder.Finish = Black;
            builder.Box(new(0, 1.012f, -2.28f), new(1.46f, .026f, .12f), level == 0 ? .010f : 0);
            foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .62f, .988f, -2.27f), new(.05f, .04f, .08f));
        }
    });
}
