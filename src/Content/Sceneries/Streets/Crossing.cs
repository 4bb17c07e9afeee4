using Kerbline.Content.Sceneries.Plans;

namespace Kerbline.Content.Sceneries.Streets;

/// <summary>
/// A node where three or four roads meet, with the lanes that come and go on each side, the one at the kerb first.
/// </summary>
public sealed class Crossing(Node node)
{
    public Node Node => node;

    public bool HasLights => node.Kind == NodeKind.Lights;

    public List<int>[] Incoming { get; } = [[], [], [], []];

    public List<int>[] Outgoing { get; } = [[], [], [], []];
}
