using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>A road between two nodes. Its right side is the one on the right of its own direction.</summary>
public sealed class Road(int number, Node from, Node to, RoadForm form, RoadLine line)
{
    /// <summary>Room that bays along the kerb take.</summary>
    public const float StripWidth = 2.5f;

    /// <summary>Metres without a slope before and after a junction.</summary>
    private const float LevelEnd = 30;

    /// <summary>At each end of a slope.</summary>
    private const float RoundedShare = 0.15f;

    private float[]? joints;

    public int Number => number;

    public string Name { get; } = $"r{number}";

    public Node From => from;

    public Node To => to;

    public RoadForm Form => form;

    public RoadLine Line => line;

    /// <summary>Between these distances lie its lanes.</summary>
    public float Begin => from.Reach;

    public float End => line.Length - to.Reach;

    public float HalfWidth => form.HalfWidth;

    /// <summary>
    /// Where the pieces of its surface meet, from begin to end: close together only in bends and on rounded slopes. Kerbs and paint have
    /// their own corners there, too, so that they lie on it without gaps.
    /// </summary>
    public IReadOnlyList<float> Joints => joints ??= FindJoints();

    /// <summary>Bays along the kerb, if any.</summary>
    public PlannedStrip? RightStrip { get; internal set; }

    public PlannedStrip? LeftStrip { get; internal set; }

    /// <summary>Metres that pavement and blocks stand back for the bays.</summary>
    public float Extra(bool left) => (left ? LeftStrip : RightStrip) == null ? 0 : StripWidth;

    /// <param name="side">Metres to the right of its line.</param>
    public Vector3 Place(float distance, float side)
    {
        var at = line.At(distance, side);
        return new Vector3(at.X, HeightAt(distance), at.Y);
    }

    /// <summary>Level near both nodes, and in between an even slope with rounded ends.</summary>
    public float HeightAt(float distance)
    {
        float way = to.Height - from.Height, start = from.Reach + LevelEnd, length = line.Length - to.Reach - LevelEnd - start;
        if (way == 0 || length <= 0)
            return from.Height;

        float share = Math.Clamp((distance - start) / length, 0, 1);
        return from.Height + way * (share < 0.5f ? Rise(share) : 1 - Rise(1 - share));

        static float Rise(float share) =>
            (share < RoundedShare ? share * share / (2 * RoundedShare) : share - RoundedShare / 2) / (1 - RoundedShare);
    }

    public Node Other(Node node) => node == from ? to : from;

    private float[] FindJoints()
    {
        const float shortest = 6, mostTurn = 0.09f; // metres, radians
        float longest = form.Ice ? shortest : 20; // begins and ends where the ice does
        float length = End - Begin;
        int samples = (int)MathF.Ceiling(length);
        float[] pieces = new float[samples + 1]; // so many are needed up to there
        for (int i = 0; i < samples; i++)
        {
            float start = At(i), end = At(i + 1);
            Vector2 before = line.Direction(start), after = line.Direction(end);
            bool isRounded = MathF.Abs(HeightAt(start - 1) + HeightAt(end + 1) - 2 * HeightAt((start + end) / 2)) > 0.0005f;
            pieces[i + 1] = pieces[i] + MathF.Max((end - start) / (isRounded ? shortest : longest),
                MathF.Abs(before.X * after.Y - before.Y * after.X) / mostTurn);
        }

        int count = Math.Max(1, (int)MathF.Ceiling(pieces[samples] - 0.01f));
        float[] found = new float[count + 1];
        (found[0], found[count]) = (Begin, End);
        for (int i = 1, at = 0; i < count; i++)
        {
            float wanted = pieces[samples] * i / count;
            while (pieces[at + 1] < wanted)
                at++;
            found[i] = At(at + (wanted - pieces[at]) / (pieces[at + 1] - pieces[at]));
        }

        return found;

        float At(float sample) => Begin + length * sample / samples;
    }
}
