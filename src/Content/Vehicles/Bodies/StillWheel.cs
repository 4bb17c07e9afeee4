using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Wheels of distant vehicles are part of the body.</summary>
internal static class StillWheel
{
    public static void Add(MeshBuilder builder, Vector3 hub, float radius, float width, Finish rim, int level)
    {
        builder.Finish = Finishes.Tyre;
        if (level == 3)
        {
            builder.Box(hub, new(width, radius * 1.8f, radius * 1.7f));
            return;
        }

        var place = builder.Place;
        float side = MathF.Sign(hub.X), half = width / 2;
        builder.Place = Matrix4x4.CreateRotationZ(-side * MathF.PI / 2) * Matrix4x4.CreateTranslation(hub) * place;
        builder.Lathe([new(radius, 0), new(radius, half), new(0, half)], 8);
        builder.Finish = rim;
        builder.Quad(new(0, half + 0.006f, -radius * 0.55f), new(-radius * 0.55f, half + 0.006f, 0), new(0, half + 0.006f, radius * 0.55f),
            new(radius * 0.55f, half + 0.006f, 0));
        builder.Place = place;
    }
}
