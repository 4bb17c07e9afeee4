using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Wheels of distant vehicles are part of the body and do not turn.</summary>
internal static class StillWheel
{
    private const int Sides = 10;

    public static void Add(MeshBuilder builder, WheelModel wheel)
    {
        // Spokes and the dark between them melt into one grey disc.
        var rim = new Finish(new Color(0.44f, 0.445f, 0.455f)) { Gloss = 0.4f };
        float half = wheel.Width / 2, side = wheel.IsLeft ? -1 : 1;
        builder.Place = Matrix4x4.CreateRotationZ(-side * MathF.PI / 2) * Matrix4x4.CreateTranslation(wheel.Place);
        builder.Finish = Finishes.Tyre;
        builder.Lathe([new(wheel.Radius, -half), new(wheel.Radius, half), new(wheel.RimRadius * 0.95f, half)], Sides);
        builder.Finish = rim;
        builder.Lathe([new(wheel.RimRadius * 0.95f, half), new(0, half * 0.9f)], Sides);
        builder.Place = Matrix4x4.Identity;
    }
}
