using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What one sees from country roads: a church, bales, sheep, boats.</summary>
internal static class CountryThings
{
    private static readonly string[] towns = ["LAKE SIDE", "WINTER HILLS", "TAVOREN"];

    /// <summary>Number of the sign that bears a town's name.</summary>
    /// <param name="plan">Name of the town's plan.</param>
    public static int TownOf(string plan) => Math.Max(0, Array.FindIndex(towns, name => name.Replace(" ", "").Equals(plan, StringComparison.OrdinalIgnoreCase)));

    /// <summary>The tower looks forward, over the graves of nobody in particular.</summary>
    public static Prop Church(bool isWinter)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xEFE9DC) };
        const float width = 9, wall = 6.2f, ridge = 11.5f, back = -13, front = 5, tower = 5.4f, top = 17;
        mesh.Box(new Vector3(0, wall / 2 - 0.5f, (back + front) / 2), new Vector3(width, wall + 1, front - back));
        mesh.Box(new Vector3(0, top / 2 - 0.5f, front + tower / 2 - 1), new Vector3(tower, top + 1, tower));
        mesh.Finish = Colors.Make(isWinter ? 0xF4F7FC : 0x9C4A34);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            var eaves = new Vector3(side * (width / 2 + 0.5f), wall - 0.5f, 0);
            Sheet(mesh, eaves with { Z = back - 0.4f }, new(0, ridge, back - 0.4f), new(0, ridge, front), eaves with { Z = front });
        }

        mesh.Finish = Colors.Make(0xEFE9DC);
        Sheet(mesh, new(-width / 2, wall, back), new(0, ridge - 0.3f, back), new(0, ridge - 0.3f, back), new(width / 2, wall, back));
        mesh.Finish = Colors.Make(0x4F6E66);
        mesh.Place = Matrix4x4.CreateRotationY(MathF.PI / 4) * Matrix4x4.CreateTranslation(0, top, front + tower / 2 - 1);
        mesh.Lathe([new(tower * 0.76f, 0), new(tower * 0.34f, 3.2f), new(0.05f, 11)], 4);
        mesh.Place = Matrix4x4.Identity;
        mesh.Finish = Colors.Make(0xE0B23A);
        mesh.Ball(new Vector3(0, top + 11.2f, front + tower / 2 - 1), 0.35f);

        mesh.Finish = new Finish(Color.Hex(0x4C4638)) { Gloss = 0.6f, Glow = 1.2f, Channel = GlowChannel.AtNight };
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            for (float z = back + 2.5f; z < front - 1; z += 3.6f)
                mesh.Box(new Vector3(side * width / 2, 3.4f, z), new Vector3(0.12f, 3, 1));
            mesh.Box(new Vector3(side * tower / 2, top - 2.6f, front + tower / 2 - 1), new Vector3(0.12f, 2.2f, 1.5f));
        }

        float face = front + tower - 1;
        mesh.Box(new Vector3(0, top - 2.6f, face), new Vector3(1.5f, 2.2f, 0.12f));
        mesh.Finish = Colors.Make(0x5A4030);
        mesh.Box(new Vector3(0, 1.5f, face), new Vector3(1.9f, 3, 0.16f));
        mesh.Finish = Colors.Make(0xF6F3EA);
        mesh.Rod(new Vector3(0, top - 5.6f, face), new Vector3(0, top - 5.6f, face + 0.1f), 1.1f, 1.1f, 24);
        mesh.Finish = Colors.Make(0x22262C);
        mesh.Box(new Vector3(0, top - 5.2f, face + 0.12f), new Vector3(0.12f, 0.9f, 0.05f));
        mesh.Box(new Vector3(0.3f, top - 5.6f, face + 0.12f), new Vector3(0.7f, 0.12f, 0.05f));
        return Prop.Of(mesh, new Vector3(width, 12, 23), goneFrom: 0);
    }

    /// <summary>Metres of one piece.</summary>
    public const float FencePiece = 5;

    /// <summary>Above the foot of a pole, and how far the wires hang aside from it.</summary>
    public const float WireHeight = 6.9f, WireAside = 0.62f;

    public static Prop MeadowFence
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0x8A7A66) };
            foreach (float x in (ReadOnlySpan<float>)[-FencePiece / 4, FencePiece / 4])
                mesh.Box(new(x, 0.4f, 0), new(0.13f, 1.5f, 0.13f));
            mesh.Finish = Colors.Make(0x9C8C76);
            foreach (float height in (ReadOnlySpan<float>)[0.55f, 0.98f])
                mesh.Box(new(0, height, 0.08f), new(FencePiece + 0.1f, 0.13f, 0.05f));
            return Prop.Of(mesh, new Vector3(FencePiece, 1.1f, 0.14f), goneFrom: 150);
        }
    }

    /// <summary>The wires run along its front.</summary>
    public static Prop WirePole
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0x6E5C4A) };
            mesh.Rod(new(0, -0.6f, 0), new(0, WireHeight + 0.3f, 0), 0.13f, 0.09f, 6);
            mesh.Box(new(0, WireHeight - 0.12f, 0), new(2 * WireAside + 0.25f, 0.12f, 0.1f));
            mesh.Finish = Colors.Make(0xE6E9EA);
            foreach (float side in (ReadOnlySpan<float>)[-WireAside, WireAside])
                mesh.Box(new(side, WireHeight, 0), new(0.09f, 0.16f, 0.09f));
            return Prop.Of(mesh, Prop.Post(0.13f, 6), goneFrom: 260, tolerance: 0.05f);
        }
    }

    /// <summary>It stands in the bottom of a ditch, half in the slope behind it.</summary>
    public static Prop Culvert
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0xA9A69C) };
            mesh.Rod(new(0, 0.16f, -1), new(0, 0.16f, 0), 0.25f, 0.25f, 10);
            mesh.Finish = Colors.Make(0x23261F);
            mesh.Rod(new(0, 0.16f, -0.1f), new(0, 0.16f, 0.004f), 0.19f, 0.19f, 10);
            return Prop.Of(mesh, null, goneFrom: 60);
        }
    }

    public static Prop Bale
    {
        get
        {
            var mesh = new MeshBuilder { Finish = Colors.Make(0xD9B45C) };
            mesh.Rod(new Vector3(-0.65f, 0.72f, 0), new Vector3(0.65f, 0.72f, 0), 0.78f, 0.78f, 16);
            mesh.Finish = Colors.Make(0xB98F3E);
            foreach (float side in (ReadOnlySpan<float>)[-0.66f, 0.66f])
                mesh.Rod(new Vector3(side - 0.01f, 0.72f, 0), new Vector3(side + 0.01f, 0.72f, 0), 0.42f, 0.42f, 12);
            return Prop.Of(mesh, new Vector3(1.3f, 1.5f, 1.4f), goneFrom: 420);
        }
    }

    /// <param name="kind">Every fifth is black.</param>
    public static Prop Sheep(int kind)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(kind == 0 ? 0x3A3634 : 0xF1ECDF) };
        foreach (float z in (ReadOnlySpan<float>)[-0.28f, 0, 0.26f])
            mesh.Ball(new Vector3(0, 0.72f, z), 0.34f);
        mesh.Finish = Colors.Make(0x2E2A28);
        bool isGrazing = kind % 2 == 0;
        mesh.Box(new Vector3(0, isGrazing ? 0.34f : 0.98f, 0.68f), new Vector3(0.2f, 0.22f, 0.32f), 0.05f);
        if (isGrazing)
            mesh.Rod(new Vector3(0, 0.66f, 0.5f), new Vector3(0, 0.38f, 0.64f), 0.1f, 0.08f, 6);
        foreach (float x in (ReadOnlySpan<float>)[-0.17f, 0.17f])
        {
            mesh.Rod(new Vector3(x, 0, -0.3f), new Vector3(x, 0.5f, -0.3f), 0.045f, 0.055f, 5);
            mesh.Rod(new Vector3(x, 0, 0.3f), new Vector3(x, 0.5f, 0.3f), 0.045f, 0.055f, 5);
        }

        return Prop.Of(mesh, new Vector3(0.6f, 0.9f, 1.1f), goneFrom: 240);
    }

    public static Prop SailingBoat(int kind)
    {
        var mesh = new MeshBuilder();
        Hull(mesh, kind switch { 0 => 0xF4F1E8, 1 => 0x2F5F8A, _ => 0xB5473A }, width: 1.1f, length: 3.4f);
        mesh.Finish = Colors.Make(0xC8A070);
        mesh.Rod(new Vector3(0, 0.3f, 0.5f), new Vector3(0, 8.6f, 0.5f), 0.07f, 0.04f, 6);
        mesh.Rod(new Vector3(0, 1.3f, 0.5f), new Vector3(0.7f, 1.3f, -2.8f), 0.05f, 0.04f, 6);
        mesh.Finish = Colors.Make(kind == 2 ? 0xF2D9A0 : 0xFAF8F2);
        Vector3 head = new(0, 8.4f, 0.42f), tack = new(0, 1.45f, 0.42f), clew = new(0.7f, 1.45f, -2.7f);
        Sheet(mesh, tack, head, head, clew);
        Sheet(mesh, new(0.35f, 1, 0.7f), new(0, 7, 0.58f), new(0, 7, 0.58f), new(0, 0.7f, 3.2f));
        return Prop.Of(mesh, null, goneFrom: 0);
    }

    public static Prop RowingBoat
    {
        get
        {
            var mesh = new MeshBuilder();
            Hull(mesh, 0x8A5A38, width: 0.75f, length: 1.9f);
            mesh.Finish = Colors.Make(0xC89A68);
            foreach (float z in (ReadOnlySpan<float>)[-0.7f, 0.5f])
                mesh.Box(new Vector3(0, 0.36f, z), new Vector3(1.2f, 0.05f, 0.28f));
            return Prop.Of(mesh, null, goneFrom: 260);
        }
    }

    /// <summary>Begins at the shore and reaches forward over the water.</summary>
    public static Prop Jetty
    {
        get
        {
            const float length = 16, height = 0.75f;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xA98258) };
            for (float z = 0; z < length; z += 0.5f)
                mesh.Box(new Vector3(0, height, z), new Vector3(2, 0.08f, 0.44f));
            mesh.Box(new Vector3(0, height - 0.02f, length + 1.2f), new Vector3(5.4f, 0.12f, 2.6f));
            mesh.Finish = Colors.Make(0x6E5238);
            for (float z = 1; z < length + 2; z += 3.6f)
            {
                foreach (float x in (ReadOnlySpan<float>)[-1, 1])
                    mesh.Rod(new Vector3(x, -2.5f, z), new Vector3(x, height + 0.5f, z), 0.12f, 0.12f, 7);
            }

            return Prop.Of(mesh, null, goneFrom: 0);
        }
    }

    /// <summary>The name of a place, for those who come in.</summary>
    public static Prop TownSign(int town)
    {
        var mesh = new MeshBuilder { Finish = Colors.Steel };
        foreach (float x in (ReadOnlySpan<float>)[-1, 1])
            mesh.Rod(new Vector3(x, 0, 0), new Vector3(x, 2.1f, 0), 0.035f, 0.035f, 6);
        mesh.Finish = Colors.Make(0x1E2022);
        mesh.Box(new Vector3(0, 1.75f, 0.04f), new Vector3(2.6f, 0.86f, 0.03f));
        mesh.Finish = Colors.Make(0xF2C230);
        mesh.Box(new Vector3(0, 1.75f, 0.055f), new Vector3(2.5f, 0.76f, 0.03f));
        mesh.Finish = Colors.Make(0x1E2022);
        float letters = MathF.Min(0.4f, 2.2f / SolidLetters.Width(towns[town], 1));
        SolidLetters.Add(mesh, towns[town], new Vector3(0, 1.75f, 0.075f), -Vector3.UnitX, Vector3.UnitY, letters);
        return Prop.Of(mesh, Prop.Post(1.1f, 2) with { Z = 0.1f }, goneFrom: 160);
    }

    private static void Hull(MeshBuilder mesh, int color, float width, float length)
    {
        mesh.Finish = new Finish(Color.Hex(color)) { Gloss = 0.4f };
        mesh.Place = Matrix4x4.CreateScale(width, 0.62f, length);
        mesh.Ball(Vector3.Zero, 1, 2);
        mesh.Finish = Colors.Make(0xB98C5C);
        mesh.Place = Matrix4x4.CreateScale(width * 0.8f, 0.1f, length * 0.8f) * Matrix4x4.CreateTranslation(0, 0.42f, 0);
        mesh.Ball(Vector3.Zero, 1, 2);
        mesh.Place = Matrix4x4.Identity;
    }

    /// <summary>Seen from both sides.</summary>
    private static void Sheet(MeshBuilder mesh, Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        mesh.Quad(a, b, c, d);
        mesh.Quad(d, c, b, a);
    }
}
