using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>A fork-lift in parts, so that it can work, and what it carries.</summary>
internal static class ForkLiftModel
{
    private const int Ink = 0x22262C, Yellow = 0xE9A92C;

    private static readonly Finish paint = new(Color.Hex(Yellow)) { Gloss = 0.4f };

    /// <summary>With its driver.</summary>
    public static Mesh Truck
    {
        get
        {
            var mesh = new MeshBuilder();
            AddTruck(mesh);
            AddDriver(mesh);
            mesh.Tidy();
            return mesh.Build("Fork-lift");
        }
    }

    public static Mesh Forks
    {
        get
        {
            var mesh = new MeshBuilder();
            AddForks(mesh);
            mesh.Tidy();
            return mesh.Build("Forks");
        }
    }

    /// <summary>Nobody sits on it.</summary>
    public static Prop Parked
    {
        get
        {
            var mesh = new MeshBuilder();
            AddTruck(mesh);
            AddForks(mesh);
            return Prop.Of(mesh, new Vector3(1.2f, 2, 2.4f), goneFrom: 220);
        }
    }

    /// <summary>Boxes on a pallet, tied up with a band.</summary>
    public static Mesh Pallet(int kind)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xB08A58) };
        foreach (float x in (ReadOnlySpan<float>)[-0.48f, 0, 0.48f])
            mesh.Box(new Vector3(x, 0.06f, 0), new Vector3(0.13f, 0.12f, 1.1f));
        mesh.Box(new Vector3(0, 0.14f, 0), new Vector3(1.1f, 0.04f, 1.1f));
        mesh.Finish = Colors.Make(kind == 0 ? 0xC7A270 : 0x8FA3B0);
        for (int layer = 0; layer < 2; layer++)
        {
            foreach (float x in (ReadOnlySpan<float>)[-0.26f, 0.26f])
            {
                foreach (float z in (ReadOnlySpan<float>)[-0.26f, 0.26f])
                    mesh.Box(new Vector3(x, 0.44f + layer * 0.55f, z), new Vector3(0.5f, 0.53f, 0.5f), 0.02f);
            }
        }

        mesh.Finish = Colors.Make(0x2F6B8E);
        mesh.Box(new Vector3(0, 0.98f, 0), new Vector3(1.06f, 0.09f, 1.06f));
        mesh.Tidy();
        return mesh.Build("Pallet");
    }

    private static void AddTruck(MeshBuilder mesh)
    {
        mesh.Finish = paint;
        mesh.Box(new Vector3(0, 0.62f, -0.15f), new Vector3(1.1f, 0.55f, 1.5f), 0.08f);
        mesh.Finish = Colors.Make(Ink);
        mesh.Box(new Vector3(0, 0.78f, -1.15f), new Vector3(1.12f, 0.85f, 0.7f), 0.16f); // keeps it from tipping over
        mesh.Box(new Vector3(0, 0.98f, -0.35f), new Vector3(0.5f, 0.16f, 0.5f), 0.05f);
        mesh.Box(new Vector3(0, 1.25f, -0.62f), new Vector3(0.48f, 0.5f, 0.1f), 0.04f);
        mesh.Rod(new Vector3(0, 0.9f, 0.5f), new Vector3(0, 1.32f, 0.28f), 0.03f, 0.03f, 5);
        mesh.Rod(new Vector3(0, 1.32f, 0.28f), new Vector3(0, 1.34f, 0.27f), 0.18f, 0.18f, 12);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Finish = Colors.Make(Ink);
            mesh.Box(new Vector3(side * 0.34f, 1.25f, 0.78f), new Vector3(0.1f, 2.3f, 0.13f));
            mesh.Rod(new Vector3(side * 0.4f, 0.36f, 0.42f), new Vector3(side * 0.6f, 0.36f, 0.42f), 0.36f, 0.36f, 14);
            mesh.Rod(new Vector3(side * 0.4f, 0.3f, -1), new Vector3(side * 0.6f, 0.3f, -1), 0.3f, 0.3f, 14);
            mesh.Finish = Colors.Make(0xD8DADB);
            mesh.Rod(new Vector3(side * 0.59f, 0.36f, 0.42f), new Vector3(side * 0.61f, 0.36f, 0.42f), 0.17f, 0.17f, 10);
            mesh.Rod(new Vector3(side * 0.59f, 0.3f, -1), new Vector3(side * 0.61f, 0.3f, -1), 0.14f, 0.14f, 10);
            mesh.Finish = paint;
            mesh.Rod(new Vector3(side * 0.48f, 0.85f, 0.55f), new Vector3(side * 0.46f, 2.12f, 0.2f), 0.035f, 0.035f, 5);
            mesh.Rod(new Vector3(side * 0.48f, 1.1f, -1.05f), new Vector3(side * 0.46f, 2.12f, -0.85f), 0.035f, 0.035f, 5);
            mesh.Box(new Vector3(side * 0.47f, 2.14f, -0.32f), new Vector3(0.07f, 0.06f, 1.2f));
        }

        for (float z = -0.9f; z < 0.3f; z += 0.23f)
            mesh.Box(new Vector3(0, 2.14f, z), new Vector3(0.94f, 0.04f, 0.05f));
        mesh.Finish = Colors.Make(Ink);
        mesh.Box(new Vector3(0, 2.35f, 0.78f), new Vector3(0.78f, 0.1f, 0.13f));
        mesh.Finish = new Finish(Color.Hex(0xFFA126)) { Glow = 1.2f };
        mesh.Rod(new Vector3(0, 2.17f, -0.75f), new Vector3(0, 2.32f, -0.75f), 0.07f, 0.06f, 8);
    }

    private static void AddForks(MeshBuilder mesh)
    {
        mesh.Finish = Colors.Make(Ink);
        mesh.Box(new Vector3(0, 0.42f, 0.9f), new Vector3(0.95f, 0.42f, 0.07f));
        mesh.Finish = Colors.Make(0x6F767C);
        foreach (float x in (ReadOnlySpan<float>)[-0.24f, 0.24f])
        {
            mesh.Box(new Vector3(x, 0.34f, 0.97f), new Vector3(0.12f, 0.6f, 0.06f));
            mesh.Box(new Vector3(x, 0.06f, 1.52f), new Vector3(0.12f, 0.05f, 1.12f));
        }
    }

    private static void AddDriver(MeshBuilder mesh)
    {
        mesh.Finish = Colors.Make(0x2F4258);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Rod(new Vector3(side * 0.12f, 1.1f, -0.4f), new Vector3(side * 0.14f, 1.12f, 0.02f), 0.09f, 0.08f, 7);
            mesh.Rod(new Vector3(side * 0.14f, 1.12f, 0.02f), new Vector3(side * 0.14f, 0.84f, 0.16f), 0.07f, 0.06f, 7);
        }

        mesh.Finish = Colors.Make(0xE8662A);
        mesh.Rod(new Vector3(0, 1.08f, -0.44f), new Vector3(0, 1.6f, -0.4f), 0.17f, 0.2f, 9);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Rod(new Vector3(side * 0.22f, 1.56f, -0.4f), new Vector3(side * 0.13f, 1.36f, 0.2f), 0.06f, 0.045f, 6);
        mesh.Finish = Colors.Make(0xD9A67E);
        mesh.Ball(new Vector3(0, 1.78f, -0.36f), 0.125f, 2);
        mesh.Finish = Colors.Make(0xF4F1E8);
        mesh.Place = Matrix4x4.CreateTranslation(0, 0, -0.36f);
        mesh.Lathe([new(0.16f, 1.81f), new(0.14f, 1.9f), new(0.07f, 1.96f), new(0, 1.97f)], 10);
        mesh.Place = Matrix4x4.Identity;
    }
}
