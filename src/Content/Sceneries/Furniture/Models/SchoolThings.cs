using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>What makes a practice ground a driving school.</summary>
internal static class SchoolThings
{
    private static readonly Finish glass = new(Color.Hex(0x4F6C80)) { Gloss = 0.9f };

    /// <summary>A low office with large windows, and the name over its roof.</summary>
    public static Prop School
    {
        get
        {
            const float width = 15, depth = 6, height = 3.1f, front = depth / 2;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xEFE9DC) };
            mesh.Box(new(0, height / 2, 0), new(width, height, depth));
            mesh.Finish = Colors.Make(0x4C7A96);
            mesh.Box(new(0, 0.4f, 0), new(width + 0.05f, 0.7f, depth + 0.05f));
            mesh.Finish = Colors.Make(0x77736B);
            mesh.Box(new(0, 0.15f, 0), new(width + 0.12f, 0.3f, depth + 0.12f));
            mesh.Box(new(0, 0.06f, front + 0.7f), new(2.6f, 0.12f, 1.4f));
            mesh.Finish = Colors.Make(0x25324C);
            mesh.Box(new(0, height + 0.15f, 0.35f), new(width + 0.9f, 0.34f, depth + 1.5f), 0.03f);
            mesh.Finish = Colors.Make(0xF2A51F);
            mesh.Box(new(0, height + 0.15f, front + 1.11f), new(width + 0.94f, 0.13f, 0.04f));
            for (int i = -2; i <= 2; i++)
                AddWindow(mesh, i * 2.9f, front, isDoor: i == 0);

