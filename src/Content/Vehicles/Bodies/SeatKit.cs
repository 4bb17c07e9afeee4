using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Seats with backrest and head rest.</summary>
internal static class SeatKit
{
    private const float Recline = 13 * MathF.PI / 180;

    /// <param name="hips">Middle of the rear edge of the cushion's top.</param>
    /// <param name="floor">Height on which it stands.</param>
    public static void AddSeat(MeshBuilder builder, Vector3 hips, float floor, float width = 0.50f)
    {
        var place = builder.Place;
        builder.Finish = Finishes.Seat;
        builder.Place = Matrix4x4.CreateRotationX(-0.06f) * Matrix4x4.CreateTranslation(hips) * place;
        builder.Box(new(0, -0.09f, 0.24f), new(width - 0.10f, 0.16f, 0.50f), 0.045f);
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * (width / 2 - 0.04f), -0.08f, 0.24f), new(0.09f, 0.19f, 0.48f), 0.035f);
        builder.Finish = Finishes.InnerPlastic;
        float under = hips.Y - 0.16f - floor;
        if (under > 0.02f) builder.Box(new(0, -0.16f - under / 2, 0.22f), new(width - 0.08f, under, 0.40f));
        builder.Place = Matrix4x4.CreateRotationX(-Recline) * Matrix4x4.CreateTranslation(hips) * place;
        AddBack(builder, 0, width);
        AddHeadRest(builder, 0);
        builder.Place = place;
    }

    /// <summary>One cushion for several people.</summary>
    public static void AddBench(MeshBuilder builder, Vector3 hips, float width, int people)
    {
        var place = builder.Place;
        builder.Finish = Finishes.Seat;
        builder.Place = Matrix4x4.CreateTranslation(hips) * place;
        builder.Box(new(0, -0.10f, 0.23f), new(width, 0.18f, 0.48f), 0.05f);
        builder.Place = Matrix4x4.CreateRotationX(-Recline) * Matrix4x4.CreateTranslation(hips) * place;
        builder.Box(new(0, 0.27f, -0.06f), new(width, 0.58f, 0.13f), 0.05f);
        for (int i = 0; i < people; i++) AddHeadRest(builder, (i + 0.5f - people / 2f) * width / people);
        builder.Place = place;
    }

    private static void AddBack(MeshBuilder builder, float x, float width)
    {
        builder.Box(new(x, 0.28f, -0.06f), new(width - 0.10f, 0.60f, 0.12f), 0.045f);
        foreach (int side in new[] { -1, 1 })
            builder.Box(new(x + side * (width / 2 - 0.04f), 0.25f, -0.035f), new(0.09f, 0.48f, 0.14f), 0.035f);
    }

    private static void AddHeadRest(MeshBuilder builder, float x)
    {
        builder.Finish = Finishes.Seat;
        builder.Box(new(x, 0.68f, -0.045f), new(0.26f, 0.17f, 0.09f), 0.035f);
    }
}
