using Kerbline.Engine.Physics;
using VirovovIror.UI;

namespace VirovovIror.Levels;

/// <summary>Warns before the end of the map.</summary>
public class EndGameWarningTrigger : VehicleActionTrigger
{
    private readonly Visitors visitors;

    public EndGameWarningTrigger() => visitors = new Visitors(this);

    /// <summary>Key of the warning.</summary>
    public string levelEndZoneWarningLocaleKey = "";

    protected override void Created()
    {
        base.Created();
        visitors.FirstCame += Warn;
    }

    protected override void VehicleEnteredTrigger(Collider collider) => visitors.Enter(collider);

    protected override void VehicleExitedTrigger(Collider collider) => visitors.Leave(collider);

    protected override void ResetTriggerState() => visitors.Clear();

    private void Warn() => MessageDisplayManager.Instance?.DisplayMessage(
        Core.Locale.GetString(levelEndZoneWarningLocaleKey), MessageStyle.Warning, textAnimationTime: 0.25f, duration: 2);
}
