using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Dashboard, instruments, console and steering wheel.</summary>
internal static class DashKit
{
    /// <summary>Degrees from one end of a scale to the other.</summary>
    public const float DialSweep = 250;

    private static readonly Vector2 screen = new(0.25f, 0.13f);

    public static void Add(MeshBuilder builder, CarShape shape, float halfWidth)
    {
        var inside = shape.Interior;
        float top = (float)inside.DashTop, rear = (float)inside.DashRear, front = (float)inside.DashFront, floor = (float)inside.Floor;
        builder.Finish = Finishes.Dash;
        AddBoard(builder, halfWidth,
            [new(front + 0.05f, top - 0.05f), new((front + rear) / 2, top), new(rear + 0.03f, top - 0.005f), new(rear, top - 0.03f),
             new(rear + 0.01f, top - 0.09f), new(rear + 0.07f, top - 0.12f), new(rear + 0.07f, top - 0.26f), new(rear + 0.16f, top - 0.36f),
             new(rear + 0.34f, floor)]);
        // A bright strip across, and vents.
        builder.Finish = Finishes.InnerSteel;
        builder.Box(new(0, top - 0.105f, rear + 0.035f), new(2 * halfWidth - 0.04f, 0.012f, 0.03f));
        builder.Finish = Finishes.InnerGap;
        foreach (float x in new[] { -halfWidth + 0.15f, halfWidth - 0.15f }) builder.Box(new(x, top - 0.06f, rear + 0.02f), new(0.13f, 0.045f, 0.05f));

        AddInstruments(builder, inside, top, rear);
        AddScreen(builder, ScreenPlace(inside));
        AddConsole(builder, inside, top, rear, floor);
    }

    public static IReadOnlyList<DialModel> Dials(CarInterior inside)
    {
        return [Dial(DashDial.Engine, -0.115f), Dial(DashDial.Speed, 0.115f)];

        DialModel Dial(DashDial kind, float aside) =>
            new(kind, new(inside.Driver.X + aside, (float)inside.DashTop + 0.008f, (float)inside.DashRear + 0.065f), 0.040f);
    }

    public static MapScreenModel Map(CarInterior inside) => new(ScreenPlace(inside) - new Vector3(0, 0, 0.0125f), screen);

    /// <summary>Lies just before its dial and points upwards.</summary>
    public static Mesh Needle(float radius)
    {
        const float Before = 0.003f;
        var builder = new MeshBuilder { Finish = Finishes.Needle };
        float half = radius * 0.05f;
        builder.Quad(new(-half, -radius * 0.2f, -Before), new(-half * 0.5f, radius * 0.88f, -Before), new(half * 0.5f, radius * 0.88f, -Before),
            new(half, -radius * 0.2f, -Before));
        builder.Finish = Finishes.InnerBlack;
        builder.Box(new(0, 0, -Before), new(radius * 0.26f, radius * 0.26f, Before), 0.0015f);
        return builder.Build($"Needle of {radius} m");
    }

    public static Vector3 WheelPlace(CarInterior inside) =>
        new(inside.Driver.X, (float)inside.DashTop - 0.165f, (float)inside.DashRear - 0.15f);

    /// <summary>Lies in the x-y plane; the driver looks along z.</summary>
    public static Mesh SteeringWheel(string vehicle, float radius)
    {
        const int Around = 24, Ring = 8;
        const float Thickness = 0.0155f;
        var builder = new MeshBuilder
        {
            Finish = Finishes.InnerBlack,
            Place = Matrix4x4.CreateRotationX(-MathF.PI / 2),
            Daylight = _ => 0.6f
        };
        Span<Vector2> circle = stackalloc Vector2[Ring + 1];
        for (int i = 0; i <= Ring; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Ring);
            circle[i] = new(radius + Thickness * cos, Thickness * sin);
        }

