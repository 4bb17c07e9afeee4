using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>An honest hatchback with five doors.</summary>
internal static class Torvan
{
    private static readonly WheelShape wheel = new(0.325, 0.21, 0.225) { Spokes = 5, Forked = true };

    private static readonly Loft cabin = new()
    {
        Front = new(0, 1.22, .5, .80, .9, .40, 1, .26),
        Rear = new(0, -1.925, .3, -1.895, .6, -1.83, .88, -1.73, 1, -1.62),
        HalfWidth = new(1.1, .735, .4, .775, -.5, .782, -1.3, .765, -1.8, .72),
        Flank = new(0, 1, .3, .965, .6, .90, .85, .83, .95, .78, 1, .72),
        Lower = new(1.2, .88, 1, .90, 0, .93, -1.2, .975, -2, 1.0),
        Upper = new(.4, 1.385, .1, 1.415, -.3, 1.43, -.9, 1.415, -1.4, 1.375, -1.7, 1.345),
        Crown = new(.4, .03, -.4, .04, -1.8, .03),
        FrontCorner = new(.26, 2.4),
        RearCorner = new(.17, 3.2),
        Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .25, .6, 1], 14, [0, .5, .87, 1])
    };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "Torvan_T150",
        Paint = Color.Hex(0x1A57C8),
        PlateText = "HK 150",
        Tub = new Loft
        {
            Front = new(0, 2.02, .1, 2.09, .3, 2.13, .5, 2.125, .68, 2.10, .84, 2.03, 1, 1.90),
            Rear = new(0, -1.97, .12, -2.05, .3, -2.08, .48, -2.065, .56, -2.025, .8, -2.01, 1, -1.975),
            HalfWidth = new(1.9, .80, 1.7, .845, 1.35, .875, .7, .872, -.5, .875, -1.3, .888, -1.7, .872, -1.95, .82),
            Flank = new(0, .93, .08, .97, .2, .985, .42, .98, .62, .992, .72, 1, .76, .993, .88, .968, .95, .945, 1, .915),
            Lower = new(2.1, .215, 1.8, .18, 0, .165, -1.8, .19, -2.05, .27),
            Upper = new(2.1, .72, 1.9, .785, 1.6, .865, 1.3, .915, 1, .94, 0, .965, -1.2, 1.01, -2, 1.04),
            Crown = new(2.1, .02, 1.9, .035, 1.5, .05, 1, .045, 0, .02, -2.1, .02),
            FrontCorner = new(.40, 2.9),
            RearCorner = new(.24, 3.4),
            Crease = .72,
            Flanks = [new(1.35, .60, .62, .42, .022), new(-1.30, .62, .66, .45, .026), new(.05, .44, 1.05, .26, -.024)],
            Domes = [new(1.5, .36, .75, .22, .012)],
            Grid = new([0, .08, .22, .36, .5, .62, .72, .76, .88, .95, 1], [.05, .2, .4, .7, 1], 20, [0, .24, .5, .72, .9, 1])
        },
        Cabin = cabin,
        NoseFrom = 1.55,
        TailFrom = -1.68,
        Patches =
        [
            Windscreen(Black, 0, .9, .72, .9, .575, 1.395, 0, 1.41) with { Until = 1 },
            Windscreen(Glass, 0, .975, .665, .975, .545, 1.355, .3, 1.375, 0, 1.38) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, 1.045, .66, 1.045, .57, 1.36, 0, 1.365) with { Until = 1 },
            RearWindow(Glass, 0, 1.085, .60, 1.085, .53, 1.315, 0, 1.325) with { IsWindow = true, Round = .05 },
            SideWindow(Black, 1.02, .965, .32, 1.36, -.35, 1.385, -.86, 1.37, -1.13, 1.27, -1.20, 1.12, -1.14, 1.03, -.5, .992) with { Until = 1 },
            SideWindow(Glass, .90, .99, .665, 1.135, .62, .992) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .57, .994, .615, 1.165, .315, 1.33, -.27, 1.352, -.29, 1.005) with { IsWindow = true, Round = .025 },
            SideWindow(Glass, -.37, 1.01, -.35, 1.352, -.83, 1.336, -1.06, 1.245, -1.12, 1.12, -1.08, 1.05) with { IsWindow = true, Round = .03 },
            // A slim grille joins the lamps; the big intake lies below the plate.
            Nose(Black, 0, .625, .50, .64, .56, .715, 0, .705) with { Until = 1 },
            Nose(Gap, 0, .640, .47, .655, .475, .670, 0, .655) with { Depth = .03 },
            Nose(Gap, 0, .672, .48, .687, .485, .700, 0, .688) with { Depth = .03 },
            Nose(LampBowl, .53, .635, .92, .675, .95, .775, .72, .765, .57, .715) with { Until = 1, Round = .025, Depth = .022 },
            new(Side.Nose, HeadLamp, Outline.Circle(.645, .693, .034, 12)) { Depth = -.012 },
            new(Side.Nose, HeadLamp, Outline.Circle(.745, .712, .034, 12)) { Depth = -.012 },
            Nose(HeadLamp, .58, .66, .80, .68, .80, .74, .60, .72) with { From = 1, Until = 1 },
            Nose(DayLight, .545, .636, .92, .676, .93, .692, .552, .652) with { Until = 1 },
            Nose(Indicator, .80, .735, .93, .75, .94, .768, .80, .758),
            Nose(Gap, 0, .265, .50, .27, .57, .40, .50, .455, 0, .455) with { Until = 1, Depth = .045, Round = .03 },
            Nose(Plastic, 0, .345, .50, .345, .50, .365, 0, .365) with { Depth = -.03 },
            Nose(Gap, .69, .28, .80, .31, .815, .50, .74, .52) with { Round = .02, Depth = .025 },
            Nose(FogLamp, .715, .325, .775, .34, .78, .375, .72, .36),
            // Tail lamps reach round the corner, with a bright hook.
            Tail(TailGlass, .50, .845, .95, .82, .95, 1.0, .53, .985) with { Until = 1, Round = .025, Depth = -.008 },
            Tail(TailLamp, .545, .955, .93, .965, .93, .985, .55, .972) with { Until = 1 },
            Tail(TailLamp, .545, .86, .565, .86, .572, .972, .55, .972),
            Tail(BrakeLamp, .60, .905, .93, .905, .93, .945, .605, .94) with { Until = 1 },
            Tail(Indicator, .74, .85, .93, .838, .93, .885, .74, .885),
            Tail(ReverseLamp, .60, .855, .715, .85, .715, .885, .60, .885),
            Tail(Plastic, 0, .1, .82, .1, .70, .40, 0, .40) with { Until = 1 },
            Tail(TailGlass, .64, .43, .80, .44, .80, .465, .64, .455),
            Tail(Gap, 0, .66, .29, .66, .29, .815, 0, .815) with { Round = .02, Depth = .018 }
        ],
        Seams =
        [
            (Side.Flank, [.93, .96, .90, .62, .82, .32, .72, .26, -.30, .26, -.33, .55, -.325, .98]),
            (Side.Flank, [-.30, .26, -.78, .26, -.93, .45, -1.10, .72, -1.15, 1.02]),
            (Side.Top, [.69, 1.12, .73, 1.45, .66, 1.78, .42, 1.915, 0, 1.95]),
            (Side.Tail, [.66, 1.05, .655, .80, .60, .53, 0, .53])
        ],
        FrontAxle = new(1.35, 1.55, wheel, new(1.35, .335, .37)),
        RearAxle = new(-1.30, 1.55, wheel, new(-1.30, .335, .37)),
        FrontPlate = .535,
        RearPlate = .735,
        Mirror = new(.935f, 1.035f, .70f),
        Handles = [(-.17, .85), (-.90, .88)],
        Exhausts = [new(.50f, .275f, -2.07f)],
        Interior = new CarInterior
        {
            Driver = new(-.36f, .50f, -.10f),
            Look = new(0x3D434E, 0x6D7D9A, 0xC9D3E2, 0x1C1E23, HoodShape.Round),
            Rows = [-.98],
            DashTop = .97,
            DashRear = .58,
            DashFront = 1.06,
            RearEnd = -1.80,
            Mirror = new(0, 1.30f, .42f)
        },
        Extras = (builder, level) => RoofSpoiler.Add(builder, cabin, length: .17f, level)
    });
}
