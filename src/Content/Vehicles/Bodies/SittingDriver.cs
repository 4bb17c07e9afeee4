using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Vehicles.Bodies;

/// <summary>Somebody at the steering wheel, as seen through the glass. The painted parts are what he wears.</summary>
internal static class SittingDriver
{
    private static readonly Finish hair = new(new Color(0.22f, 0.16f, 0.13f));

    public static Finish Clothes { get; } = Finishes.Paint with { Gloss = 0 };

    public static Finish Skin { get; } = new(new Color(0.72f, 0.53f, 0.42f));

    public static Mesh Make(CabinModel cabin)
    {
        float wheelRadius = cabin.SteeringWheel.Bounds.Extents.X;
        var builder = new MeshBuilder { Daylight = _ => 0.75f };
        var eyes = cabin.Eyes;
        Vector3 head = eyes + new Vector3(0, 0.01f, -0.08f), hips = eyes + new Vector3(0, -0.66f, -0.04f);
        builder.Finish = Skin;
        builder.Ball(head, 0.102f, 2);
        builder.Rod(head - new Vector3(0, 0.2f, 0.03f), head, 0.05f, 0.05f, 6);
        builder.Finish = hair;
        builder.Ball(head + new Vector3(0, 0.038f, -0.028f), 0.103f, 2);

        builder.Finish = Clothes;
        builder.Place = Matrix4x4.CreateRotationX(-0.2f) * Matrix4x4.CreateTranslation(hips);
        builder.Box(new(0, 0.26f, 0), new(0.38f, 0.54f, 0.22f), 0.08f);
        builder.Place = Matrix4x4.Identity;
        foreach (int side in new[] { -1, 1 })
        {
            var shoulder = eyes + new Vector3(side * 0.2f, -0.25f, -0.12f);
            var rim = Vector3.Transform(new Vector3(side * wheelRadius, 0.02f, -0.01f), cabin.SteeringWheelRotation);
            var hand = cabin.SteeringWheelPlace + rim;
            var elbow = (shoulder + hand) / 2 + new Vector3(side * 0.07f, -0.11f, -0.02f);
            builder.Finish = Clothes;
            builder.Ball(shoulder, 0.075f, 1);
            builder.Rod(shoulder, elbow, 0.06f, 0.048f, 6);
            builder.Rod(elbow, hand, 0.046f, 0.034f, 6);
            builder.Rod(hips + new Vector3(side * 0.1f, 0.02f, 0), hips + new Vector3(side * 0.13f, 0.06f, 0.46f), 0.085f, 0.065f, 6);
            builder.Finish = Skin;
            builder.Ball(hand, 0.042f, 1);
        }

        builder.Tidy();
        return builder.Build("Driver");
    }
}
