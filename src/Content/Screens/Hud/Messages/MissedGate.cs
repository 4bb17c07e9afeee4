using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>In lessons Vera says so when somebody has driven past a gate: each has to be driven through. Once for each gate.</summary>
public sealed class MissedGate : Behaviour
{
    private const float aside = 10; // metres from its middle; farther away he is on another way
    private const float behind = 3;

    private Waypoint? gate;
    private bool wasBefore;

    protected override void Frame()
    {
        if (GameManager.Instance is not { GameState: GameState.Playing } level || level.Vehicle.Alive() is not { } vehicle
            || GameplaySettings.MissionPack.Value?.PackName != FirstWords.Lessons
            || WaypointManager.Instance?.ActiveWaypoint is not { IsHalt: false, optional: false } next)
            return;

        if (gate != next)
            (gate, wasBefore) = (next, false);

        var way = vehicle.Transform.Position - next.Transform.Position;
        float past = Vector3.Dot(way, next.Transform.Forward);
        bool isNear = Math.Abs(Vector3.Dot(way, next.Transform.Right)) < aside;
        if (wasBefore && isNear && past > behind)
        {
            wasBefore = false;
            var popup = Core.UI.GetWindow<PopupHUD>(WindowKeys.InfoPopup);
            popup?.HideWithoutTransition(); // a lesson may have written something there to stay
            popup?.ShowMessage("", "lessonMissedGate", autoHide: true);
        }
        else if (isNear && past is < 0 and > -aside)
        {
            wasBefore = true;
        }
    }
}
