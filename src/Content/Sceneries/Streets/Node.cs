using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>Where roads meet or bend.</summary>
public sealed class Node(string id, Vector2 at, float height)
{
    public string Id => id;

    public Vector2 At => at;

    public float Height => height;

    public NodeKind Kind { get; internal set; } = NodeKind.Bend;

    /// <summary>Clockwise.</summary>
    public List<Arm> Arms { get; } = [];

    /// <summary>Metres from the middle to where the lanes end and begin.</summary>
    public float Reach { get; internal set; }

    /// <summary>Of the kerbs that go round its corners.</summary>
    public float CornerRadius { get; internal set; }

    /// <summary>Of its main road, from -45 to 45 degrees; the sides of its arms count from there.</summary>
    public float Yaw { get; internal set; }

    /// <summary>Place among the crossings; -1 in a bend.</summary>
    public int Crossing { get; internal set; } = -1;

    public Arm? OnSide(int side) => Arms.Find(arm => arm.Side == side);
}
