using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A coach for long journeys: high floor, dark glass, luggage below.</summary>
internal static class HollinTour
{
    private const float Floor = 1.34f, DriverFloor = .78f;

    private static readonly Vector3 wheel = new(-.68f, 1.76f, 5.18f);
    private static readonly CabinLook look = new(0x463A31, 0xC0976A, 0xF0DFC0, 0x40281A);
    private static readonly Finish silver = new(new Color(.80f, .81f, .83f)) { Gloss = .9f };

    public static VehicleModel Make() => CoachBody.Build(new CoachShape
    {
        Name = "Hollin_Tour",
        Paint = Color.Hex(0x74456F),
        PlateText = "HT 430",
        Body = new Loft
        {
            Front = new(0, 5.78, .07, 5.88, .2, 5.94, .35, 5.93, .55, 5.82, .75, 5.62, .9, 5.36, 1, 5.02),
            Rear = new(0, -6.66, .08, -6.74, .5, -6.78, .8, -6.70, .94, -6.58, 1, -6.42),
            HalfWidth = new(5.5, 1.225, 4.7, 1.275, -6, 1.275, -6.5, 1.245),
            Flank = new(0, .975, .04, .995, .25, 1, .45, .995, .8, .96, .94, .93, 1, .865),
            Lower = new(5.9, .34, 4, .30, -5, .30, -6.7, .38),
            Upper = new(5.1, 3.42, 4, 3.50, 0, 3.52, -6.5, 3.46),
            Crown = new(5.1, .05, 0, .08, -6.5, .05),
            FrontCorner = new(.46, 3),
            RearCorner = new(.24, 4),
            Grid = new([0, .04, .14, .28, .42, .56, .7, .82, .93, 1], [.07, .25, .6, 1], 16, [0, .3, .7, .93, 1])
        },
        Patches =
        [
            Flank(Plastic, 7, .2, 7, .44, -7, .44, -7, .2) with { Until = 1 },
            // A silver wave from the front lamps up to the tail.
            Flank(silver, 5.6, .86, 2.5, 1.10, -2.4, 1.10, -5.0, 1.70, -7, 3.6, -7, 2.9, -5.0, 1.34, -2.4, .92, 2.5, .92, 5.6, .74) with { Until = 1 },
            Flank(Black, 5.50, 1.62, 5.10, 3.06, -6.35, 3.06, -6.35, 1.80, -5.6, 1.76, -4, 1.66),
            Flank(BusGlass, 5.35, 1.62, 4.95, 3.06, -6.35, 3.06, -6.35, 1.80, -5.6, 1.76, -4, 1.66) with { From = 1, Until = 1 },
            Nose(Black, 0, 1.16, 1.3, 1.16, 1.3, 3.12, 0, 3.16),
            Nose(BusGlass, 0, 1.24, 1.12, 1.24, 1.06, 2.92, 0, 2.96) with { IsWindow = true, Until = 1, Round = .10 },
            Nose(LampBowl, .60, .74, 1.3, .78, 1.3, 1.04, .72, .98) with { Until = 1, Round = .03, Depth = .018 },
            Nose(HeadLamp, .70, .80, .84, .81, .86, .93, .74, .915) with { Until = 1, Round = .02, Depth = -.012 },
            Nose(HeadLamp, .89, .815, 1.03, .825, 1.03, .955, .91, .94) with { Until = 1, Round = .02, Depth = -.012 },
            Nose(DayLight, .60, .74, 1.3, .78, 1.3, .80, .62, .76) with { Until = 1 },
            Nose(Indicator, 1.06, .85, 1.2, .86, 1.2, .97, 1.07, .955),
            Nose(Gap, 0, .50, .74, .50, .80, .64, 0, .64) with { Until = 1, Round = .03, Depth = .04 },
            Nose(Chrome, 0, .86, .30, .86, .30, .885, 0, .885),
            .. HollinParts.RearLamps(1.10, 1.66),
            Tail(BrakeLamp, 0, 3.20, .24, 3.20, .24, 3.23, 0, 3.23),
            Tail(BusGlass, 0, 2.20, .98, 2.20, .94, 3.0, 0, 3.02) with { IsWindow = true, Until = 1, Round = .10 },
            .. Enumerable.Range(0, 6).Select(i => Tail(Gap, 0, 1.04 + i * .09, .70, 1.04 + i * .09, .70, 1.09 + i * .09, 0, 1.09 + i * .09) with { Depth = .025 })
        ],
        RightPatches =
        [
            .. HollinParts.Door(4.82, .90, .40, 2.62), Pane(4.28, 2.60), Pane(2.52, .84), Pane(.76, -.92), Pane(-1.0, -2.68), Pane(-2.76, -4.44, 1.76),
            Pane(-4.52, -6.22, 1.86)
        ],
        LeftPatches =
        [
            Flank(BusGlass, 5.42, 1.70, 5.04, 3.0, 4.36, 3.0, 4.36, 1.70) with { IsWindow = true, Round = .06 }, Pane(4.28, 2.60), Pane(2.52, .84),
            Pane(.76, -.92), Pane(-1.0, -2.68), Pane(-2.76, -4.44, 1.76), Pane(-4.52, -6.22, 1.86)
        ],
        Seams =
        [
            // Luggage flaps between the axles.
            (Side.Flank, [2.45, .46, 2.45, 1.24]), (Side.Flank, [.98, .46, .98, 1.24]), (Side.Flank, [-.48, .46, -.48, 1.24]),
            (Side.Flank, [-1.94, .46, -1.94, 1.24]), (Side.Flank, [2.45, 1.24, -1.94, 1.24]),
            (Side.Tail, [.98, .60, .98, 1.92]), (Side.Tail, [.98, 1.92, 0, 1.92]), (Side.Tail, [.98, .60, 0, .60])
        ],
        Axles = [new(3.2, 1.075, HollinParts.FrontWheel, Steers: true), new(-3.2, .955, HollinParts.RearWheel, Steers: false)],
        Arches =
        [
            new(3.2, .49, .57) { Lip = .05, From = .34, Depth = .55 },
            new(-3.2, .49, .57) { Lip = .05, From = .34, Depth = .72 }
        ],
        FrontPlate = (.57, 5.945),
        RearPlate = (.74, -6.795),
        Windscreen = 1.24,
        Mirror = new(1.34f, 2.42f, 6.02f),
        MirrorSize = new(.24f, .52f, .15f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(-.68f, 2.28f, 4.70f),
        Engine = new(0, 1.0f, -5.9f),
        Exhausts = [new(-.95f, .40f, -6.76f)],
        Boxes = [Bounds.FromCorners(new(-1.27f, .32f, -6.74f), new(1.27f, 3.58f, 5.90f))],
        Inside = Furnish,
        Extras = AddExtras
    });

    private static Patch Pane(double from, double to, double bottom = 1.70) => HollinParts.Pane(from, to, bottom, 3.0);

    private static void Furnish(MeshBuilder builder, Loft body)
    {
        builder.Finish = LitFloor;
        builder.Box(new(0, Floor - .04f, -1.15f), new(2.44f, .08f, 10.9f));
        builder.Box(new(0, DriverFloor - .02f, 4.95f), new(2.3f, .04f, 1.4f));
        builder.Box(new(-.3f, (Floor + DriverFloor) / 2, 4.30f), new(1.8f, Floor - DriverFloor, .04f));
        DriverPlace.Add(builder, body, look, wheel, 5.72f, 1.24f, DriverFloor);
        HollinParts.AddCeilingLamps(builder, 3.44f, 4.0f, -6.0f);
        int passenger = 0;
        for (int row = 0; row < 12; row++)
        {
            float z = 3.62f - row * .82f;
            foreach (int side in new[] { -1, 1 })
            {
                var place = new Vector3(side * .74f, Floor + .46f, z);
                CoachSeats.AddPair(builder, place, LitSeat);
                if ((row * 5 + side * 2) % 3 == 0) CoachSeats.AddPassenger(builder, place + new Vector3(side * .20f, 0, 0), passenger++);
            }
        }

        builder.Finish = LitLining;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * .88f, 3.16f, -1.1f), new(.56f, .20f, 10.2f), .04f);
    }

    private static void AddExtras(MeshBuilder builder, int level)
    {
        builder.Finish = Well;
        builder.Quad(new(-1.2f, .34f, -6.6f), new(1.2f, .34f, -6.6f), new(1.2f, .34f, 5.6f), new(-1.2f, .34f, 5.6f));
        builder.Finish = Paint;
        builder.Box(new(0, 3.66f, -1.4f), new(1.6f, .16f, 2.6f), level == 0 ? .06f : 0);
        builder.Finish = White;
        foreach (int side in new[] { -1, 1 })
            SolidLetters.Add(builder, "HOLLIN TOUR", new(side * 1.283f, 1.42f, 1.4f), new(0, 0, side), Vector3.UnitY, .20f);
    }
}
