using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A pick-up with four doors that pulls trailers.</summary>
internal static class OrvikP4
{
    private static readonly WheelShape wheel = new(0.37, 0.25, 0.215) { Spokes = 6, Fill = 0.55 };

    /// <summary>The bed from its front wall to the tailgate, half its width, its floor and the rim.</summary>
    private const float BedFront = -1.02f, BedRear = -2.52f, BedHalf = 0.74f, BedFloor = 0.70f, BedRim = 1.115f;

    public static VehicleModel MakeWithBox() =>
        CarBody.Build(Shape("Orvik_P4_Box", Color.Hex(0xD8432F))) with { Trailer = CarTrailers.Box() };

    public static VehicleModel MakeWithBoat() =>
        CarBody.Build(Shape("Orvik_P4_Boat", Color.Hex(0x2F7F93))) with { Trailer = CarTrailers.Boat() };

    private static CarShape Shape(string name, Color paint) => new()
    {
        Name = name,
        Paint = paint,
        PlateText = "OV 180",
        Coupling = new Vector3(0, .46f, -2.74f),
        Tub = new Loft
        {
            Front = new(0, 2.12, .1, 2.20, .3, 2.24, .5, 2.235, .62, 2.20, .88, 2.18, 1, 2.06),
            Rear = new(0, -2.50, .1, -2.58, .28, -2.60, .36, -2.57, .42, -2.545, 1, -2.55),
            HalfWidth = new(2.0, .87, 1.8, .905, 1.35, .925, .6, .912, -1.3, .92, -2.3, .905, -2.5, .895),
            Flank = new(0, .94, .08, .975, .2, .985, .42, .978, .62, .988, .78, 1, .84, .992, .94, .968, 1, .94),
            Lower = new(2.2, .42, 1.8, .36, 0, .34, -2, .38, -2.55, .45),
            Upper = new(2.2, .98, 2, 1.02, 1.5, 1.065, 1.1, 1.09, 0, 1.10, -2.55, 1.12),
            Crown = new(2.2, .02, 1.6, .035, 1, .03, 0, .015, -2.5, .0),
            FrontCorner = new(.30, 3.4),
            RearCorner = new(.10, 6),
            Crease = .78,
            Flanks = [new(1.35, .72, .60, .42, .024), new(-1.30, .74, .60, .42, .024)],
            Domes = [new(1.5, .0, .8, .45, .025)],
            Grid = new([0, .08, .2, .34, .48, .62, .78, .84, .94, 1], [.05, .12, .19, .6, 1], 22, [0, .22, .5, .78, .94, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.17, .5, .82, .9, .50, 1, .36),
            Rear = new(0, -.98, .4, -.985, .8, -.96, .94, -.92, 1, -.84),
            HalfWidth = new(1.0, .775, .5, .82, -.4, .83, -.9, .82),
            Flank = new(0, 1, .3, .975, .6, .925, .85, .865, .95, .82, 1, .75),
            Lower = new(1.2, 1.03, 0, 1.05, -1, 1.05),
            Upper = new(.5, 1.70, .2, 1.735, -.3, 1.745, -.9, 1.73),
            Crown = new(.5, .025, -.3, .035, -.9, .03),
            FrontCorner = new(.24, 2.6),
            RearCorner = new(.14, 3.6),
            Grid = new([0, .2, .4, .6, .75, .87, .95, 1], [.07, .25, .6, 1], 13, [0, .5, .87, 1])
        },
        NoseFrom = 1.84,
        TailFrom = -2.44,
        Sill = .42,
        Patches =
        [
            Windscreen(Black, 0, 1.05, .78, 1.05, .645, 1.71, 0, 1.725) with { Until = 1 },
            Windscreen(Glass, 0, 1.125, .725, 1.125, .61, 1.675, .3, 1.69, 0, 1.695) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, 1.20, .66, 1.20, .62, 1.64, 0, 1.65) with { Until = 1, Round = .04 },
            RearWindow(Glass, 0, 1.235, .625, 1.235, .59, 1.605, 0, 1.61) with { IsWindow = true, Round = .05 },
            SideWindow(Black, 1.02, 1.115, .44, 1.65, -.2, 1.685, -.80, 1.665, -.90, 1.56, -.90, 1.125) with { Until = 1 },
            SideWindow(Glass, .87, 1.14, .705, 1.325, .66, 1.14) with { IsWindow = true, Round = .02 },
            SideWindow(Glass, .61, 1.14, .655, 1.365, .44, 1.60, -.12, 1.648, -.14, 1.145) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -.22, 1.148, -.20, 1.65, -.76, 1.632, -.85, 1.55, -.85, 1.15) with { IsWindow = true, Round = .03 },
            // A tall grille with one strong bar.
            Nose(Black, 0, .66, .50, .67, .53, .955, 0, .955) with { Until = 1, Depth = -.014, Round = .04 },
            Nose(Gap, 0, .69, .46, .70, .475, .79, 0, .785) with { Until = 1, Depth = .04, Round = .015 },
            Nose(Gap, 0, .845, .48, .85, .495, .925, 0, .925) with { Until = 1, Depth = .04, Round = .015 },
            Nose(Chrome, 0, .80, .51, .805, .512, .828, 0, .824) with { Until = 1, Depth = -.008 },
            Nose(LampBowl, .56, .76, .95, .765, .95, .95, .575, .945) with { Until = 1, Depth = .018, Round = .02 },
            Nose(HeadLamp, .60, .80, .735, .803, .735, .905, .61, .90) with { Until = 1, Depth = -.012, Round = .015 },
            Nose(DayLight, .565, .925, .93, .93, .93, .946, .568, .941) with { Until = 1 },
            Nose(DayLight, .565, .765, .93, .77, .93, .782, .566, .777),
            Nose(Indicator, .77, .81, .93, .815, .93, .90, .77, .895),
            Nose(Plastic, 0, .35, .95, .35, .95, .60, .80, .64, .6, .58, 0, .58) with { Until = 1 },
            Nose(Gap, 0, .44, .50, .44, .53, .535, 0, .535) with { Until = 1, Depth = .03, Round = .02 },
            Nose(FogLamp, .66, .47, .77, .475, .77, .53, .665, .525) with { Depth = .01, Round = .015 },
            Tail(TailGlass, .80, .70, .95, .70, .95, 1.07, .80, 1.07) with { Until = 1, Depth = -.006 },
            Tail(TailLamp, .815, .965, .93, .965, .93, 1.05, .815, 1.05) with { Until = 1 },
            Tail(BrakeLamp, .815, .88, .93, .88, .93, .95, .815, .95) with { Until = 1 },
            Tail(Indicator, .815, .80, .93, .80, .93, .865, .815, .865),
            Tail(ReverseLamp, .815, .72, .93, .72, .93, .785, .815, .785),
            Tail(Gap, 0, .985, .13, .985, .13, 1.03, 0, 1.03) with { Depth = .012, Round = .01 },
            Tail(Chrome, 0, .40, .95, .40, .95, .60, 0, .60) with { Until = 1 },
            Tail(Gap, 0, .46, .27, .46, .27, .59, 0, .59)
        ],
        Seams =
        [
            (Side.Flank, [.95, 1.08, .93, .72, .86, .43, -.13, .43, -.16, .72, -.15, 1.10]),
            (Side.Flank, [-.13, .43, -.72, .43, -.80, .60, -.93, .80, -.92, 1.11]),
            (Side.Flank, [-.985, .43, -.985, 1.12]),
            (Side.Top, [.74, 1.10, .77, 1.5, .74, 1.88, .56, 2.02, 0, 2.05]),
            (Side.Tail, [.775, 1.12, .775, .64, 0, .64])
        ],
        FrontAxle = new(1.35, 1.62, wheel, new(1.35, .40, .43) { Moulding = Plastic, Lip = .06, Out = .022, From = .43 }),
        RearAxle = new(-1.30, 1.62, wheel, new(-1.30, .40, .43) { Moulding = Plastic, Lip = .06, Out = .022, From = .43 }),
        FrontPlate = .575,
        RearPlate = .525,
        Mirror = new(1.015f, 1.19f, .72f),
        MirrorSize = new(.21f, .19f, .12f),
        Handles = [(.0, .97), (-.78, .975)],
        Exhausts = [new(.52f, .40f, -2.52f)],
        Interior = new CarInterior
        {
            Driver = new(-.39f, .72f, -.05f),
            Look = new(0x41463D, 0x7A805E, 0xE98A1F, 0x22231F),
            Rows = [-.74],
            DashTop = 1.115,
            DashRear = .60,
            DashFront = 1.02,
            RearEnd = -.92,
            Floor = .44,
            Mirror = new(0, 1.60f, .50f)
        },
        Cuts = [Outline.Of(0, BedFront, BedHalf, BedFront, BedHalf, BedRear, 0, BedRear)],
        Extras = AddBed
    };

    private static void AddBed(MeshBuilder builder, int level)
    {
        builder.Finish = Plastic;
        Vector3 a = new(-BedHalf, BedFloor, BedRear), b = new(-BedHalf, BedFloor, BedFront), c = new(BedHalf, BedFloor, BedFront),
            d = new(BedHalf, BedFloor, BedRear), up = new(0, BedRim - BedFloor, 0);
        builder.Quad(a, b, c, d);
        builder.Quad(a + up, b + up, b, a);
        builder.Quad(b + up, c + up, c, b);
        builder.Quad(c + up, d + up, d, c);
        builder.Quad(d + up, a + up, a, d);
        // Room for the wheels.
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .61f, .80f, -1.30f), new(.28f, .24f, .92f), level == 0 ? .03f : 0);
        if (level > 0) return;
        builder.Finish = Black;
        for (int i = -4; i <= 4; i++) builder.Box(new(i * .15f, BedFloor + .008f, (BedFront + BedRear) / 2), new(.05f, .016f, 1.46f));
        foreach (int side in new[] { -1, 1 })
        {
            builder.Finish = Plastic;
            builder.Box(new(side * .795f, BedRim + .012f, -1.77f), new(.11f, .024f, 1.50f), .008f);
            // Bar behind the cab.
            builder.Finish = Black;
            builder.Rod(new(side * .76f, BedRim, -1.12f), new(side * .66f, 1.66f, -1.10f), .03f, .03f, 8);
            builder.Rod(new(side * .76f, BedRim, -1.62f), new(side * .66f, 1.64f, -1.12f), .022f, .022f, 8);
        }

        builder.Rod(new(-.68f, 1.66f, -1.10f), new(.68f, 1.66f, -1.10f), .03f, .03f, 8);
        SolidLetters.Add(builder, "ORVIK", new(0, .87f, -2.556f), Vector3.UnitX, Vector3.UnitY, .12f);
    }
}
