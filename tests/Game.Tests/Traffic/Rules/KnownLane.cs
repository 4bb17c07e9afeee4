using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Rules;

/// <summary>A guide that is told where the player is.</summary>
internal sealed class KnownLane : TrafficGPS
{
    public TrafficLineGroup? Lane { get; set; }

    public override TrafficLineGroup? StartGroup => Lane;

    public override TrafficPointData? ClosestPoint => Lane?.points[^1];

    protected override void Created() { }

    protected override void Started() { }

    protected override void Frame() { }
}
