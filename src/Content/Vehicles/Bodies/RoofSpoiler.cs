using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A lip that carries the roof on over the rear window, with the third brake lamp.</summary>
internal static class RoofSpoiler
{
    private const float Thickness = 0.026f;

    /// <param name="length">In the middle; towards the sides it gets shorter.</param>
    /// <param name="drop">How much the edge lies below the roof.</param>
    public static void Add(MeshBuilder builder, Loft cabin, float length, int level, float drop = 0.012f)
    {
        int parts = level == 0 ? 12 : 4;
        builder.Finish = Finishes.Paint;
        Span<Vector3> roof = stackalloc Vector3[parts + 1], edge = stackalloc Vector3[parts + 1], under = stackalloc Vector3[parts + 1];
        for (int i = 0; i <= parts; i++)
        {
            float across = 2f * i / parts - 1, station = 3 - MathF.Abs(across) * 0.93f;
            roof[i] = Mirror(cabin.At(station, 1.10f), across);
            edge[i] = Mirror(cabin.At(station, 1), across) + new Vector3(0, 0.006f - drop, -length * (1 - 0.45f * across * across));
            under[i] = Mirror(cabin.At(station, 0.955f), across);
        }

        var down = new Vector3(0, -Thickness, 0.004f);
        for (int i = 0; i < parts; i++)
        {
            builder.Quad(edge[i], roof[i], roof[i + 1], edge[i + 1]);
            builder.Quad(edge[i] + down, edge[i], edge[i + 1], edge[i + 1] + down);
            builder.Quad(under[i], edge[i] + down, edge[i + 1] + down, under[i + 1]);
        }

        foreach (int end in new[] { 0, parts })
        {
            Vector3 a = roof[end], b = edge[end], c = edge[end] + down, d = under[end];
            if (end == 0) builder.Quad(a, b, c, d);
            else builder.Quad(d, c, b, a);
        }

        builder.Finish = Finishes.BrakeLamp;
        var middle = edge[parts / 2];
        builder.Box(middle + new Vector3(0, -Thickness / 2, 0), new(0.28f, 0.012f, 0.012f));

        static Vector3 Mirror(Vector3 place, float across) => place with { X = place.X * MathF.Sign(across) };
    }
}
