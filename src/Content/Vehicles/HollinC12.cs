using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A city bus of twelve metres with three doors.</summary>
internal static class HollinC12
{
    private const float Floor = .36f;

    private static readonly Vector3 wheel = new(-.70f, 1.40f, 5.04f);
    private static readonly CabinLook look = new(0x414847, 0x6E928B, 0xD9E4E0, 0x202322);

    /// <summary>Middle and width of the doors, all on the right.</summary>
    private static readonly (double Z, double Width)[] doors = [(4.72, 1.15), (.35, 1.30), (-4.55, 1.15)];

    public static VehicleModel Make() => CoachBody.Build(new CoachShape
    {
        Name = "Hollin_C12",
        Paint = Color.Hex(0x2F7F93),
        PlateText = "BU 120",
        Body = new Loft
        {
            Front = new(0, 5.62, .08, 5.70, .25, 5.72, .45, 5.70, .8, 5.58, .94, 5.50, 1, 5.40),
            Rear = new(0, -6.14, .1, -6.20, .5, -6.20, .85, -6.16, 1, -6.08),
            HalfWidth = new(5.4, 1.235, 4.5, 1.275, -5.5, 1.275, -6, 1.25),
            Flank = new(0, .975, .05, .995, .3, 1, .5, .995, .85, .97, .95, .945, 1, .90),
            Lower = new(5.7, .30, 4, .27, -5, .27, -6.2, .33),
            Upper = new(5.7, 2.93, -6.2, 2.93),
            Crown = new(5.7, .05, 0, .07, -6.2, .05),
            FrontCorner = new(.30, 4),
            RearCorner = new(.16, 5),
            Grid = new([0, .05, .28, .55, .85, .95, 1], [.07, .2, 1], 15, [0, .28, .85, 1])
        },
        Patches =
        [
            Flank(White, 7, 2.62, 7, 3.3, -7, 3.3, -7, 2.62) with { Until = 1 },
            Nose(White, 0, 2.62, 1.3, 2.62, 1.3, 3.3, 0, 3.3) with { Until = 1 },
            Tail(White, 0, 2.62, 1.3, 2.62, 1.3, 3.3, 0, 3.3) with { Until = 1 },
            Top(White, 0, 7, 1.5, 7, 1.5, -7, 0, -7) with { Until = 1 },
            Flank(Plastic, 7, .2, 7, .42, -7, .42, -7, .2) with { Until = 1 },
            Nose(Plastic, 0, .2, 1.4, .2, 1.4, .42, 0, .42) with { Until = 1 },
            Flank(White, 7, .80, 7, .86, -7, .86, -7, .80),
            Flank(Black, 5.48, 1.02, 5.42, 2.58, -5.9, 2.58, -5.9, 1.30, -3.9, 1.30, -3.8, 1.02),
            Flank(BusGlass, 5.42, 1.02, 5.30, 2.58, -5.9, 2.58, -5.9, 1.30, -3.9, 1.30, -3.8, 1.02) with { From = 1, Until = 1 },
            Nose(Black, 0, .98, 1.3, .98, 1.25, 2.80, 0, 2.80) with { Until = 1 },
            Nose(BusGlass, 0, 1.06, 1.14, 1.06, 1.09, 2.36, 0, 2.36) with { IsWindow = true, Until = 1, Round = .08 },
            Nose(Black, 0, .50, 1.0, .50, 1.05, .62, 0, .62) with { Depth = .03, Round = .02 },
            Nose(LampBowl, .72, .68, 1.3, .72, 1.3, .92, .78, .90) with { Until = 1, Round = .03, Depth = .015 },
            new(Side.Nose, HeadLamp, Outline.Circle(.88, .80, .062, 14)) { Until = 1, Depth = -.01 },
            new(Side.Nose, HeadLamp, Outline.Circle(1.03, .81, .062, 14)) { Until = 1, Depth = -.01 },
            Nose(DayLight, .72, .68, 1.3, .715, 1.3, .735, .72, .70) with { Until = 1 },
            Nose(Indicator, 1.115, .76, 1.22, .77, 1.22, .87, 1.12, .865),
            .. HollinParts.RearLamps(1.105, 1.55),
            Tail(BrakeLamp, 1.04, 2.66, 1.16, 2.66, 1.16, 2.72, 1.04, 2.72),
            Tail(Black, 0, 1.72, 1.0, 1.72, .97, 2.52, 0, 2.52) with { Until = 1, Round = .05 },
            Tail(BusGlass, 0, 1.78, .94, 1.78, .91, 2.22, 0, 2.22) with { IsWindow = true, Until = 1, Round = .05 },
            .. Enumerable.Range(0, 5).Select(i => Tail(Gap, 0, 1.10 + i * .085, .62, 1.10 + i * .085, .62, 1.15 + i * .085, 0, 1.15 + i * .085)
                with { Depth = .02 })
        ],
        RightPatches =
        [
            .. doors.SelectMany(door => HollinParts.Door(door.Z, door.Width, .36, 2.54)),
            Pane(4.03, 2.62, 1.08), Pane(2.56, 1.12, 1.08), Pane(-.42, -1.72, 1.08), Pane(-1.78, -3.72, 1.08), Pane(-5.25, -5.80, 1.36)
        ],
        LeftPatches =
        [
            Pane(5.38, 4.05, 1.08), Pane(3.99, 2.62, 1.08), Pane(2.56, 1.12, 1.08), Pane(1.06, -.36, 1.08), Pane(-.42, -1.72, 1.08),
            Pane(-1.78, -3.72, 1.08), Pane(-3.98, -4.85, 1.36), Pane(-4.91, -5.80, 1.36)
        ],
        Seams = [(Side.Tail, [.92, .62, .92, 1.60, 0, 1.60]), (Side.Tail, [.92, .62, 0, .62])],
        Axles = [new(2.95, 1.075, HollinParts.FrontWheel, Steers: true), new(-3.0, .955, HollinParts.RearWheel, Steers: false)],
        Arches =
        [
            new(2.95, .48, .57) { Moulding = Plastic, Lip = .06, From = .3, Depth = .55 },
            new(-3.0, .48, .57) { Moulding = Plastic, Lip = .06, From = .3, Depth = .72 }
        ],
        FrontPlate = (.50, 5.735),
        RearPlate = (.52, -6.215),
        Windscreen = 1.06,
        Mirror = new(1.44f, 2.30f, 5.86f),
        MirrorSize = new(.22f, .46f, .13f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(-.70f, 1.93f, 4.56f),
        Engine = new(0, .9f, -5.4f),
        Exhausts = [new(-.95f, .36f, -6.2f)],
        Boxes = [Bounds.FromCorners(new(-1.27f, .28f, -6.18f), new(1.27f, 3.0f, 5.68f))],
        Inside = Furnish,
        Extras = AddExtras
    });

    private static Patch Pane(double from, double to, double bottom) => HollinParts.Pane(from, to, bottom, 2.52);

    private static void Furnish(MeshBuilder builder, Loft body)
    {
        builder.Finish = LitFloor;
        builder.Box(new(0, Floor, -.3f), new(2.3f, .04f, 11.0f));
        // The floor rises over the engine and the rear axle.
        builder.Box(new(0, .62f, -4.6f), new(2.42f, .50f, 2.9f));
        foreach (int side in new[] { -1, 1 })
        {
            CoachSeats.AddWheelBox(builder, side, 2.95f, .61f, .68f, 1.24f, Floor, 1.10f);
            CoachSeats.AddWheelBox(builder, side, -3.0f, .61f, .52f, 1.24f, Floor, 1.10f);
        }

        DriverPlace.Add(builder, body, look, wheel, 5.55f, .98f, Floor);
        builder.Finish = Plastic;
        builder.Box(new(-.66f, 1.02f, 4.02f), new(1.10f, 1.30f, .04f));
        HollinParts.AddCeilingLamps(builder, 2.84f, 4.8f, -5.6f);
        int passenger = 0;
        for (int row = 0; row < 11; row++)
        {
            float z = 3.05f - row * .82f, y = z < -3.2f ? 1.28f : .84f;
            if (z is > 2.3f or < -2.3f and > -3.2f) y = 1.24f;
            foreach (int side in new[] { -1, 1 })
            {
                // Room for prams by the middle door, and for the doors themselves.
                if (side > 0 && doors.Any(door => Math.Abs(door.Z - z - .1) < .75)) continue;
                var place = new Vector3(side * .76f, y, z);
                CoachSeats.AddPair(builder, place, LitSeat);
                if ((row * 5 + side * 2) % 4 == 0) CoachSeats.AddPassenger(builder, place + new Vector3(side * .20f, 0, 0), passenger++);
            }
        }

        foreach (float z in new[] { 4.0f, 2.1f, -.35f, 1.05f, -1.9f, -3.85f })
            CoachSeats.AddBar(builder, new(.36f, Floor, z), new(.36f, 2.8f, z));
        foreach (int side in new[] { -1, 1 }) CoachSeats.AddBar(builder, new(side * .36f, 2.62f, 4), new(side * .36f, 2.62f, -5.4f));
    }

    private static void AddExtras(MeshBuilder builder, int level)
    {
        builder.Finish = Well;
        builder.Quad(new(-1.2f, .30f, -6.0f), new(1.2f, .30f, -6.0f), new(1.2f, .30f, 5.4f), new(-1.2f, .30f, 5.4f));
        builder.Finish = White;
        builder.Box(new(0, 3.06f, 2.6f), new(1.75f, .22f, 2.4f), level == 0 ? .07f : 0);
        builder.Box(new(0, 3.07f, -3.6f), new(1.75f, .24f, 3.0f), level == 0 ? .07f : 0);
        builder.Finish = Plastic;
        builder.Box(new(0, .40f, -6.2f), new(2.3f, .16f, .10f), level == 0 ? .03f : 0);
        builder.Finish = Amber;
        SolidLetters.Add(builder, "7 CENTRAL", new(0, 2.57f, 5.62f), -Vector3.UnitX, Vector3.UnitY, .18f);
        if (level == 1) return;
        builder.Finish = Gap;
        for (int i = 0; i < 3; i++) builder.Box(new(0, 3.195f, -2.7f - i * .9f), new(1.1f, .02f, .6f));
        builder.Box(new(1.262f, 2.40f, 3.33f), new(.02f, .24f, 1.30f));
        builder.Finish = Amber;
        SolidLetters.Add(builder, "7", new(0, 2.38f, -6.20f), Vector3.UnitX, Vector3.UnitY, .21f);
        SolidLetters.Add(builder, "7 CENTRAL", new(1.274f, 2.40f, 3.33f), Vector3.UnitZ, Vector3.UnitY, .15f);
    }
}
