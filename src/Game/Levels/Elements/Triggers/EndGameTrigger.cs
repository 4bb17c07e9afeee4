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

    /// <summary>What the player reads about it.</summary>
    [KeyOf(KeyKind.Text)] public string reasonKey = "lostMap";

    /// <summary>Seconds in which the player sees what has happened, when time can be wound back.</summary>
    public float waitTimeBeforeGameEnd = 2.5f;

    /// <summary>The player's vehicle is beyond the end of the map.</summary>
    public static bool anyZoneEntered => left.Value.Any(zone => zone.Alive() is { visitors.Any: true });

    /// <summary>The zone that he has driven into last; null: none in this level.</summary>
    public static EndGameTrigger? Last => last.Value.Alive();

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
        last.Value = this;
        if (GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer)
            MultiplayerCommands.RespawnCar();
        else
            GameManager.Instance?.StartCrashHandlingProcess(CrashHandling.CrashContext.EndAreaCrash, waitTimeBeforeGameEnd);
    }

    private static readonly PerRun<List<EndGameTrigger>> left = new(() => []);
    private static readonly PerRun<EndGameTrigger?> last = new();
}
