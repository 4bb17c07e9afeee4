using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A fast saloon with four doors and a short, high boot.</summary>
internal static class LindenMS
{
    private static readonly WheelShape wheel = new(0.34, 0.255, 0.252) { Spokes = 5, Forked = true, Fill = 0.36, Finish = DarkRim };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "LindenMS",
        Paint = Color.Hex(0x20242C),
        PlateText = "LM 340",
        Tub = new Loft
        {
            Front = new(0, 2.18, .1, 2.27, .3, 2.31, .5, 2.315, .7, 2.29, .85, 2.20, 1, 2.05),
            Rear = new(0, -2.34, .12, -2.43, .3, -2.47, .5, -2.46, .6, -2.42, .85, -2.42, 1, -2.42),
            HalfWidth = new(2.05, .83, 1.8, .885, 1.3, .918, .6, .90, -.4, .902, -1.3, .928, -1.9, .90, -2.3, .845),
            Flank = new(0, .93, .08, .97, .2, .985, .42, .972, .62, .984, .75, 1, .79, .992, .9, .955, 1, .895),
            Lower = new(2.3, .19, 2, .155, 0, .145, -2.1, .17, -2.45, .27),
            Upper = new(2.3, .70, 2.05, .765, 1.6, .845, 1.2, .895, .9, .91, 0, .935, -1.2, .985, -2, 1.0, -2.42, 1.015),
            Crown = new(2.3, .02, 1.9, .03, 1.5, .035, .9, .035, 0, .02, -1.8, .02, -2.42, .02),
            FrontCorner = new(.44, 2.8),
            RearCorner = new(.28, 3.2),
            Crease = .75,
            Flanks = [new(1.3, .58, .6, .4, .02), new(-1.3, .62, .7, .45, .026), new(0, .42, 1.0, .24, -.024)],
            Domes = [new(1.5, .40, .8, .2, .016)],
            Grid = new([0, .08, .22, .36, .5, .62, .75, .79, .9, .96, 1], [.05, .2, .4, .7, 1], 21, [0, .24, .5, .75, .9, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.19, .5, .74, .9, .32, 1, .17),
            Rear = new(0, -2.02, .3, -1.76, .6, -1.46, .9, -1.08, 1, -.94),
            HalfWidth = new(1.1, .735, .3, .775, -.5, .785, -1.3, .745, -1.9, .655),
            Flank = new(0, 1, .3, .955, .6, .885, .85, .81, .95, .765, 1, .70),
            Lower = new(1.2, .86, 0, .89, -1.2, .94, -2.0, .97),
            Upper = new(.3, 1.325, 0, 1.355, -.4, 1.37, -.9, 1.35, -1.1, 1.335),
            Crown = new(.3, .03, -.4, .045, -1.1, .035),
            FrontCorner = new(.27, 2.3),
            RearCorner = new(.22, 2.6),
            Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .3, .65, 1], 15, [0, .5, .87, 1])
        },
        NoseFrom = 1.72,
        TailFrom = -2.08,
        Sill = .22,
        Patches =
        [
            Windscreen(Black, 0, .86, .72, .86, .55, 1.345, 0, 1.36) with { Until = 1 },
            Windscreen(Glass, 0, .955, .645, .955, .52, 1.31, .3, 1.325, 0, 1.33) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, 1.0, .58, 1.0, .53, 1.345, 0, 1.355) with { Until = 1 },
            RearWindow(Glass, 0, 1.04, .54, 1.04, .49, 1.31, 0, 1.32) with { IsWindow = true, Round = .05 },
            SideWindow(Black, 1.0, .925, .24, 1.30, -.3, 1.335, -.85, 1.31, -1.52, 1.09, -1.56, 1.0, -.5, .955) with { Until = 1 },
            SideWindow(Glass, .87, .945, .60, 1.08, .555, .947) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .505, .95, .55, 1.11, .235, 1.272, -.29, 1.302, -.31, .965) with { IsWindow = true, Round = .025 },
            SideWindow(Glass, -.39, .97, -.37, 1.304, -.83, 1.284, -1.02, 1.22, -1.06, .995) with { IsWindow = true, Round = .025 },
            SideWindow(Glass, -1.11, 1.0, -1.08, 1.20, -1.44, 1.085, -1.48, 1.02) with { IsWindow = true, Round = .02 },
            // The nose is one dark mouth with a thin bright edge above.
            Nose(Gap, 0, .30, .40, .305, .52, .46, .43, .625, 0, .635) with { Until = 1, Depth = .04, Round = .03 },
            Nose(Black, 0, .565, .41, .557, .41, .573, 0, .581) with { Depth = -.02 },
            Nose(Black, 0, .505, .44, .497, .44, .513, 0, .521) with { Depth = -.02 },
            Nose(Black, 0, .36, .42, .36, .42, .376, 0, .376) with { Depth = -.02 },
            Nose(Chrome, 0, .636, .435, .626, .445, .637, 0, .648),
            Nose(LampBowl, .49, .615, .95, .645, .95, .735, .70, .715, .51, .665) with { Until = 1, Round = .02, Depth = .018 },
            Nose(HeadLamp, .58, .645, .69, .655, .69, .70, .59, .682) with { Depth = -.010, Round = .01, Until = 1 },
            Nose(HeadLamp, .71, .657, .81, .665, .81, .715, .71, .702) with { Depth = -.010, Round = .01, Until = 1 },
            Nose(DayLight, .49, .616, .93, .645, .93, .66, .492, .631) with { Until = 1 },
            Nose(DayLight, .555, .635, .568, .636, .568, .672, .555, .668),
            Nose(Indicator, .82, .70, .93, .712, .93, .728, .82, .715),
            Nose(Gap, .61, .26, .82, .28, .81, .45, .72, .43) with { Depth = .035, Round = .02 },
            Tail(TailGlass, .30, .80, .95, .77, .95, .93, .33, .90) with { Until = 1, Round = .02 },
            Tail(TailLamp, 0, .862, .93, .88, .93, .90, 0, .879) with { Until = 1 },
            Tail(BrakeLamp, .56, .815, .93, .80, .93, .862, .565, .85) with { Until = 1 },
            Tail(Indicator, .70, .785, .93, .775, .93, .797, .70, .81),
            Tail(ReverseLamp, .35, .808, .53, .80, .535, .83, .355, .835),
            Tail(Plastic, 0, .1, .84, .1, .72, .40, 0, .40) with { Until = 1 },
            Tail(Gap, 0, .51, .29, .51, .29, .66, 0, .66) with { Round = .02, Depth = .015 }
        ],
        Seams =
        [
            (Side.Flank, [.95, .91, .92, .60, .84, .30, .74, .235, -.32, .235, -.35, .55, -.345, .94]),
            (Side.Flank, [-.32, .235, -.78, .24, -.93, .45, -1.10, .72, -1.06, .97]),
            (Side.Top, [.69, 1.1, .74, 1.5, .67, 1.86, .42, 2.03, 0, 2.07]),
            (Side.Top, [0, -2.05, .60, -2.05, .66, -2.12, .68, -2.5]),
            (Side.Tail, [.68, 1.0, .665, .80, .56, .70, 0, .70])
        ],
        FrontAxle = new(1.3, 1.59, wheel, new(1.3, .35, .385) { From = .22 }),
        RearAxle = new(-1.3, 1.59, wheel, new(-1.3, .35, .385) { From = .22 }),
        FrontPlate = .435,
        RearPlate = .585,
        Mirror = new(.955f, .985f, .68f),
        MirrorSize = new(.20f, .115f, .11f),
        Handles = [(-.18, .82), (-.93, .845)],
        Exhausts = [new(.56f, .27f, -2.46f), new(.68f, .275f, -2.44f)],
        Interior = new CarInterior
        {
            Driver = new(-.37f, .44f, -.14f),
            Look = new(0x3D3029, 0x865332, 0xD9C08A, 0x4A2A18),
            Rows = [-1.02],
            DashTop = .935,
            DashRear = .53,
            DashFront = 1.02,
            RearEnd = -1.82,
            Floor = .25,
            Mirror = new(0, 1.25f, .34f)
        },
        Extras = (builder, level) =>
        {
            // A small lip on the boot.
            builder.Finish = Paint;
            builder.Box(new(0, 1.034f, -2.37f), new(1.10f, .022f, .09f), level == 0 ? .009f : 0);
            builder.Finish = BrakeLamp;
            builder.Box(new(0, 1.02f, -2.422f), new(.30f, .012f, .01f));
        }
    });
}
