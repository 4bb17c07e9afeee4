using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Fades while the place to park lies under it: whoever sees that from above, or backs up to it, steers by it.</summary>
public sealed class ClearsPlace : Behaviour
{
    private const float faint = 0.15f, pace = 4; // opacity in a second
    private const float halfPlace = 2.5f; // metres from its middle to its ends

    private ElementGroup group = null!;

    /// <summary>What would cover it.</summary>
    public Area panel = null!;

    protected override void Created() => group = Object.GetOrAdd<ElementGroup>();

    protected override void LateFrame() =>
        group.Opacity = Maths.MoveTowards(group.Opacity, CoversPlace() ? faint : 1, pace * Clock.RealDelta);

    private bool CoversPlace()
    {
        if (GameManager.Instance is not { IsGameStarted: true } level || WaypointManager.Instance is { VisitedAll: false }
            || level.FinishMonitor.Alive()?.Transform is not { } place || CameraSettingsManager.Instance is not { currentType: CameraType.Outside } cameras
            || cameras.GetCurrentCamera() is not { } eye)
            return false;

        for (int end = -1; end <= 1; end++)
        {
            var seen = eye.PointToScreen(place.Position + end * halfPlace * place.Forward);
            if (seen.Z > 0 && panel.Contains(new Vector2(seen.X, seen.Y)))
                return true;
        }

        return false;
    }
}
