using GameStateRecording;
using TarvoGhost;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace VirovovIror.Levels;

/// <summary>Won by staying at the right distance behind a recorded drive until it ends.</summary>
public class FollowVehicleFinish : GameFinishMonitor
{
    // Metres.
    public float minDistance = 5;
    public float minDistanceWarning = 10;
    public float maxDistanceWarning = 20;
    public float maxDistance = 30;

    // Seconds.
    public float lostVisibilityTimer = 10;
    public float warningZoneTimer = 7.5f;

    public int trafficGroupID;
    public GameFinishType gameFinishType = GameFinishType.WaitWhenOutOfBounds;

    // Keys of what is shown; the English words themselves.
    public string messageGotTooClose = "Too close, they spotted you!";
    public string messageGotTooFar = "Too far. They got away!!!";
    public string messageGettingTooClose = "You're getting too close";
    public string messageGettingTooFar = "You're getting too far";

    /// <summary>Seconds that a warning stays.</summary>
    private const float sayFor = 2;

    private GhostPlayer? followedVehicle;
    private FollowIndicator? indicator;
    private DistanceBracket? bracket;
    private bool isGameOver;

    /// <summary>Metres to the followed vehicle.</summary>
    public float currentDistance { get; private set; }

    /// <summary>The wrong distance that has lost the present run; null while it is not lost, and when something else has.</summary>
    public DistanceBracket? LostBy { get; private set; }

    public override void ResetObjectState()
    {
        base.ResetObjectState();
        Forget();
    }

    protected override bool CanEndGame() => isGameOver;

    protected override void Created()
    {
        base.Created();
        if (GameManager.Instance is { } level)
        {
            level.GameFinished += Forget;
            level.GameRestart += Forget;
        }

        if (GhostManager.Instance is { } ghosts)
            ghosts.GhostLoaded += HandleGhostLoaded;

        indicator = FollowIndicator.Instance;
        indicator?.WarningDistanceChanged += HandleWarningDistanceChanged;
        indicator?.DistanceTimePassed += HandleDistanceTimePassed;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        Forget();
        if (GameManager.Instance is { } level)
        {
            level.GameFinished -= Forget;
            level.GameRestart -= Forget;
        }

        if (GhostManager.Instance is { } ghosts)
            ghosts.GhostLoaded -= HandleGhostLoaded;

        indicator.Alive()?.WarningDistanceChanged -= HandleWarningDistanceChanged;
        indicator.Alive()?.DistanceTimePassed -= HandleDistanceTimePassed;
    }

    protected override void Frame()
    {
        if (followedVehicle.Alive() is not { } followed)
            return;

        base.Frame();
        if (!HasFollowStarted || GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        currentDistance = Vector3.Distance(vehicle.Transform.Position, followed.Transform.Position);
        if (indicator.Alive() is { } shown)
        {
            if (!shown.IsEnabled)
                shown.ShowIndicator();

            shown.Progress = 1 - (currentDistance - minDistance) / (maxDistance - minDistance);
        }

        if (GameStateRecorder.Instance is not { IsRewinding: true }) // there the two are put back one after the other
            Judge();
    }

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["trafficGroupID"] = trafficGroupID;
        elementParameters["minDistance"] = minDistance;
        elementParameters["minDistanceWarning"] = minDistanceWarning;
        elementParameters["maxDistanceWarning"] = maxDistanceWarning;
        elementParameters["maxDistance"] = maxDistance;
        elementParameters["lostVisibilityTimer"] = lostVisibilityTimer;
        elementParameters["warningZoneTimer"] = warningZoneTimer;
        elementParameters["gameFinishType"] = gameFinishType;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        if (elementParameters == null)
            return;

        trafficGroupID = elementParameters.Require<int>("trafficGroupID");
        minDistance = elementParameters.Require<float>("minDistance");
        minDistanceWarning = elementParameters.Require<float>("minDistanceWarning");
        maxDistanceWarning = elementParameters.Require<float>("maxDistanceWarning");
        maxDistance = elementParameters.Require<float>("maxDistance");
        lostVisibilityTimer = elementParameters.Require<float>("lostVisibilityTimer");
        warningZoneTimer = elementParameters.Read("warningZoneTimer", warningZoneTimer);
        gameFinishType = elementParameters.Read("gameFinishType", gameFinishType);
    }

    private bool HasFollowStarted => followedVehicle.Alive() is { Enabled: true }
        && GameManager.Instance is { GameState: GameState.Playing or GameState.WaitingForPlayer };

    /// <summary>Notices when the distance has left its bounds or come back. The indicator, if there is one, tells everybody.</summary>
    private void Judge()
    {
        var now = currentDistance < minDistance ? DistanceBracket.TooClose
            : currentDistance > maxDistance ? DistanceBracket.TooFar : DistanceBracket.JustRight;
        if (now == bracket)
            return;

        bracket = now;
        if (indicator.Alive() is { } shown)
            shown.HandleZoneChanged(DistanceBracket.TooFar - now);
        else
            HandleWarningDistanceChanged(now);
    }

    private void HandleGhostLoaded()
    {
        Forget();
        LostBy = null;
        followedVehicle = GhostManager.Instance?.ghostCar;
        if (followedVehicle == null)
        {
            Log.Warning("Ghost Car is NULL! There is no recorded drive to follow.");
            return;
        }

        followedVehicle.PlaybackEnded += HandlePlaybackEnded;
        var mark = followedVehicle.Object.GetOrAdd<MRObjectDetectedOnRadar>();
        (mark.objectType, mark.alwaysShowOnRadar, mark.updateRadarPosition) = (Radar3DObjectType.TARGET, true, true);
        if (indicator.Alive()?.carIndicator is not { } marker)
            return;

        marker.worldTarget = followedVehicle.Transform;
        var above = new Vector3(0, Util.CalculateObjectBounds(followedVehicle.Object).Size.Y, 0);
        marker.targetOffsetCabCam = marker.targetOffsetOutsideCam = above;
    }

    private void HandleWarningDistanceChanged(DistanceBracket changed)
    {
        if (!HasFollowStarted)
            return;

        if (changed == DistanceBracket.JustRight)
            indicator?.HideDistanceTimer();
        else if (gameFinishType == GameFinishType.EndWhenOutOfBounds)
            Lose(changed);
        else
        {
            Say(changed == DistanceBracket.TooClose ? messageGettingTooClose : messageGettingTooFar);
            indicator?.ShowDistanceTimer(warningZoneTimer);
        }
    }

    /// <summary>Only the distance at the end of the drive decides: until then the player can catch up or fall back.</summary>
    private void HandleDistanceTimePassed() => Log.Info($"The distance has been wrong for {warningZoneTimer} s.");

    private void HandlePlaybackEnded()
    {
        followedVehicle.Alive()?.PlaybackEnded -= HandlePlaybackEnded;
        var last = bracket ?? DistanceBracket.TooFar;
        if (last == DistanceBracket.JustRight)
            isGameOver = true;
        else
            Lose(last);
    }

    private void Lose(DistanceBracket reason)
    {
        LostBy = reason;
        Say(reason == DistanceBracket.TooClose ? messageGotTooClose : messageGotTooFar);
        GameManager.Instance?.Lose();
    }

    private static void Say(string text) => MessageDisplayManager.Instance?.DisplayMessage(Core.Locale.GetString(text), duration: sayFor);

    private void Forget()
    {
        followedVehicle.Alive()?.PlaybackEnded -= HandlePlaybackEnded;
        followedVehicle = null;
        bracket = null;
        isGameOver = false;
    }
}
