using Kerbline.Engine.Physics;

namespace VirovovIror.Levels;

/// <summary>Knows which bodies are in its volume now. Stands on an outline of a marked place.</summary>
internal sealed class PlacementZone : Behaviour
{
    private readonly Visitors visitors;

    public PlacementZone() => visitors = new Visitors(this);

    public bool Holds(Body body) => visitors.Contains(body);

    protected override void VolumeEntered(Collider own, Collider other) => visitors.Enter(other);

    protected override void VolumeLeft(Collider own, Collider other) => visitors.Leave(other);
}
