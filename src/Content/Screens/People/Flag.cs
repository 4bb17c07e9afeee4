using System.Collections.Frozen;
using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.People;

/// <summary>A country's flag, three wide and two high. A plain field with the letters where no drawing is known.</summary>
public sealed class Flag : Sign
{
    private enum Kind { Rows, Columns, Disc, Cross, Star, Union, Stripes }

    private readonly record struct Plan(Kind Kind, params int[] Colors);

    private static readonly FrozenDictionary<string, Plan> plans = new Dictionary<string, Plan>
    {
        ["AR"] = new(Kind.Rows, 0x74ACDF, 0xFFFFFF, 0x74ACDF),
        ["AT"] = new(Kind.Rows, 0xED2939, 0xFFFFFF, 0xED2939),
        ["BE"] = new(Kind.Columns, 0x1B1B1B, 0xFAE042, 0xED2939),
        ["BG"] = new(Kind.Rows, 0xFFFFFF, 0x00966E, 0xD62612),
        ["CH"] = new(Kind.Star, 0xDA291C, 0xFFFFFF, 1),
        ["CN"] = new(Kind.Star, 0xEE1C25, 0xFFFF00, 0),
        ["DE"] = new(Kind.Rows, 0x1B1B1B, 0xDD0000, 0xFFCE00),
        ["DK"] = new(Kind.Cross, 0xC8102E, 0xFFFFFF, 0xFFFFFF),
        ["EE"] = new(Kind.Rows, 0x0072CE, 0x1B1B1B, 0xFFFFFF),
        ["ES"] = new(Kind.Rows, 0xAA151B, 0xF1BF00, 0xF1BF00, 0xAA151B),
        ["FI"] = new(Kind.Cross, 0xFFFFFF, 0x003580, 0x003580),
        ["FR"] = new(Kind.Columns, 0x0055A4, 0xFFFFFF, 0xEF4135),
        ["GB"] = new(Kind.Union, 0x012169, 0xFFFFFF, 0xC8102E),
        ["HU"] = new(Kind.Rows, 0xCE2939, 0xFFFFFF, 0x477050),
        ["ID"] = new(Kind.Rows, 0xCE1126, 0xFFFFFF),
        ["IE"] = new(Kind.Columns, 0x169B62, 0xFFFFFF, 0xFF883E),
        ["IT"] = new(Kind.Columns, 0x009246, 0xFFFFFF, 0xCE2B37),
        ["JP"] = new(Kind.Disc, 0xFFFFFF, 0xBC002D),
        ["LT"] = new(Kind.Rows, 0xFDB913, 0x006A44, 0xC1272D),
        ["LV"] = new(Kind.Rows, 0x9E3039, 0x9E3039, 0xFFFFFF, 0x9E3039, 0x9E3039),
        ["NG"] = new(Kind.Columns, 0x008751, 0xFFFFFF, 0x008751),
        ["NL"] = new(Kind.Rows, 0xAE1C28, 0xFFFFFF, 0x21468B),
        ["NO"] = new(Kind.Cross, 0xBA0C2F, 0xFFFFFF, 0x00205B),
        ["PE"] = new(Kind.Columns, 0xD91023, 0xFFFFFF, 0xD91023),
        ["PL"] = new(Kind.Rows, 0xFFFFFF, 0xDC143C),
        ["RO"] = new(Kind.Columns, 0x002B7F, 0xFCD116, 0xCE1126),
        ["SE"] = new(Kind.Cross, 0x006AA7, 0xFECC00, 0xFECC00),
        ["UA"] = new(Kind.Rows, 0x0057B7, 0xFFD700),
        ["US"] = new(Kind.Stripes, 0xB22234, 0xFFFFFF, 0x3C3B6E),
        ["VN"] = new(Kind.Star, 0xDA251D, 0xFFFF00, 2)
    }.ToFrozenDictionary();

    public static IReadOnlyList<string> Known => [.. plans.Keys.Order(StringComparer.Ordinal)];

    /// <summary>Two letters.</summary>
    public string Country { get; set => Change(ref field, value); } = "";

    public override Vector2 PreferredSize => new(42, 28);

    protected override void Paint(Painter painter, Vector2 size) => Paint(painter, size, Country);

    public static void Paint(Painter painter, Vector2 size, string country)
    {
        var rect = new Rect(0, 0, size.X, size.Y);
        float radius = size.Y * 0.14f;
        painter.Clip(rect, radius);
        if (plans.TryGetValue(country, out var plan))
            Paint(painter, plan, size);
        else
        {
            painter.Fill(rect, Palette.Raised);
            painter.Text(country, TextStyles.Strong(size.Y * 0.66f), new Vector2(size.X / 2, size.Y * 0.27f), Palette.SoftText, TextAlign.Centre);
        }

        painter.Back();
        painter.Frame(rect, Palette.DeepInk.WithAlpha(0.45f), Math.Max(1, size.Y * 0.035f), radius);
    }

