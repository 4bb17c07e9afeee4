using Kerbline.Engine.Animation;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Matches;

/// <summary>What is seen of a trophy: as high as a car, so that it is seen over the roofs.</summary>
internal static class TrophyCup
{
    private const float turnTime = 3; // seconds

    public static Motion Turning => new()
    {
        Name = "turning",
        Length = turnTime,
        Loop = true,
        Tracks = [new Track("", TrackKind.Yaw, Curve.Straight(new(0, 0), new(turnTime, 360)))]
    };

    public static Mesh Make(Color color)
    {
        var builder = new MeshBuilder { Finish = new Finish(Color.Hex(0x2B2D31)) };
        builder.Lathe([new(0, 0), new(0.42f, 0), new(0.42f, 0.18f), new(0.3f, 0.26f), new(0, 0.26f)], 20);
        builder.Finish = new Finish(color);
        builder.Lathe(
        [
            new(0, 0.26f), new(0.2f, 0.26f), new(0.08f, 0.4f), new(0.08f, 0.62f), new(0.3f, 0.78f),
            new(0.46f, 1.1f), new(0.5f, 1.55f), new(0.44f, 1.55f), new(0, 1)
        ], 24);
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            Vector3[] bend =
            [
                new(0.48f * side, 1.44f, 0), new(0.74f * side, 1.42f, 0), new(0.78f * side, 1.2f, 0),
                new(0.62f * side, 0.98f, 0), new(0.4f * side, 0.96f, 0)
            ];
            for (int i = 1; i < bend.Length; i++)
                builder.Rod(bend[i - 1], bend[i], 0.05f, 0.05f, 8);
        }

        return builder.Build("Trophy");
    }
}
