using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>A farmer's tractor with a round bonnet and a glass cab.</summary>
internal static class FenningT2
{
    private const float Floor = 1.06f, FrontAxle = 1.25f, RearAxle = -1.15f, RearRadius = .86f, RearAcross = .99f;

    private static readonly Vector3 wheel = new(0, 1.66f, -.10f);
    private static readonly CabinLook look = new(0x4A463D, 0x847C6C, 0xE9DFC4, 0x22211F);
    private static readonly FieldWheel front = new(.58, .34, .33, Bars: 13), rear = new(RearRadius, .50, .50, Bars: 16);
    private static readonly Finish cream = new(new Color(.86f, .80f, .64f)) { Gloss = .7f };

    private static readonly Loft bonnet = new()
    {
        Front = new(0, 1.98, .25, 2.10, .6, 2.09, .85, 1.99, 1, 1.84),
        Rear = new(0, .16, 1, .16),
        HalfWidth = new(2.1, .35, 1.4, .41, .2, .47),
        Flank = new(0, .90, .2, 1, .6, 1, .85, .93, 1, .76),
        Lower = new(2.1, .90, .2, .88),
        Upper = new(2.1, 1.50, 1.2, 1.60, .2, 1.66),
        Crown = new(2.1, .03, .2, .06),
        FrontCorner = new(.26, 2.6),
        RearCorner = new(.04, 6),
        Grid = new([0, .1, .25, .45, .65, .8, .92, 1], [.12, .35, .7, 1], 8, [0, .3, .7, 1])
    };

    public static VehicleModel Make() => CoachBody.Build(new CoachShape
    {
        Name = "Fenning_T2",
        Paint = Color.Hex(0xB8402C),
        PlateText = "FT 25",
        Body = new Loft
        {
            Front = new(0, .24, .3, .30, .7, .26, 1, .14),
            Rear = new(0, -1.26, .4, -1.34, 1, -1.26),
            HalfWidth = new(.3, .66, -.3, .70, -1.3, .68),
            Flank = new(0, .90, .25, 1, .75, .975, 1, .90),
            Lower = new(.3, Floor - .04, -1.3, Floor - .04),
            Upper = new(.3, 2.58, -1.3, 2.58),
            Crown = new(.3, .03, -1.3, .03),
            FrontCorner = new(.12, 3.6),
            RearCorner = new(.12, 3.6),
            Grid = new([0, .12, .3, .5, .7, .88, 1], [.12, .5, 1], 7, [0, .3, .7, 1])
        },
        Patches =
        [
            Nose(Black, 0, 1.66, .60, 1.66, .57, 2.52, 0, 2.52),
            Nose(BusGlass, 0, 1.70, .55, 1.70, .53, 2.46, 0, 2.46) with { IsWindow = true, Until = 1, Round = .05 },
            Tail(Black, 0, 1.42, .58, 1.42, .56, 2.52, 0, 2.52),
            Tail(BusGlass, 0, 1.48, .53, 1.48, .51, 2.46, 0, 2.46) with { IsWindow = true, Until = 1, Round = .05 },
            Flank(Black, .18, 1.14, .10, 2.52, -1.18, 2.52, -1.22, 1.80, -.62, 1.76, -.30, 1.14),
            Flank(BusGlass, .12, 1.22, .05, 2.46, -.52, 2.46, -.52, 1.78, -.28, 1.22) with { IsWindow = true, Until = 1, Round = .04 },
            Flank(BusGlass, -.60, 1.86, -.60, 2.46, -1.13, 2.46, -1.16, 1.86) with { IsWindow = true, Until = 1, Round = .04 }
        ],
        Axles = [new(FrontAxle, .80, front, Steers: true), new(RearAxle, RearAcross, rear, Steers: false)],
        Arches = [],
        FrontPlate = (.74, 2.325),
        RearPlate = (1.24, -1.42),
        Windscreen = 1.70,
        Mirror = new(1.02f, 2.10f, .34f),
        MirrorSize = new(.18f, .28f, .08f),
        SteeringWheel = wheel,
        Look = look,
        Eyes = new(0, 2.12f, -.62f),
        Engine = new(0, 1.2f, 1.2f),
        Exhausts = [new(.36f, 2.46f, .62f)],
        MoreLamps =
        [
            new(VehicleLamps.Head, new(.25f, 1.33f, 2.10f), Vector3.UnitZ, LampFinder.ColorOf(VehicleLamps.Head), .5f),
            .. GrentCab.RearLamps(RearAcross, 1.62f, -1.90f)
        ],
        Boxes =
        [
            Bounds.FromCorners(new(-.95f, .45f, .30f), new(.95f, 1.55f, 2.30f)),
            Bounds.FromCorners(new(-1.23f, .50f, -1.98f), new(1.23f, 1.80f, .30f)),
            Bounds.FromCorners(new(-.72f, 1.45f, -1.40f), new(.72f, 2.74f, .36f))
        ],
        Inside = Furnish,
        Extras = AddRest
    });

