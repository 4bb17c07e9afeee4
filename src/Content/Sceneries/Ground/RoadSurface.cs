using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>The asphalt of roads, worn where wheels run, and of junctions.</summary>
/// <param name="isIce">Whether a place lies on a frozen lake: roads over it are swept, on land they are gritted.</param>
internal sealed class RoadSurface(GroundMesh ground, Func<Vector2, bool> isIce)
{
    /// <summary>Junctions and roads overlap a little, so that no gap shows.</summary>
    private const float Overlap = 0.06f, Lower = 0.004f;

    private const float Fresh = 0.95f;

    /// <summary>Brightness of snow where it is thin, so that it ends without an edge.</summary>
    private const float ThinSnow = 0.6f;

    public void Add(Road road)
    {
        var columns = Columns(road, ground.IsWinter);
        var cover = road.Form.Gravel ? Cover.Gravel : Cover.Road;
        for (int i = 0; i + 1 < road.Joints.Count; i++)
        {
            float from = road.Joints[i], to = road.Joints[i + 1];
            bool isSmooth = road.Form.Ice && isIce(road.Line.At((from + to) / 2));
            for (int k = 0; k + 1 < columns.Count; k++)
            {
                var ((left, shade, hasSnow), (right, nextShade, hasNextSnow)) = (columns[k], columns[k + 1]);
                var seen = ground.IsWinter ? CoverInWinter(road, left, right, isSmooth) : cover;
                var light = new Vector4(shade, nextShade, nextShade, shade);
                if (seen == Cover.Cleared && (hasSnow || hasNextSnow))
                {
                    // None lies where a junction begins.
                    float first = i > 0 ? 1 : ThinSnow, last = i + 2 < road.Joints.Count ? 1 : ThinSnow;
                    seen = Cover.Slush;
                    light = new(hasSnow ? first : ThinSnow, hasNextSnow ? first : ThinSnow, hasNextSnow ? last : ThinSnow, hasSnow ? last : ThinSnow);
                }

                ground.Show(seen, road.Place(from, left), road.Place(from, right), road.Place(to, right), road.Place(to, left), light);
            }

            float half = road.HalfWidth;
            ground.Solid(isSmooth ? GroundKind.Ice : cover.Kind, road.Place(from, -half), road.Place(from, half), road.Place(to, half),
                road.Place(to, -half));
        }
    }

    /// <summary>Of the paving of a junction, anticlockwise.</summary>
    public static Vector2[] OutlineOf(Node node)
    {
        var outline = new List<Vector2>();
        for (int i = node.Arms.Count - 1; i >= 0; i--)
        {
            // Anticlockwise: across the end of an arm, then round the corner to the arm before it.
            var (arm, before) = (node.Arms[i], node.Arms[(i + node.Arms.Count - 1) % node.Arms.Count]);
            float half = arm.Road.HalfWidth;
            outline.Add(arm.At(node.Reach + Overlap, half));
            outline.Add(arm.At(node.Reach + Overlap, -half));
            var arrives = new BlockSide(before.Road, before.AtStart);
            var leaves = new BlockSide(arm.Road, !arm.AtStart);
            int pieces = Corner.Pieces(arrives, leaves);
            for (int k = pieces; k >= 0; k--)
                outline.Add(Corner.At(arrives, leaves, 0, 0, (float)k / pieces, isCut: false));
        }

        return [.. outline];
    }

    public void Add(Node node)
    {
        var cover = node.Arms.TrueForAll(arm => arm.Road.Form.Gravel) ? Cover.Gravel : Cover.Road;
        foreach (var piece in Region.Of(OutlineOf(node)).Pieces(30))
        {
            foreach (var (a, b, c) in Triangles.Of(piece))
            {
                ground.Show(cover, At(piece[a]), At(piece[b]), At(piece[c]), new(Fresh));
                ground.Solid(cover.Kind, At(piece[a]), At(piece[b]), At(piece[c]));
            }
        }

        Vector3 At(Vector2 place) => new(place.X, node.Height - Lower, place.Y);
    }

    /// <summary>Cleared as far as the plough reaches.</summary>
    private static Cover CoverInWinter(Road road, float left, float right, bool isSmooth)
    {
        if (isSmooth)
            return Cover.Ice;

        float middle = (left + right) / 2;
        if (road.HalfWidth - MathF.Abs(middle) < 0.5f)
            return Cover.Bank;

        return road.Form.Gravel || road.Form.Ice ? Cover.Packed : Cover.Cleared;
    }

    /// <summary>
    /// Places across the road with their brightness: dark tracks, lighter rims. In winter wheels and plough leave snow between the tracks,
    /// between the lanes and at the edges.
    /// </summary>
    private static List<(float Side, float Light, bool HasSnow)> Columns(Road road, bool isWinter)
    {
        // Gravel is packed dark by wheels and lies loose between them.
        float worn = road.Form.Gravel ? 0.7f : 0.88f, track = isWinter ? 0.42f : 0.8f;
        var form = road.Form;
        float half = form.HalfWidth;
        var columns = new List<(float, float, bool)> { (-half, 0.86f, false), (-half + 0.45f, 1, true) };
        for (int lane = 0; lane < form.Backward; lane++)
            AddLane(form.OffsetOf(backward: true, lane));
        if (!form.IsOneWay)
            columns.Add((0, Fresh, true));
        for (int lane = form.Forward - 1; lane >= 0; lane--)
            AddLane(form.OffsetOf(backward: false, lane));
        columns.AddRange([(half - 0.45f, 1, true), (half, 0.86f, false)]);
        return columns;

        void AddLane(float middle) => columns.AddRange([(middle - 1.3f, 0.98f, false), (middle - track, worn, false), (middle, 0.96f, true),
            (middle + track, worn, false), (middle + 1.3f, 0.98f, false)]);
    }
}
