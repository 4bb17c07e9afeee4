using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>Stays above the player's vehicle, at its own height. While there is none it waits where it was.</summary>
public class MRCameraFollowAfterTarget : Behaviour
{
    private Transform? target;
    private bool canFollow;

    protected override void Created()
    {
        if (GameManager.Instance != null)
            Listen();
        else
            GameManager.InstanceInit += Listen;
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Listen;
        if (GameManager.Instance is not { } level)
            return;

        level.VehicleLoaded -= Begin;
        level.GameRestart -= Rest;
    }

    /// <summary>After the vehicle has moved.</summary>
    protected override void LateFrame()
    {
        if (canFollow && target.Alive() is { } vehicle)
            Transform.Position = vehicle.Position with { Y = Transform.Position.Y };
    }

    private void Listen()
    {
        GameManager.InstanceInit -= Listen;
        var level = GameManager.Instance!;
        level.VehicleLoaded += Begin;
        level.GameRestart += Rest;
    }

    private void Begin()
    {
        (target, canFollow) = (GameManager.Instance?.Vehicle.Alive()?.Transform, true);
        LateFrame();
    }

    private void Rest() => canFollow = false;
}
