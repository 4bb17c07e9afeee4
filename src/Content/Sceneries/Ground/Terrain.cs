using Kerbline.Content.Sceneries.Streets;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>
/// Height of the land everywhere. It is level beside roads and rises to hills further away. Reading it is quick and can be done on any
/// thread.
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
        corner = min - new Vector2(land.Reach);
        var size = max - min + new Vector2(2 * land.Reach);
        (columns, rows) = ((int)(size.X / Step) + 2, (int)(size.Y / Step) + 2);
        (heights, distances) = (new float[columns * rows], new float[columns * rows]);
        System.Threading.Tasks.Parallel.For(0, rows, row =>
        {
            for (int column = 0; column < columns; column++)
            {
                var at = corner + new Vector2(column, row) * Step;
                var (road, distance) = Nearest(samples, at);
                int index = row * columns + column;
                distances[index] = distance;
                heights[index] = land.HeightAt(at, road, distance, seed);
            }
        });
        Bounds = (corner, corner + new Vector2(columns - 1, rows - 1) * Step);
    }

    public (Vector2 Min, Vector2 Max) Bounds { get; }

    public bool HasLake { get; }

    public float HeightAt(Vector2 place) => Read(heights, place);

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

    /// <summary>Height and distance of the nearest road. Between two roads of different height the slope is even.</summary>
    private static (float Height, float Distance) Nearest(Vector3[] samples, Vector2 at)
    {
        float nearest = float.MaxValue;
        foreach (var sample in samples)
            nearest = MathF.Min(nearest, (sample.X - at.X) * (sample.X - at.X) + (sample.Z - at.Y) * (sample.Z - at.Y));

        double weights = 0, sum = 0;
        foreach (var sample in samples)
        {
            float square = (sample.X - at.X) * (sample.X - at.X) + (sample.Z - at.Y) * (sample.Z - at.Y);
            if (square > nearest * 9 + 100)
                continue;

            double weight = 1 / ((double)(square + 4) * (square + 4));
            weight *= weight;
            weights += weight;
            sum += weight * sample.Y;
        }

        return ((float)(sum / weights), MathF.Sqrt(nearest));
    }
}
