using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Rows of seats, bars to hold on to, and a few passengers.</summary>
internal static class CoachSeats
{
    private static readonly Finish[] coats =
    [
        new(new Color(0.42f, 0.20f, 0.17f)) { Glow = 0.05f, Channel = GlowChannel.AtNight },
        new(new Color(0.20f, 0.33f, 0.30f)) { Glow = 0.05f, Channel = GlowChannel.AtNight },
        new(new Color(0.62f, 0.52f, 0.30f)) { Glow = 0.05f, Channel = GlowChannel.AtNight },
        new(new Color(0.25f, 0.30f, 0.45f)) { Glow = 0.05f, Channel = GlowChannel.AtNight }
    ];

    private static readonly Finish skin = new(new Color(0.72f, 0.53f, 0.42f)) { Glow = 0.05f, Channel = GlowChannel.AtNight };
    private static readonly Finish hair = new(new Color(0.22f, 0.16f, 0.13f));

    /// <summary>Two places side by side.</summary>
    /// <param name="place">Middle of the rear edge of the cushions, on their top.</param>
    public static void AddPair(MeshBuilder builder, Vector3 place, Finish cover)
    {
        builder.Finish = cover;
        builder.Box(place + new Vector3(0, -0.05f, 0.20f), new(0.86f, 0.09f, 0.42f));
        var turn = builder.Place;
        builder.Place = Matrix4x4.CreateRotationX(-0.14f) * Matrix4x4.CreateTranslation(place) * turn;
        foreach (int side in new[] { -1, 1 }) builder.Box(new(side * 0.22f, 0.33f, -0.03f), new(0.41f, 0.72f, 0.07f), 0.02f);
        builder.Place = turn;
        builder.Finish = Finishes.Frame;
        builder.Box(place + new Vector3(0, -0.26f, 0.18f), new(0.70f, 0.34f, 0.08f));
    }

    public static void AddPassenger(MeshBuilder builder, Vector3 place, int number)
    {
        builder.Finish = coats[number % coats.Length];
        builder.Box(place + new Vector3(0, 0.28f, 0.09f), new(0.40f, 0.54f, 0.22f), 0.08f);
        builder.Box(place + new Vector3(0, 0.07f, 0.30f), new(0.34f, 0.14f, 0.42f), 0.05f);
        builder.Finish = skin;
        builder.Ball(place + new Vector3(0, 0.70f, 0.10f), 0.105f, 1);
        builder.Finish = hair;
        builder.Ball(place + new Vector3(0, 0.745f, 0.06f), 0.100f, 1);
    }

    /// <summary>Covers a wheel from inside; open to the wheel's side.</summary>
    /// <param name="inner">x of its inner wall, positive for the right side.</param>
    public static void AddWheelBox(MeshBuilder builder, int side, float z, float half, float inner, float outer, float floor, float top)
    {
        builder.Finish = Finishes.LitFloor;
        var place = builder.Place;
        builder.Place = Matrix4x4.CreateScale(side, 1, 1) * place;
        Vector3 a = new(inner, floor, z - half), b = new(inner, top, z - half), c = new(inner, top, z + half), d = new(inner, floor, z + half);
        Vector3 across = new(outer - inner, 0, 0);
        builder.Quad(d, c, b, a);
        builder.Quad(b, c, c + across, b + across);
        builder.Quad(a, b, b + across, a + across);
        builder.Quad(d + across, c + across, c, d);
        builder.Place = place;
    }

    public static void AddBar(MeshBuilder builder, Vector3 from, Vector3 to)
    {
        builder.Finish = new Finish(new Color(0.95f, 0.72f, 0.16f)) { Gloss = 0.3f };
        builder.Rod(from, to, 0.017f, 0.017f, 5);
    }
}
