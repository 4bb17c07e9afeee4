using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Sceneries.Furniture.Models;

/// <summary>The small things on pavements.</summary>
internal static class StreetThings
{
    /// <summary>Of the middle of a plate.</summary>
    public const float SignHeight = 2.4f;

    private static readonly (string Text, int Back, int Letters)[] boards =
    [
        ("KERBLINE", 0xE0A526, 0x1D2330), ("EASY DOES IT", 0x2C5F8A, 0xF4F1E8), ("CAFE MILL", 0x7C2F2A, 0xF6E3C0),
        ("HALVESK", 0xF0EDE4, 0x2F6B3C), ("LOOK TWICE", 0x2F6B3C, 0xF5F3EA), ("PELKA", 0xF0EDE4, 0xB5342C)
    ];

    public static Prop Bench => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0x4A4D50);
        foreach (float side in (ReadOnlySpan<float>)[-0.75f, 0.75f])
            mesh.Box(new Vector3(side, 0.21f, 0), new Vector3(0.14f, 0.42f, 0.42f), 0.02f);
        mesh.Finish = Colors.Make(0xB07A45);
        for (int i = 0; i < 3; i++)
            mesh.Box(new Vector3(0, 0.45f, -0.15f + i * 0.15f), new Vector3(1.9f, 0.05f, 0.12f), 0.012f);
        for (int i = 0; i < 2; i++)
            mesh.Box(new Vector3(0, 0.66f + i * 0.17f, -0.25f - i * 0.04f), new Vector3(1.9f, 0.13f, 0.045f), 0.012f);
    }, new Vector3(1.9f, 0.85f, 0.5f));

    public static Prop CafeTable(int kind) => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0xE8E4DA);
        mesh.Lathe([new(0, 0.72f), new(0.38f, 0.72f), new(0.38f, 0.75f), new(0, 0.75f)], 14);
        mesh.Finish = Colors.Iron;
        mesh.Rod(Vector3.Zero, new Vector3(0, 2.45f, 0), 0.025f, 0.02f, 6);
        var shade = Color.Hex(kind switch { 0 => 0xD8583C, 1 => 0xE9DCC0, _ => 0x3F7A8C });
        const int panels = 8;
        for (int i = 0; i < panels; i++)
        {
            float light = i % 2 == 0 ? 1 : 0.88f;
            mesh.Finish = new Finish(new Color(shade.R * light, shade.G * light, shade.B * light));
            Vector3 top = new(0, 2.5f, 0), left = Rim(i), right = Rim(i + 1), drop = new(0, -0.14f, 0);
            mesh.Quad(left, top, top, right);
            mesh.Quad(right, top, top, left);
            mesh.Quad(left + drop, left, right, right + drop);
        }

        mesh.Finish = Colors.Make(0x6B5A48);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            mesh.Box(new Vector3(side * 0.75f, 0.45f, 0), new Vector3(0.42f, 0.05f, 0.42f), 0.01f);
            mesh.Box(new Vector3(side * 0.95f, 0.7f, 0), new Vector3(0.04f, 0.45f, 0.42f), 0.01f);
            foreach (float x in (ReadOnlySpan<float>)[0.56f, 0.94f])
            {
                mesh.Box(new Vector3(side * x, 0.22f, -0.18f), new Vector3(0.035f, 0.44f, 0.035f));
                mesh.Box(new Vector3(side * x, 0.22f, 0.18f), new Vector3(0.035f, 0.44f, 0.035f));
            }
        }

        static Vector3 Rim(int i)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / panels);
            return new Vector3(cos * 1.25f, 2.12f, sin * 1.25f);
        }
    }, Prop.Post(0.4f, 0.75f));

    public static Prop Planter => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0xB0A592);
        mesh.Box(new Vector3(0, 0.24f, 0), new Vector3(2.2f, 0.48f, 0.46f), 0.03f);
        mesh.NextPart();
        var chance = new Chance(9);
        for (float x = -0.95f; x < 1; x += 0.32f)
        {
            mesh.Finish = new Finish(Color.Hex(chance.Pick<int>([0x6F9440, 0x6F9440, 0xC8607A, 0xD8A548])));
            mesh.Ball(new Vector3(x, 0.58f, 0), 0.21f);
        }
    }, new Vector3(2.2f, 0.6f, 0.5f), tolerance: 0.04f);

    public static Prop Fountain => Large(mesh =>
    {
        mesh.Finish = Colors.Make(0xD0C8B8);
        mesh.Lathe([new(5.5f, 0), new(5.5f, 0.5f), new(5.05f, 0.5f), new(5, 0.2f)], 32);
        mesh.Lathe([new(0.5f, 0.2f), new(0.3f, 0.9f), new(0.3f, 1.5f), new(1.4f, 1.8f), new(1.4f, 1.9f), new(0.3f, 1.75f),
            new(0.14f, 2.4f), new(0, 2.5f)], 16);
        mesh.Finish = new Finish(Color.Hex(0x5F9FB5)) { Gloss = 0.9f };
        mesh.Lathe([new(5.1f, 0.34f), new(0, 0.35f)], 32);
    }, new Vector3(9, 0.5f, 9));

    public static Prop Bin => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0x3F5E4A);
        mesh.Lathe([new(0, 0.04f), new(0.24f, 0.04f), new(0.27f, 0.8f), new(0.28f, 0.8f)], 14);
        mesh.Finish = Colors.Make(0x2C3330);
        mesh.Lathe([new(0.29f, 0.8f), new(0.3f, 0.88f), new(0.18f, 0.98f), new(0, 1)], 14);
    }, Prop.Post(0.25f, 1f));

    public static Prop Hydrant => Small(mesh =>
    {
        mesh.Finish = new Finish(Color.Hex(0xC23A2B)) { Gloss = 0.4f };
        mesh.Lathe([new(0.17f, 0), new(0.17f, 0.06f), new(0.11f, 0.1f), new(0.11f, 0.5f), new(0.15f, 0.52f), new(0.13f, 0.62f),
            new(0.04f, 0.7f), new(0, 0.74f)], 12);
        mesh.Rod(new Vector3(-0.2f, 0.4f, 0), new Vector3(0.2f, 0.4f, 0), 0.055f, 0.055f, 8);
        mesh.Rod(Vector3.Zero + new Vector3(0, 0.36f, 0), new Vector3(0, 0.36f, 0.19f), 0.07f, 0.07f, 8);
    }, Prop.Post(0.15f, 0.7f));

    public static Prop BusStop => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0x3D4650);
        mesh.Box(new Vector3(0, 2.45f, 0), new Vector3(4.2f, 0.1f, 1.5f), 0.02f);
        foreach (float side in (ReadOnlySpan<float>)[-1.95f, 0, 1.95f])
            mesh.Box(new Vector3(side, 1.2f, -0.62f), new Vector3(0.08f, 2.4f, 0.08f));
        mesh.Finish = new Finish(Color.Hex(0xA9C2CF)) { Gloss = 0.9f };
        mesh.Box(new Vector3(0, 1.3f, -0.62f), new Vector3(3.8f, 1.9f, 0.03f));
        mesh.Finish = Colors.Make(0xB07A45);
        mesh.Box(new Vector3(-0.3f, 0.48f, -0.38f), new Vector3(2.6f, 0.06f, 0.36f));
        mesh.Finish = new Finish(new Color(0.95f, 0.75f, 0.35f)) { Glow = 0.25f, Channel = GlowChannel.AtNight };
        mesh.Box(new Vector3(1.95f, 1.3f, 0), new Vector3(0.1f, 1.7f, 1.05f));
        mesh.Finish = Colors.Make(0x2F6F86);
        mesh.Box(new Vector3(1.95f, 1.0f, 0), new Vector3(0.12f, 1.06f, 1.0f));
        mesh.Finish = Colors.Make(0x7C2F2A);
        BothSides("LAKE DAYS", 1.95f, 1.72f, 0.062f, 0.15f);
        mesh.Finish = Colors.Make(0xF6E3C0);
        BothSides("LINE 7", 1.95f, 0.72f, 0.068f, 0.2f);
        // The pole with its round sign, the lines that stop here, and the timetable.
        mesh.Finish = Colors.Steel;
        foreach (var (from, to) in (ReadOnlySpan<(float, float)>)[(0, 1.15f), (1.75f, 2.06f), (2.34f, 2.42f)]) // not through the plates
            mesh.Rod(new Vector3(-2.5f, from, 0), new Vector3(-2.5f, to, 0), 0.035f, 0.035f, 6);
        Disc(mesh, new Vector3(-2.5f, 2.7f, 0), 0.3f, 0xE0B23A, 24, side: true);
        mesh.Finish = Colors.Make(0xF4F1E8);
        mesh.Box(new Vector3(-2.5f, 2.2f, 0), new Vector3(0.085f, 0.28f, 0.64f));
        mesh.Box(new Vector3(-2.5f, 1.45f, 0), new Vector3(0.085f, 0.6f, 0.42f));
        mesh.Finish = Colors.Make(0x1D2330);
        BothSides("BUS", -2.5f, 2.7f, 0.04f, 0.18f);
        BothSides("7 - 12", -2.5f, 2.2f, 0.046f, 0.16f);
        mesh.Finish = Colors.Make(0x9AA3AD);
        for (int row = 0; row < 6; row++)
            mesh.Box(new Vector3(-2.5f, 1.68f - row * 0.09f, 0), new Vector3(0.092f, 0.035f, 0.34f));

        // All words stand over the middle, so that they keep their place where the picture is mirrored.
        void BothSides(string text, float x, float height, float before, float size)
        {
            foreach (int side in (ReadOnlySpan<int>)[-1, 1])
                SolidLetters.Add(mesh, text, new Vector3(x + side * before, height, 0), new Vector3(0, 0, side), Vector3.UnitY, size);
        }
    }, new Vector3(4.2f, 2.4f, 1.4f));

    /// <summary>Read from inside the fence.</summary>
    public static Prop Board(int kind) => Small(mesh =>
    {
        var (text, back, letters) = boards[kind % boards.Length];
        mesh.Finish = Colors.Make(back);
        mesh.Box(new Vector3(0, 0.72f, -0.06f), new Vector3(4, 0.86f, 0.04f));
        mesh.Finish = Colors.Make(letters);
        float height = 0.5f * MathF.Min(1, 3.6f / SolidLetters.Width(text, 0.5f));
        SolidLetters.Add(mesh, text, new Vector3(0, 0.72f, -0.085f), Vector3.UnitX, Vector3.UnitY, height);
    }, null) with
    { GoneFrom = 160 };

    public static Prop Container(int kind) => Large(mesh =>
    {
        mesh.Finish = Colors.Make(kind switch { 0 => 0x9A4A3A, 1 => 0x34607E, 2 => 0x4E6B4C, 3 => 0xB58A3C, _ => 0x8C9094 });
        mesh.Box(new Vector3(0, 1.32f, 0), new Vector3(2.38f, 2.5f, 6));
        mesh.Box(new Vector3(0, 2.5f, 0), new Vector3(2.48f, 0.14f, 6)); // over the ends of the ribs, which would glitter from afar
        // Ribs catch the light.
        for (float z = -2.8f; z < 2.9f; z += 0.4f)
        {
            mesh.Box(new Vector3(-1.2f, 1.32f, z), new Vector3(0.07f, 2.3f, 0.18f));
            mesh.Box(new Vector3(1.2f, 1.32f, z), new Vector3(0.07f, 2.3f, 0.18f));
        }

        mesh.Finish = Colors.Make(0x3A3D40);
        foreach (float x in (ReadOnlySpan<float>)[-0.7f, -0.25f, 0.25f, 0.7f])
            mesh.Rod(new Vector3(x, 0.15f, 3.04f), new Vector3(x, 2.5f, 3.04f), 0.03f, 0.03f, 5);
    }, new Vector3(2.4f, 2.6f, 6.1f));

    public static Prop RoadPost => Small(mesh =>
    {
        mesh.Finish = Colors.Make(0xEDEDE8);
        mesh.Box(new Vector3(0, 0.45f, 0), new Vector3(0.12f, 0.95f, 0.1f), 0.02f);
        mesh.Finish = Colors.Make(0x1E1F21);
        mesh.Box(new Vector3(0, 0.75f, 0), new Vector3(0.125f, 0.2f, 0.105f));
        mesh.Finish = new Finish(Color.Hex(0xF0A030)) { Gloss = 0.8f };
        mesh.Box(new Vector3(0, 0.75f, 0.054f), new Vector3(0.05f, 0.14f, 0.01f));
    }, null);

    public static Prop ParkingSign => Small(mesh =>
    {
        Post(mesh);
        Plate(mesh, 0x1F5FB0, 0.35f);
        mesh.Finish = Colors.Make(0xF4F4F4);
        SolidLetters.Add(mesh, "P", new Vector3(0, SignHeight, 0.062f), -Vector3.UnitX, Vector3.UnitY, 0.5f);
    }, Prop.Post(0.05f, 2.4f));

    public static Prop StopSign => Small(mesh =>
    {
        Post(mesh);
        Back(mesh, 8);
        Disc(mesh, new Vector3(0, SignHeight, 0.045f), 0.42f, 0xF4F4F4, 8);
        Disc(mesh, new Vector3(0, SignHeight, 0.055f), 0.385f, 0xC0281E, 8);
        mesh.Finish = Colors.Make(0xF8F8F8);
        SolidLetters.Add(mesh, "STOP", new Vector3(0, SignHeight, 0.068f), -Vector3.UnitX, Vector3.UnitY, 0.19f);
    }, Prop.Post(0.05f, 2.4f));

    /// <summary>Without its number, which follows the player's unit.</summary>
    public static Prop SpeedSign => Small(mesh =>
    {
        Post(mesh);
        Back(mesh, 24);
        Disc(mesh, new Vector3(0, SignHeight, 0.045f), 0.4f, 0xC0281E, 24);
        Disc(mesh, new Vector3(0, SignHeight, 0.055f), 0.31f, 0xF6F6F4, 24);
    }, Prop.Post(0.05f, 2.4f));

    public static Prop NoEntrySign => Small(mesh =>
    {
        Post(mesh);
        Back(mesh, 24);
        Disc(mesh, new Vector3(0, SignHeight, 0.045f), 0.42f, 0xF4F4F4, 24);
        Disc(mesh, new Vector3(0, SignHeight, 0.055f), 0.4f, 0xC0281E, 24);
        mesh.Finish = Colors.Make(0xF8F8F8);
        mesh.Box(new Vector3(0, SignHeight, 0.075f), new Vector3(0.58f, 0.13f, 0.04f)); // thick enough to be seen from afar
    }, Prop.Post(0.05f, 2.4f));

    private static Prop Large(Action<MeshBuilder> build, Vector3 solid) => Small(build, solid) with { GoneFrom = 0 };

    private static Prop Small(Action<MeshBuilder> build, Vector3? solid, float tolerance = 0.015f)
    {
        var mesh = new MeshBuilder();
        build(mesh);
        return Prop.Of(mesh, solid, goneFrom: 110, tolerance);
    }

    private static void Post(MeshBuilder mesh)
    {
        mesh.Finish = Colors.Steel;
        mesh.Rod(Vector3.Zero, new Vector3(0, SignHeight + 0.35f, 0), 0.032f, 0.032f, 6);
    }

    /// <summary>Bare metal, for those who come the other way.</summary>
    private static void Back(MeshBuilder mesh, int corners) =>
        Disc(mesh, new Vector3(0, SignHeight, 0.034f), 0.425f, 0x8F959B, corners);

    private static void Plate(MeshBuilder mesh, int color, float half)
    {
        mesh.Finish = Colors.Make(color);
        mesh.Box(new Vector3(0, SignHeight, 0.045f), new Vector3(2 * half, 2 * half, 0.03f));
    }

    private static void Disc(MeshBuilder mesh, Vector3 middle, float radius, int color, int corners, bool side = false)
    {
        mesh.Finish = Colors.Make(color);
        var along = side ? Vector3.UnitX : Vector3.UnitZ;
        mesh.Place = Matrix4x4.CreateRotationZ(MathF.PI / corners) * Matrix4x4.CreateTranslation(middle);
        mesh.Rod(-along * 0.008f, along * 0.008f, radius, radius, corners);
        mesh.Place = Matrix4x4.Identity;
    }
}
