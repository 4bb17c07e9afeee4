namespace VirovovIror.Waypoints;

/// <summary>A sign that floats in the gate and fills only a part of it.</summary>
public class ParticleWaypointVisualLetter : ParticleWaypointVisual
{
    private static readonly Vector3 shareOfGate = new(1 / 3f, 0.2f, 1);

    public override Vector3 Size { get => base.Size; set => base.Size = value * shareOfGate; }

    public override Vector3 Position { get => base.Position; set => Transform.Position = value; }
}
