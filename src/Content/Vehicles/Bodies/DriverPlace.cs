using Kerbline.Engine.Drawing;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Dashboard and seat of heavy vehicles.</summary>
internal static class DriverPlace
{
    /// <summary>Radians; the wheel lies flatter than in a car.</summary>
    public const float ColumnTilt = 52 * MathF.PI / 180;

    /// <param name="wheel">Middle of the steering wheel.</param>
    /// <param name="body">The board reaches from side to side in it.</param>
    /// <param name="front">z of the windscreen's foot.</param>
    /// <param name="top">Height of the board beside the driver.</param>
    public static void Add(MeshBuilder builder, Loft body, CabinLook look, Vector3 wheel, float front, float top, float floor)
    {
        float rear = wheel.Z + 0.20f;
        builder.Finish = look.Panel;
        AddBoard(builder, body, front, rear + 0.16f, top, floor);
        // The instruments stand round the driver.
        float hood = wheel.Y + 0.10f;
        const float Depth = 0.18f;
        float left = MathF.Max(wheel.X - 0.46f, 0.07f - body.SideAt(rear + Depth, top)), right = wheel.X + 0.46f;
        builder.Finish = look.Dash;
        builder.Box(new((left + right) / 2, (hood + top) / 2 - 0.1f, rear + Depth / 2), new(right - left, hood - top + 0.2f, Depth), 0.04f);
        builder.Finish = look.Seam;
        builder.Box(new((left + right) / 2, hood - 0.026f, rear), new(right - left - 0.09f, 0.006f, 0.006f));
        AddReadings(builder, look, Readings(wheel));
        builder.Finish = Finishes.InnerBlack;
        Vector3 low = new(0, hood - 0.20f, rear - 0.004f), high = new(0, hood - 0.03f, rear - 0.002f), half = new(0.28f, 0, 0),
            middle = new(wheel.X, 0, 0);
        builder.Quad(middle + low - half, middle + high - half, middle + high + half, middle + low + half);
        foreach (var dial in Dials(wheel)) DashKit.AddDial(builder, dial.Place, dial.Radius);
        builder.Finish = Finishes.InnerPlastic;
        builder.Rod(wheel + new Vector3(0, -0.34f, 0.22f), wheel, 0.05f, 0.035f, 8);
        SeatKit.AddSeat(builder, new(wheel.X, wheel.Y - 0.26f, wheel.Z - 0.62f), floor, 0.54f);
    }

    /// <param name="wheel">Middle of the steering wheel.</param>
    public static IReadOnlyList<DialModel> Dials(Vector3 wheel)
    {
        return [Dial(DashDial.Engine, -0.19f), Dial(DashDial.Speed, 0), Dial(DashDial.Air, 0.19f)];

        DialModel Dial(DashDial kind, float aside) => new(kind, wheel + new Vector3(aside, -0.012f, 0.194f), 0.062f);
    }

    /// <summary>Stands on the hood, where the steering wheel does not hide it.</summary>
    public static MapScreenModel Readings(Vector3 wheel) => new(wheel + new Vector3(0, 0.150f, 0.212f), DashKit.ReadingsSize);

    private static void AddReadings(MeshBuilder builder, CabinLook look, MapScreenModel screen)
    {
        builder.Finish = look.Dash;
        var size = new Vector3(screen.Size + new Vector2(0.024f), 0.05f);
        builder.Box(screen.Place + new Vector3(0, 0, 0.03f), size, 0.010f);
        builder.Finish = Finishes.Screen;
        builder.Box(screen.Place + new Vector3(0, 0, 0.005f), new Vector3(screen.Size + new Vector2(0.006f), 0.003f));
    }

    /// <summary>It grows narrower where the walls turn to the front.</summary>
    private static void AddBoard(MeshBuilder builder, Loft body, float front, float rear, float top, float floor)
    {
        const int Parts = 8;
        float half = HalfAt(rear);
        builder.Quad(new(-half, floor, rear), new(-half, top, rear), new(half, top, rear), new(half, floor, rear));
        for (int i = 0; i < Parts; i++)
        {
            float from = Maths.Lerp(rear, front, (float)i / Parts), to = Maths.Lerp(rear, front, (i + 1f) / Parts);
            float near = HalfAt(from), far = HalfAt(to);
            builder.Quad(new(-near, top, from), new(-far, top, to), new(far, top, to), new(near, top, from));
        }

        float HalfAt(float z) => MathF.Max(body.SideAt(z, top) - 0.05f, 0);
    }
}
