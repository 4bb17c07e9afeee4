using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A lorry with a short cab and a box for furniture.</summary>
internal static class GrentL8
{
    private const float Floor = .98f;

    private static readonly Vector3 wheel = new(-.56f, 1.50f, 2.98f);
    private static readonly CabinLook look = new(0x3E4651, 0x6B7D95, 0xFFB422, 0x202226);
    private static readonly HeavyWheel front = new(.45, .27, .27, IsTwin: false), rear = new(.45, .50, .27, IsTwin: true);

    public static VehicleModel Make() => CoachBody.Build(new CoachShape
    {
        Name = "Grent_L8",
        Paint = Color.Hex(0x5E7F4B),
        PlateText = "GL 8",
        Body = new Loft
        {
            Front = new(0, 3.52, .08, 3.60, .25, 3.62, .45, 3.57, .7, 3.36, .9, 3.08, 1, 2.86),
            Rear = new(0, 1.72, 1, 1.72),
            HalfWidth = new(3.5, 1.08, 3, 1.12, 1.7, 1.12),
            Flank = new(0, .98, .08, 1, .45, .995, .7, .965, .88, .91, .95, .87, 1, .81),
            Lower = new(3.6, .40, 3, .42, 1.7, .72),
            Upper = new(2.9, 2.48, 1.7, 2.52),
            Crown = new(2.9, .04, 1.7, .05),
            FrontCorner = new(.32, 3.2),
            RearCorner = new(.06, 5),
            Grid = new([0, .08, .2, .34, .48, .64, .78, .88, .95, 1], [.07, .25, .6, 1], 9, [0, .22, .5, .75, .9, 1])
        },
        Patches =
        [
            Flank(Plastic, 4, .2, 4, .60, 0, .60, 0, .2) with { Until = 1 },
            Nose(Plastic, 0, .2, 1.3, .2, 1.3, .60, 0, .60) with { Until = 1 },
            Nose(Black, 0, 1.38, 1.2, 1.38, 1.06, 2.30, 0, 2.32),
            Nose(BusGlass, 0, 1.45, .99, 1.45, .92, 2.20, 0, 2.22) with { IsWindow = true, Until = 1, Round = .07 },
            Flank(Black, 3.32, 1.36, 3.02, 2.25, 2.06, 2.30, 2.02, 1.42),
            Flank(BusGlass, 3.20, 1.43, 2.97, 2.17, 2.14, 2.22, 2.10, 1.48) with { IsWindow = true, Until = 1, Round = .06 },
            Nose(Black, 0, .84, .58, .84, .62, 1.22, 0, 1.22) with { Until = 1, Round = .05, Depth = .03 },
            Nose(White, 0, .92, .56, .92, .57, .955, 0, .955) with { Until = 1, Depth = -.022 },
            Nose(White, 0, 1.01, .57, 1.01, .58, 1.045, 0, 1.045) with { Depth = -.022 },
            Nose(White, 0, 1.10, .58, 1.10, .59, 1.135, 0, 1.135) with { Depth = -.022 },
            Nose(LampBowl, .66, .64, 1.2, .66, 1.2, .92, .70, .90) with { Until = 1, Round = .05, Depth = .02 },
            new(Side.Nose, HeadLamp, Outline.Circle(.81, .775, .082, 16)) { Until = 1, Depth = -.012 },
            Nose(Indicator, .925, .72, 1.02, .725, 1.02, .83, .925, .825) with { Until = 1 },
            Nose(DayLight, .70, .645, 1.2, .662, 1.2, .68, .70, .663) with { Until = 1 },
            Nose(Gap, 0, .44, .56, .44, .58, .55, 0, .55) with { Depth = .03, Round = .02 }
        ],
        Seams =
        [
            (Side.Flank, [3.34, 1.34, 3.36, .86, 2.86, .80, 2.02, .86, 1.96, 2.34, 3.0, 2.30]),
            (Side.Nose, [0, 1.28, .92, 1.28]), (Side.Nose, [.92, 1.28, .86, .93])
        ],
        Axles = [new(2.2, .96, front, Steers: true), new(-2.2, .84, rear, Steers: false)],
        Arches = [new(2.2, .47, .55) { Moulding = Plastic, Lip = .06, From = .42, Depth = .52 }],
        FrontPlate = (.70, 3.635),
        RearPlate = (.62, -4.50),
        Windscreen = 1.45,
        Mirror = new(1.36f, 1.92f, 3.24f),
        MirrorSize = new(.20f, .46f, .12f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(-.56f, 1.97f, 2.48f),
        Engine = new(0, .9f, 2.6f),
        Exhausts = [new(.90f, .40f, -.3f)],
        MoreLamps = [.. GrentCab.RearLamps(.85f, .80f, -4.52f)],
        Boxes =
        [
            Bounds.FromCorners(new(-1.12f, .45f, 1.72f), new(1.12f, 2.52f, 3.58f)),
            Bounds.FromCorners(new(-1.22f, 1.05f, -4.5f), new(1.22f, 3.35f, 1.6f)),
            Bounds.FromCorners(new(-1.0f, .60f, -4.5f), new(1.0f, 1.05f, -3.2f))
        ],
        Inside = (builder, body) =>
        {
            builder.Finish = LitFloor;
            builder.Box(new(0, Floor - .02f, 2.6f), new(2.0f, .04f, 1.6f));
            DriverPlace.Add(builder, body, look, wheel, 3.34f, 1.32f, Floor);
            SeatKit.AddSeat(builder, new(.56f, 1.26f, 2.36f), Floor, .54f);
        },
        Extras = AddBox
    });

    private static void AddBox(MeshBuilder builder, int level)
    {
        const float Low = 1.05f, High = 3.35f, Front = 1.6f, Rear = -4.5f, Half = 1.22f;
        builder.Finish = White;
        builder.Box(new(0, (Low + High) / 2, (Front + Rear) / 2), new(2 * Half, High - Low, Front - Rear), level == 0 ? .04f : 0);
        builder.Finish = Frame;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .40f, .88f, -1.3f), new(.10f, .24f, 6.2f));
        builder.Finish = Paint;
        foreach (int side in new[] { -1, 1 })
        {
            // A broad band in the lorry's colour, low in front and high behind.
            float x = side * (Half + .004f);
            Vector3 a = new(x, 1.12f, 1.5f), b = new(x, 1.60f, 1.5f), c = new(x, 2.30f, -4.4f), d = new(x, 1.12f, -4.4f);
            if (side > 0) builder.Quad(d, c, b, a);
            else builder.Quad(a, b, c, d);
        }

