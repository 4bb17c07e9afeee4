using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A steel wheel of buses and lorries; twins stand side by side in one mesh. Its outside looks to the right.</summary>
internal sealed record HeavyWheel(double Radius, double Width, double Rim, bool IsTwin) : IWheelShape
{
    private float R => (float)Radius;

    private float Half => (float)Width / 2;

    private float RimR => (float)Rim;

    public Mesh Build(string name)
    {
        const int Sides = 26;
        var builder = new MeshBuilder { Place = Matrix4x4.CreateRotationZ(-MathF.PI / 2), Finish = Finishes.Tyre };
        builder.Lathe(IsTwin ? TwinTyres() : Tyre(), Sides);

        // The hub of steered wheels stands out, that of twins lies deep inside.
        float face = Half * (IsTwin ? 0.94f : 0.86f), depth = IsTwin ? 0.16f : 0.015f;
        builder.Finish = Finishes.Rim;
        builder.Lathe(
        [
            new(RimR * 1.02f, face - 0.01f), new(RimR * 0.97f, face + 0.006f), new(RimR * 0.91f, face), new(RimR * 0.84f, face - depth - 0.03f),
            new(RimR * 0.54f, face - depth - 0.01f)
        ], Sides);
        float hub = face - depth + (IsTwin ? 0.10f : 0.05f);
        builder.Lathe([new(RimR * 0.54f, face - depth - 0.01f), new(RimR * 0.44f, hub - 0.02f), new(RimR * 0.36f, hub), new(0, hub + 0.008f)], Sides);
        AddBoltsAndHoles(builder, face - depth - 0.014f);
        builder.Tidy();
        return builder.Build(name);
    }

    private Vector2[] Tyre() =>
    [
        new(RimR, -Half * 0.8f), new(R * 0.88f, -Half), new(R * 0.97f, -Half * 0.94f), new(R, -Half * 0.72f), new(R, Half * 0.72f),
        new(R * 0.97f, Half * 0.94f), new(R * 0.88f, Half), new(RimR * 1.01f, Half * 0.82f)
    ];

    private Vector2[] TwinTyres() =>
    [
        new(RimR, -Half * 0.95f), new(R * 0.88f, -Half), new(R * 0.98f, -Half * 0.95f), new(R, -Half * 0.85f), new(R, -Half * 0.16f),
        new(R * 0.90f, -Half * 0.04f), new(R * 0.90f, Half * 0.04f), new(R, Half * 0.16f), new(R, Half * 0.85f), new(R * 0.98f, Half * 0.95f),
        new(R * 0.88f, Half), new(RimR * 1.01f, Half * 0.92f)
    ];

    private void AddBoltsAndHoles(MeshBuilder builder, float height)
    {
        const int Bolts = 10, Holes = 8;
        for (int i = 0; i < Bolts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Bolts);
            builder.Finish = Finishes.Steel;
            var foot = new Vector3(sin * RimR * 0.57f, height, cos * RimR * 0.57f);
            builder.Rod(foot, foot + new Vector3(0, 0.022f, 0), 0.012f, 0.010f, 5);
        }

        builder.Finish = Finishes.Gap;
        for (int i = 0; i < Holes; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Holes);
            Vector3 middle = new(sin * RimR * 0.71f, height + 0.004f, cos * RimR * 0.71f);
            Vector3 outwards = new Vector3(sin, -0.18f, cos) * 0.026f, across = new Vector3(cos, 0, -sin) * 0.026f;
            builder.Quad(middle - outwards - across, middle + outwards - across, middle + outwards + across, middle - outwards + across);
        }
    }
}
