using System.Runtime.CompilerServices;
using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Height of the land everywhere. It is level beside roads and rises to hills further away. Reading it is quick and can be done
/// on any thread.
/// </summary>
public sealed class Terrain
{
    /// <summary>Metres between known heights.</summary>
    private const float Step = 8;

    private readonly Vector2 corner;
    private readonly int columns, rows;
    private readonly float[] heights;
    private readonly float[] distances;

    /// <param name="level">Other places that are as level as roads.</param>
    public Terrain(StreetNet streets, IEnumerable<Vector3> level, Landscape land, int seed)
    {
        Vector3[] samples = [.. Samples(streets), .. level];
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var sample in samples)
        {
            var at = new Vector2(sample.X, sample.Z);
            (min, max) = (Vector2.Min(min, at), Vector2.Max(max, at));
        }

        HasLake = land.LakeFrom > 0;
        var (easts, norths) = (Column(samples, sample => sample.X), Column(samples, sample => sample.Z));
        float[] tops = Column(samples, sample => sample.Y);
        bool isLevel = samples.All(sample => sample.Y == samples[0].Y);
        corner = min - new Vector2(land.Reach);
        var size = max - min + new Vector2(2 * land.Reach);
        (columns, rows) = ((int)(size.X / Step) + 2, (int)(size.Y / Step) + 2);
        (heights, distances) = (new float[columns * rows], new float[columns * rows]);
        System.Threading.Tasks.Parallel.For(0, rows, row =>
        {
            for (int column = 0; column < columns; column++)
            {
                var at = corner + new Vector2(column, row) * Step;
                float distance = MathF.Sqrt(NearestSquare(easts, norths, at));
                float road = isLevel ? samples[0].Y : RoadHeight(easts, norths, tops, at);
                int index = row * columns + column;
                distances[index] = distance;
                heights[index] = land.HeightAt(at, road, distance, seed);
            }
        });
        Bounds = (corner, corner + new Vector2(columns - 1, rows - 1) * Step);
    }

    private Terrain(Terrain other, float[] heights)
    {
        (corner, columns, rows, distances) = (other.corner, other.columns, other.rows, other.distances);
        (this.heights, HasLake, Bounds) = (heights, other.HasLake, other.Bounds);
    }

    public (Vector2 Min, Vector2 Max) Bounds { get; }

    public bool HasLake { get; }

    public float HeightAt(Vector2 place) => Read(heights, place);

    /// <summary>The same land, dug out under this slipway: the lake comes up to where it is as low as the water.</summary>
    public Terrain DugOutFor(Lot slipway)
    {
        const float beside = 4, beyond = 24, below = 0.1f;
        float[] lower = [.. heights];
        for (int index = 0; index < lower.Length; index++)
        {
            var own = slipway.OwnOf(corner + new Vector2(index % columns, index / columns) * Step);
            if (own.X > slipway.Left - beside && own.X < slipway.Right + beside && own.Y > slipway.Front && own.Y < slipway.Depth + beyond)
                lower[index] = MathF.Min(lower[index], slipway.HeightAt(own.Y) - below);
        }

        return new Terrain(this, lower);
    }

    /// <summary>Metres to the nearest road's middle.</summary>
    public float FromRoad(Vector2 place) => Read(distances, place);

    private float Read(float[] values, Vector2 place)
    {
        var cell = (place - corner) / Step;
        float x = Math.Clamp(cell.X, 0, columns - 1.001f), y = Math.Clamp(cell.Y, 0, rows - 1.001f);
        int column = (int)x, row = (int)y, index = row * columns + column;
        (x, y) = (x - column, y - row);
        float near = values[index] + (values[index + 1] - values[index]) * x;
        float far = values[index + columns] + (values[index + columns + 1] - values[index + columns]) * x;
        return near + (far - near) * y;
    }

    private static List<Vector3> Samples(StreetNet streets)
    {
        const float distance = 10;
        var samples = new List<Vector3>();
        foreach (var road in streets.Roads)
        {
            int count = (int)(road.Line.Length / distance) + 1;
            for (int i = 0; i <= count; i++)
                samples.Add(road.Place(road.Line.Length * i / count, 0));
        }

        return samples;
    }

    /// <summary>Filled up to whole vectors with far places.</summary>
    private static float[] Column(Vector3[] samples, Func<Vector3, float> read)
    {
        var column = new float[(samples.Length + Vector<float>.Count - 1) / Vector<float>.Count * Vector<float>.Count];
        Array.Fill(column, 1e9f);
        for (int i = 0; i < samples.Length; i++)
            column[i] = read(samples[i]);

        return column;
    }

    /// <summary>Of the distance to the nearest sample. Vectors are never compiled ahead, so this asks for the best code at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float NearestSquare(float[] easts, float[] norths, Vector2 at)
    {
        Vector<float> x = new(at.X), y = new(at.Y), nearest = new(float.MaxValue);
        for (int i = 0; i < easts.Length; i += Vector<float>.Count)
        {
            var (east, north) = (new Vector<float>(easts, i) - x, new Vector<float>(norths, i) - y);
            nearest = Vector.Min(nearest, east * east + north * north);
        }

        float least = float.MaxValue;
        for (int i = 0; i < Vector<float>.Count; i++)
            least = MathF.Min(least, nearest[i]);

        return least;
    }

    /// <summary>Height of the roads nearby. Between two of different height the slope is even.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float RoadHeight(float[] easts, float[] norths, float[] heights, Vector2 at)
    {
        Vector<float> x = new(at.X), y = new(at.Y), near = new(4), weights = Vector<float>.Zero, sum = Vector<float>.Zero;
        for (int i = 0; i < easts.Length; i += Vector<float>.Count)
        {
            var (east, north) = (new Vector<float>(easts, i) - x, new Vector<float>(norths, i) - y);
            var square = east * east + north * north + near;
            var weight = Vector<float>.One / square;
            weight *= weight;
            weight *= weight;
            weights += weight;
            sum += weight * new Vector<float>(heights, i);
        }

        return Vector.Sum(sum) / Vector.Sum(weights);
    }
}
