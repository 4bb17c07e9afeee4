namespace VirovovIror.Weather;

/// <summary>The glass that the driver looks through, for the drops on it.</summary>
public sealed class Windscreen : Behaviour
{
    /// <summary>Three for each triangle, clockwise from outside, in the metres of this object.</summary>
    public Vector3[] corners = [];

    private float[] areas = [];

    /// <summary>Any place of the pane, all alike, and its direction outwards.</summary>
    public (Vector3 Place, Vector3 Outwards) Pick(Chance chance)
    {
        if (areas.Length == 0)
            Measure();

        float wanted = chance.Unit() * areas[^1];
        int triangle = 0;
        while (triangle < areas.Length - 1 && areas[triangle] < wanted)
            triangle++;

        var (a, b, c) = Triangle(triangle);
        float u = chance.Unit(), v = chance.Unit();
        if (u + v > 1)
            (u, v) = (1 - u, 1 - v);

        return (a + (b - a) * u + (c - a) * v, Vector3.Normalize(Vector3.Cross(b - a, c - a)));
    }

    private (Vector3 A, Vector3 B, Vector3 C) Triangle(int index) => (corners[3 * index], corners[3 * index + 1], corners[3 * index + 2]);

    /// <summary>Each with those before it.</summary>
    private void Measure()
    {
        areas = new float[corners.Length / 3];
        float sum = 0;
        for (int i = 0; i < areas.Length; i++)
        {
            var (a, b, c) = Triangle(i);
            areas[i] = sum += Vector3.Cross(b - a, c - a).Length();
        }
    }
}
