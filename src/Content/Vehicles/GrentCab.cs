using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>The cab of the heavy lorries, with a high roof that leans back, and its two-axle frame.</summary>
internal static class GrentCab
{
    private const float Floor = 1.22f;

    private static readonly Vector3 wheel = new(-.60f, 1.84f, 2.46f);
    private static readonly CabinLook look = new(0x403A37, 0x955937, 0xE0382A, 0x2A1E18);
    private static readonly HeavyWheel front = new(.50, .315, .30, IsTwin: false), rear = new(.50, .60, .30, IsTwin: true);

    private static readonly Loft cab = new()
    {
        Front = new(0, 3.14, .08, 3.22, .3, 3.20, .44, 3.15, .66, 2.98, .8, 2.70, .92, 2.25, 1, 1.80),
        Rear = new(0, .95, 1, .95),
        HalfWidth = new(3.1, 1.20, 2.5, 1.235, .9, 1.235),
        Flank = new(0, .985, .08, 1, .5, .995, .7, .975, .85, .94, .95, .90, 1, .85),
        Lower = new(3.2, .38, 2.6, .42, .9, .95),
        Upper = new(3.2, 3.82, .9, 3.86),
        Crown = new(3.2, .04, .9, .06),
        FrontCorner = new(.30, 3.6),
        RearCorner = new(.06, 5),
        Grid = new([0, .08, .22, .36, .5, .66, .76, .86, .94, 1], [.07, .22, .6, 1], 11, [0, .22, .5, .7, .88, 1])
    };

