using Kerbline.Engine.Interface;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Fades while the place to park lies under it: whoever sees that from above, or backs up to it, steers by it.</summary>
public sealed class ClearsPlace : Behaviour
{
    private const float faint = 0.15f, pace = 4; // opacity in a second
    private const int looks = 5; // along it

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

        var size = level.VehicleSize.totalBounds; // it is as long as what parks there
        for (int i = 0; i < looks; i++)
        {
            float along = Maths.Lerp(size.Min.Z, size.Max.Z, i / (looks - 1f));
            var seen = eye.PointToScreen(place.Position + along * place.Forward);
            if (seen.Z > 0 && panel.Contains(new Vector2(seen.X, seen.Y)))
                return true;
        }

        return false;
    }
}
