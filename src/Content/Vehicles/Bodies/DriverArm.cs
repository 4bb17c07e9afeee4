using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>What a driver sees of himself: his hands on the steering wheel, and his sleeves.</summary>
internal static class DriverArm
{
    /// <summary>Degrees from the top of the steering wheel.</summary>
    private const float hold = 40;

    private static readonly PerRun<Mesh> left = new(() => Make(-1)), right = new(() => Make(1));

    /// <param name="side">-1: the left one.</param>
    public static Mesh Of(int side) => (side < 0 ? left : right).Value;

    /// <param name="side">-1: the left one.</param>
    public static void Add(Model arm, VehicleFigure figure, int side)
    {
        if (figure is not { SteeringWheel: { } wheel, Vehicle.Cabin: { } cabin })
            return;

        float radius = cabin.SteeringWheel.Bounds.Extents.X - 0.015f;
        arm.Object.Add<HandOnWheel>(hand => (hand.wheel, hand.radius, hand.hold, hand.elbow) =
            (wheel, radius, side * hold, cabin.Eyes + new Vector3(side * 0.27f, -0.47f, 0.02f)));
        arm.Object.Add<ShowInOwnCabin>();
    }

    /// <summary>The hand lies at the origin; the elbow is where z points to.</summary>
    private static Mesh Make(int side)
    {
        const float Wrist = 0.062f, Elbow = 0.34f;
        var builder = new MeshBuilder { Daylight = _ => 0.7f, Finish = SittingDriver.Skin with { Inside = true } };
        // Back of the hand and the fingers round the rim; the thumb lies along it.
        builder.Box(new(0, 0.012f, 0.038f), new(0.076f, 0.034f, 0.082f), 0.015f);
        for (int i = 0; i < 4; i++)
        {
            float x = (i - 1.5f) * 0.0195f, length = i is 1 or 2 ? 0.004f : 0;
            Vector3 knuckle = new(x, 0.020f, 0.004f), bend = new(x, 0.014f, -0.026f - length), tip = new(x, -0.018f, -0.024f);
            builder.Rod(knuckle, bend, 0.0105f, 0.0095f, 7);
            builder.Ball(bend, 0.0095f, 1);
            builder.Rod(bend, tip, 0.0095f, 0.008f, 7);
        }

        Vector3 root = new(side * 0.030f, 0.000f, 0.045f), joint = new(side * 0.050f, -0.006f, 0.018f), end = new(side * 0.052f, -0.004f, -0.012f);
        builder.Rod(root, joint, 0.014f, 0.011f, 7);
        builder.Ball(joint, 0.011f, 1);
        builder.Rod(joint, end, 0.011f, 0.008f, 7);
        builder.Rod(new(0, 0.010f, 0.06f), new(0, 0.006f, Wrist + 0.03f), 0.027f, 0.026f, 10);

        builder.Finish = SittingDriver.Clothes with { Inside = true };
        builder.Rod(new(0, 0.006f, Wrist + 0.005f), new(0, 0.006f, Wrist + 0.030f), 0.036f, 0.037f, 12);
        builder.Rod(new(0, 0.006f, Wrist + 0.028f), new(0, 0, Elbow), 0.034f, 0.052f, 12);
        builder.Tidy();
        return builder.Build(side < 0 ? "Left arm" : "Right arm");
    }
}
