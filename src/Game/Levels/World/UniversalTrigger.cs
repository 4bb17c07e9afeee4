using Kerbline.Engine.Physics;

namespace VirovovIror;

/// <summary>
/// Tells an object when a vehicle comes and goes; its components answer to "AnimationStart" and "AnimationBack".
/// </summary>
public class UniversalTrigger : Behaviour
{
    public SceneObject? AnimObject;

    private int vehicleLayer;

    protected override void Created() => vehicleLayer = Layers.Number(LayerNames.Vehicle);

    protected override void VolumeEntered(Collider own, Collider other) => Tell(other, "AnimationStart");

    protected override void VolumeLeft(Collider own, Collider other) => Tell(other, "AnimationBack");

    private void Tell(Collider visitor, string message)
    {
        if (visitor.Object.Layer == vehicleLayer)
            AnimObject.Alive()?.Send(message);
    }
}
