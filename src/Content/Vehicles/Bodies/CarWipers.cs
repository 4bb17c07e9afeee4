using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Two wipers that lie along the lower edge of a car's windscreen.</summary>
internal static class CarWipers
{
    private const float Sweep = 82;

    /// <summary>Metres between blade and glass; the screen is a little round.</summary>
    private const float Gap = 0.016f;

    public static IReadOnlyList<WiperModel> Make(CarShape shape) => [Make(shape, -0.62f), Make(shape, 0.12f)];

    /// <param name="station">Of the foot; -1 and 1 are the screen's edges.</param>
    private static WiperModel Make(CarShape shape, float station)
    {
        var foot = On(station, 0.09f);
        var right = Vector3.Normalize(On(station + 0.3f, 0.16f) - foot);
        var upwards = On(station + 0.1f, 0.45f) - foot;
        var outwards = Vector3.Normalize(Vector3.Cross(upwards, right));
        if (outwards.Z < 0)
            outwards = -outwards;

        var rotation = Maths.LookAlong(Vector3.Normalize(upwards - right * Vector3.Dot(upwards, right)), outwards);
        var builder = new MeshBuilder { Finish = Finishes.Black };
        builder.Rod(Local(foot), Local(On(station + 0.36f, 0.18f)), 0.009f, 0.006f, 4);
        builder.Rod(Local(On(station + 0.06f, 0.15f)), Local(On(station + 0.72f, 0.17f)), 0.007f, 0.005f, 4);
        return new WiperModel(builder.Build("Wiper"), foot, rotation, Sweep);

        Vector3 Local(Vector3 place) => Vector3.Transform(place + outwards * Gap - foot, Quaternion.Conjugate(rotation));

        Vector3 On(float across, float row)
        {
            var place = shape.Cabin.At(MathF.Abs(across), row);
            return place with { X = place.X * MathF.Sign(across) };
        }
    }
}
