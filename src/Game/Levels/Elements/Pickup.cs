using Kerbline.Engine.Physics;
using VirovovIror;

/// <summary>Goes for good when the player's vehicle touches it, and counts for nothing.</summary>
public class Pickup : Behaviour
{
    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer == Layers.Number(LayerNames.Vehicle))
            World.Destroy(Object);
    }
}