    private static void Furnish(MeshBuilder builder, Loft body)
    {
        builder.Finish = LitFloor;
        builder.Box(new(0, Floor, -.5f), new(1.2f, .04f, 1.5f));
        builder.Finish = look.Dash;
        builder.Box(new(0, 1.36f, .14f), new(.46f, .60f, .14f), .04f);
        builder.Box(new(0, 1.66f, .12f), new(.40f, .12f, .14f), .04f);
        DashKit.AddDial(builder, new(0, 1.67f, .045f), .05f);
        builder.Finish = Plastic;
        builder.Rod(wheel + new Vector3(0, -.30f, .20f), wheel, .04f, .03f, 8);
        SeatKit.AddSeat(builder, new(0, 1.44f, -.76f), Floor, .52f);
    }

    private static void AddRest(MeshBuilder builder, int level)
    {
        AddBonnet(builder, level);
        AddChassis(builder, level);
        AddRoof(builder, level);
        foreach (int side in new[] { -1, 1 })
        {
            AddMudguard(builder, side, level);
            if (level == 0)
                AddSteps(builder, side);
        }

        GrentCab.AddLampBlocks(builder, RearAcross, 1.62f, -1.86f);
    }

    private static void AddBonnet(MeshBuilder builder, int level)
    {
        var body = new Bodywork();
        bonnet.AddTo(body, Zone.Tub, Paint, level);
        Predicate<Facet> ahead = facet => facet.Facing.Z > .3f, aside = facet => facet.Facing.X > .5f;
        double depth = level == 0 ? .02 : 0;
        Cut(View.Front, ahead, Black, 0, .96, .17, .96, .19, 1.44, 0, 1.46);
        body.Cut(View.Front, Outline.Circle(.265, 1.34, .072, level == 0 ? 16 : 8), ahead, HeadLamp);
        Cut(View.Side, aside, Black, .62, 1.02, 1.62, 1.02, 1.56, 1.34, .62, 1.38);
        Cut(View.Side, aside, cream, .17, 1.44, 1.90, 1.40, 1.90, 1.44, .17, 1.485);
        body.Tidy();
        body.Mirror();
        body.WriteTo(builder, glass: false);
        if (level > 0)
            return;

        builder.Finish = Chrome;
        for (int i = 0; i < 6; i++)
            builder.Box(new(0, 1.01f + i * .075f, bonnet.EndAt(1.01f + i * .075f, isFront: true) - .004f), new(.32f, .016f, .03f));

        void Cut(View view, Predicate<Facet> reaches, Finish finish, params double[] points)
        {
            var outline = Outline.Of(points);
            body.Cut(view, level == 0 ? outline.Rounded(.04, keepCentre: view == View.Front) : outline, reaches, finish,
                depth: finish == Black ? (float)depth : 0);
        }
    }

