using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A tiny town car with round eyes and three doors.</summary>
internal static class Pelka
{
    private static readonly WheelShape wheel = new(0.29, 0.175, 0.188) { Spokes = 8, Fill = 0.55, Finish = White };

    private static readonly Loft cabin = new()
    {
        Front = new(0, 1.06, .5, .72, .9, .38, 1, .25),
        Rear = new(0, -1.66, .3, -1.63, .6, -1.55, .88, -1.42, 1, -1.31),
        HalfWidth = new(.9, .665, .4, .71, -.5, .72, -1.1, .705, -1.5, .665),
        Flank = new(0, 1, .3, .97, .6, .91, .85, .84, .95, .79, 1, .72),
        Lower = new(1.1, .83, 0, .88, -1.6, .93),
        Upper = new(.4, 1.40, .1, 1.435, -.4, 1.45, -1, 1.43, -1.4, 1.39),
        Crown = new(.4, .035, -.4, .045, -1.4, .035),
        FrontCorner = new(.26, 2.2),
        RearCorner = new(.2, 2.8),
        Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .25, .6, 1], 13, [0, .5, .87, 1])
    };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "Pelka_S",
        Paint = Color.Hex(0xF2C230),
        PlateText = "PS 75",
        Tub = new Loft
        {
            Front = new(0, 1.62, .1, 1.69, .3, 1.73, .5, 1.735, .7, 1.71, .85, 1.63, 1, 1.47),
            Rear = new(0, -1.66, .12, -1.74, .3, -1.77, .48, -1.755, .56, -1.72, .8, -1.71, 1, -1.67),
            HalfWidth = new(1.5, .74, 1.3, .785, 1.05, .81, .5, .805, -.4, .808, -1.1, .82, -1.4, .805, -1.6, .76),
            Flank = new(0, .93, .08, .97, .2, .985, .42, .985, .62, .996, .72, 1, .8, .985, .9, .955, .96, .925, 1, .89),
            Lower = new(1.7, .21, 1.4, .18, 0, .17, -1.4, .185, -1.7, .26),
            Upper = new(1.73, .74, 1.5, .82, 1.25, .885, 1, .915, .7, .925, 0, .945, -1, .985, -1.7, 1.0),
            Crown = new(1.73, .035, 1.4, .05, 1, .045, 0, .02, -1.7, .02),
            FrontCorner = new(.42, 2.4),
            RearCorner = new(.28, 2.8),
            Flanks = [new(1.1, .52, .52, .42, .026), new(-1.1, .54, .55, .42, .026), new(0, .44, .75, .24, -.018)],
            Domes = [new(1.12, .58, .48, .26, .03)],
            Grid = new([0, .08, .22, .36, .5, .62, .72, .8, .9, .96, 1], [.05, .2, .4, .7, 1], 18, [0, .24, .5, .72, .9, 1])
        },
        Cabin = cabin,
        NoseFrom = 1.26,
        TailFrom = -1.42,
        Patches =
        [
            Windscreen(Black, 0, .86, .66, .86, .52, 1.42, 0, 1.435) with { Until = 1 },
            Windscreen(Glass, 0, .955, .60, .955, .49, 1.38, .25, 1.395, 0, 1.40) with { IsWindow = true, Round = .04 },
            RearWindow(Black, 0, 1.02, .58, 1.02, .50, 1.38, 0, 1.39) with { Until = 1, Round = .05 },
            RearWindow(Glass, 0, 1.055, .54, 1.055, .47, 1.335, 0, 1.345) with { IsWindow = true, Round = .08 },
            SideWindow(Black, .86, .945, .30, 1.36, -.4, 1.40, -.92, 1.375, -1.20, 1.27, -1.24, 1.10, -1.10, 1.0, -.4, .968) with { Until = 1 },
            SideWindow(Glass, .735, .968, .57, 1.09, .525, .970) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .475, .972, .525, 1.13, .295, 1.325, -.42, 1.365, -.45, .988) with { IsWindow = true, Round = .04 },
            SideWindow(Glass, -.53, .995, -.50, 1.365, -.90, 1.34, -1.13, 1.255, -1.17, 1.11, -1.07, 1.03) with { IsWindow = true, Round = .05 },
            // Round eyes in bright rings and a small smile.
            new(Side.Nose, Chrome, Outline.Circle(.545, .715, .112, 20)) { Until = 1, Depth = -.014 },
            new(Side.Nose, LampBowl, Outline.Circle(.545, .715, .094, 18)) { Until = 1, Depth = .022 },
            new(Side.Nose, HeadLamp, Outline.Circle(.545, .715, .056, 14)) { Until = 1, Depth = -.016 },
            new(Side.Nose, DayLight, Outline.Of(.467, .70, .480, .70, .480, .73, .467, .73)),
            Nose(Indicator, .68, .60, .76, .615, .76, .65, .685, .635) with { Round = .01 },
            Nose(Black, 0, .615, .30, .635, .345, .675, 0, .655) with { Until = 1, Round = .02, Depth = .012 },
            Nose(Chrome, 0, .632, .31, .652, .312, .660, 0, .640) with { Depth = -.012 },
            Nose(Gap, 0, .275, .44, .28, .50, .40, 0, .395) with { Until = 1, Depth = .035, Round = .04 },
            Nose(Plastic, 0, .325, .42, .325, .42, .34, 0, .34) with { Depth = -.02 },
            new(Side.Nose, FogLamp, Outline.Circle(.60, .345, .034, 12)) { Depth = .01 },
            // Round lamps behind, too.
            new(Side.Tail, Chrome, Outline.Circle(.585, .80, .098, 18)) { Depth = -.010 },
            new(Side.Tail, TailGlass, Outline.Circle(.585, .80, .088, 18)) { Until = 1, Depth = .006 },
            new(Side.Tail, TailLamp, Outline.Circle(.585, .80, .070, 16)) { Until = 1 },
            new(Side.Tail, BrakeLamp, Outline.Circle(.585, .80, .044, 14)) { Until = 1 },
            new(Side.Tail, Indicator, Outline.Circle(.615, .655, .038, 12)) { Depth = -.005 },
            new(Side.Tail, ReverseLamp, Outline.Circle(.525, .655, .034, 12)) { Depth = -.005 },
            Tail(Plastic, 0, .1, .74, .1, .62, .36, 0, .36) with { Until = 1 },
            Tail(Gap, 0, .60, .285, .60, .285, .75, 0, .75) with { Round = .02, Depth = .015 }
        ],
        Seams =
        [
            (Side.Flank, [.78, .93, .74, .60, .66, .32, .56, .255, -.40, .255, -.49, .50, -.48, .96]),
            (Side.Top, [.58, .98, .60, 1.22, .50, 1.42, .28, 1.52, 0, 1.55]),
            (Side.Tail, [.60, 1.0, .50, .74, .47, .48, 0, .48])
        ],
        FrontAxle = new(1.1, 1.42, wheel, new(1.1, .30, .335) { From = .24 }),
        RearAxle = new(-1.1, 1.42, wheel, new(-1.1, .30, .335) { From = .24 }),
        FrontPlate = .495,
        RearPlate = .675,
        Mirror = new(.865f, 1.01f, .60f),
        MirrorSize = new(.17f, .13f, .11f),
        Handles = [(-.34, .855)],
        Exhausts = [new(.40f, .265f, -1.76f)],
        Interior = new CarInterior
        {
            Driver = new(-.33f, .52f, -.16f),
            Look = new(0x4D4E54, 0xFFFFDD, 0xF2C230, 0xEDE6D4, HoodShape.Round),
            Rows = [-.86],
            Across = 2,
            DashTop = .945,
            DashRear = .46,
            DashFront = .90,
            RearEnd = -1.5,
            Mirror = new(0, 1.32f, .40f)
        },
        Extras = (builder, level) => RoofSpoiler.Add(builder, cabin, length: .09f, level)
    });
}
