using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>A bright round tank with a walkway on top.</summary>
internal static class TankBody
{
    private const float Front = 5.4f, Rear = -5.3f, Middle = 2.30f, Radius = 1.08f;

    private static readonly Finish steel = new(new Color(.80f, .82f, .84f)) { Gloss = 1 };

    public static void Add(MeshBuilder builder, int level)
    {
        SemiTrailers.AddChassis(builder, 5.3f, -5.4f, 4.1f, level);
        var place = builder.Place;
        // Turned about y, then laid down, a little broader than high.
        builder.Place = Matrix4x4.CreateRotationX(MathF.PI / 2) * Matrix4x4.CreateScale(1.08f, 1, 1) *
            Matrix4x4.CreateTranslation(0, Middle, 0) * place;
        int sides = level == 0 ? 36 : 18;
        builder.Finish = steel;
        builder.Lathe([new(0, Rear), new(Radius * .55f, Rear + .06f), new(Radius * .88f, Rear + .22f), new(Radius, Rear + .45f), new(Radius, -1.8f)], sides);
        builder.Finish = Paint;
        builder.Lathe([new(Radius, -1.8f), new(Radius, 1.8f)], sides);
        builder.Finish = steel;
        builder.Lathe([new(Radius, 1.8f), new(Radius, Front - .45f), new(Radius * .88f, Front - .22f), new(Radius * .55f, Front - .06f), new(0, Front)], sides);
        if (level == 0)
        {
            builder.Finish = Steel;
            foreach (float z in new[] { -4.2f, -3.0f, -1.8f, 1.8f, 3.0f, 4.2f })
                builder.Lathe([new(Radius, z - .04f), new(Radius + .018f, z - .04f), new(Radius + .018f, z + .04f), new(Radius, z + .04f)], sides);
        }

        builder.Place = place;
        builder.Finish = Frame;
        foreach (float z in new[] { -4.2f, -1.8f, 1.8f, 4.2f }) builder.Box(new(0, 1.25f, z), new(1.5f, .22f, .12f));
        builder.Finish = Plastic;
        builder.Box(new(0, 3.41f, 0), new(.70f, .05f, 8.6f));
        AddTop(builder, level);
        builder.Finish = PlateBlue;
        foreach (int side in new[] { -1, 1 })
            SolidLetters.Add(builder, "HALVESK MILK", new(side * 1.172f, 2.36f, 0), new(0, 0, side), Vector3.UnitY, .40f);
    }

    private static void AddTop(MeshBuilder builder, int level)
    {
        builder.Finish = Steel;
        foreach (float z in new[] { -3, 0, 3f }) builder.Rod(new(0, 3.40f, z), new(0, 3.54f, z), .26f, .24f, level == 0 ? 14 : 6);
        if (level > 0) return;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Rod(new(side * .40f, 3.80f, -4.2f), new(side * .40f, 3.80f, 4.2f), .018f, .018f, 5);
            for (int i = 0; i < 6; i++) builder.Rod(new(side * .40f, 3.38f, -4.2f + i * 1.68f), new(side * .40f, 3.80f, -4.2f + i * 1.68f), .014f, .014f, 5);
            // Ladder at the rear.
            builder.Rod(new(.55f + side * .17f, 1.2f, -5.42f), new(.55f + side * .17f, 3.42f, -5.05f), .016f, .016f, 5);
        }

        for (int i = 0; i < 8; i++)
        {
            float share = (i + .5f) / 8;
            Vector3 step = new(.55f, 1.2f + 2.22f * share, -5.42f + .37f * share), half = new(.17f, 0, 0);
            builder.Rod(step - half, step + half, .012f, .012f, 4);
        }
    }
}
