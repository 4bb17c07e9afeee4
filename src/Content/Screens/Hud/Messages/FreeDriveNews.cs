using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>News about points on a drive without a task. Small, but a loss always says why.</summary>
public sealed class FreeDriveNews : FreeRideComfortPointMessage
{
    protected override void Fill(MessageData message)
    {
        base.Fill(message);
        Write(header, message.headerKey);
        showTransitionTime = message.points > 0 ? PointsNews.PraiseTime : PointsNews.FaultTime;
    }
}
