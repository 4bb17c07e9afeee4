using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A tall family van with seven seats and sliding doors.</summary>
internal static class ArdenVan
{
    private static readonly WheelShape wheel = new(0.34, 0.22, 0.225) { Spokes = 7, Fill = 0.5 };

    private static readonly Loft cabin = new()
    {
        Front = new(0, 1.80, .4, 1.42, .8, 1.02, 1, .74),
        Rear = new(0, -2.33, .4, -2.31, .75, -2.26, .92, -2.19, 1, -2.10),
        HalfWidth = new(1.7, .76, 1.2, .83, .5, .865, -1, .868, -2, .845, -2.3, .82),
        Flank = new(0, 1, .35, .98, .7, .935, .88, .89, .95, .85, 1, .78),
        Lower = new(1.8, .96, 1, 1.0, 0, 1.02, -2.3, 1.05),
        Upper = new(.9, 1.66, .4, 1.725, -.5, 1.755, -1.6, 1.74, -2.2, 1.71),
        Crown = new(.9, .03, -.5, .045, -2.2, .035),
        FrontCorner = new(.30, 2.4),
        RearCorner = new(.15, 3.4),
        Grid = new([0, .2, .4, .6, .78, .88, .95, 1], [.07, .25, .6, 1], 16, [0, .5, .88, 1])
    };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "ArdenVan",
        Paint = Color.Hex(0xF1EFE8),
        PlateText = "AV 707",
        Tub = new Loft
        {
            Front = new(0, 2.30, .1, 2.38, .3, 2.42, .5, 2.42, .7, 2.40, .86, 2.31, 1, 2.16),
            Rear = new(0, -2.34, .1, -2.41, .28, -2.44, .42, -2.43, .48, -2.395, .8, -2.385, 1, -2.36),
            HalfWidth = new(2.2, .84, 1.95, .90, 1.5, .935, .8, .93, -1, .935, -1.9, .93, -2.3, .89),
            Flank = new(0, .94, .08, .975, .2, .988, .42, .982, .62, .992, .78, 1, .82, .994, .92, .972, 1, .945),
            Lower = new(2.4, .23, 2, .20, 0, .19, -2.1, .21, -2.4, .29),
            Upper = new(2.42, .82, 2.2, .895, 1.9, .985, 1.6, 1.035, 1.2, 1.05, 0, 1.07, -2.4, 1.10),
            Crown = new(2.42, .02, 2.1, .04, 1.7, .04, 1, .03, -2.4, .02),
            FrontCorner = new(.42, 2.9),
            RearCorner = new(.22, 3.6),
            Crease = .78,
            Flanks = [new(1.5, .62, .62, .45, .016), new(-1.45, .62, .66, .45, .016), new(0, .50, 1.2, .30, -.018)],
            Grid = new([0, .08, .2, .34, .48, .62, .78, .82, .92, .97, 1], [.05, .2, .45, .75, 1], 21, [0, .22, .5, .78, .92, 1])
        },
        Cabin = cabin,
        NoseFrom = 1.93,
        TailFrom = -2.16,
        Patches =
        [
            Windscreen(Black, 0, .98, .80, .98, .655, 1.70, 0, 1.715) with { Until = 1 },
            Windscreen(Glass, 0, 1.10, .70, 1.10, .61, 1.65, .3, 1.67, 0, 1.678) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, 1.16, .76, 1.16, .70, 1.70, 0, 1.705) with { Until = 1 },
            RearWindow(Glass, 0, 1.20, .69, 1.20, .645, 1.64, 0, 1.645) with { IsWindow = true, Round = .06 },
            SideWindow(Black, 1.62, 1.07, .80, 1.63, .2, 1.685, -1, 1.695, -1.95, 1.665, -2.12, 1.55, -2.09, 1.14, -.5, 1.095) with { Until = 1 },
            SideWindow(Glass, 1.34, 1.10, .98, 1.38, .95, 1.095) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, .89, 1.10, .935, 1.465, .78, 1.575, .08, 1.645, .05, 1.11) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -.03, 1.115, -.01, 1.648, -1.02, 1.655, -1.04, 1.13) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -1.12, 1.135, -1.10, 1.655, -1.92, 1.63, -2.05, 1.54, -2.03, 1.165) with { IsWindow = true, Round = .04 },
            Nose(Black, 0, .70, .52, .715, .55, .80, 0, .79) with { Until = 1, Round = .02, Depth = .012 },
            Nose(Chrome, 0, .742, .53, .757, .535, .770, 0, .755) with { Depth = -.012 },
            Nose(LampBowl, .57, .70, .95, .73, .95, .93, .80, .915, .60, .82) with { Until = 1, Round = .03, Depth = .02 },
            new(Side.Nose, HeadLamp, Outline.Circle(.675, .765, .038, 12)) { Depth = -.012 },
            new(Side.Nose, HeadLamp, Outline.Circle(.775, .795, .038, 12)) { Depth = -.012 },
            Nose(HeadLamp, .63, .735, .83, .75, .83, .83, .65, .80) with { From = 1, Until = 1 },
            Nose(DayLight, .575, .702, .93, .732, .93, .748, .578, .718) with { Until = 1 },
            Nose(Indicator, .78, .865, .93, .90, .93, .918, .80, .895),
            Nose(Gap, 0, .29, .62, .295, .66, .47, 0, .465) with { Until = 1, Depth = .04, Round = .04 },
            Nose(Plastic, 0, .365, .60, .365, .60, .385, 0, .385) with { Depth = -.025 },
            Nose(Gap, .73, .33, .84, .345, .83, .46, .74, .46) with { Round = .025, Depth = .02 },
            Nose(FogLamp, .755, .375, .815, .38, .81, .42, .758, .42) with { Round = .015 },
            // Tall lamps beside the rear window.
            Tail(TailGlass, .76, .70, .95, .69, .95, 1.12, .80, 1.12) with { Until = 1, Round = .02 },
            Tail(TailLamp, .795, 1.01, .93, 1.01, .93, 1.10, .812, 1.10) with { Until = 1 },
            Tail(BrakeLamp, .785, .90, .93, .90, .93, .99, .793, .99) with { Until = 1 },
            Tail(Indicator, .782, .81, .93, .81, .93, .88, .783, .88),
            Tail(ReverseLamp, .78, .73, .93, .725, .93, .79, .781, .79),
            Tail(Plastic, 0, .1, .88, .1, .86, .40, 0, .40) with { Until = 1 },
            Tail(TailGlass, .66, .43, .84, .43, .84, .455, .66, .455),
            Tail(Gap, 0, .77, .30, .77, .30, .91, 0, .91) with { Round = .02, Depth = .015 },
            // Rail of the sliding door.
            Flank(Gap, -1.08, .965, -1.08, .98, -2.05, .99, -2.05, .975)
        ],
        Seams =
        [
            (Side.Flank, [1.02, 1.04, 1.0, .62, .95, .30, .05, .28, .04, 1.06]),
            (Side.Flank, [.04, .28, -1.0, .29, -1.09, .62, -1.08, 1.08]),
            (Side.Top, [.72, 1.72, .74, 1.95, .62, 2.16, .40, 2.22, 0, 2.25]),
            (Side.Tail, [.755, 1.10, .75, .80, .74, .47, 0, .47])
        ],
        FrontAxle = new(1.5, 1.60, wheel, new(1.5, .35, .385)),
        RearAxle = new(-1.45, 1.60, wheel, new(-1.45, .35, .385)),
        FrontPlate = .575,
        RearPlate = .84,
        Mirror = new(1.01f, 1.17f, 1.16f),
        MirrorSize = new(.20f, .20f, .12f),
        Handles = [(.18, .96), (-.15, .97)],
        Exhausts = [new(.60f, .29f, -2.43f)],
        Interior = new CarInterior
        {
            Driver = new(-.42f, .64f, .30f),
            Look = new(0x4A4E56, 0x7F848B, 0xF08A24, 0x222427),
            Rows = [-.70, -1.62],
            DashTop = 1.08,
            DashRear = .98,
            DashFront = 1.62,
            RearEnd = -2.25,
            Floor = .32,
            Mirror = new(0, 1.58f, .86f)
        },
        Extras = (builder, level) => RoofSpoiler.Add(builder, cabin, length: .12f, level)
    });
}
