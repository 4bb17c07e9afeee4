using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Dashboard, instruments, console and steering wheel.</summary>
internal static class DashKit
{
    /// <summary>Degrees from one end of a scale to the other.</summary>
    public const float DialSweep = 250;

    private static readonly Vector2 screen = new(0.25f, 0.13f);

    /// <summary>Between the dials: speed in figures, gear and blinkers.</summary>
    public static readonly Vector2 ReadingsSize = new(0.132f, 0.064f);

    public static void Add(MeshBuilder builder, CarShape shape, float halfWidth)
    {
        var inside = shape.Interior;
        var look = inside.Look;
        float top = (float)inside.DashTop, rear = (float)inside.DashRear, front = (float)inside.DashFront, floor = (float)inside.Floor;
        builder.Finish = look.Dash;
        AddBoard(builder, halfWidth,
            [new(front + 0.05f, top - 0.05f), new((front + rear) / 2, top), new(rear + 0.03f, top - 0.005f), new(rear, top - 0.03f)]);
        builder.Finish = look.Panel;
        AddBoard(builder, halfWidth,
            [new(rear, top - 0.03f), new(rear + 0.01f, top - 0.09f), new(rear + 0.07f, top - 0.12f), new(rear + 0.07f, top - 0.26f),
             new(rear + 0.16f, top - 0.36f), new(rear + 0.34f, floor)]);
        // A strip across, a seam where the face begins, and vents.
        builder.Finish = look.Seam;
        builder.Box(new(0, top - 0.030f, rear - 0.001f), new(2 * halfWidth - 0.04f, 0.005f, 0.006f));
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
            new(kind, new(inside.Driver.X + aside, (float)inside.DashTop + 0.014f, (float)inside.DashRear + 0.065f), 0.040f);
    }

    public static MapScreenModel Readings(CarInterior inside) => new(
        new(inside.Driver.X, (float)inside.DashTop + 0.0235f, (float)inside.DashRear + 0.062f), ReadingsSize);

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
    public static Mesh SteeringWheel(string vehicle, CabinLook look, float radius)
    {
        const int Around = 24, Ring = 8;
        const float Thickness = 0.0155f;
        var builder = new MeshBuilder
        {
            Finish = look.Rim,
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
        builder.Finish = Finishes.InnerBlack;
        builder.Box(new(0, -0.012f, 0.02f), new(0.15f, 0.10f, 0.05f), 0.02f);
        builder.Finish = look.Panel;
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
        float x = inside.Driver.X, z = rear + 0.066f;
        AddHood(builder, inside.Look, new(x, top, rear));
        foreach (var dial in Dials(inside)) AddDial(builder, dial.Place, dial.Radius);
        builder.Finish = Finishes.Screen;
        float half = ReadingsSize.X / 2 + 0.003f;
        builder.Quad(new(x - half, top - 0.029f, z), new(x - half, top + 0.054f, z), new(x + half, top + 0.054f, z), new(x + half, top - 0.029f, z));
    }

    /// <summary>Goes round the instruments from the left foot to the right one, with a dark wall behind them.</summary>
    private static void AddHood(MeshBuilder builder, CabinLook look, Vector3 place)
    {
        const float Thickness = 0.014f, Near = -0.005f, Far = 0.175f, Wall = 0.074f, Foot = -0.03f;
        var edge = HoodEdge(look.Hood);
        for (int i = 0; i + 1 < edge.Count; i++)
        {
            Vector2 a = edge[i], b = edge[i + 1], overA = Over(i), overB = Over(i + 1);
            builder.Finish = look.Dash;
            builder.Quad(At(a + overA, Near), At(a + overA, Far), At(b + overB, Far), At(b + overB, Near));
            builder.Quad(At(a, Far), At(a, Near), At(b, Near), At(b, Far));
            builder.Finish = look.Hood == HoodShape.Flat ? look.Dash : look.Seam;
            builder.Quad(At(a, Near), At(a + overA, Near), At(b + overB, Near), At(b, Near));
            if (a.X >= b.X)
                continue;

            builder.Finish = Finishes.InnerBlack;
            builder.Quad(At(a with { Y = Foot }, Wall), At(a, Wall), At(b, Wall), At(b with { Y = Foot }, Wall));
        }

        // Away from the dials, between the directions of the two parts that meet there.
        Vector2 Over(int i)
        {
            Vector2 along = edge[Math.Min(i + 1, edge.Count - 1)] - edge[Math.Max(i - 1, 0)];
            return Vector2.Normalize(new(-along.Y, along.X)) * Thickness;
        }

        Vector3 At(Vector2 point, float depth) => place + new Vector3(point, depth);
    }

    /// <summary>Clockwise, seen by the driver; from the middle of the dashboard's edge.</summary>
    private static List<Vector2> HoodEdge(HoodShape shape)
    {
        const float Half = 0.182f, Foot = -0.03f;
        if (shape == HoodShape.Flat)
            return [new(-Half, Foot), new(-Half, 0.052f), new(-Half + 0.016f, 0.068f), new(Half - 0.016f, 0.068f), new(Half, 0.052f), new(Half, Foot)];

        var edge = new List<Vector2>();
        if (shape == HoodShape.Round)
        {
            for (int i = 0; i <= 16; i++)
            {
                var (sin, cos) = MathF.SinCos(MathF.PI * i / 16);
                edge.Add(new(-0.195f * cos, Foot + 0.115f * MathF.Pow(MathF.Max(sin, 0), 0.8f)));
            }

            return edge;
        }

        // Tubes round the dials, and a low bridge over the figures between them.
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i <= 10; i++)
            {
                float angle = side < 0 ? -125 + 17 * i : -45 + 17 * i;
                var (sin, cos) = MathF.SinCos(angle * MathF.PI / 180);
                edge.Add(new(side * 0.125f + 0.068f * sin, 0.012f + 0.068f * cos));
            }
        }

        return edge;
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