    public static CoachShape Tractor(string name, Color paint, string plate) => new()
    {
        Name = name,
        Paint = paint,
        PlateText = plate,
        Body = cab,
        Patches =
        [
            Flank(Plastic, 4, .2, 4, .62, 0, .62, 0, .2) with { Until = 1 },
            Nose(Plastic, 0, .2, 1.4, .2, 1.4, .62, 0, .62) with { Until = 1 },
            Nose(Black, 0, 1.76, 1.3, 1.76, 1.17, 2.74, 0, 2.74),
            Nose(BusGlass, 0, 1.84, 1.10, 1.84, 1.04, 2.62, 0, 2.62) with { IsWindow = true, Until = 1, Round = .07 },
            Flank(Black, 2.88, 1.70, 2.60, 2.57, 1.93, 2.62, 1.86, 1.84, 2.30, 1.78),
            Flank(BusGlass, 2.76, 1.78, 2.55, 2.50, 1.99, 2.55, 1.94, 1.90, 2.32, 1.85) with { IsWindow = true, Until = 1, Round = .05 },
            Flank(BusGlass, 1.62, 2.15, 1.20, 2.15, 1.20, 2.50, 1.62, 2.50) with { IsWindow = true, Round = .05 },
            // Tall grille with bright ribs, the maker's name above it.
            Nose(Black, 0, .96, .84, .96, .92, 1.58, 0, 1.58) with { Until = 1, Round = .05, Depth = .05 },
            .. Enumerable.Range(0, 5).Select(i => Nose(Chrome, 0, 1.035 + i * .112, .82, 1.035 + i * .112, .83, 1.065 + i * .112, 0, 1.065 + i * .112)
                with { Until = i % 2 == 0 ? 1 : 0, Depth = -.035 }),
            Nose(Gap, 0, .43, .66, .43, .70, .58, 0, .58) with { Until = 1, Depth = .04, Round = .02 },
            Nose(LampBowl, .78, .66, 1.3, .69, 1.3, .93, .84, .91) with { Until = 1, Round = .03, Depth = .02 },
            Nose(HeadLamp, .86, .71, .97, .715, .97, .86, .88, .85) with { Until = 1, Round = .02, Depth = -.012 },
            Nose(HeadLamp, .995, .715, 1.10, .72, 1.10, .87, .995, .865) with { Until = 1, Round = .02, Depth = -.012 },
            Nose(DayLight, .78, .66, 1.3, .692, 1.3, .712, .79, .68) with { Until = 1 },
            Nose(Indicator, 1.12, .74, 1.2, .745, 1.2, .87, 1.12, .865)
        ],
        Seams =
        [
            (Side.Flank, [2.90, 1.70, 2.94, 1.15, 2.46, 1.12, 1.80, 1.22, 1.80, 2.69, 2.58, 2.67, 2.90, 1.70]),
            (Side.Flank, [1.70, .98, .98, 1.0]), (Side.Flank, [1.70, .98, 1.70, 1.55]), (Side.Flank, [1.70, 1.55, .98, 1.55]),
            (Side.Nose, [0, 1.66, 1.06, 1.66]), (Side.Nose, [1.06, 1.66, 1.0, .93]), (Side.Nose, [1.0, .93, 0, .93])
        ],
        Axles = [new(1.8, 1.05, front, Steers: true), new(-1.8, .93, rear, Steers: false)],
        Arches = [new(1.8, .52, .60) { Moulding = Plastic, Lip = .07, From = .45, Depth = .60 }],
        FrontPlate = (.78, 3.235),
        RearPlate = (.66, -2.80),
        Windscreen = 1.84,
        Mirror = new(1.46f, 2.20f, 2.84f),
        MirrorSize = new(.24f, .62f, .13f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(-.60f, 2.33f, 1.96f),
        Engine = new(0, 1.0f, 2.2f),
        Exhausts = [new(.95f, .42f, -.62f)],
        Coupling = new Vector3(0, 1.15f, -1.2f),
        MoreLamps = [.. RearLamps(.80f, .82f, -2.78f)],
        Boxes =
        [
            Bounds.FromCorners(new(-1.23f, .45f, .95f), new(1.23f, 3.85f, 3.18f)),
            Bounds.FromCorners(new(-.60f, .70f, -2.75f), new(.60f, 1.10f, .95f))
        ],
        Inside = Furnish,
        Extras = AddFrame
    };

    /// <summary>Of the right side.</summary>
    public static IEnumerable<LampPlace> RearLamps(float x, float y, float z)
    {
        foreach (var channel in new[] { VehicleLamps.Tail, VehicleLamps.Brake, VehicleLamps.Right })
            yield return new(channel, new(x, y, z), -Vector3.UnitZ, LampFinder.ColorOf(channel), .45f);
    }

    /// <summary>A block of lamps at each end of the frame.</summary>
    public static void AddLampBlocks(MeshBuilder builder, float x, float y, float z)
    {
        foreach (int side in new[] { -1, 1 })
        {
            builder.Finish = Black;
            builder.Box(new(side * x, y, z + .02f), new(.40f, .15f, .05f));
            Cell(-.12f, BrakeLamp);
            Cell(0, TailLamp);
            Cell(.12f, Indicator with { Channel = side > 0 ? VehicleLamps.Right : VehicleLamps.Left });

            void Cell(float across, Finish finish)
            {
                builder.Finish = finish;
                builder.Box(new(side * (x + across), y, z - .008f), new(.105f, .11f, .03f));
            }
        }
    }

    public static void Furnish(MeshBuilder builder, Loft body)
    {
        builder.Finish = LitFloor;
        builder.Box(new(0, Floor - .02f, 2.0f), new(2.2f, .04f, 1.9f));
        DriverPlace.Add(builder, body, look, wheel, 2.96f, 1.66f, Floor);
        SeatKit.AddSeat(builder, new(.62f, 1.60f, 1.82f), Floor, .54f);
        // The bunk behind, with curtains.
        builder.Finish = LitSeat;
        builder.Box(new(0, 1.72f, 1.30f), new(2.1f, .16f, .62f), .05f);
        builder.Finish = DoorCard;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * 1.10f, 2.20f, 1.68f), new(.06f, .9f, .12f), .02f);
        builder.Finish = CeilingLamp;
        builder.Box(new(0, 3.40f, 1.7f), new(.3f, .02f, .2f));
    }

    private static void AddFrame(MeshBuilder builder, int level)
    {
        AddCabParts(builder, level);
        builder.Finish = Frame;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .42f, .88f, -.85f), new(.10f, .26f, 3.85f));
        builder.Box(new(0, 1.06f, -1.2f), new(.95f, .14f, .90f), level == 0 ? .04f : 0);
        if (level < 3) AddLampBlocks(builder, .80f, .82f, -2.74f);
        builder.Finish = FuelTank;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .93f, .68f, .10f), new(.58f, .60f, 1.30f), level == 0 ? .12f : 0);
        AddMudguards(builder, -1.8f, level);
        if (level > 0) return;
        builder.Finish = Black;
        foreach (int side in new[] { -1, 1 })
        {
            foreach (float z in new[] { -.30f, .50f }) builder.Box(new(side * .93f, .68f, z), new(.60f, .62f, .05f), .12f);
        }

        // Hoses to the trailer, and the plate on which it turns.
        builder.Finish = Steel;
        builder.Box(new(0, 1.138f, -1.2f), new(.86f, .02f, .80f), .008f);
        foreach (var (x, color) in new[] { (-.22f, BrakeLamp), (0f, Amber), (.22f, PlateBlue) })
        {
            builder.Finish = color with { Glow = 0 };
            Vector3 a = new(x, 1.75f, .92f), b = new(x * .8f, 1.42f, .62f), c = new(x * .5f, 1.20f, .25f);
            builder.Rod(a, b, .018f, .018f, 5);
            builder.Rod(b, c, .018f, .018f, 5);
        }
    }

    /// <summary>Visor, steps, side deflectors, marker lamps.</summary>
    public static void AddCabParts(MeshBuilder builder, int level)
    {
        builder.Finish = Well;
        builder.Quad(new(-1.18f, .95f, 1.0f), new(1.18f, .95f, 1.0f), new(1.18f, .48f, 3.0f), new(-1.18f, .48f, 3.0f));
        AddDeflectors(builder, level);
        builder.Finish = Black;
        builder.Box(new(0, 2.79f, 3.03f), new(2.05f, .09f, .27f), level == 0 ? .03f : 0);
        if (level > 0) return;
        builder.Finish = Amber;
        foreach (float x in new[] { -.8f, 0, .8f }) builder.Box(new(x, 3.42f, 2.46f - .05f * MathF.Abs(x)), new(.16f, .05f, .08f), .015f);
        builder.Finish = White;
        SolidLetters.Add(builder, "GRENT", new(0, 1.70f, cab.EndAt(1.70f, isFront: true) + .018f), -Vector3.UnitX, Vector3.UnitY, .09f);
        builder.Finish = Plastic;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * 1.19f, .80f, 2.72f), new(.10f, .05f, .42f), .015f);
            builder.Box(new(side * 1.20f, 1.08f, 2.70f), new(.08f, .04f, .36f), .012f);
            builder.Finish = Chrome;
            builder.Rod(new(side * 1.252f, 1.35f, 1.86f), new(side * 1.25f, 1.95f, 1.86f), .014f, .014f, 6);
            builder.Finish = Plastic;
        }
    }

    public static void AddMudguards(MeshBuilder builder, float z, int level)
    {
        int parts = level == 0 ? 8 : 4;
        builder.Finish = Black;
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < parts; i++)
            {
                Vector3 a = Rim(i), b = Rim(i + 1), width = new(.31f, 0, 0);
                builder.Quad(a - width, b - width, b + width, a + width);
                builder.Quad(a + width, b + width, b - width, a - width);
            }

            Vector3 Rim(int i)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * (.10f + .80f * i / parts));
                return new(side * .93f, .50f + .62f * sin, z - .62f * cos);
            }
        }
    }

    private static Finish FuelTank { get; } = new(new Color(.72f, .74f, .76f)) { Gloss = .9f };

    /// <summary>They lead the air from the cab to the load.</summary>
    private static void AddDeflectors(MeshBuilder builder, int level)
    {
        int parts = level == 0 ? 6 : 2;
        builder.Finish = Paint;
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < parts; i++)
            {
                Vector3 a = Place(i, 1.02f), b = Place(i + 1, 1.02f), c = Place(i + 1, .48f), d = Place(i, .48f);
                if (side > 0) builder.Quad(d, c, b, a);
                else builder.Quad(a, b, c, d);
                if (side > 0) builder.Quad(a, b, c, d);
                else builder.Quad(d, c, b, a);
            }

            Vector3 Place(int i, float z)
            {
                float y = 1.25f + 2.35f * i / parts;
                return new(side * (cab.SideAt(1.2f, y) - .012f - (z < 1 ? .03f : 0)), y, z);
            }
        }
    }
}
