using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Ground;

/// <summary>The surface of a lake. It knows its depth, most exactly along the shore.</summary>
internal static class Water
{
    /// <summary>Metres of a square, and into how many it is cut where the ground is near.</summary>
    private const float Step = 14, Shallow = 1.2f;

    private const int Parts = 3;

    /// <summary>Null when the land has no lake.</summary>
    public static Mesh? Make(Terrain terrain)
    {
        if (!terrain.HasLake)
            return null;

        var mesh = new MeshBuilder();
        var finish = new Finish(Color.Hex(0x2E5863)) { Paint = 1 };
        var corners = new Dictionary<(int, int), int>();
        var (min, max) = terrain.Bounds;
        int columns = (int)((max.X - min.X) / Step), rows = (int)((max.Y - min.Y) / Step);
        var rim = new List<int>();
        for (int x = 0; x < columns; x++)
        {
            for (int z = 0; z < rows; z++)
            {
                if (!IsWet(x, z))
                    continue;

                if (IsShore(x, z))
                    AddShore(x * Parts, z * Parts);
                else
                    AddOpen(x * Parts, z * Parts);
            }
        }

        return mesh.Build("Water");

        float Depth(int x, int z) => Landscape.WaterLevel - terrain.HeightAt(min + new Vector2(x, z) * (Step / Parts));

        float Most(int x, int z, int size) => MathF.Max(MathF.Max(Depth(x, z), Depth(x + size, z)), MathF.Max(Depth(x, z + size), Depth(x + size, z + size)));

        float Least(int x, int z) => MathF.Min(MathF.Min(Depth(x, z), Depth(x + Parts, z)), MathF.Min(Depth(x, z + Parts), Depth(x + Parts, z + Parts)));

        bool IsWet(int x, int z) => Most(x * Parts, z * Parts, Parts) > 0;

        bool IsShore(int x, int z) => IsWet(x, z) && Least(x * Parts, z * Parts) < Shallow;

        void AddShore(int left, int near)
        {
            for (int x = left; x < left + Parts; x++)
            {
                for (int z = near; z < near + Parts; z++)
                {
                    if (Most(x, z, 1) <= -0.05f)
                        continue;

                    int a = Corner(x, z), c = Corner(x + 1, z + 1);
                    mesh.Triangle(a, Corner(x, z + 1), c);
                    mesh.Triangle(a, c, Corner(x + 1, z));
                }
            }
        }

        // Takes the corners of finer neighbours along, else gaps would sparkle between them.
        void AddOpen(int left, int near)
        {
            int x = left / Parts, z = near / Parts;
            rim.Clear();
            Side(left, near, 0, 1, IsShore(x - 1, z));
            Side(left, near + Parts, 1, 0, IsShore(x, z + 1));
            Side(left + Parts, near + Parts, 0, -1, IsShore(x + 1, z));
            Side(left + Parts, near, -1, 0, IsShore(x, z - 1));
            int middle = rim.Count == 4 ? rim[0] : Corner(left + Parts / 2, near + Parts / 2);
            for (int i = 0; i < rim.Count; i++)
            {
                int next = rim[(i + 1) % rim.Count];
                if (middle != rim[i] && middle != next)
                    mesh.Triangle(middle, rim[i], next);
            }
        }

        void Side(int x, int z, int right, int ahead, bool isFine)
        {
            for (int i = 0; i < Parts; i += isFine ? 1 : Parts)
                rim.Add(Corner(x + right * i, z + ahead * i));
        }

        int Corner(int x, int z)
        {
            if (corners.TryGetValue((x, z), out int known))
                return known;

            var at = min + new Vector2(x, z) * (Step / Parts);
            return corners[(x, z)] = mesh.Vertex(new Vertex(new Vector3(at.X, Landscape.WaterLevel, at.Y), Vector3.UnitY, finish)
            {
                Daylight = WaterDepth.AsDaylight(Depth(x, z))
            });
        }
    }
}
