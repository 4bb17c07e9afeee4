using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>A long box with curtains in the company's colour, doors behind and a cooling unit in front.</summary>
internal static class CurtainBox
{
    private const float Front = 6.8f, Rear = -6.8f, Low = 1.22f, High = 3.95f, Half = 1.24f;

    public static void Add(MeshBuilder builder, int level)
    {
        SemiTrailers.AddChassis(builder, Front, Rear, 5.2f, level);
        builder.Finish = White;
        builder.Box(new(0, (Low + High) / 2, 0), new(2 * Half, High - Low, Front - Rear), level == 0 ? .05f : 0);
        foreach (int side in new[] { -1, 1 }) AddCurtain(builder, side, level);
        builder.Finish = White;
        builder.Box(new(0, 3.05f, 6.98f), new(1.9f, 1.3f, .42f), level == 0 ? .08f : 0);
        BoxDoors.Add(builder, new(2.3f, 2.42f), new(0, 2.66f, Rear - .002f), "HALVESK CARGO", new Finish(new Color(.72f, .16f, .10f)), level);
        if (level > 0) return;
        builder.Finish = Gap;
        for (int i = 0; i < 6; i++) builder.Box(new(0, 2.68f + i * .12f, 7.185f), new(1.5f, .06f, .02f));
        builder.Finish = BrakeLamp with { Channel = VehicleLamps.Tail, Glow = .35f };
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * 1.15f, 3.90f, Rear - .01f), new(.14f, .05f, .03f));
    }

    /// <summary>Cloth in soft waves, with a white band that rises to the rear and the name of the firm.</summary>
    private static void AddCurtain(MeshBuilder builder, int side, int level)
    {
        const float Bottom = 1.34f, Top = 3.86f, Length = 13.3f;
        int strips = level == 0 ? 66 : 1;
        for (int i = 0; i < strips; i++)
        {
            float a = Length * (.5f - (float)i / strips), b = Length * (.5f - (float)(i + 1) / strips);
            // Each strip is cut where the band runs over it.
            float[] heights = [Bottom, Band(a, 1.75f, 2.25f), Band(a, 2.05f, 2.95f), Top], next = [Bottom, Band(b, 1.75f, 2.25f), Band(b, 2.05f, 2.95f), Top];
            for (int part = 0; part < 3; part++)
            {
                builder.Finish = part == 1 ? White : Paint with { Gloss = .25f };
                Vector3 p = Place(i, heights[part], a), q = Place(i, heights[part + 1], a), r = Place(i + 1, next[part + 1], b),
                    s = Place(i + 1, next[part], b);
                if (side > 0) builder.Quad(s, r, q, p);
                else builder.Quad(p, q, r, s);
            }
        }

        builder.Finish = White;
        SolidLetters.Add(builder, "HALVESK CARGO", new(side * 1.268f, 3.28f, 1.2f), new(0, 0, side), Vector3.UnitY, .78f);
        if (level > 0) return;
        builder.Finish = Black;
        for (int i = 0; i < 20; i++) builder.Box(new(side * 1.255f, 1.29f, -6.3f + i * .66f), new(.02f, .14f, .045f));

        Vector3 Place(int i, float y, float z) => new(side * (Half + .012f + (i % 2 == 0 ? 0 : .011f)), y, z);

        static float Band(float z, float front, float rear) => front + (rear - front) * (.5f - z / Length);
    }
}
