using VirovovIror.UI;

namespace VirovovIror.Scoring;

/// <summary>The two panels that tell points over the road: one for missions, one for driving without a task. Both may be missing.</summary>
internal sealed class PointsMessages
{
    private ComfortPointMessage? usual;
    private ComfortPointMessage? freeRide;

    /// <summary>Looks for the panels of this level and empties them.</summary>
    public void Begin()
    {
        var panels = Core.UI.GetWindows<ComfortPointMessage>();
        usual = panels.Find(panel => panel is not FreeRideComfortPointMessage);
        freeRide = panels.Find(panel => panel is FreeRideComfortPointMessage);
        foreach (var panel in panels)
        {
            panel.Hide();
            panel.ClearQueue();
        }
    }

    public void Show(bool isFreeRoam, string header, string? info, int points, Vector3? place, SceneObject? thing) =>
        (isFreeRoam ? freeRide : usual).Alive()?.ShowMessage(header, info, points, place, thing);
}
