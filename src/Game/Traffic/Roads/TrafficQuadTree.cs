namespace VirovovIror.Traffic;

/// <summary>
/// Finds the lane points near a place. Made once a level; queries add whole leaves and leave the exact distance to the caller.
/// </summary>
public class TrafficQuadTree(Bounds bounds)
{
    /// <summary>Points in a leaf.</summary>
    public const int QT_NODE_CAPACITY = 16;

    /// <summary>Points at one and the same place cannot be parted, so the smallest leaves take any number.</summary>
    private const float smallestLeaf = 0.5f;

    private List<TrafficPointData>? points = [];
    private TrafficQuadTree[]? children;

    /// <summary>Four, or null for a leaf.</summary>
    public IReadOnlyList<TrafficQuadTree>? Children => children;

    public Bounds GetBounds() => bounds;

    /// <summary>False outside of the tree's box.</summary>
    public bool Insert(TrafficPointData point)
    {
        if (!bounds.Contains(point.cachedGlobalPosition))
            return false;

        if (points != null && (points.Count < QT_NODE_CAPACITY || MathF.Max(bounds.Size.X, bounds.Size.Z) <= smallestLeaf))
        {
            if (!points.Contains(point))
                points.Add(point);

            return true;
        }

        if (children == null)
            SubDivide();

        if (GiveToChild(point))
            return true;

        Log.Error("TrafficQuadTree: Point not inserted!!!");
        return false;
    }

    /// <summary>Points on a border between children go to the first of them.</summary>
    public void SubDivide()
    {
        var size = bounds.Size with { X = bounds.Size.X / 2, Z = bounds.Size.Z / 2 };
        var across = new Vector3(size.X / 2, 0, 0);
        var along = new Vector3(0, 0, size.Z / 2);
        children =
        [
            new(new Bounds(bounds.Centre - across - along, size)),
            new(new Bounds(bounds.Centre - across + along, size)),
            new(new Bounds(bounds.Centre + across - along, size)),
            new(new Bounds(bounds.Centre + across + along, size)),
        ];

        var moved = points;
        points = null;
        foreach (var point in moved ?? [])
        {
            if (!GiveToChild(point))
                Log.Error("TrafficQuadTree: AfterSubdivide point not assigned to child!!!");
        }
    }

    /// <summary>Adds all points in the box, and others that share a leaf with it.</summary>
    public void QueryRange(Bounds range, List<TrafficPointData> result)
    {
        if (!bounds.Overlaps(range))
            return;

        if (points != null)
            result.AddRange(points);

        foreach (var child in children ?? [])
            child.QueryRange(range, result);
    }

    /// <summary>Adds the points of the leaf there; when it is empty, those of the whole region above it.</summary>
    public bool QueryForNearestPoints(Vector3 pos, List<TrafficPointData> result)
    {
        if (!bounds.Contains(pos))
            return false;

        if (points != null)
        {
            result.AddRange(points);
            return true;
        }

        foreach (var child in children!)
        {
            if (child.QueryForNearestPoints(pos, result))
                break;
        }

        if (result.Count == 0)
            Collect(result);

        return true;
    }

    public List<TrafficPointData> GetAllPoints()
    {
        var all = new List<TrafficPointData>();
        Collect(all);
        return all;
    }

    private void Collect(List<TrafficPointData> result)
    {
        if (points != null)
            result.AddRange(points);

        foreach (var child in children ?? [])
            child.Collect(result);
    }

    private bool GiveToChild(TrafficPointData point)
    {
        foreach (var child in children!)
        {
            if (child.Insert(point))
                return true;
        }

        return false;
    }
}
