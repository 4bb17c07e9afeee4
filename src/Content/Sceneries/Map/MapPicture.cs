using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Ground;
using Kerbline.Content.Sceneries.Plans;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace Kerbline.Content.Sceneries.Map;

/// <summary>The whole scenery from above, north up, as players see it on their map.</summary>
public sealed class MapPicture
{
    public const int Size = 1024;

    /// <summary>Metres round the outermost roads.</summary>
    private const float Border = 40;

    private readonly City city;
    private readonly Landscape land;

    internal MapPicture(City city, Landscape land)
    {
        (this.city, this.land) = (city, land);
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (ref readonly var point in city.Streets.Lanes.Points)
        {
            min = Vector2.Min(min, new(point.At.X, point.At.Z));
            max = Vector2.Max(max, new(point.At.X, point.At.Z));
        }

        float extent = MathF.Max(max.X - min.X, max.Y - min.Y) + 2 * Border;
        PixelsPerMetre = Size / extent;
        Corner = (min + max) / 2 - new Vector2(extent / 2);
    }

    /// <summary>Place of the lower left pixel in the world.</summary>
    public Vector2 Corner { get; }

    public float PixelsPerMetre { get; }

    public Vector2 ToPixels(Vector2 place) => (place - Corner) * PixelsPerMetre;

    public Picture Paint() => Picture.Paint(Size, Size, Paint);

    private void Paint(Painter painter)
    {
        painter.Fill(new Rect(0, 0, Size, Size), Color.Hex(0x1B2A38));
        foreach (var block in city.Blocks.Where(block => !block.IsOutside))
            Fill(painter, [.. block.Sides.SelectMany(side => Along(side))], ColorOf(block.Zone));
        if (land.LakeFrom > 0)
            PaintLake(painter);
        foreach (var lot in city.Lots)
            Fill(painter, lot.Corners, Color.Hex(0x3D5A80));
        foreach (var plot in city.Plots.Where(plot => plot.Zone != Zone.Housing))
            Fill(painter, [.. plot.Corners], Color.Hex(0x31465C));
        foreach (var (width, color) in (ReadOnlySpan<(float, Color)>)[(3, Color.Hex(0x0F1924)), (0, Color.Hex(0x8FA3B8))])
        {
            foreach (var road in city.Streets.Roads)
            {
                var line = new Vector2[road.Line.IsCurved ? 48 : 2];
                for (int i = 0; i < line.Length; i++)
                    line[i] = ToPixels(road.Line.At(road.Line.Length * i / (line.Length - 1)));
                painter.Lines(line, color, (2 * road.HalfWidth + width) * PixelsPerMetre);
            }

            foreach (var node in city.Streets.Nodes)
                painter.Circle(ToPixels(node.At), (node.Arms.Min(arm => arm.Road.HalfWidth) + width / 2) * PixelsPerMetre, color);
        }
    }

    /// <summary>It keeps its distance from the roads round it.</summary>
    private void PaintLake(Painter painter)
    {
        const float shore = 12;
        var round = city.Blocks.Where(block => !block.IsOutside).Select(block => block.Sides.SelectMany(Along).ToArray())
            .First(outline => Polygon.Contains(outline, land.Lake));
        foreach (var outline in Region.Of(round).Widened(-land.LakeFrom - shore).Outlines)
            Fill(painter, outline, Color.Hex(0x2B5C86));
    }

    private static IEnumerable<Vector2> Along(BlockSide side)
    {
        int steps = side.Road.Line.IsCurved ? 24 : 1;
        for (int i = 0; i <= steps; i++)
            yield return side.At(side.Length * i / steps, 0);
    }

    private void Fill(Painter painter, Vector2[] corners, Color color)
    {
        var pixels = Array.ConvertAll(corners, ToPixels);
        var outline = Outline.FromPoints(pixels, closed: true);
        painter.Shape(outline, outline.Bounds, color);
    }

    private static Color ColorOf(Zone zone) => zone switch
    {
        Zone.Park => Color.Hex(0x2C4A3A),
        Zone.Country => Color.Hex(0x22382F),
        _ => Color.Hex(0x263A4E)
    };
}
