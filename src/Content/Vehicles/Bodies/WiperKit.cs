using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Two wipers that lie along the lower edge of a windscreen.</summary>
/// <param name="body">Holds the screen.</param>
/// <param name="foot">Row of its lower edge.</param>
/// <param name="step">Rows of the body for one row of a car's cabin.</param>
/// <param name="size">Thickness; 1 for a car.</param>
internal sealed class WiperKit(Loft body, float foot, float step, float size)
{
    private const float Sweep = 82;

    /// <summary>Metres between blade and glass; the screen is a little round.</summary>
    private const float Gap = 0.016f;

    public static IReadOnlyList<WiperModel> Make(CarShape shape)
    {
        var kit = new WiperKit(shape.Cabin, 0, 1, 1);
        return [kit.Make(-0.62f), kit.Make(0.12f)];
    }

    public static IReadOnlyList<WiperModel> Make(CoachShape shape)
    {
        var body = shape.Body;
        float low = body.Lower[body.Front[0]], high = body.DeckAt(0, body.Front[1]);
        var kit = new WiperKit(body, ((float)shape.Windscreen - 0.06f - low) / (high - low), 0.45f / (high - low), 1.5f);
        return [kit.Make(-0.76f), kit.Make(-0.02f)];
    }

    /// <param name="station">Of the foot; -1 and 1 are the screen's edges.</param>
    private WiperModel Make(float station)
    {
        var foot = On(station, 0.09f);
        var right = Vector3.Normalize(On(station + 0.3f, 0.16f) - foot);
        var upwards = On(station + 0.1f, 0.45f) - foot;
        var outwards = Vector3.Normalize(Vector3.Cross(upwards, right));
        if (outwards.Z < 0)
            outwards = -outwards;

        var rotation = Maths.LookAlong(Vector3.Normalize(upwards - right * Vector3.Dot(upwards, right)), outwards);
        var builder = new MeshBuilder { Finish = Finishes.Black };
        builder.Rod(Local(foot), Local(On(station + 0.36f, 0.18f)), 0.009f * size, 0.006f * size, 4);
        Vector3 inner = Local(On(station + 0.06f, 0.15f)), outer = Local(On(station + 0.72f, 0.17f));
        builder.Rod(inner, outer, 0.007f * size, 0.005f * size, 4);
        return new WiperModel(builder.Build("Wiper"), foot, rotation, Sweep, inner, outer);

        Vector3 Local(Vector3 place) => Vector3.Transform(place + outwards * (Gap * size) - foot, Quaternion.Conjugate(rotation));
    }

    private Vector3 On(float across, float row)
    {
        var place = body.At(MathF.Abs(across), foot + row * step);
        return place with { X = place.X * MathF.Sign(across) };
    }
}