        GrentCab.AddLampBlocks(builder, .85f, .80f, -4.48f);
        GrentCab.AddMudguards(builder, -2.2f, level);
        // The air runs over a spoiler on the cab.
        builder.Finish = Paint;
        Vector3 left = new(-.90f, 2.49f, 2.70f), right = new(.90f, 2.49f, 2.70f), up = new(0, .78f, -.92f);
        builder.Quad(right, right + up, left + up, left);
        builder.Quad(left, left + up, right + up, right);
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 p = new(side * .90f, 2.49f, 2.70f), q = p + up, r = new(side * .90f, 2.49f, 1.78f);
            builder.Quad(p, q, r, p);
            builder.Quad(r, q, p, r);
        }

        var ink = new Finish(new Color(.16f, .22f, .16f));
        BoxDoors.Add(builder, new(2.26f, 1.98f), new(0, 2.28f, Rear - .002f), "MOVING HALVESK", ink, level);
        builder.Finish = ink;
        foreach (int side in new[] { -1, 1 })
            SolidLetters.Add(builder, "MOVING HALVESK", new(side * (Half + .007f), 2.82f, -1.4f), new(0, 0, side), Vector3.UnitY, .40f);
        if (level > 0) return;
        builder.Finish = Plastic;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * .86f, .70f, .55f), new(.48f, .48f, 1.05f), .08f);
            builder.Box(new(side * 1.08f, .66f, 2.96f), new(.10f, .05f, .42f), .015f);
        }

        builder.Finish = Steel;
        builder.Box(new(0, .52f, Rear + .05f), new(2.1f, .10f, .08f), .02f);
    }
}
