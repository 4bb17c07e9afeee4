namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Numbers for points; those closer than a third of a millimetre are one.</summary>
internal sealed class PointIndex
{
    private const float Reach = 3e-4f, Cell = 2e-3f;

    private readonly Dictionary<long, int> first = [];
    private readonly List<int> next = [];

    public List<Vector3> Points { get; } = [];

    public int Of(Vector3 point)
    {
        var (lowX, lowY, lowZ) = CellOf(point - new Vector3(Reach));
        var (highX, highY, highZ) = CellOf(point + new Vector3(Reach));
        for (int x = lowX; x <= highX; x++)
        {
            for (int y = lowY; y <= highY; y++)
            {
                for (int z = lowZ; z <= highZ; z++)
                {
                    if (!first.TryGetValue(Key(x, y, z), out int id)) continue;
                    for (; id >= 0; id = next[id])
                    {
                        if (Vector3.DistanceSquared(Points[id], point) < Reach * Reach) return id;
                    }
                }
            }
        }

        var (ownX, ownY, ownZ) = CellOf(point);
        long cell = Key(ownX, ownY, ownZ);
        next.Add(first.TryGetValue(cell, out int older) ? older : -1);
        Points.Add(point);
        return first[cell] = Points.Count - 1;
    }

    private static long Key(int x, int y, int z) => (long)x << 42 ^ (long)y << 21 ^ z;

    private static (int, int, int) CellOf(Vector3 point) =>
        ((int)MathF.Floor(point.X / Cell), (int)MathF.Floor(point.Y / Cell), (int)MathF.Floor(point.Z / Cell));
}
