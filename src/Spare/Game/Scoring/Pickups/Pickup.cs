/// <summary>The simplest thing to collect: it is gone when the player's vehicle comes. Nobody counts it, and nothing brings it back.</summary>
public class Pickup : Behaviour
{
    protected override void VolumeEntered(Collider own, Collider other)
    {
        Log.Info("Trigger enter");
        if (other.Object.Layer == Layers.Number(LayerNames.Vehicle))
            World.Destroy(Object);
    }
}
