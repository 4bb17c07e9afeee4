using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.Ending;

/// <summary>A medal on its ribbon, with a painted kerb for a rim: bronze, silver or gold, with as many stars. Grey for a lost run.</summary>
public sealed class Medal : Sign
{
    private const int stones = 28;
    private const float ribbonTop = 0.77f; // way aside at the upper edge, by the radius

    /// <summary>Of the disc, in units; its middle lies so far below the upper edge that the ribbon has room.</summary>
    public const float Radius = 150;
    public const float Middle = 261;

    private static readonly Metal gold = new(0xFFB422, 0xFFDB8E, 0xC98A12, 0xA56C08, 0xFFF1CC);
    private static readonly Metal silver = new(0xB9C6DB, 0xF2F6FC, 0x8796B3, 0x66769A, 0xFFFFFF);
    private static readonly Metal bronze = new(0xCB8149, 0xEDB588, 0x9B5B2B, 0x7A4219, 0xFFE9D2);
    private static readonly Metal none = new(0x2A3A5A, 0x3A4B70, 0x22304C, 0x1D2942, 0x5A6E9A);

    /// <summary>1 to 3; 0: there is none to give.</summary>
    public int Stars { get; set => Change(ref field, value); }

    public override Vector2 PreferredSize => new(2 * Radius, Middle + Radius);

    protected override float Overhang => 60;

    protected override void Paint(Painter painter, Vector2 size)
    {
        var metal = Stars switch { 3 => gold, 2 => silver, 1 => bronze, _ => none };
        var centre = new Vector2(size.X / 2, size.Y - Middle);
        PaintRibbon(painter, centre, size.Y, -1);
        PaintRibbon(painter, centre, size.Y, 1);
        if (Stars > 0)
            painter.Plate(Square(centre, Radius), new PlateStyle(metal.Dark) { Radius = Radius, Shadow = Color.Hex(0x03060C, 0.5f), ShadowDrop = 8, ShadowBlur = 30 });

        PaintDisc(painter, centre, metal);
        if (Stars == 0)
            painter.Shape(Icons.Bump, Square(centre, 82), metal.Sign, lineWidth: 1.9f);
        else
            PaintStars(painter, centre, metal.Sign);
    }

    private static Rect Square(Vector2 centre, float half) => new(centre.X - half, centre.Y - half, 2 * half, 2 * half);

    private static void PaintDisc(Painter painter, Vector2 centre, Metal metal)
    {
        painter.Circle(centre, Radius, metal.Edge);
        painter.Circle(centre, Radius - 4, metal.Plain);
        for (int i = 0; i < stones; i += 2)
            painter.Arc(centre, Radius - 15, i * 360f / stones, 360f / stones, metal.Dark, 22);

        painter.Circle(centre, Radius - 26, metal.Edge);
        var face = Square(centre, Radius - 30);
        painter.Clip(face, Radius - 30);
        painter.Gradient(face, new Vector2(face.X, face.Max.Y), centre + new Vector2(20, -20), metal.Light, metal.Plain);
        painter.Gradient(face, centre + new Vector2(10, -10), new Vector2(face.Max.X, face.Y), metal.Dark.WithAlpha(0), metal.Dark);
        painter.Back();
        painter.Frame(Square(centre, Radius - 44), metal.Edge.WithAlpha(0.45f), 3, Radius - 44);
    }

    /// <summary>One large star, or a group that reads as two or three from afar.</summary>
    private void PaintStars(Painter painter, Vector2 centre, Color color)
    {
        ReadOnlySpan<Vector3> places = Stars switch
        {
            1 => [new(0, 4, 88)],
            2 => [new(-46, 4, 50), new(46, 4, 50)],
            _ => [new(0, 36, 58), new(-46, -28, 47), new(46, -28, 47)]
        };
        foreach (var place in places)
        {
            var square = Square(centre + new Vector2(place.X, place.Y), place.Z);
            painter.Shape(Icons.Star, square, color);
            painter.Shape(Icons.Star, square, color, lineWidth: 1.6f);
        }
    }

    /// <param name="side">-1 left, 1 right.</param>
    private void PaintRibbon(Painter painter, Vector2 centre, float top, float side)
    {
        bool isPale = Stars == 0;
        var color = isPale ? Color.Hex(0x223150) : Color.Hex(side < 0 ? 0x2F6FD6 : 0x3F8BF2);
        Band(0, 84, color);
        Band(30, 24, isPale ? Color.Hex(0x2A3A5C) : Color.Hex(0xDFE9F8));

        void Band(float from, float width, Color paint)
        {
            float above = ribbonTop * Radius + 72 - from, below = 0.32f * Radius + 72 - from;
            float end = centre.Y + 0.45f * Radius;
            ReadOnlySpan<Vector2> corners =
            [
                new(centre.X + side * above, top), new(centre.X + side * (above - width), top),
                new(centre.X + side * (below - width), end), new(centre.X + side * below, end)
            ];
            var shape = Outline.FromPoints(corners, closed: true);
            painter.Shape(shape, shape.Bounds, paint);
        }
    }

    /// <summary>Colours of one metal; the last one is that of the signs on it.</summary>
    private readonly record struct Metal(Color Plain, Color Light, Color Dark, Color Edge, Color Sign)
    {
        public Metal(int plain, int light, int dark, int edge, int sign)
            : this(Color.Hex(plain), Color.Hex(light), Color.Hex(dark), Color.Hex(edge), Color.Hex(sign))
        {
        }
    }
}
