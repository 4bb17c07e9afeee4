using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>What the heavy tractors pull. The king pin lies on their fifth wheel.</summary>
internal static class SemiTrailers
{
    private static readonly HeavyWheel wheel = new(.53, .385, .30, IsTwin: false);
    private static readonly DistantLooks looks = new([7, 14], 24, 40, 70, 120);

    public static VehicleModel Box() => new TrailerKit
    {
        Name = "Semi-trailer",
        Paint = Color.Hex(0xD8432F),
        PlateText = "ST 136",
        HasDrawBar = false,
        Wheel = wheel,
        Looks = looks,
        Load = Bounds.FromCorners(new(-1.25f, .50f, -6.82f), new(1.25f, 3.98f, 6.8f)),
        Boxes =
        [
            Bounds.FromCorners(new(-1.25f, 1.22f, -6.8f), new(1.25f, 3.95f, 6.8f)),
            Bounds.FromCorners(new(-1.1f, .50f, -6.8f), new(1.1f, 1.22f, -4.5f))
        ],
        Axles = [-1.2f, -2.5f, -3.8f],
        Track = 2.05f,
        Coupling = new(0, 1.15f, 5.2f),
        RearLamp = new(.92f, .82f, -6.80f),
        Build = CurtainBox.Add
    }.Make();

    public static VehicleModel Tank() => new TrailerKit
    {
        Name = "Tank trailer",
        Paint = Color.Hex(0xF1EFE8),
        PlateText = "ST 110",
        HasDrawBar = false,
        Wheel = wheel,
        Looks = looks,
        Load = Bounds.FromCorners(new(-1.2f, .50f, -5.55f), new(1.2f, 3.55f, 5.5f)),
        Boxes = [Bounds.FromCorners(new(-1.15f, 1.25f, -5.5f), new(1.15f, 3.45f, 5.5f))],
        Axles = [-1.0f, -2.3f, -3.6f],
        Track = 2.05f,
        Coupling = new(0, 1.15f, 4.1f),
        RearLamp = new(.92f, .82f, -5.52f),
        Build = TankBody.Add
    }.Make();

    /// <summary>Frame, legs, side guards and the plate over the fifth wheel.</summary>
    internal static void AddChassis(MeshBuilder builder, float front, float rear, float pin, int level)
    {
        builder.Finish = Frame;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * .45f, 1.04f, (pin - 1.4f + rear) / 2), new(.10f, .30f, pin - 1.4f - rear));
            builder.Box(new(side * .50f, .72f, pin - 2.2f), new(.12f, 1.0f, .14f));
            builder.Box(new(side * .50f, .20f, pin - 2.2f), new(.28f, .05f, .30f));
        }

        builder.Box(new(0, 1.18f, (front + pin - 1.4f) / 2), new(1.6f, .08f, front - pin + 1.4f));
        builder.Finish = Steel;
        builder.Box(new(0, .55f, rear + .05f), new(2.3f, .12f, .08f), level == 0 ? .02f : 0);
        builder.Finish = new Finish(new Color(.62f, .64f, .66f)) { Gloss = .3f };
        foreach (int side in new[] { -1, 1 })
        {
            float from = pin - 2.7f, to = -.35f;
            foreach (float y in new[] { .58f, .86f }) builder.Box(new(side * 1.18f, y, (from + to) / 2), new(.03f, .16f, from - to));
        }

        if (level > 0) return;
        builder.Finish = Black;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * 1.0f, .74f, rear + .55f), new(.42f, .62f, .02f));
            builder.Rod(new(side * .30f, .92f, pin), new(side * .30f, .92f, pin - .9f), .05f, .05f, 8);
        }
    }
}
