using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A car's wheel with a cast rim. Its outside looks to the right.</summary>
internal sealed record WheelShape(double Radius, double Width, double Rim) : IWheelShape
{
    public int Spokes { get; init; } = 5;

    /// <summary>Each spoke parts in two on its way out.</summary>
    public bool Forked { get; init; }

    /// <summary>Width of a spoke as a part of the room it has at the rim.</summary>
    public double Fill { get; init; } = 0.42;

    public Finish Finish { get; init; } = Finishes.Rim;

    private float R => (float)Radius;

    private float Half => (float)Width / 2;

    private float RimR => (float)Rim;

    public Mesh Build(string name)
    {
        const int Sides = 28;
        // Everything is turned about y and then laid on its side.
        var builder = new MeshBuilder { Place = Matrix4x4.CreateRotationZ(-MathF.PI / 2) };
        float shoulder = RimR + (R - RimR) * 0.8f;
        builder.Finish = Finishes.Tyre;
        builder.Lathe(
        [
            new(RimR, -Half * 0.86f), new(RimR + (R - RimR) * 0.45f, -Half), new(shoulder, -Half * 0.95f), new(R * 0.992f, -Half * 0.76f),
            new(R, -Half * 0.5f), new(R, Half * 0.5f), new(R * 0.992f, Half * 0.76f), new(shoulder, Half * 0.95f),
            new(RimR + (R - RimR) * 0.45f, Half), new(RimR * 1.01f, Half * 0.86f)
        ], Sides);
        builder.Finish = Finish;
        builder.Lathe([new(RimR * 1.015f, Half * 0.86f), new(RimR * 0.985f, Half * 0.92f), new(RimR * 0.94f, Half * 0.9f),
            new(RimR * 0.915f, Half * 0.66f)], Sides);
        builder.Finish = Finishes.Gap;
        builder.Lathe([new(RimR * 0.92f, Half * 0.68f), new(RimR * 0.9f, -Half * 0.2f), new(0, -Half * 0.2f)], 14);
        builder.Finish = Finishes.BrakeDisc;
        builder.Lathe([new(RimR * 0.74f, Half * 0.02f), new(RimR * 0.74f, Half * 0.12f), new(RimR * 0.25f, Half * 0.12f)], 18);
        builder.Finish = Finish;
        builder.Lathe([new(RimR * 0.25f, Half * 0.1f), new(RimR * 0.25f, Half * 0.60f), new(RimR * 0.21f, Half * 0.67f),
            new(RimR * 0.13f, Half * 0.67f)], 12);
        builder.Finish = Finishes.Black;
        builder.Lathe([new(RimR * 0.13f, Half * 0.65f), new(RimR * 0.12f, Half * 0.70f), new(0, Half * 0.72f)], 10);
        builder.Finish = Finish;
        for (int i = 0; i < Spokes; i++)
        {
            float angle = MathF.Tau * i / Spokes, room = MathF.Tau / Spokes;
            if (!Forked)
            {
                AddSpoke(builder, angle, angle, room * (float)Fill);
                continue;
            }

            AddSpoke(builder, angle - room * 0.03f, angle - room * 0.2f, room * (float)Fill * 0.5f);
            AddSpoke(builder, angle + room * 0.03f, angle + room * 0.2f, room * (float)Fill * 0.5f);
        }

        builder.Tidy();
        return builder.Build(name);
    }

    /// <summary>A bar with a ridge, from the hub to the rim; it bows inwards on its way.</summary>
    private void AddSpoke(MeshBuilder builder, float from, float to, float span)
    {
        const int Steps = 3;
        Span<Vector3> ridge = stackalloc Vector3[Steps + 1], left = stackalloc Vector3[Steps + 1], right = stackalloc Vector3[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            float share = (float)i / Steps, radius = RimR * (0.16f + 0.79f * share);
            float height = Half * (0.60f + 0.24f * share * share), width = RimR * span * (0.30f + 0.16f * share);
            var (sin, cos) = MathF.SinCos(from + (to - from) * share);
            Vector3 outwards = new(sin, 0, cos), across = new(cos, 0, -sin);
            ridge[i] = outwards * radius + Vector3.UnitY * (height + 0.006f);
            left[i] = outwards * radius - across * width + Vector3.UnitY * height;
            right[i] = outwards * radius + across * width + Vector3.UnitY * height;
        }

        var depth = new Vector3(0, -0.03f, 0);
        for (int i = 0; i < Steps; i++)
        {
            builder.Quad(left[i], left[i + 1], ridge[i + 1], ridge[i]);
            builder.Quad(ridge[i], ridge[i + 1], right[i + 1], right[i]);
            builder.Quad(left[i] + depth, left[i + 1] + depth, left[i + 1], left[i]);
            builder.Quad(right[i], right[i + 1], right[i + 1] + depth, right[i] + depth);
        }
    }
}
