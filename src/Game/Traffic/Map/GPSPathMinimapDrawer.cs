using System.Runtime.InteropServices;
using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>What is left of the player's way, as a ribbon on the map on which it lies.</summary>
public class GPSPathMinimapDrawer : Widget
{
    /// <summary>Metres between two corners; in bends there are many more on the way.</summary>
    private const float piece = 3;

    /// <summary>Cosine of the least bend that is drawn.</summary>
    private const float straight = 0.9995f;

    private static readonly Color edge = new(0.48f, 0.48f, 0.48f); // of the ribbon's colour

    private readonly List<Vector2> corners = [];
    private ITownMap? map;

    public GPSPathMinimapDrawer() => (TakesPointer, Live) = (false, true);

    /// <summary>In units.</summary>
    public float width = 10;

    /// <summary>On both sides.</summary>
    public float edgeWidth = 1.5f;

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<ITownMap>(inactiveToo: true);
        if (map == null || TrafficGPS.Instance is not { Line.IsEmpty: false } guide)
            return;

        Collect(map, guide.Line, guide.Progress, size / 2);
        var ribbon = CollectionsMarshal.AsSpan(corners);
        painter.Lines(ribbon, edge, width + 2 * edgeWidth);
        painter.Lines(ribbon, Color.White, width);
    }

    /// <summary>Straight pieces need no corners: each one costs time.</summary>
    private void Collect(ITownMap map, GuideLine line, float progress, Vector2 middle)
    {
        corners.Clear();
        corners.Add(middle + map.Place(line.At(progress)));
        float last = progress;
        var ahead = line.DirectionAt(progress);
        for (int i = line.CornerAfter(progress); i < line.Ways.Count - 1; i++)
        {
            var next = line.DirectionAt(line.Ways[i] + piece);
            if (line.Ways[i] < last + piece || Vector3.Dot(ahead, next) > straight)
                continue;

            (last, ahead) = (line.Ways[i], next);
            corners.Add(middle + map.Place(line.Places[i]));
        }

        corners.Add(middle + map.Place(line.Places[^1]));
    }
}
