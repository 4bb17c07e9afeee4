using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;
using VirovovIror.Multiplayer;
using VirovovIror.Scoring;

namespace VirovovIror.Levels;

/// <summary>The end of the map: who drives in here has left the level. In a match the car is put back on the road.</summary>
public class EndGameTrigger : VehicleActionTrigger
{
    private readonly Visitors visitors;

    public EndGameTrigger() => visitors = new Visitors(this);

    /// <summary>Seconds in which the player sees what has happened, when time can be wound back.</summary>
    public float waitTimeBeforeGameEnd = 2.5f;

    /// <summary>The player's vehicle is beyond the end of the map.</summary>
    public static bool anyZoneEntered => left.Value.Any(zone => zone.Alive() is { visitors.Any: true });

    protected override void Created()
    {
        base.Created();
        left.Value.Add(this);
        visitors.FirstCame += HandleLeaving;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        left.Value.Remove(this);
    }

    protected override void VehicleEnteredTrigger(Collider collider)
    {
        if (GameManager.Instance is not { } level || level.GameState == GameState.Playing)
            visitors.Enter(collider);
    }

    protected override void VehicleExitedTrigger(Collider collider) => visitors.Leave(collider);

    protected override void ResetTriggerState() => visitors.Clear();

    private void HandleLeaving()
    {
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer)
            MultiplayerCommands.RespawnCar();
        else
            GameManager.Instance?.StartCrashHandlingProcess(CrashHandling.CrashContext.EndAreaCrash, waitTimeBeforeGameEnd);
    }

    private static readonly PerRun<List<EndGameTrigger>> left = new(() => []);
}
