using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;

namespace VirovovIror.Levels;

/// <summary>A zone that only the player's vehicle feels, once per collider: count with <see cref="Visitors"/>.</summary>
public abstract class VehicleActionTrigger : Behaviour
{
    protected int vehicleLayer;

    private GameManager? level;

    protected abstract void VehicleEnteredTrigger(Collider collider);

    protected abstract void VehicleExitedTrigger(Collider collider);

    /// <summary>At every restart, before the old vehicle goes.</summary>
    protected abstract void ResetTriggerState();

    /// <summary>Overrides call the base, as they do in <see cref="Destroyed"/>.</summary>
    protected override void Created()
    {
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
        GameManager.InstanceInit += ListenToLevel; // sceneries may stand before the level does
        ListenToLevel();
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= ListenToLevel;
        level.Alive()?.GameRestart -= ResetTriggerState;
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer == vehicleLayer)
            VehicleEnteredTrigger(other);
    }

    protected override void VolumeLeft(Collider own, Collider other)
    {
        if (other.Object.Layer == vehicleLayer)
            VehicleExitedTrigger(other);
    }

    private void ListenToLevel()
    {
        if (GameManager.Instance is not { } found || found == level)
            return;

        level.Alive()?.GameRestart -= ResetTriggerState;
        level = found;
        level.GameRestart += ResetTriggerState;
    }
}