        builder.Lathe(circle, Around);
        builder.Place = Matrix4x4.Identity;
        builder.Box(new(0, -0.012f, 0.02f), new(0.15f, 0.10f, 0.05f), 0.02f);
        builder.Finish = Finishes.InnerPlastic;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * radius * 0.68f, 0.0f, 0.012f), new(radius * 0.66f, 0.042f, 0.016f), 0.005f);
        builder.Box(new(0, -radius * 0.62f, 0.012f), new(0.05f, radius * 0.72f, 0.016f), 0.005f);
        builder.Finish = Finishes.InnerSteel;
        builder.Box(new(0, -0.010f, -0.006f), new(0.035f, 0.022f, 0.004f));
        builder.Tidy();
        return builder.Build($"{vehicle} steering wheel");
    }

    /// <param name="profile">z and y from the windscreen to the floor.</param>
    private static void AddBoard(MeshBuilder builder, float halfWidth, ReadOnlySpan<Vector2> profile)
    {
        for (int i = 0; i + 1 < profile.Length; i++)
        {
            Vector2 a = profile[i], b = profile[i + 1];
            builder.Quad(new(-halfWidth, a.Y, a.X), new(halfWidth, a.Y, a.X), new(halfWidth, b.Y, b.X), new(-halfWidth, b.Y, b.X));
        }
    }

    private static void AddInstruments(MeshBuilder builder, CarInterior inside, float top, float rear)
    {
        float x = inside.Driver.X;
        builder.Finish = Finishes.Dash;
        builder.Box(new(x, top + 0.075f, rear + 0.09f), new(0.38f, 0.018f, 0.17f), 0.007f);
        foreach (int side in new[] { -1, 1 }) builder.Box(new(x + side * 0.182f, top + 0.025f, rear + 0.10f), new(0.016f, 0.10f, 0.15f), 0.006f);
        builder.Finish = Finishes.InnerBlack;
        float z = rear + 0.08f;
        builder.Quad(new(x - 0.175f, top - 0.03f, z - 0.02f), new(x - 0.175f, top + 0.07f, z), new(x + 0.175f, top + 0.07f, z),
            new(x + 0.175f, top - 0.03f, z - 0.02f));
        foreach (var dial in Dials(inside)) AddDial(builder, dial.Place, dial.Radius);
        // Between the dials a small picture: the car in its lane.
        builder.Finish = Finishes.Screen;
        Field(-0.05f, -0.020f, 0.05f, 0.055f, 0.0135f);
        builder.Finish = Finishes.ScreenInk;
        Field(-0.030f, -0.012f, -0.027f, 0.045f, 0.0145f);
        Field(0.027f, -0.012f, 0.030f, 0.045f, 0.0145f);
        Field(-0.010f, 0.000f, 0.010f, 0.026f, 0.0145f);

        void Field(float left, float low, float right, float high, float before) => builder.Quad(new(x + left, top + low, z - before - 0.002f),
            new(x + left, top + high, z - before), new(x + right, top + high, z - before), new(x + right, top + low, z - before - 0.002f));
    }

    /// <summary>A ring with marks; the last ones are red.</summary>
    public static void AddDial(MeshBuilder builder, Vector3 middle, float radius)
    {
        const int Marks = 24;
        const float Sweep = DialSweep * MathF.PI / 180;
        for (int i = 0; i <= Marks; i++)
        {
            bool isLong = i % 4 == 0;
            builder.Finish = i >= Marks - 4 ? Finishes.ScreenRed : Finishes.ScreenInk;
            Mark((float)i / Marks, radius * (isLong ? 0.74f : 0.84f), radius * 0.95f, radius * (isLong ? 0.022f : 0.012f));
            if (i < Marks) Arc((float)i / Marks, (i + 1f) / Marks);
        }

        void Mark(float share, float from, float to, float half)
        {
            var (sin, cos) = MathF.SinCos((share - 0.5f) * Sweep);
            Vector3 way = new(sin, cos, 0), across = new Vector3(cos, -sin, 0) * half;
            builder.Quad(middle + way * from - across, middle + way * to - across, middle + way * to + across, middle + way * from + across);
        }

        void Arc(float from, float to)
        {
            Vector3 a = Way(from), b = Way(to);
            builder.Quad(middle + a * radius, middle + a * radius * 1.035f, middle + b * radius * 1.035f, middle + b * radius);
        }

        Vector3 Way(float share)
        {
            var (sin, cos) = MathF.SinCos((share - 0.5f) * Sweep);
            return new(sin, cos, 0);
        }
    }

    private static Vector3 ScreenPlace(CarInterior inside) => new(0, (float)inside.DashTop + 0.045f, (float)inside.DashRear - 0.005f);

    private static void AddScreen(MeshBuilder builder, Vector3 middle)
    {
        builder.Finish = Finishes.InnerBlack;
        builder.Box(middle, new(0.27f, 0.15f, 0.018f), 0.005f);
        builder.Finish = Finishes.Screen;
        float z = middle.Z - 0.0105f;
        Panel(-0.125f, -0.065f, 0.125f, 0.065f, 0);
        // The way ahead on its map.
        builder.Finish = Finishes.ScreenInk;
        Panel(-0.004f, -0.05f, 0.004f, 0.02f, 0.001f);
        Panel(-0.004f, 0.014f, 0.07f, 0.022f, 0.001f);

        void Panel(float left, float bottom, float right, float top, float before) => builder.Quad(
            new(middle.X + left, middle.Y + bottom, z - before), new(middle.X + left, middle.Y + top, z - before),
            new(middle.X + right, middle.Y + top, z - before), new(middle.X + right, middle.Y + bottom, z - before));
    }

    private static void AddConsole(MeshBuilder builder, CarInterior inside, float top, float rear, float floor)
    {
        float end = inside.Driver.Z - 0.05f, height = inside.Driver.Y - 0.02f;
        builder.Finish = Finishes.InnerPlastic;
        builder.Box(new(0, (floor + height) / 2, (rear + 0.15f + end) / 2), new(0.19f, height - floor, rear + 0.15f - end), 0.02f);
        builder.Finish = Finishes.Seat;
        builder.Box(new(0, height + 0.06f, end + 0.16f), new(0.16f, 0.10f, 0.30f), 0.03f);
        builder.Finish = Finishes.InnerBlack;
        var stick = new Vector3(0, height + 0.14f, rear - 0.18f);
        builder.Rod(stick - new Vector3(0, 0.14f, -0.02f), stick, 0.012f, 0.009f, 6);
        builder.Ball(stick, 0.026f, 1);
        builder.Finish = Finishes.InnerBlack;
        builder.Box(new(0, top - 0.20f, rear + 0.06f), new(0.30f, 0.09f, 0.03f), 0.008f);
    }
}
