using Kerbline.Content.Vehicles.Bodies;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A light, low coupé with two seats.</summary>
internal static class KestoCX
{
    private static readonly WheelShape front = new(0.335, 0.235, 0.25) { Spokes = 10, Fill = 0.36, Finish = DarkRim };
    private static readonly WheelShape rear = new(0.34, 0.285, 0.255) { Spokes = 10, Fill = 0.36, Finish = DarkRim };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "KestoCX",
        Paint = Color.Hex(0xD8432F),
        PlateText = "CX 320",
        Tub = new Loft
        {
            Front = new(0, 2.10, .1, 2.16, .3, 2.18, .55, 2.15, .8, 2.06, 1, 1.92),
            Rear = new(0, -2.02, .15, -2.12, .4, -2.17, .65, -2.16, .85, -2.175, 1, -2.17),
            HalfWidth = new(1.9, .84, 1.65, .89, 1.3, .92, .6, .875, -.3, .868, -.8, .895, -1.3, .935, -1.8, .905, -2.05, .85),
            Flank = new(0, .93, .1, .975, .25, .98, .45, .958, .62, .985, .74, 1, .8, .99, .92, .94, 1, .885),
            Lower = new(2.2, .14, 1.8, .12, 0, .115, -1.7, .13, -2.15, .24),
            Upper = new(2.2, .55, 1.95, .60, 1.6, .705, 1.3, .755, .9, .75, 0, .775, -.7, .835, -1.3, .885, -1.8, .875, -2.17, .85),
            Crown = new(2.2, .02, 1.7, .012, 1.3, .01, .8, .04, 0, .03, -1.3, .01, -2.1, .02),
            FrontCorner = new(.42, 2.6),
            RearCorner = new(.26, 3.2),
            Crease = .74,
            Flanks = [new(1.30, .56, .55, .38, .022), new(-1.30, .58, .62, .42, .03), new(-.05, .40, .85, .22, -.026)],
            Domes = [new(1.35, .62, .55, .26, .03), new(-1.35, .64, .6, .26, .02)],
            Grid = new([0, .1, .25, .38, .5, .62, .74, .8, .92, 1], [.06, .2, .4, .7, 1], 21, [0, .25, .45, .74, .92, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.02, .5, .60, .9, .20, 1, .08),
            Rear = new(0, -1.92, .3, -1.62, .6, -1.27, .9, -.86, 1, -.72),
            HalfWidth = new(.9, .70, .2, .745, -.5, .74, -1.2, .68, -1.8, .58),
            Flank = new(0, 1, .5, .9, .85, .79, .95, .75, 1, .7),
            Lower = new(1.1, .72, .8, .72, 0, .735, -.7, .79, -1.3, .83, -2, .83),
            Upper = new(.2, 1.135, 0, 1.165, -.25, 1.18, -.55, 1.17, -.9, 1.13),
            Crown = new(.2, .03, -.25, .045, -.9, .035),
            FrontCorner = new(.3, 2.2),
            RearCorner = new(.2, 2.4),
            Grid = new([0, .25, .5, .75, .88, .95, 1], [.07, .35, .67, 1], 14, [0, .5, .88, 1])
        },
        NoseFrom = 1.66,
        TailFrom = -1.84,
        Sill = .195,
        Patches =
        [
            Windscreen(Black, 0, .70, .70, .70, .51, 1.16, 0, 1.17) with { Until = 1 },
            Windscreen(Glass, 0, .805, .615, .805, .485, 1.13, .25, 1.145, 0, 1.15) with { IsWindow = true, Round = .03 },
            RearWindow(Black, 0, .91, .45, .91, .49, 1.155, 0, 1.165) with { Until = 1 },
            RearWindow(Glass, 0, .94, .415, .94, .45, 1.125, 0, 1.135) with { IsWindow = true, Round = .04 },
            SideWindow(Black, .84, .785, .14, 1.105, -.3, 1.14, -.62, 1.105, -1.12, .925, -1, .885, -.5, .835) with { Until = 1 },
            SideWindow(Glass, .73, .805, .13, 1.08, -.28, 1.115, -.48, 1.10, -.54, .855) with { IsWindow = true, Round = .03 },
            SideWindow(Glass, -.61, .865, -.565, 1.08, -.64, 1.07, -1.02, .925) with { IsWindow = true, Round = .02 },
            // Air that has cooled the radiator leaves through the bonnet, that for the engine enters behind the doors.
            Top(Gap, .24, 1.40, .42, 1.36, .44, 1.47, .26, 1.53) with { Depth = .02 },
            Flank(Gap, -.60, .62, -.92, .70, -.87, .46, -.73, .36) with { Depth = .05, Round = .02 },
            Nose(Gap, 0, .215, .42, .215, .52, .385, 0, .385) with { Until = 1, Depth = .05, Round = .02 },
            Nose(Black, 0, .295, .45, .295, .45, .310, 0, .310) with { Depth = -.035 },
            Nose(Gap, .57, .22, .84, .24, .82, .37, .62, .385) with { Depth = .035, Round = .02 },
            Nose(LampBowl, .50, .505, .93, .575, .93, .70, .78, .645, .55, .575) with { Until = 1, Round = .02, Depth = .018 },
            new(Side.Nose, HeadLamp, Outline.Circle(.625, .565, .027, 12)) { Depth = -.010 },
            new(Side.Nose, HeadLamp, Outline.Circle(.715, .59, .027, 12)) { Depth = -.010 },
            Nose(HeadLamp, .58, .54, .78, .57, .78, .62, .60, .58) with { From = 1, Until = 1 },
            Nose(DayLight, .51, .506, .95, .578, .95, .595, .52, .521) with { Until = 1 },
            Nose(Indicator, .80, .645, .93, .69, .93, .702, .80, .655),
            // One thin line of light over the whole tail, four round lamps below it.
            Tail(Black, 0, .66, .97, .645, .97, .80, 0, .79) with { Until = 1, Depth = .012 },
            Tail(TailLamp, 0, .765, .97, .765, .97, .783, 0, .783) with { Until = 1 },
            new(Side.Tail, BrakeLamp, Outline.Circle(.70, .71, .036, 12)) { Depth = -.012, Until = 1 },
            new(Side.Tail, TailLamp, Outline.Circle(.57, .712, .036, 12)) { Depth = -.012 },
            Tail(Indicator, .78, .685, .94, .675, .94, .70, .78, .708),
            Tail(ReverseLamp, .36, .70, .50, .70, .50, .722, .36, .722),
            Tail(Plastic, 0, .15, .82, .15, .70, .42, 0, .42) with { Until = 1 },
            Tail(Gap, .40, .22, .71, .22, .69, .33, .40, .33) with { Depth = .03, Round = .03 },
            Tail(Gap, 0, .455, .28, .455, .29, .60, 0, .60) with { Depth = .015, Round = .02 }
        ],
        Seams =
        [
            (Side.Flank, [.80, .75, .82, .5, .74, .22, -.42, .22, -.58, .45, -.54, .82]),
            (Side.Top, [.64, 1.0, .60, 1.5, .50, 1.84, 0, 1.95])
        ],
        FrontAxle = new(1.3, 1.56, front, new(1.3, .35, .38) { From = .20 }),
        RearAxle = new(-1.3, 1.54, rear, new(-1.3, .35, .385) { From = .20 }),
        FrontPlate = .445,
        RearPlate = .527,
        Mirror = new(.945f, .885f, .55f),
        MirrorSize = new(.19f, .10f, .11f),
        Handles = [(-.40, .71)],
        Exhausts = [new(.50f, .27f, -2.15f), new(.62f, .27f, -2.15f)],
        Interior = new CarInterior
        {
            Driver = new(-.34f, .32f, -.42f),
            Look = new(0x27292D, 0x32353B, 0xE0382A, 0x17181B, HoodShape.Twin),
            DashTop = .785,
            DashRear = .32,
            DashFront = .86,
            RearEnd = -1.74,
            Floor = .20,
            Eyes = new(.665f, .12f),
            Mirror = new(0, 1.07f, .17f)
        },
        Extras = AddDiffuser
    });

    private static void AddDiffuser(Kerbline.Engine.Drawing.MeshBuilder builder, int level)
    {
        if (level > 0) return;
        builder.Finish = Plastic;
        foreach (float x in new[] { -.30f, -.10f, .10f, .30f }) builder.Box(new(x, .225f, -2.05f), new(.014f, .12f, .16f));
    }
}