    private static void AddChassis(MeshBuilder builder, int level)
    {
        float bevel = level == 0 ? .05f : 0;
        builder.Finish = Frame;
        builder.Box(new(0, .80f, .35f), new(.52f, .46f, 3.1f), bevel);
        builder.Box(new(0, RearRadius, RearAxle), new(1.5f, .30f, .34f), bevel);
        builder.Box(new(0, .58f, FrontAxle), new(1.3f, .14f, .16f), bevel);
        // Weights in front keep its nose down when something heavy hangs behind.
        builder.Finish = Black;
        builder.Box(new(0, .76f, 2.16f), new(.62f, .34f, .28f), bevel);
        builder.Finish = Plastic;
        builder.Rod(new(.36f, 1.50f, .70f), new(.36f, 1.95f, .70f), .055f, .055f, level == 0 ? 12 : 6);
        builder.Finish = Chrome;
        builder.Rod(new(.36f, 1.95f, .70f), new(.36f, 2.48f, .64f), .03f, .03f, level == 0 ? 10 : 5);
        if (level > 0)
            return;

        builder.Finish = Steel;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Rod(new(side * .34f, .62f, -1.45f), new(side * .40f, .50f, -2.0f), .03f, .03f, 8);
            builder.Rod(new(side * .30f, 1.05f, -1.35f), new(side * .38f, .54f, -1.85f), .02f, .02f, 6);
        }

        builder.Box(new(0, .55f, -1.72f), new(.12f, .08f, .50f), .02f);
    }

    private static void AddRoof(MeshBuilder builder, int level)
    {
        float bevel = level == 0 ? .06f : 0;
        builder.Finish = cream;
        builder.Box(new(0, 2.65f, -.56f), new(1.50f, .15f, 1.92f), bevel);
        builder.Finish = Amber;
        builder.Rod(new(-.52f, 2.72f, -1.2f), new(-.52f, 2.87f, -1.2f), .06f, .05f, level == 0 ? 12 : 6);
        if (level > 0)
            return;

        builder.Finish = LampBowl;
        foreach (int side in new[] { -1, 1 })
            builder.Box(new(side * .52f, 2.64f, .41f), new(.18f, .09f, .03f), .012f);
    }

    /// <summary>An arc over the rear wheel with a lip outside and a wall towards the cab.</summary>
    private static void AddMudguard(MeshBuilder builder, int side, int level)
    {
        const float inner = .66f, outer = 1.25f, radius = RearRadius + .10f, lip = .06f, foot = 1.30f;
        int parts = level == 0 ? 12 : 6;
        builder.Finish = Paint;
        for (int i = 0; i < parts; i++)
        {
            Vector3 a = Rim(i, radius), b = Rim(i + 1, radius), low = Rim(i, radius - lip), lower = Rim(i + 1, radius - lip);
            Plate(At(a, inner), At(a, outer), At(b, outer), At(b, inner));
            Plate(At(a, outer), At(low, outer), At(lower, outer), At(b, outer));
            Plate(At(a, inner), At(a with { Y = foot }, inner), At(b with { Y = foot }, inner), At(b, inner));
        }

        static Vector3 At(Vector3 place, float x) => place with { X = x };

        Vector3 Rim(int i, float at)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * (.15f + .67f * i / parts));
            return new(0, RearRadius + at * sin, RearAxle + at * cos);
        }

        // Both of its sides are seen.
        void Plate(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
        {
            var mirror = new Vector3(side, 1, 1);
            builder.Quad(a * mirror, b * mirror, c * mirror, d * mirror);
            builder.Quad(d * mirror, c * mirror, b * mirror, a * mirror);
        }
    }

    private static void AddSteps(MeshBuilder builder, int side)
    {
        builder.Finish = Plastic;
        builder.Box(new(side * .74f, .62f, .10f), new(.30f, .04f, .34f), .01f);
        builder.Box(new(side * .70f, .88f, .10f), new(.26f, .04f, .34f), .01f);
        builder.Finish = Steel;
        builder.Box(new(side * .60f, .80f, .10f), new(.03f, .50f, .30f));
    }
}