    private static void Paint(Painter painter, Plan plan, Vector2 size)
    {
        int count = plan.Colors.Length;
        switch (plan.Kind)
        {
            case Kind.Rows:
                for (int i = 0; i < count; i++)
                    painter.Fill(new Rect(0, size.Y * (count - 1 - i) / count, size.X, size.Y / count + 0.5f), Color.Hex(plan.Colors[i]));
                break;
            case Kind.Columns:
                for (int i = 0; i < count; i++)
                    painter.Fill(new Rect(size.X * i / count, 0, size.X / count + 0.5f, size.Y), Color.Hex(plan.Colors[i]));
                break;
            case Kind.Disc:
                painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(plan.Colors[0]));
                painter.Circle(size / 2, size.Y * 0.3f, Color.Hex(plan.Colors[1]));
                break;
            case Kind.Cross:
                painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(plan.Colors[0]));
                Cross(painter, size, size.Y * 0.25f, Color.Hex(plan.Colors[1]));
                Cross(painter, size, size.Y * 0.13f, Color.Hex(plan.Colors[2]));
                break;
            case Kind.Union:
                PaintUnion(painter, plan, size);
                break;
            case Kind.Stripes:
                PaintStripes(painter, plan, size);
                break;
            default:
                PaintSign(painter, plan, size);
                break;
        }
    }

    private static void Cross(Painter painter, Vector2 size, float width, Color color)
    {
        painter.Fill(new Rect(size.X * 0.36f - width / 2, 0, width, size.Y), color);
        painter.Fill(new Rect(0, (size.Y - width) / 2, size.X, width), color);
    }

    /// <summary>Crosses upon each other.</summary>
    private static void PaintUnion(Painter painter, Plan plan, Vector2 size)
    {
        painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(plan.Colors[0]));
        Slanting(plan.Colors[1], 0.2f);
        Slanting(plan.Colors[2], 0.07f);
        Straight(plan.Colors[1], 0.33f);
        Straight(plan.Colors[2], 0.2f);

        void Slanting(int color, float width)
        {
            painter.Line(Vector2.Zero, size, Color.Hex(color), size.Y * width);
            painter.Line(new Vector2(0, size.Y), new Vector2(size.X, 0), Color.Hex(color), size.Y * width);
        }

        void Straight(int color, float width)
        {
            painter.Fill(new Rect((size.X - size.Y * width) / 2, 0, size.Y * width, size.Y), Color.Hex(color));
            painter.Fill(new Rect(0, size.Y * (1 - width) / 2, size.X, size.Y * width), Color.Hex(color));
        }
    }

    private static void PaintStripes(Painter painter, Plan plan, Vector2 size)
    {
        const int count = 13, covered = 7;
        const float rows = 3, columns = 4;
        float high = size.Y / count;
        for (int i = 0; i < count; i++)
            painter.Fill(new Rect(0, i * high, size.X, high + 0.5f), Color.Hex(plan.Colors[i % 2]));

        var field = new Vector2(size.X * 0.42f, high * covered);
        painter.Fill(new Rect(0, size.Y - field.Y, field.X, field.Y), Color.Hex(plan.Colors[2]));
        for (int i = 0; i < rows * columns; i++)
        {
            var place = new Vector2((i % (int)columns + 0.5f) / columns, (i / (int)columns + 0.5f) / rows);
            painter.Circle(new Vector2(0, size.Y - field.Y) + place * field, size.Y * 0.04f, Color.Hex(plan.Colors[1]));
        }
    }

    /// <summary>The last number: 0 stars in the corner, 1 a cross, 2 a star in the middle.</summary>
    private static void PaintSign(Painter painter, Plan plan, Vector2 size)
    {
        var color = Color.Hex(plan.Colors[1]);
        painter.Fill(new Rect(0, 0, size.X, size.Y), Color.Hex(plan.Colors[0]));
        if (plan.Colors[2] == 1)
        {
            painter.Fill(new Rect(size.X / 2 - size.Y * 0.1f, size.Y * 0.2f, size.Y * 0.2f, size.Y * 0.6f), color);
            painter.Fill(new Rect(size.X / 2 - size.Y * 0.3f, size.Y * 0.4f, size.Y * 0.6f, size.Y * 0.2f), color);
            return;
        }

        ReadOnlySpan<Vector3> stars = plan.Colors[2] == 2
            ? [new(0.5f, 0.5f, 0.74f)]
            : [new(0.2f, 0.7f, 0.5f), new(0.36f, 0.88f, 0.2f), new(0.43f, 0.74f, 0.2f), new(0.43f, 0.56f, 0.2f), new(0.36f, 0.42f, 0.2f)];
        foreach (var star in stars)
        {
            float side = size.Y * star.Z;
            painter.Shape(Icons.Star, new Rect(size.X * star.X - side / 2, size.Y * star.Y - side / 2, side, side), color);
        }
    }
}
