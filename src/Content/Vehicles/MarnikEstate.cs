using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A long, calm estate car with rails on its roof.</summary>
internal static class MarnikEstate
{
    private static readonly WheelShape wheel = new(0.33, 0.22, 0.232) { Spokes = 10, Fill = 0.40 };

    private static readonly Loft cabin = new()
    {
        Front = new(0, 1.31, .5, .88, .9, .48, 1, .33),
        Rear = new(0, -2.28, .3, -2.235, .6, -2.14, .88, -1.98, 1, -1.86),
        HalfWidth = new(1.2, .75, .4, .79, -.6, .80, -1.6, .785, -2.2, .745),
        Flank = new(0, 1, .3, .965, .6, .90, .85, .83, .95, .785, 1, .725),
        Lower = new(1.3, .88, 1, .90, 0, .93, -1.2, .96, -2.3, .985),
        Upper = new(.5, 1.37, .1, 1.405, -.5, 1.42, -1.2, 1.41, -1.8, 1.38, -2, 1.36),
        Crown = new(.5, .03, -.5, .04, -2, .03),
        FrontCorner = new(.26, 2.4),
        RearCorner = new(.18, 3.2),
        Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .25, .6, 1], 15, [0, .5, .87, 1])
    };

    public static VehicleModel Make() => CarBody.Build(Shape("Marnik_Estate", Color.Hex(0x5E7F4B), coupling: null));

    public static VehicleModel MakeWithCaravan() =>
        CarBody.Build(Shape("Marnik_Caravan", Color.Hex(0xF1EFE8), new Vector3(0, .46f, -2.55f))) with { Trailer = CarTrailers.Caravan() };

    /// <param name="coupling">Ball of a tow bar; null: none.</param>
    private static CarShape Shape(string name, Color paint, Vector3? coupling) => new()
    {
        Name = name,
        Paint = paint,
        PlateText = "MK 481",
        Coupling = coupling,
        Tub = new Loft
        {
            Front = new(0, 2.22, .1, 2.30, .3, 2.35, .5, 2.355, .7, 2.34, .84, 2.27, 1, 2.13),
            Rear = new(0, -2.32, .12, -2.40, .3, -2.43, .5, -2.42, .58, -2.385, .8, -2.37, 1, -2.335),
            HalfWidth = new(2.1, .83, 1.9, .875, 1.4, .905, .7, .898, -.5, .902, -1.4, .915, -2, .895, -2.3, .85),
            Flank = new(0, .93, .08, .97, .2, .985, .42, .978, .62, .988, .74, 1, .78, .992, .9, .958, 1, .91),
            Lower = new(2.35, .215, 2, .18, 0, .165, -2.1, .19, -2.4, .27),
            Upper = new(2.35, .74, 2.1, .80, 1.7, .865, 1.3, .91, 1, .935, 0, .96, -1.4, .995, -2.35, 1.015),
            Crown = new(2.35, .02, 2, .035, 1.6, .045, 1, .04, 0, .02, -2.4, .02),
            FrontCorner = new(.42, 3),
            RearCorner = new(.26, 3.4),
            Crease = .74,
            Flanks = [new(1.4, .60, .6, .42, .018), new(-1.4, .62, .66, .45, .02), new(0, .44, 1.1, .26, -.022)],
            Domes = [new(1.6, .40, .8, .2, .012)],
            Grid = new([0, .08, .22, .36, .5, .62, .74, .78, .9, .96, 1], [.05, .2, .4, .7, 1], 21, [0, .24, .5, .74, .9, 1])
        },
        Cabin = cabin,
        NoseFrom = 1.78,
        TailFrom = -2.05,
        Patches =
        [
            Windscreen(Black, 0, .9, .73, .9, .585, 1.385, 0, 1.40) with { Until = 1 },
            Windscreen(Glass, 0, .975, .675, .975, .555, 1.345, .3, 1.362, 0, 1.368) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, 1.03, .68, 1.03, .585, 1.375, 0, 1.38) with { Until = 1 },
            RearWindow(Glass, 0, 1.07, .62, 1.07, .54, 1.325, 0, 1.335) with { IsWindow = true, Round = .05 },
            SideWindow(Black, 1.10, .965, .39, 1.35, -.4, 1.38, -1.2, 1.372, -1.80, 1.335, -2.06, 1.18, -2.02, 1.035, -.6, .985) with { Until = 1 },
            SideWindow(Glass, .98, .985, .725, 1.125, .68, .987) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .63, .99, .675, 1.155, .385, 1.32, -.30, 1.346, -.32, 1.0) with { IsWindow = true, Round = .025 },
            SideWindow(Glass, -.40, 1.003, -.38, 1.348, -1.08, 1.340, -1.15, 1.022) with { IsWindow = true, Round = .025 },
            SideWindow(Glass, -1.21, 1.026, -1.14, 1.338, -1.78, 1.303, -2.0, 1.17, -1.96, 1.055) with { IsWindow = true, Round = .03 },
            // Bright line along the foot of the windows.
            SideWindow(Chrome, 1.08, .955, 1.06, .969, -.6, .989, -2.03, 1.040, -2.04, 1.026, -.6, .975),
            // Upright grille with a bright frame and thin ribs.
            Nose(Chrome, 0, .545, .40, .555, .455, .74, 0, .745) with { Until = 1, Round = .03, Depth = -.008 },
            Nose(Gap, 0, .560, .385, .570, .435, .726, 0, .731) with { Until = 1, Round = .025, Depth = .035 },
            Nose(Steel, 0, .595, .395, .602, .398, .610, 0, .603) with { Depth = -.018 },
            Nose(Steel, 0, .637, .405, .644, .408, .652, 0, .645) with { Depth = -.018 },
            Nose(Steel, 0, .679, .415, .686, .418, .694, 0, .687) with { Depth = -.018 },
            Nose(LampBowl, .49, .635, .95, .665, .95, .765, .51, .745) with { Until = 1, Round = .025, Depth = .02 },
            Nose(HeadLamp, .53, .668, .635, .675, .64, .732, .535, .725) with { Depth = -.012, Round = .01, Until = 1 },
            Nose(HeadLamp, .66, .677, .765, .684, .77, .741, .665, .734) with { Depth = -.012, Round = .01, Until = 1 },
            Nose(DayLight, .49, .636, .95, .666, .95, .68, .49, .65) with { Until = 1 },
            Nose(DayLight, .49, .636, .506, .636, .522, .745, .508, .745),
            Nose(Indicator, .80, .725, .94, .735, .94, .755, .80, .745),
            Nose(Gap, 0, .27, .62, .275, .69, .42, 0, .415) with { Until = 1, Depth = .04, Round = .03 },
            Nose(Plastic, 0, .335, .62, .335, .62, .352, 0, .352) with { Depth = -.025 },
            Nose(FogLamp, .70, .36, .80, .365, .80, .395, .705, .39) with { Round = .01 },
            Nose(Chrome, .66, .333, .83, .34, .83, .348, .66, .341),
            // Tail lamps as an angle that climbs the side.
            Tail(TailGlass, .44, .80, .95, .79, .95, .99, .74, .985, .70, .90, .44, .895) with { Until = 1 },
            Tail(TailLamp, .47, .868, .72, .872, .765, .968, .93, .972, .93, .955, .785, .95, .735, .852, .47, .85),
            Tail(BrakeLamp, .80, .86, .93, .86, .93, .94, .80, .94) with { Until = 1 },
            Tail(Indicator, .73, .805, .93, .80, .93, .84, .73, .84),
            Tail(ReverseLamp, .50, .81, .68, .808, .68, .838, .50, .838),
            Tail(Chrome, 0, .80, .42, .80, .42, .815, 0, .815),
            Tail(Plastic, 0, .1, .85, .1, .74, .36, 0, .36) with { Until = 1 },
            Tail(TailGlass, .66, .42, .84, .43, .84, .452, .66, .442),
            Tail(Gap, 0, .64, .29, .64, .29, .78, 0, .78) with { Round = .02, Depth = .015 }
        ],
        Seams =
        [
            (Side.Flank, [1.0, .95, .97, .62, .90, .32, .80, .26, -.33, .26, -.36, .55, -.35, .975]),
            (Side.Flank, [-.33, .26, -.85, .26, -1.02, .45, -1.16, .72, -1.13, 1.0]),
            (Side.Top, [.71, 1.2, .76, 1.6, .70, 1.95, .45, 2.12, 0, 2.16]),
            (Side.Tail, [.68, 1.03, .67, .78, .62, .53, 0, .53])
        ],
        FrontAxle = new(1.4, 1.57, wheel, new(1.4, .34, .375)),
        RearAxle = new(-1.4, 1.57, wheel, new(-1.4, .34, .375)),
        FrontPlate = .48,
        RearPlate = .71,
        Mirror = new(.955f, 1.03f, .78f),
        Handles = [(-.20, .85), (-1.0, .87)],
        Exhausts = [new(.56f, .275f, -2.42f)],
        Interior = new CarInterior
        {
            Driver = new(-.37f, .50f, -.05f),
            Look = new(0x4A4037, 0xCB9D6C, 0xF0E4CE, 0x3A2C22, HoodShape.Round),
            Rows = [-.98],
            DashTop = .965,
            DashRear = .63,
            DashFront = 1.14,
            RearEnd = -2.15,
            Mirror = new(0, 1.29f, .48f)
        },
        Extras = (builder, level) =>
        {
            RoofSpoiler.Add(builder, cabin, length: .13f, level);
            builder.Finish = Steel;
            foreach (int side in new[] { -1, 1 })
            {
                Vector3 front = new(side * .545f, 1.437f, .10f), middle = new(side * .56f, 1.458f, -.8f), rear = new(side * .54f, 1.42f, -1.72f);
                builder.Rod(front, middle, .011f, .011f, level == 0 ? 6 : 3);
                builder.Rod(middle, rear, .011f, .011f, level == 0 ? 6 : 3);
                foreach (var foot in new[] { front, middle, rear }) builder.Box(foot - new Vector3(0, .018f, 0), new(.024f, .036f, .07f));
            }
        }
    };
}
