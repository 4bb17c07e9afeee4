using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>The surface of a lake: a mirror with soft waves.</summary>
internal static class Water
{
    private const float Step = 14, Waves = 0.035f;

    /// <summary>Null when the land has no lake.</summary>
    public static Mesh? Make(Terrain terrain)
    {
        if (!terrain.HasLake)
            return null;

        var mesh = new MeshBuilder();
        var chance = new Chance(5);
        var finish = new Finish(Color.Hex(0x2E5863)) { Gloss = 1 };
        var corners = new Dictionary<(int, int), int>();
        var (min, max) = terrain.Bounds;
        int columns = (int)((max.X - min.X) / Step), rows = (int)((max.Y - min.Y) / Step);
        for (int x = 0; x < columns; x++)
        {
            for (int z = 0; z < rows; z++)
            {
                if (!IsWet(x, z) && !IsWet(x + 1, z) && !IsWet(x, z + 1) && !IsWet(x + 1, z + 1))
                    continue;

                int a = Corner(x, z), b = Corner(x, z + 1), c = Corner(x + 1, z + 1), d = Corner(x + 1, z);
                mesh.Triangle(a, b, c);
                mesh.Triangle(a, c, d);
            }
        }

        return mesh.Build("Water");

        Vector2 At(int x, int z) => min + new Vector2(x, z) * Step;

        bool IsWet(int x, int z) => terrain.HeightAt(At(x, z)) < Landscape.WaterLevel;

        int Corner(int x, int z)
        {
            if (corners.TryGetValue((x, z), out int known))
                return known;

            var at = At(x, z);
            var normal = Vector3.Normalize(new Vector3(chance.Range(-Waves, Waves), 1, chance.Range(-Waves, Waves)));
            return corners[(x, z)] = mesh.Vertex(new Vertex(new Vector3(at.X, Landscape.WaterLevel, at.Y), normal, finish));
        }
    }
}
