using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;
using static Kerbline.Content.Vehicles.Bodies.Patch;

namespace Kerbline.Content.Vehicles;

/// <summary>An ice-cream van with a counter, an awning and a big cone on its roof.</summary>
internal static class PelkaGelato
{
    private static readonly WheelShape wheel = new(0.30, 0.175, 0.19) { Spokes = 8, Fill = 0.55, Finish = White };
    private static readonly Finish cream = new(new Color(.95f, .90f, .80f)) { Gloss = .8f };
    private static readonly Finish pink = new(new Color(.90f, .48f, .55f)) { Gloss = .4f };
    private static readonly Finish waffle = new(new Color(.80f, .56f, .28f)) { Gloss = .1f };

    public static VehicleModel Make() => CarBody.Build(new CarShape
    {
        Name = "Pelka_Gelato",
        Paint = Color.Hex(0xF2C230),
        PlateText = "ICE 18",
        Tub = new Loft
        {
            Front = new(0, 1.95, .1, 2.02, .3, 2.06, .5, 2.065, .7, 2.04, .85, 1.95, 1, 1.78),
            Rear = new(0, -1.97, .1, -2.04, .3, -2.06, .8, -2.05, 1, -2.04),
            HalfWidth = new(1.8, .75, 1.6, .80, 1.35, .83, .7, .825, -.4, .83, -1.3, .84, -1.9, .825, -2, .81),
            Flank = new(0, .94, .08, .975, .2, .985, .42, .985, .62, .996, .72, 1, .82, .99, .92, .97, 1, .945),
            Lower = new(2.0, .23, 1.7, .20, 0, .19, -1.7, .205, -2, .27),
            Upper = new(2.06, .78, 1.85, .86, 1.6, .93, 1.35, .965, 1, .975, 0, .98, -2, .98),
            Crown = new(2.06, .035, 1.75, .05, 1.3, .04, 0, .01, -2, .01),
            FrontCorner = new(.42, 2.4),
            RearCorner = new(.14, 5),
            Flanks = [new(1.35, .54, .52, .42, .022), new(-1.30, .54, .55, .42, .020)],
            Domes = [new(1.42, .58, .48, .26, .025)],
            Grid = new([0, .08, .22, .36, .5, .62, .72, .82, .92, .97, 1], [.05, .2, .4, .7, 1], 19, [0, .24, .5, .72, .9, 1])
        },
        Cabin = new Loft
        {
            Front = new(0, 1.44, .25, 1.14, .52, .90, .62, .86, .9, .76, 1, .62),
            Rear = new(0, -2.01, .85, -1.99, .95, -1.95, 1, -1.86),
            HalfWidth = new(1.3, .70, .9, .775, .4, .79, -1.8, .785, -2, .775),
            Flank = new(0, 1, .5, .995, .85, .975, .95, .94, 1, .87),
            Lower = new(1.4, .88, 0, .92, -2, .92),
            Upper = new(.9, 2.04, .5, 2.08, -1.8, 2.08),
            Crown = new(.9, .03, 0, .05, -1.9, .04),
            FrontCorner = new(.24, 2.6),
            RearCorner = new(.12, 5),
            Grid = new([0, .12, .25, .4, .52, .62, .76, .88, .95, 1], [.07, .25, .6, 1], 14, [0, .25, .52, .62, .9, 1])
        },
        NoseFrom = 1.56,
        TailFrom = -1.90,
        Patches =
        [
            // Cream above, lemon below.
            SideWindow(cream, 2, .8, 2, 2.3, -2.2, 2.3, -2.2, .8) with { Until = 1 },
            RearWindow(cream, 0, .8, 1, .8, 1, 2.3, 0, 2.3) with { Until = 1 },
            Windscreen(cream, 0, 1.50, 1, 1.50, 1, 2.3, 0, 2.3) with { Until = 1 },
            Windscreen(Black, 0, .9, .75, .9, .70, 1.53, 0, 1.54) with { Until = 1 },
            Windscreen(Glass, 0, 1.01, .665, 1.01, .655, 1.49, 0, 1.50) with { IsWindow = true, Round = .05 },
            SideWindow(Black, 1.06, 1.0, .80, 1.53, .20, 1.53, .20, 1.0) with { Until = 1 },
            SideWindow(Glass, .93, 1.04, .74, 1.49, .24, 1.49, .24, 1.04) with { IsWindow = true, Round = .04 },
            SideWindow(Steel, -.10, 1.08, -1.52, 1.08, -1.52, 1.82, -.10, 1.82) with { Until = 1, Round = .04 },
            SideWindow(Glass, -.14, 1.12, -1.48, 1.12, -1.48, 1.78, -.14, 1.78) with { IsWindow = true, Until = 1, Round = .04 },
            RearWindow(Glass, 0, 1.22, .46, 1.22, .46, 1.70, 0, 1.70) with { IsWindow = true, Until = 1, Round = .08 },
            // The face of its little sister.
            new(Side.Nose, Chrome, Outline.Circle(.565, .755, .112, 20)) { Until = 1, Depth = -.014 },
            new(Side.Nose, LampBowl, Outline.Circle(.565, .755, .094, 18)) { Until = 1, Depth = .022 },
            new(Side.Nose, HeadLamp, Outline.Circle(.565, .755, .056, 14)) { Until = 1, Depth = -.016 },
            Nose(DayLight, .487, .74, .50, .74, .50, .77, .487, .77),
            Nose(Indicator, .70, .64, .78, .655, .78, .69, .705, .675) with { Round = .01 },
            Nose(Black, 0, .655, .32, .675, .365, .715, 0, .695) with { Until = 1, Round = .02, Depth = .012 },
            Nose(Chrome, 0, .672, .33, .692, .332, .700, 0, .680) with { Depth = -.012 },
            Nose(Gap, 0, .295, .46, .30, .52, .42, 0, .415) with { Until = 1, Depth = .035, Round = .04 },
            new(Side.Tail, TailGlass, Outline.Circle(.66, .80, .078, 18)) { Until = 1, Depth = -.006 },
            new(Side.Tail, BrakeLamp, Outline.Circle(.66, .80, .050, 14)) { Until = 1 },
            new(Side.Tail, TailLamp, Outline.Circle(.66, .66, .046, 14)) { Until = 1, Depth = -.006 },
            new(Side.Tail, Indicator, Outline.Circle(.66, .545, .046, 14)) { Depth = -.006 },
            new(Side.Tail, ReverseLamp, Outline.Circle(.52, .545, .038, 12)) { Depth = -.006 },
            Tail(Plastic, 0, .1, .78, .1, .74, .36, 0, .36) with { Until = 1 }
        ],
        Seams =
        [
            (Side.Flank, [1.0, .95, .97, .60, .90, .30, .13, .28, .13, .98]),
            (Side.Top, [.60, 1.30, .62, 1.52, .52, 1.72, .28, 1.82, 0, 1.85]),
            (Side.Tail, [.0, .98, .0, .42]), (Side.Tail, [.56, .98, .56, .42, 0, .42])
        ],
        FrontAxle = new(1.35, 1.44, wheel, new(1.35, .31, .345) { From = .25 }),
        RearAxle = new(-1.30, 1.44, wheel, new(-1.30, .31, .345) { From = .25 }),
        FrontPlate = .525,
        RearPlate = .60,
        Mirror = new(.93f, 1.12f, .86f),
        MirrorSize = new(.17f, .16f, .11f),
        Handles = [(.30, .87)],
        Exhausts = [new(.44f, .275f, -2.05f)],
        Interior = new CarInterior
        {
            Driver = new(-.36f, .60f, .14f),
            Look = new(0x576B6B, 0xCAFFF0, 0xF59AB0, 0xF3EDE0, HoodShape.Round),
            DashTop = .99,
            DashRear = .76,
            DashFront = 1.28,
            RearEnd = -1.95,
            Mirror = new(0, 1.43f, .74f)
        },
        Extras = AddShop
    });

