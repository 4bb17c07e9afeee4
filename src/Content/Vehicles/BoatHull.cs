using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using static Kerbline.Content.Vehicles.Bodies.Finishes;

namespace Kerbline.Content.Vehicles;

/// <summary>A motor boat on its trailer, bow forward.</summary>
internal static class BoatHull
{
    /// <summary>Half width of the gunwale, height of keel and gunwale, over z.</summary>
    private static readonly Profile beam = new(-2.3, .88, -1, .98, .3, .93, 1.3, .70, 2.0, .38, 2.42, .02);
    private static readonly Profile keel = new(-2.3, .58, .6, .58, 1.5, .66, 2.1, .88, 2.42, 1.26);
    private static readonly Profile rail = new(-2.3, 1.20, 0, 1.24, 1.5, 1.32, 2.42, 1.42);

    public static void Add(MeshBuilder builder, int level)
    {
        int parts = level == 0 ? 16 : 8;
        for (int i = 0; i < parts; i++)
        {
            float a = -2.3f + 4.72f * i / parts, b = -2.3f + 4.72f * (i + 1) / parts;
            foreach (int side in new[] { -1, 1 })
            {
                // From the keel over the chine up to the rail, then the deck.
                builder.Finish = White;
                Strip(0, 0, .80f, .34f);
                builder.Finish = Paint;
                Strip(.80f, .34f, .96f, .86f);
                builder.Finish = Chrome;
                Strip(.96f, .86f, 1.01f, .91f);
                builder.Finish = White;
                Strip(1.01f, .91f, 1, 1);

                void Strip(float inner, float low, float outer, float high)
                {
                    Vector3 p = At(a, inner, low), q = At(a, outer, high), r = At(b, outer, high), s = At(b, inner, low);
                    if (side > 0) builder.Quad(p, q, r, s);
                    else builder.Quad(s, r, q, p);
                }

                Vector3 At(float z, float across, float up) => new(side * beam[z] * across, keel[z] + (rail[z] - keel[z]) * up, z);
            }

            // Deck before the cockpit, cockpit floor behind.
            bool isDeck = a > .3f;
            builder.Finish = isDeck ? White : Seat;
            float depth = isDeck ? 0 : .30f, inset = isDeck ? 0 : .14f;
            Vector3 left = new(-(beam[a] - inset), rail[a] - depth, a), right = new(beam[b] - inset, rail[b] - depth, b);
            builder.Quad(left, new(-right.X, right.Y, b), right, new(-left.X, left.Y, a));
            if (isDeck) continue;
            foreach (int side in new[] { -1, 1 })
            {
                Vector3 p = new(side * (beam[a] - .14f), rail[a] - .3f, a), q = new(side * (beam[b] - .14f), rail[b] - .3f, b), up = new(0, .3f, 0),
                    rimA = new(side * beam[a], rail[a], a), rimB = new(side * beam[b], rail[b], b);
                builder.Finish = White;
                if (side < 0)
                {
                    builder.Quad(p, p + up, q + up, q);
                    builder.Quad(rimA, rimB, q + up, p + up);
                }
                else
                {
                    builder.Quad(q, q + up, p + up, p);
                    builder.Quad(p + up, q + up, rimB, rimA);
                }
            }
        }

        AddStern(builder);
        AddCockpit(builder, level);
        AddFrame(builder);
        CarTrailers.AddMudguards(builder, .1f, .93f, level);
        CarTrailers.AddMudguards(builder, -.6f, .93f, level);
    }

    private static void AddStern(MeshBuilder builder)
    {
        const float Z = -2.3f;
        float width = beam[Z], low = keel[Z], high = rail[Z];
        builder.Finish = Paint;
        builder.Quad(new(-width * .80f, low + (high - low) * .34f, Z), new(-width, high, Z), new(width, high, Z),
            new(width * .80f, low + (high - low) * .34f, Z));
        builder.Finish = White;
        builder.Quad(new(0, low, Z), new(-width * .80f, low + (high - low) * .34f, Z), new(width * .80f, low + (high - low) * .34f, Z), new(0, low, Z));
    }

    private static void AddCockpit(MeshBuilder builder, int level)
    {
        builder.Finish = Glass;
        foreach (int side in new[] { -1, 1 })
        {
            Vector3 a = new(0, 1.26f, .72f), b = new(0, 1.62f, .36f), c = new(side * .58f, 1.58f, .16f), d = new(side * .72f, 1.26f, .36f);
            builder.Quad(a, b, c, d);
            builder.Quad(d, c, b, a);
        }

        builder.Finish = Black;
        builder.Box(new(0, 1.42f, -2.42f), new(.36f, .50f, .30f), level == 0 ? .08f : 0);
        builder.Box(new(0, .98f, -2.44f), new(.13f, .60f, .16f), level == 0 ? .03f : 0);
        if (level > 0) return;
        SeatKit.AddBench(builder, new(0, 1.02f, -1.55f), 1.3f, 0);
        SeatKit.AddSeat(builder, new(.36f, 1.06f, -.50f), .94f);
        SeatKit.AddSeat(builder, new(-.36f, 1.06f, -.50f), .94f);
        builder.Finish = Chrome;
        foreach (int side in new[] { -1, 1 })
        {
            for (int i = 0; i < 4; i++)
            {
                float a = 1.0f + i * .35f, b = a + .35f;
                Vector3 start = new(side * (beam[a] - .05f), rail[a] + .16f, a), end = new(side * (beam[b] - .05f), rail[b] + .16f, b);
                builder.Rod(start, end, .011f, .011f, 5);
                builder.Rod(start with { Y = rail[a] }, start, .009f, .009f, 5);
            }
        }
    }

    private static void AddFrame(MeshBuilder builder)
    {
        builder.Finish = Steel;
        foreach (int side in new[] { -1, 1 })
        {
            builder.Box(new(side * .52f, .44f, .1f), new(.06f, .09f, 4.9f));
            builder.Box(new(side * .42f, .60f, -.3f), new(.10f, .05f, 2.8f));
        }

        builder.Box(new(0, .44f, 1.2f), new(1.04f, .08f, .08f));
        builder.Box(new(0, .50f, -2.38f), new(1.5f, .06f, .06f));
        builder.Rod(new(0, .48f, 2.75f), new(0, 1.30f, 2.52f), .035f, .035f, 8);
    }
}
