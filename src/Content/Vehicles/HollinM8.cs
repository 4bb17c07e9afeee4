using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A short village bus with a round face.</summary>
internal static class HollinM8
{
    private const float Floor = .42f;

    private static readonly Vector3 wheel = new(-.62f, 1.42f, 3.56f);
    private static readonly CabinLook look = new(0x434751, 0x928B7D, 0x3DA5FF, 0x22242A);
    private static readonly Finish cream = new(new Color(.93f, .89f, .78f)) { Gloss = .7f };

    public static VehicleModel Make() => CoachBody.Build(new CoachShape
    {
        Name = "Hollin_M8",
        Paint = Color.Hex(0xF2C230),
        PlateText = "HM 8",
        Body = new Loft
        {
            Front = new(0, 4.10, .08, 4.20, .25, 4.26, .42, 4.24, .62, 4.12, .85, 3.86, 1, 3.55),
            Rear = new(0, -4.28, .1, -4.36, .45, -4.38, .75, -4.32, .92, -4.18, 1, -4.02),
            HalfWidth = new(3.9, 1.10, 3.2, 1.16, 0, 1.18, -3.8, 1.17, -4.2, 1.13),
            Flank = new(0, .97, .05, .99, .3, 1, .5, .99, .8, .945, .93, .90, 1, .82),
            Lower = new(4.2, .34, 3, .30, -3.5, .30, -4.3, .38),
            Upper = new(3.6, 2.66, 2.5, 2.74, 0, 2.76, -4, 2.70),
            Crown = new(3.6, .06, 0, .10, -4, .06),
            FrontCorner = new(.42, 2.8),
            RearCorner = new(.34, 3.2),
            Grid = new([0, .05, .16, .3, .5, .68, .82, .93, 1], [.08, .25, .6, 1], 14, [0, .3, .7, .93, 1])
        },
        Patches =
        [
            // Cream above the waist, with a bright line between the colours.
            Flank(cream, 5, 1.12, 5, 2.95, -5, 2.95, -5, 1.12) with { Until = 1 },
            Nose(cream, 0, 1.12, 1.3, 1.12, 1.3, 2.95, 0, 2.95) with { Until = 1 },
            Tail(cream, 0, 1.12, 1.3, 1.12, 1.3, 2.95, 0, 2.95) with { Until = 1 },
            Top(cream, 0, 5, 1.5, 5, 1.5, -5, 0, -5) with { Until = 1 },
            Flank(Chrome, 5, 1.10, 5, 1.125, -5, 1.125, -5, 1.10),
            Nose(Chrome, 0, 1.10, 1.3, 1.10, 1.3, 1.125, 0, 1.125),
            Tail(Chrome, 0, 1.10, 1.3, 1.10, 1.3, 1.125, 0, 1.125),
            Flank(Plastic, 5, .2, 5, .46, -5, .46, -5, .2) with { Until = 1 },
            Flank(BusGlass, 3.5, 1.26, 3.3, 2.30, -3.9, 2.30, -3.9, 1.26) with { From = 1, Until = 1 },
            Nose(BusGlass, 0, 1.22, 1.05, 1.22, .97, 2.30, 0, 2.34) with { IsWindow = true, Until = 1, Round = .12 },
            new(Side.Nose, Chrome, Outline.Circle(.84, .80, .135, 20)) { Until = 1, Depth = -.016 },
            new(Side.Nose, LampBowl, Outline.Circle(.84, .80, .112, 18)) { Until = 1, Depth = .022 },
            new(Side.Nose, HeadLamp, Outline.Circle(.84, .80, .084, 16)) { Until = 1, Depth = -.014 },
            new(Side.Nose, Indicator, Outline.Circle(.60, .80, .052, 14)) { Until = 1, Depth = -.012 },
            Nose(Black, 0, .68, .44, .68, .47, .92, 0, .92) with { Until = 1, Round = .06, Depth = .02 },
            Nose(Chrome, 0, .735, .42, .735, .42, .755, 0, .755) with { Depth = -.018 },
            Nose(Chrome, 0, .795, .42, .795, .42, .815, 0, .815) with { Depth = -.018 },
            Nose(Chrome, 0, .855, .42, .855, .42, .875, 0, .875) with { Depth = -.018 },
            Nose(DayLight, .68, .60, .98, .60, .98, .62, .68, .62) with { Until = 1 },
            Tail(BusGlass, 0, 1.40, .72, 1.40, .68, 2.14, 0, 2.16) with { IsWindow = true, Until = 1, Round = .12 },
            .. HollinParts.RearLamps(.93, 1.06),
            .. Enumerable.Range(0, 3).Select(i => Tail(Gap, 0, .68 + i * .08, .40, .68 + i * .08, .40, .725 + i * .08, 0, .725 + i * .08) with { Depth = .02 })
        ],
        RightPatches =
        [
            .. HollinParts.Door(3.02, .92, .40, 2.32),
            Pane(1.30, .25), Pane(.15, -.90), Pane(-1.0, -2.05), Pane(-2.15, -3.10), Pane(-3.20, -3.86)
        ],
        LeftPatches =
        [
            Flank(BusGlass, 3.82, 1.26, 3.62, 2.28, 2.45, 2.28, 2.45, 1.26) with { IsWindow = true, Round = .12 },
            Pane(2.35, 1.40), Pane(1.30, .25), Pane(.15, -.90), Pane(-1.0, -2.05), Pane(-2.15, -3.10), Pane(-3.20, -3.86)
        ],
        Seams = [(Side.Tail, [.60, .62, .60, 1.06]), (Side.Tail, [.60, .62, 0, .62])],
        Axles = [new(2.1, .985, HollinParts.FrontWheel, Steers: true), new(-2.1, .86, HollinParts.RearWheel, Steers: false)],
        Arches =
        [
            new(2.1, .48, .56) { Lip = .06, Out = .02, From = .34, Depth = .52 },
            new(-2.1, .48, .56) { Lip = .06, Out = .02, From = .34, Depth = .70 }
        ],
        FrontPlate = (.50, 4.255),
        RearPlate = (.53, -4.40),
        Windscreen = 1.22,
        Mirror = new(1.33f, 1.92f, 4.12f),
        MirrorSize = new(.20f, .36f, .12f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(-.62f, 1.93f, 3.08f),
        Engine = new(0, .9f, -3.8f),
        Exhausts = [new(-.85f, .40f, -4.38f)],
        Boxes = [Bounds.FromCorners(new(-1.17f, .30f, -4.36f), new(1.17f, 2.82f, 4.22f))],
        Inside = Furnish,
        Extras = AddExtras
    });

    private static Patch Pane(double from, double to) => HollinParts.Pane(from, to, 1.26, 2.28, .12);

    private static void Furnish(MeshBuilder builder, Loft body)
    {
        builder.Finish = LitFloor;
        builder.Box(new(0, Floor, -.2f), new(2.14f, .04f, 7.9f));
        builder.Box(new(0, .62f, -3.6f), new(2.10f, .40f, 1.1f));
        foreach (int side in new[] { -1, 1 })
        {
            CoachSeats.AddWheelBox(builder, side, 2.1f, .60f, .62f, 1.13f, Floor, 1.08f);
            CoachSeats.AddWheelBox(builder, side, -2.1f, .60f, .44f, 1.13f, Floor, 1.08f);
        }

        DriverPlace.Add(builder, body, look, wheel, 3.84f, 1.10f, Floor);
        HollinParts.AddCeilingLamps(builder, 2.72f, 2.8f, -3.4f);
        int passenger = 0;
        for (int row = 0; row < 7; row++)
        {
            float z = 1.88f - row * .84f, y = z is > 1.4f or < -1.45f ? 1.20f : .88f;
            foreach (int side in new[] { -1, 1 })
            {
                var place = new Vector3(side * .66f, y, z);
                CoachSeats.AddPair(builder, place, LitSeat);
                if ((row * 3 + side) % 4 == 0) CoachSeats.AddPassenger(builder, place + new Vector3(side * .20f, 0, 0), passenger++);
            }
        }

        foreach (float z in new[] { 2.45f, -.6f }) CoachSeats.AddBar(builder, new(.26f, Floor, z), new(.26f, 2.7f, z));
    }

    private static void AddExtras(MeshBuilder builder, int level)
    {
        builder.Finish = Well;
        builder.Quad(new(-1.08f, .34f, -4.2f), new(1.08f, .34f, -4.2f), new(1.08f, .34f, 3.9f), new(-1.08f, .34f, 3.9f));
        builder.Finish = Chrome;
        builder.Box(new(0, .40f, 4.20f), new(1.70f, .10f, .12f), level == 0 ? .035f : 0);
        builder.Box(new(0, .42f, -4.36f), new(1.90f, .10f, .10f), level == 0 ? .035f : 0);
        if (level > 0) return;
        builder.Finish = cream;
        builder.Box(new(0, 2.90f, -1.2f), new(1.2f, .13f, 1.5f), .05f);
        builder.Finish = Gap;
        builder.Box(new(0, 2.55f, 3.88f), new(1.16f, .20f, .14f), .02f);
        builder.Finish = Amber;
        SolidLetters.Add(builder, "7 VILLAGE", new(0, 2.55f, 3.954f), -Vector3.UnitX, Vector3.UnitY, .14f);
    }
}