    private static void AddShop(MeshBuilder builder, int level)
    {
        AddCone(builder, new(0, 2.10f, .05f), level);
        AddAwning(builder, level);
        if (level > 0) return;
        builder.Finish = Steel;
        builder.Box(new(.90f, 1.07f, -.81f), new(.24f, .03f, 1.50f), .01f);
        builder.Finish = pink;
        foreach (int side in new[] { -1, 1 })
            SolidLetters.Add(builder, "GELATO", new(side * .855f, .70f, -.36f), new(0, 0, side), Vector3.UnitY, .21f);
        // Tubs of ice behind the glass.
        Finish[] flavours = [pink, cream, waffle, new(new Color(.55f, .75f, .55f)), new(new Color(.40f, .26f, .20f))];
        for (int i = 0; i < flavours.Length; i++)
        {
            builder.Finish = flavours[i];
            builder.Box(new(.42f, 1.12f, -.32f - i * .25f), new(.40f, .10f, .20f), .04f);
        }

        builder.Finish = White;
        builder.Box(new(.42f, .68f, -.82f), new(.52f, .78f, 1.34f), .03f);
    }

    private static void AddCone(MeshBuilder builder, Vector3 foot, int level)
    {
        int sides = level == 0 ? 20 : 8, balls = level == 0 ? 2 : 1;
        var place = builder.Place;
        // It lies a little back, as if it were being offered.
        builder.Place = Matrix4x4.CreateRotationX(-.25f) * Matrix4x4.CreateTranslation(foot) * place;
        builder.Finish = waffle;
        builder.Lathe([new(0, 0), new(.05f, .01f), new(.19f, .50f), new(.215f, .50f), new(.215f, .56f), new(0, .56f)], sides);
        builder.Finish = cream;
        builder.Ball(new(0, .64f, 0), .20f, balls);
        builder.Finish = pink;
        builder.Ball(new(0, .84f, 0), .16f, balls);
        builder.Finish = new Finish(new Color(.75f, .08f, .10f)) { Gloss = .9f };
        builder.Ball(new(0, 1.01f, 0), .05f, 1);
        builder.Place = place;
    }

    /// <summary>Over the counter on the pavement's side.</summary>
    private static void AddAwning(MeshBuilder builder, int level)
    {
        const int Stripes = 9;
        const float From = -.06f, To = -1.56f;
        for (int i = 0; i < Stripes; i++)
        {
            builder.Finish = i % 2 == 0 ? pink : White;
            float a = From + (To - From) * i / Stripes, b = From + (To - From) * (i + 1) / Stripes;
            Vector3 p = new(.765f, 1.90f, a), q = new(.765f, 1.90f, b), r = new(1.28f, 1.72f, b), s = new(1.28f, 1.72f, a), fall = new(0, -.09f, 0);
            builder.Quad(s, r, q, p);
            builder.Quad(p, q, r, s);
            builder.Quad(s + fall, r + fall, r, s);
            builder.Quad(s, r, r + fall, s + fall);
        }

        if (level > 0) return;
        builder.Finish = Steel;
        foreach (float z in new[] { From - .02f, To + .02f }) builder.Rod(new(.79f, 1.50f, z), new(1.26f, 1.72f, z), .010f, .010f, 5);
    }
}
