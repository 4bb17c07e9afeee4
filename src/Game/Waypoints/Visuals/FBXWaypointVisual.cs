namespace VirovovIror.Waypoints;

/// <summary>A model that fades but always keeps its own colours.</summary>
public class FBXWaypointVisual : ParticleWaypointVisual
{
    public FBXWaypointVisual() => allowColorChanges = false;
}
