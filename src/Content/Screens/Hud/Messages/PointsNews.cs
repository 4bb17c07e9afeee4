using Kerbline.Engine.Interface;
using VirovovIror.UI;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Faults stay long enough to be understood. Praise is small and short.</summary>
public sealed class PointsNews : ComfortPointMessage
{
    /// <summary>Seconds to read one.</summary>
    public const float FaultTime = 2, PraiseTime = 1;

    /// <summary>How much longer it stays when no other waits.</summary>
    public const float Rest = 1;

    private const float praiseRest = 0.2f;
    private const float praiseSize = 0.7f;

    private readonly BumpRemarks remarks = new();

    /// <summary>Moves down where the distance to somebody stands in its place.</summary>
    public Area column = null!;

    public Area plate = null!;
    public FaultPlace place = null!;

    /// <summary>A new drive.</summary>
    public override void ClearQueue()
    {
        base.ClearQueue();
        remarks.Forget();
    }

    protected override void Fill(MessageData message)
    {
        base.Fill(message);
        bool isPraise = message.points > 0;
        if (message.Thing is { } thing)
            info!.SetText("empty", remarks.Next(HitThings.KindOf(thing, message.infoKey!), HitThings.NameOf(thing)));

        (showTransitionTime, hideTransitionTime) = isPraise ? (PraiseTime, praiseRest) : (FaultTime, Rest);
        plate.Transform.LocalScale = new Vector3(isPraise ? praiseSize : 1);
        place.Object.Active = message.Place != null;
        column.Position = new Vector2(0, FollowIndicator.Instance is { IsEnabled: true } ? -FollowScreen.Height : 0);
    }
}
