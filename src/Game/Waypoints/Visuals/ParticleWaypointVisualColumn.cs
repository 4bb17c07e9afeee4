namespace VirovovIror.Waypoints;

/// <summary>A column of light that stands right on the given place; its soft top does not count as height.</summary>
public class ParticleWaypointVisualColumn : ParticleWaypointVisual
{
    private const float solidShare = 0.895f;

    public override Vector3 Size { get => base.Size * solidShare; set => base.Size = value; }

    public override Vector3 Position { get => base.Position; set => Transform.Position = value; }
}
