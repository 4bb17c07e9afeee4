using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Content.Sceneries.Streets;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Map;

/// <summary>The whole scenery from above, north up, as players see it on their map. Drawn by lines, so it is sharp at any size.</summary>
public sealed class MapPicture
{
    /// <summary>Metres round the outermost roads.</summary>
    private const float border = 30;

    /// <summary>Fields and meadows; they go on beyond the edge.</summary>
    public static readonly Color Land = Color.Hex(0x15262C);

    private static readonly Color street = Color.Hex(0x3A4B6E);
    private static readonly Color avenue = Color.Hex(0x4A5E86);
    private static readonly Color mark = Color.Hex(0x899DC0);

    private readonly bool mirrored;
    private readonly List<(Outline Shape, Rect Bounds, Color Color)> fields = [];
    private readonly List<(Vector2 From, Vector2 To, float Width)> marks = [];

    /// <param name="city">What is there.</param>
    /// <param name="landscape">What lies round it.</param>
    /// <param name="mirrored">East is on the left, as in the mirrored view.</param>
    internal MapPicture(City city, Landscape landscape, bool mirrored)
    {
        this.mirrored = mirrored;
        Town = Measure(city.Streets.Lanes);
        Names = [.. MapNames.Of(city, mirrored)];
        foreach (var block in city.Blocks.Where(block => !block.IsOutside))
            Add([.. block.Sides.SelectMany(Middle)], ColorOf(block.Zone));

        if (landscape.LakeFrom > 0)
            AddLake(city, landscape);
        foreach (var water in city.Plan.Waters)
            Add(water, Color.Hex(0x1C4A66));
        foreach (var ice in city.Plan.Ice)
            Add(ice, Color.Hex(0x3C5F7C));

        foreach (var lot in city.Lots)
            Add(lot.Corners, Color.Hex(0x2E3F63));

        // One line between two bays.
        foreach (var bay in city.Bays)
            AddBay(bay);

        foreach (var plot in city.Plots)
            AddRound([.. plot.Corners], plot.Zone == Zone.Housing ? 5 : 1.5f, Color.Hex(0x23314C));

        // Wide roads lie over narrow ones, so that one sees which is the main one.
        foreach (var road in city.Streets.Roads.OrderBy(road => road.HalfWidth))
            AddRoad(road);
    }

    /// <summary>What there is to see, in metres. Mirrored when the picture is.</summary>
    public Rect Town { get; }

    /// <summary>Not painted with it: letters keep their size.</summary>
    public IReadOnlyList<MapName> Names { get; }

    /// <summary>One unit is a metre; the world's origin is at the painter's.</summary>
    public void Paint(Painter painter)
    {
        painter.Fill(Town.Inset(-Town.Width - Town.Height), Land);
        foreach (var (shape, bounds, color) in fields)
            painter.Shape(shape, bounds, color);

        foreach (var (from, to, width) in marks)
            painter.Line(from, to, mark, width);
    }

    /// <summary>A part of it as a picture, for maps that turn and move all the time. May be taken beside the game.</summary>
    /// <param name="part">In metres.</param>
    /// <param name="pixels">For a metre.</param>
    public Picture Take(Rect part, float pixels)
    {
        var size = Vector2.Max(part.Size * pixels, Vector2.One);
        return Picture.Paint((int)MathF.Ceiling(size.X), (int)MathF.Ceiling(size.Y), painter =>
        {
            painter.Move(-part.Min * pixels, 0, pixels);
            Paint(painter);
            painter.Back();
        });
    }

    private Rect Measure(LaneNet lanes)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var point in lanes.Points)
        {
            var at = Place(new(point.At.X, point.At.Z));
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }

        return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y).Inset(-border);
    }

    /// <summary>It keeps its distance from the roads round it.</summary>
    private void AddLake(City city, Landscape landscape)
    {
        const float shore = 12;
        var round = city.Blocks.Where(block => !block.IsOutside).Select(block => block.Sides.SelectMany(Along).ToArray())
            .First(outline => Polygon.Contains(outline, landscape.Lake));
        foreach (var outline in Region.Of(round).Widened(-landscape.LakeFrom - shore).Outlines)
            Add(outline, Color.Hex(0x1E4A70));
    }

    /// <summary>The roads cover what is too much.</summary>
    private static IEnumerable<Vector2> Middle(BlockSide side)
    {
        var line = side.Road.Line;
        int steps = line.IsCurved ? 24 : 1;
        for (int i = 0; i <= steps; i++)
            yield return line.At(line.Length * (side.Backward ? steps - i : i) / steps);
    }

    private static IEnumerable<Vector2> Along(BlockSide side)
    {
        int steps = side.Road.Line.IsCurved ? 24 : 1;
        for (int i = 0; i <= steps; i++)
            yield return side.At(side.Length * i / steps, 0);
    }

    private void AddRoad(Road road)
    {
        bool isAvenue = road.Form.Forward + road.Form.Backward > 2;
        var line = road.Line;
        float start = -Beyond(road, road.From), end = line.Length + Beyond(road, road.To);
        int steps = line.IsCurved ? 48 : 1;
        var sides = new Vector2[2 * (steps + 1)];
        for (int i = 0; i <= steps; i++)
        {
            float way = start + (end - start) * i / steps;
            (sides[i], sides[^(i + 1)]) = (At(line, way, -road.HalfWidth), At(line, way, road.HalfWidth));
        }

        Add(sides, isAvenue ? avenue : street);
        const float step = 12;
        for (float way = road.Begin; isAvenue && way + step / 2 < road.End; way += step)
            marks.Add((Place(line.At(way)), Place(line.At(way + step / 2)), 0.7f));
    }

    /// <summary>A road ends at the far side of the one that it meets, so that corners are whole.</summary>
    private static float Beyond(Road road, Node node) =>
        node.Arms.Where(arm => arm.Road != road).Select(arm => arm.Road.HalfWidth).DefaultIfEmpty(0).Max();

    /// <summary>Before its start and behind its end it goes straight on.</summary>
    private static Vector2 At(RoadLine line, float way, float side)
    {
        float inside = Math.Clamp(way, 0, line.Length);
        return line.At(inside, side) + line.Direction(inside) * (way - inside);
    }

    private void AddBay(Bay bay)
    {
        var (sine, cosine) = MathF.SinCos(float.DegreesToRadians(bay.Yaw));
        Vector2 at = new(bay.At.X, bay.At.Z), right = new Vector2(cosine, -sine) * bay.Width / 2, ahead = new Vector2(sine, cosine) * bay.Length / 2;
        marks.Add((Place(at - right - ahead), Place(at - right + ahead), 0.2f));
        marks.Add((Place(at + right - ahead), Place(at + right + ahead), 0.2f));
    }

    /// <summary>Smaller by so many metres, with round corners.</summary>
    private void AddRound(Vector2[] corners, float gap, Color color)
    {
        const float radius = 2;
        foreach (var outline in Region.Of(corners).Widened(-gap - radius).Widened(radius).Outlines)
            Add(outline, color);
    }

    private void Add(Vector2[] corners, Color color)
    {
        var shape = Outline.FromPoints(Array.ConvertAll(corners, Place), closed: true);
        fields.Add((shape, shape.Bounds, color));
    }

    private Vector2 Place(Vector2 at) => mirrored ? at with { X = -at.X } : at;

    private static Color ColorOf(Zone zone) => zone switch
    {
        Zone.Park => Color.Hex(0x2A5C3E),
        Zone.Country => Land,
        Zone.Yard => Color.Hex(0x2E3F63),
        _ => Color.Hex(0x161F2F)
    };
}
