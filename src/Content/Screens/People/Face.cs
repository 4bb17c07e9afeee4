using System.Globalization;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Screens.People;

/// <summary>A player's picture: an animal on a coloured ground, in a ring of the colour that stands for the player.</summary>
public sealed class Face : Sign
{
    private const float square = 100;

    private static readonly PerRun<Dictionary<string, (Outline Shape, Outline Mirrored)>> shapes = new(() => []);

    /// <summary>Of <see cref="Faces.All"/>; −1: nobody yet.</summary>
    public int Number { get; set => Change(ref field, value); }

    /// <summary>In place of the animal. Null: there is none.</summary>
    public Picture? Photo { get; set => Change(ref field, value); }

    public Color Ring { get; set => Change(ref field, value); } = Color.Clear;

    public override Vector2 PreferredSize => new(56);

    /// <summary>With the ring of his colour.</summary>
    public void Show(Person person) => (Number, Photo, Ring) = (person.Face, person.Photo, person.Tint);

    protected override void Paint(Painter painter, Vector2 size) => Paint(painter, size, Number, Ring, Photo.Alive());

    public static void Paint(Painter painter, Vector2 size, int number, Color color, Picture? photo = null)
    {
        float side = Math.Min(size.X, size.Y);
        var place = new Rect((size.X - side) / 2, (size.Y - side) / 2, side, side);
        float ring = color.A > 0 ? Math.Max(3, side * 0.065f) : 0;
        painter.Circle(place.Centre, side / 2, color.A > 0 ? color : Color.Hex(0x4A5F8C));
        var disc = place.Inset(ring > 0 ? ring : 2);
        if (number < 0 && photo == null)
        {
            painter.Circle(place.Centre, disc.Width / 2, Color.Hex(0x16213A));
            painter.Text("?", Look.TextStyles.Strong(side * 0.56f), place.Centre - new Vector2(0, side * 0.2f), Look.Palette.SoftText, TextAlign.Centre);
            return;
        }

        painter.Circle(place.Centre, disc.Width / 2 + 0.5f, Look.Palette.Ink);
        if (ring > 0)
            disc = disc.Inset(Math.Max(1.5f, side * 0.02f));

        painter.Clip(disc, disc.Width / 2);
        if (photo != null)
            painter.Picture(photo, disc, Color.White);
        else
            Paint(painter, Faces.All[number % Faces.All.Count], disc);

        painter.Back();
    }

    private static void Paint(Painter painter, FacePlan plan, Rect disc)
    {
        painter.Gradient(disc, new(0, disc.Max.Y), new(0, disc.Y), Color.Hex(plan.Ground), Color.Lerp(Color.Hex(plan.Ground), Look.Palette.Ink, 0.4f));
        foreach (var part in plan.Parts)
            Paint(painter, part, disc);
    }

    private static void Paint(Painter painter, FacePart part, Rect disc)
    {
        float unit = disc.Width / square;
        var color = Color.Hex(part.Color);
        if (part.Path == null)
        {
            painter.Circle(new Vector2(disc.X + part.X * unit, disc.Max.Y - part.Y * unit), part.Radius * unit, color);
            if (part.Twice)
                painter.Circle(new Vector2(disc.Max.X - part.X * unit, disc.Max.Y - part.Y * unit), part.Radius * unit, color);

            return;
        }

        if (!shapes.Value.TryGetValue(part.Path, out var shape))
        {
            shape = (Outline.Parse(part.Path, square)!, Outline.Parse(Mirror(part.Path), square)!);
            shapes.Value[part.Path] = shape;
        }

        painter.Shape(shape.Shape, disc, color);
        if (part.Twice)
            painter.Shape(shape.Mirrored, disc, color);
    }

    /// <summary>Paths of faces use only M, L, Q and Z with plain pairs of numbers.</summary>
    private static string Mirror(string path)
    {
        string[] words = path.Split(' ');
        for (int i = 0; i < words.Length; i++)
        {
            string[] pair = words[i].Split(',');
            if (pair.Length == 2)
                words[i] = string.Create(CultureInfo.InvariantCulture, $"{square - float.Parse(pair[0], CultureInfo.InvariantCulture)},{pair[1]}");
        }

        return string.Join(' ', words);
    }
}

/// <summary>A shape, or without a path a dot; in a square of 100, y downwards.</summary>
/// <param name="Twice">Also on the other side.</param>
public readonly record struct FacePart(string? Path, int Color, bool Twice = false, float X = 0, float Y = 0, float Radius = 0)
{
    public static FacePart Dot(float x, float y, float radius, int color, bool twice = false) => new(null, color, twice, x, y, radius);
}

/// <param name="Name">Text key: "face" and the name of the picture.</param>
public sealed record FacePlan(string Name, int Ground, params FacePart[] Parts)
{
    public string PictureName => Name["face".Length..];
}
