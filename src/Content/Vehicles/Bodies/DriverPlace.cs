using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Dashboard and seat of heavy vehicles.</summary>
internal static class DriverPlace
{
    /// <summary>Radians; the wheel lies flatter than in a car.</summary>
    public const float ColumnTilt = 52 * MathF.PI / 180;

    /// <param name="wheel">Middle of the steering wheel.</param>
    /// <param name="halfWidth">Of the board; it reaches from side to side.</param>
    /// <param name="front">z of the windscreen's foot.</param>
    /// <param name="top">Height of the board beside the driver.</param>
    public static void Add(MeshBuilder builder, Vector3 wheel, float halfWidth, float front, float top, float floor)
    {
        float rear = wheel.Z + 0.20f;
        builder.Finish = Finishes.Dash;
        builder.Box(new(0, (top + floor) / 2, (front + rear + 0.16f) / 2), new(2 * halfWidth, top - floor, front - rear - 0.16f), 0.04f);
        // The instruments stand round the driver.
        float hood = wheel.Y + 0.02f;
        builder.Box(new(wheel.X, (hood + top) / 2 - 0.1f, rear + 0.15f), new(0.92f, hood - top + 0.2f, 0.30f), 0.05f);
        builder.Finish = Finishes.Black;
        Vector3 low = new(0, hood - 0.20f, rear - 0.004f), high = new(0, hood - 0.03f, rear - 0.002f), half = new(0.32f, 0, 0),
            middle = new(wheel.X, 0, 0);
        builder.Quad(middle + low - half, middle + high - half, middle + high + half, middle + low + half);
        foreach (float dial in new[] { -0.19f, 0, 0.19f }) DashKit.AddDial(builder, new(wheel.X + dial, hood - 0.112f, rear - 0.006f), 0.062f);
        builder.Finish = Finishes.Plastic;
        builder.Rod(wheel + new Vector3(0, -0.34f, 0.22f), wheel, 0.05f, 0.035f, 8);
        SeatKit.AddSeat(builder, new(wheel.X, wheel.Y - 0.26f, wheel.Z - 0.62f), floor, 0.54f);
    }
}
