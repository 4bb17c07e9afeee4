using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>An honest hatchback with five doors.</summary>
internal static class Torvan
{
    private static readonly WheelShape wheel = new(0.325, 0.21, 0.222) { Spokes = 5, Forked = true };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "Torvan_T150",
        Paint = Color.Hex(0x5B9BD5),
        PlateText = "HK 150",
        Tub = new Loft
        {
            Front = new(0, 2.08, .12, 2.16, .3, 2.2, .52, 2.19, .72, 2.15, .9, 2.08, 1, 1.98),
            Rear = new(0, -1.98, .12, -2.07, .3, -2.1, .46, -2.09, .55, -2.05, .8, -2.035, 1, -1.99),
            HalfWidth = new(2, .8, 1.75, .85, 1.35, .885, .6, .872, -.5, .875, -1.3, .895, -1.75, .87, -2, .82),
            Flank = new(0, .935, .08, .975, .2, .985, .42, .972, .6, .985, .7, 1, .74, .995, .9, .955, 1, .905),
            Lower = new(2.2, .21, 1.8, .18, 0, .165, -1.8, .19, -2.1, .27),
            Upper = new(2.2, .735, 2, .765, 1.6, .83, 1.3, .885, 1, .925, 0, .955, -1.2, 1, -2.1, 1.03),
            Crown = new(2.2, .01, 1.95, .03, 1.5, .075, .9, .055, 0, .02, -2.1, .02),
            FrontCorner = new(.36, 3),
            RearCorner = new(.25, 3.4),
            Crease = .7,
            Grid = new([0, .08, .24, .44, .6, .7, .74, .88, .96, 1], [.045, .18, .4, .7, 1], 18, [0, .24, .44, .7, .88, 1], [0, .3, .7, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.1, .5, .72, .92, .34, 1, .22),
            Rear = new(0, -2.03, .3, -1.95, .9, -1.6, 1, -1.53),
            HalfWidth = new(1, .765, .3, .8, -.5, .805, -1.45, .775, -1.85, .7),
            Flank = new(0, 1, .5, .91, .85, .815, .95, .775, 1, .73),
            Lower = new(1.2, .88, 1, .915, 0, .94, -1.2, .985, -2.1, 1.01),
            Upper = new(.4, 1.35, .1, 1.39, -.3, 1.405, -.9, 1.38, -1.4, 1.325, -1.6, 1.295),
            Crown = new(.4, .035, -.4, .05, -1.8, .035),
            FrontCorner = new(.25, 2.3),
            RearCorner = new(.2, 2.8),
            Grid = new([0, .25, .5, .75, .88, .95, 1], [.06, .3, .65, 1], 12, [0, .5, .88, 1], [0, 1])
        },
        NoseFrom = 1.66,
        TailFrom = -1.72,
        Patches =
        [
            Windscreen(Black, 0, .9, .72, .9, .55, 1.37, 0, 1.37) with { Until = 2 },
            Windscreen(Glass, 0, .955, .68, .955, .535, 1.34, .3, 1.355, 0, 1.355) with { IsWindow = true },
            RearWindow(Black, 0, 1.045, .69, 1.045, .58, 1.32, 0, 1.32) with { Until = 2 },
            RearWindow(Glass, 0, 1.07, .63, 1.07, .54, 1.265, 0, 1.265) with { IsWindow = true, Round = .05 },
            SideWindow(Black, .93, .965, .28, 1.315, -.35, 1.355, -.95, 1.328, -1.2, 1.27, -1.42, 1.115, -1.3, 1.04, -.5, .975) with { Until = 2 },
            SideWindow(Glass, .8, .985, .6, 1.115, .56, .985) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .52, .985, .56, 1.135, .28, 1.285, -.27, 1.328, -.29, .992) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -.36, .997, -.34, 1.331, -.92, 1.308, -.98, 1.025) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -1.02, 1.035, -.97, 1.3, -1.17, 1.25, -1.35, 1.115, -1.27, 1.06) with { IsWindow = true, Round = .03 },
            Nose(Gap, 0, .27, .5, .27, .6, .42, .56, .47, 0, .47) with { Until = 2, Depth = .03, Round = .03 },
            Nose(Black, 0, .575, .46, .575, .5, .68, 0, .68),
            Nose(Chrome, 0, .6, .46, .6, .47, .615, 0, .615),
            Nose(LampBowl, .49, .575, .95, .64, .95, .755, .66, .72, .5, .68) with { Until = 2, Round = .02 },
            Nose(HeadLamp, .53, .6, .64, .614, .645, .69, .54, .655) with { Until = 1, Round = .02 },
            Nose(HeadLamp, .665, .618, .76, .632, .765, .72, .67, .7) with { Round = .02 },
            Nose(DayLight, .51, .577, .95, .64, .95, .662, .51, .595) with { Until = 1 },
            Nose(Gap, .66, .3, .8, .33, .79, .43, .68, .44) with { Round = .02, Depth = .02 },
            Nose(FogLamp, .7, .35, .76, .355, .755, .4, .7, .4) with { Round = .02 },
            Tail(TailGlass, .47, .835, .95, .8, .95, .985, .54, .965) with { Until = 2, Round = .02 },
            Tail(TailLamp, .53, .93, .95, .945, .95, .91, .52, .9) with { Until = 1 },
            Tail(Indicator, .72, .835, .95, .815, .95, .86, .72, .875),
            Tail(ReverseLamp, .54, .845, .7, .835, .7, .875, .54, .88),
            Tail(TailGlass, .62, .45, .8, .46, .8, .49, .62, .48),
            Tail(Plastic, 0, .1, .8, .1, .68, .42, 0, .42) with { Until = 1 }
        ],
        Seams =
        [
            (Side.Flank, [.90, .95, .86, .62, .80, .30, .70, .255, -.30, .255, -.33, .55, -.325, .97]),
            (Side.Flank, [-.30, .255, -.80, .255, -.95, .45, -1.10, .72, -1.07, 1.0]),
            (Side.Top, [.70, 1.08, .74, 1.5, .66, 1.93, .40, 2.08, 0, 2.12]),
            (Side.Tail, [.72, 1.03, .71, .80, .62, .555, 0, .555])
        ],
        FrontAxle = new(1.35, 1.55, wheel, new(1.35, .335, .375)),
        RearAxle = new(-1.30, 1.55, wheel, new(-1.30, .335, .375)),
        FrontPlate = (.515, 2.205),
        RearPlate = (.72, -2.062),
        Mirror = new(.945f, 1.02f, .66f),
        Handles = [(-.17, .83), (-.93, .86)],
        Exhausts = [new(.45f, .285f, -2.07f)],
        Interior = new CarInterior
        {
            Driver = new(-.36f, .50f, -.10f),
            Rows = [-.98],
            DashTop = .97,
            DashRear = .55,
            DashFront = 1.02,
            RearEnd = -1.85,
            Mirror = new(0, 1.27f, .36f)
        }
    });
}
