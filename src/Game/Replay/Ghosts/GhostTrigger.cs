using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Levels;

namespace TarvoGhost;

/// <summary>The recorded drive begins when the player's vehicle gets here. Its trailers do not count.</summary>
public class GhostTrigger : LevelElement
{
    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Transform.Parent?.Parent?.Name != "Trailer" && other.Object.Layer == Layers.Number(LayerNames.Vehicle))
            GhostManager.Instance?.PlayGhost();
    }
}