            // The name stands on feet, so that it is read from the whole yard.
            mesh.Finish = Colors.Iron;
            foreach (float x in (ReadOnlySpan<float>)[-3.8f, 0, 3.8f])
                mesh.Box(new(x, height + 0.5f, front), new(0.1f, 0.6f, 0.1f));
            mesh.Finish = Colors.Make(0x25324C);
            mesh.Box(new(0, height + 1.35f, front), new(10.4f, 1.3f, 0.16f), 0.02f);
            mesh.Finish = new Finish(Color.Hex(0xFFC04A)) { Glow = 0.5f, Channel = GlowChannel.AtNight };
            SolidLetters.Add(mesh, "DRIVING SCHOOL", new(0, height + 1.35f, front + 0.09f), -Vector3.UnitX, Vector3.UnitY, 0.95f);
            SolidLetters.Add(mesh, "DRIVING SCHOOL", new(0, height + 1.35f, front - 0.09f), Vector3.UnitX, Vector3.UnitY, 0.95f);
            foreach (float side in (ReadOnlySpan<float>)[-1, 1])
                AddMural(mesh, side * width / 2, side);
            return Prop.Of(mesh, new Vector3(width, height, depth), goneFrom: 0);
        }
    }

    /// <summary>A box to start from, and a lane that leads out of it: three metres wide, with arrows.</summary>
    public static Prop PracticeLane
    {
        get
        {
            const float half = 1.9f, back = -3.4f, front = 3.4f, end = 52, line = 0.12f, high = 0.018f;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xF2B12E) };
            Paint(-half, half, back - line, back + line);
            Paint(-half, half, front - line, front + line);
            foreach (float side in (ReadOnlySpan<float>)[-half, half])
                Paint(side - line, side + line, back, front);
            SolidLetters.Add(mesh, "START", new(0, high, front + 0.95f), Vector3.UnitX, Vector3.UnitZ, 1.1f);
            mesh.Finish = Colors.Make(0xE8E4D8);
            foreach (float side in (ReadOnlySpan<float>)[-half, half])
                Paint(side - line / 2, side + line / 2, front + 0.6f, end);
            for (float z = 12; z < end - 4; z += 12)
            {
                Paint(-0.09f, 0.09f, z, z + 2);
                mesh.Quad(new(0.42f, high, z + 2), new(-0.42f, high, z + 2), new(0, high, z + 3.2f), new(0, high, z + 3.2f));
            }

            var paint = Prop.Of(mesh, solid: null, goneFrom: 0);
            return paint with { Far = paint.Near };

            void Paint(float left, float right, float from, float to) =>
                mesh.Quad(new(right, high, from), new(left, high, from), new(left, high, to), new(right, high, to));
        }
    }

    /// <summary>On an end wall: night blue with a kerb's amber stripe, and the L of learners.</summary>
    /// <param name="side">1: the wall on the right of its front, -1 the other one.</param>
    private static void AddMural(MeshBuilder mesh, float wall, float side)
    {
        const float low = 0.75f, high = 3.0f;
        var along = new Vector3(0, 0, side);
        Panel(0, 5.9f, low, high, 0.03f, 0x25324C);
        Panel(0, 5.9f, low + 0.18f, low + 0.36f, 0.045f, 0xF2A51F);
        for (float z = -2.7f; z < 2.8f; z += 1.2f)
            Panel(z, 0.6f, low, low + 0.18f, 0.045f, 0xF4F1E8);
        Panel(-1.85f * side, 1.5f, 1.3f, 2.8f, 0.045f, 0xF4F1E8);
        mesh.Finish = Colors.Make(0xC8322A);
        SolidLetters.Add(mesh, "L", new(wall + side * 0.06f, 2.05f, -1.85f * side), along, Vector3.UnitY, 1.15f);
        mesh.Finish = Colors.Make(0xF4F1E8);
        SolidLetters.Add(mesh, "LEARN", new(wall + side * 0.045f, 2.42f, 0.9f * side), along, Vector3.UnitY, 0.62f);
        mesh.Finish = Colors.Make(0xF2A51F);
        SolidLetters.Add(mesh, "TO DRIVE", new(wall + side * 0.045f, 1.62f, 0.9f * side), along, Vector3.UnitY, 0.5f);

        void Panel(float z, float width, float from, float to, float out_, int color)
        {
            mesh.Finish = Colors.Make(color);
            mesh.Box(new(wall, (from + to) / 2, z), new(2 * out_, to - from, width));
        }
    }

    /// <summary>A roof for cars that reaches forward from its back wall.</summary>
    public static Prop Carport
    {
        get
        {
            const float width = 8.6f, height = 2.7f, reach = 5.4f;
            var mesh = new MeshBuilder { Finish = Colors.Make(0xB98A55) };
            for (float y = 0.25f; y < height; y += 0.3f)
                mesh.Box(new(0, y, 0), new(width, 0.25f, 0.06f));
            mesh.Finish = Colors.Make(0x25324C);
            mesh.Box(new(0, height + 0.16f, reach / 2 - 0.1f), new(width + 0.3f, 0.16f, reach + 0.3f), 0.02f);
            mesh.Finish = Colors.Make(0xF2A51F);
            mesh.Box(new(0, height + 0.16f, reach + 0.06f), new(width + 0.32f, 0.1f, 0.04f));
            mesh.Finish = Colors.Iron;
            foreach (float x in (ReadOnlySpan<float>)[-width / 2, 0, width / 2])
            {
                mesh.Box(new(x, height / 2, -0.1f), new(0.14f, height, 0.16f));
                mesh.Box(new(x, height, reach / 2), new(0.1f, 0.2f, reach));
            }

            return Prop.Of(mesh, new Vector3(width, height, 0.3f), goneFrom: 0);
        }
    }

    /// <summary>Old tyres, painted in turn, at which one may bump.</summary>
    public static Prop Tyres
    {
        get
        {
            var mesh = new MeshBuilder();
            for (int stack = -1; stack <= 1; stack++)
            {
                for (int i = 0; i < 4; i++)
                {
                    float y = 0.11f + i * 0.21f;
                    mesh.Finish = Colors.Make(i % 2 == 0 ? 0x1E1F22 : stack == 0 ? 0xE9E5DA : 0xC8402F);
                    mesh.Place = Matrix4x4.CreateTranslation(stack * 0.68f, y, i % 2 * 0.02f);
                    mesh.Lathe([new(0.19f, -0.09f), new(0.3f, -0.09f), new(0.33f, 0), new(0.3f, 0.09f), new(0.19f, 0.09f), new(0.19f, -0.09f)], 14);
                }
            }

            mesh.Place = Matrix4x4.Identity;
            return Prop.Of(mesh, new Vector3(2, 0.85f, 0.64f), goneFrom: 140);
        }
    }

    /// <summary>Painted on the ground before a bay, to be read by those who drive in.</summary>
    public static Prop BayNumber(int number)
    {
        var mesh = new MeshBuilder { Finish = Colors.Make(0xE8E4D8) };
        SolidLetters.Add(mesh, $"{number}", new(0, 0.015f, 0), Vector3.UnitX, Vector3.UnitZ, 0.9f);
        var paint = Prop.Of(mesh, solid: null, goneFrom: 70);
        return paint with { Far = paint.Near };
    }

    private static void AddWindow(MeshBuilder mesh, float x, float front, bool isDoor)
    {
        float low = isDoor ? 0.12f : 0.8f, high = 2.55f, width = isDoor ? 1.9f : 2.3f;
        mesh.Finish = Colors.Make(0x25324C);
        mesh.Box(new(x, (low + high) / 2, front), new(width + 0.16f, high - low + 0.16f, 0.08f));
        mesh.Finish = glass;
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
            mesh.Box(new(x + side * width / 4, (low + high) / 2, front + 0.02f), new(width / 2 - 0.06f, high - low, 0.08f));
    }
}
