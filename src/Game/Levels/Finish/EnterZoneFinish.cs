using GameStateRecording;
using Kerbline.Engine.Physics;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace VirovovIror.Levels;

/// <summary>Won by driving into its box after all waypoints; the game then brakes the vehicle.</summary>
public class EnterZoneFinish : GameFinishMonitor
{
    /// <summary>Metres that the marker stands above the ground, so that nothing flickers.</summary>
    private const float rise = 0.05f;

    private SceneObject? zoneVisualsInstance;
    private bool wasVisited;
    private bool isBraking;
    private int vehicleLayer;

    /// <summary>Template of the marker, stretched to the box; may be missing.</summary>
    public SceneObject? zoneVisuals;

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        BeginAnew();
    }

    protected override bool CanEndGame() => wasVisited;

    protected override void EndGame()
    {
        base.EndGame();
        var input = PlayerInput.Instance;
        (input.UseRemote, input.remoteBrakes, input.remoteThrottle) = (true, 1, 0);
        isBraking = true;
    }

    protected override void Created()
    {
        base.Created();
        vehicleLayer = Layers.Number(LayerNames.Vehicle);
        Object.Add<SettingsRecorder>().Remember(() => IsRouteDone, wasDone => zoneVisualsInstance.Alive()?.Active = wasDone);
        if (GameManager.Instance is { } level)
        {
            level.LevelLoaded += ShowMarker;
            level.GameFinished += BeginAnew;
        }

        if (WaypointManager.Instance is { } route)
            route.WaypointVisited += HandleWaypointVisited;
    }

    protected override void Started()
    {
        base.Started();
        if (zoneVisuals != null)
            SetupVisuals(zoneVisuals);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        BeginAnew();
        World.Destroy(zoneVisualsInstance);
        if (GameManager.Instance is { } level)
        {
            level.LevelLoaded -= ShowMarker;
            level.GameFinished -= BeginAnew;
        }

        if (WaypointManager.Instance is { } route)
            route.WaypointVisited -= HandleWaypointVisited;
    }

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (other.Object.Layer == vehicleLayer && IsRouteDone)
            wasVisited = true;
    }

    private static bool IsRouteDone => WaypointManager.Instance is not { VisitedAll: false };

    private void SetupVisuals(SceneObject template)
    {
        var marker = zoneVisualsInstance = World.Copy(template);
        var place = marker.Transform;
        var built = Util.CalculateObjectBounds(marker, place.Position, place.Rotation);
        var zone = (Object.Get<BoxShape>()?.Size ?? built.Size) * Transform.WorldScale;
        var stretch = new Vector3(zone.X / built.Size.X, 1, zone.Z / built.Size.Z);
        place.LocalScale *= stretch;
        var foot = (built.Centre with { Y = built.Min.Y }) * stretch;
        place.Place(Transform.Position - Transform.DirectionToWorld(foot) + new Vector3(0, rise, 0), Transform.Rotation);
        marker.Active = false;
        if (GameManager.Instance is { IsGameStarted: true })
            ShowMarker();
    }

    private void ShowMarker() => zoneVisualsInstance?.Active = IsRouteDone;

    private void HandleWaypointVisited(Waypoint waypoint, bool driven)
    {
        if (IsRouteDone)
            ShowMarker();
    }

    /// <summary>The next run must not begin as won, nor with the brake held.</summary>
    private void BeginAnew()
    {
        wasVisited = false;
        zoneVisualsInstance.Alive()?.Active = false;
        if (isBraking)
            PlayerInput.Instance.UseRemote = false;

        isBraking = false;
    }
}
