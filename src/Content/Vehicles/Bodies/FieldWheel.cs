using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>A wheel for soft ground: its tyre has high bars that lead from the middle outwards. Its outside looks to the right.</summary>
/// <param name="Bars">On each half of the tyre.</param>
internal sealed record FieldWheel(double Radius, double Width, double Rim, int Bars) : IWheelShape
{
    private static readonly Finish cream = new(new Color(0.83f, 0.76f, 0.58f)) { Gloss = 0.4f };

    private float R => (float)Radius;

    private float Half => (float)Width / 2;

    private float RimR => (float)Rim;

    /// <summary>Height of the bars.</summary>
    private float Bar => R * 0.045f;

    public Mesh Build(string name)
    {
        var axle = Matrix4x4.CreateRotationZ(-MathF.PI / 2);
        var builder = new MeshBuilder { Place = axle, Finish = Finishes.Tyre };
        const int sides = 28;
        float tread = R - Bar;
        builder.Lathe(
        [
            new(RimR, -Half * 0.8f), new(RimR + (tread - RimR) * 0.55f, -Half), new(tread - 0.02f, -Half * 0.9f), new(tread, -Half * 0.7f),
            new(tread, Half * 0.7f), new(tread - 0.02f, Half * 0.9f), new(RimR + (tread - RimR) * 0.55f, Half), new(RimR, Half * 0.8f)
        ], sides);
        builder.Finish = cream;
        float face = Half * 0.72f;
        builder.Lathe(
        [
            new(RimR * 1.03f, Half * 0.78f), new(RimR * 0.97f, Half * 0.84f), new(RimR * 0.90f, face), new(RimR * 0.84f, face - 0.10f),
            new(RimR * 0.52f, face - 0.13f), new(RimR * 0.46f, face - 0.06f), new(RimR * 0.30f, face - 0.05f)
        ], sides);
        builder.Finish = Finishes.Steel;
        builder.Lathe([new(RimR * 0.30f, face - 0.05f), new(RimR * 0.27f, face + 0.01f), new(0, face + 0.02f)], 14);
        builder.Finish = Finishes.Frame;
        builder.Lathe([new(0, -Half * 0.5f), new(RimR * 1.03f, -Half * 0.78f)], sides);
        AddBars(builder, axle);
        AddBolts(builder, axle, face - 0.055f);

        builder.Tidy();
        return builder.Build(name);
    }

    private void AddBars(MeshBuilder builder, Matrix4x4 axle)
    {
        const float slant = 0.75f; // radians
        builder.Finish = Finishes.Tyre;
        for (int i = 0; i < 2 * Bars; i++)
        {
            int side = i % 2 == 0 ? 1 : -1;
            builder.Place = Matrix4x4.CreateRotationX(side * slant) * Matrix4x4.CreateTranslation(R - Bar, side * Half * 0.48f, 0)
                * Matrix4x4.CreateRotationY(MathF.PI * i / Bars) * axle;
            builder.Box(Vector3.Zero, new(2 * Bar, Half * 1.2f, R * 0.06f));
        }
    }

    private void AddBolts(MeshBuilder builder, Matrix4x4 axle, float height)
    {
        const int bolts = 8;
        builder.Place = axle;
        for (int i = 0; i < bolts; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / bolts);
            var foot = new Vector3(sin, 0, cos) * (RimR * 0.38f) + new Vector3(0, height, 0);
            builder.Rod(foot, foot + new Vector3(0, 0.025f, 0), 0.016f, 0.014f, 5);
        }
    }
}
