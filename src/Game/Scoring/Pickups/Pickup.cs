using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace VirovovIror.Pickups;

/// <summary>Something that the player's vehicle collects by driving through it.</summary>
public class Pickup : LevelElement
{
    private PickupAnimationController? animation;
    private int vehicleLayer;

    /// <summary>For authors; the game does not read it.</summary>
    public string pickupName = "";

    /// <summary>It has been collected in this run and may still be on its way out.</summary>
    [Copied(false)] public bool IsCollected { get; private set; }

    /// <summary>Once a run.</summary>
    public event Action<Pickup>? PickedUpEvent;

    /// <summary>Plays its end, if it has one, and goes.</summary>
    public virtual void HandlePickedUp()
    {
        if (IsCollected)
            return;

        IsCollected = true;
        if (animation != null)
            animation.Play();
        else
            HandlePickupAnimationFinished();

        OnPickedUp();
    }

    public virtual void HandlePickupAnimationFinished() => Object.Active = false;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        IsCollected = false;
        Object.Active = true;
        animation?.Rest();
    }

    /// <summary>Time was wound across the moment in which it was collected. Nobody is told, and it does not move.</summary>
    protected virtual void SetCollected(bool isCollected)
    {
        if (IsCollected == isCollected)
            return;

        IsCollected = isCollected;
        Object.Active = !isCollected;
        if (!isCollected)
            animation?.Rest();
    }

    /// <summary>Overrides call the base last.</summary>
    protected virtual void OnPickedUp() => PickedUpEvent?.Invoke(this);

    protected override void Created()
    {
        base.Created();
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
        Object.Add<SettingsRecorder>().Remember(() => IsCollected, SetCollected);
        animation = Object.GetInChildren<PickupAnimationController>();
        if (animation != null)
            animation.PickupAnimationFinished += HandlePickupAnimationFinished;
    }

    protected override void Started() => PickupManager.Instance?.RegisterClient(this);

    protected override void Destroyed()
    {
        PickupManager.Instance?.RemoveClient(this);
        base.Destroyed();
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer == vehicleLayer)
            HandlePickedUp();
    }
}
