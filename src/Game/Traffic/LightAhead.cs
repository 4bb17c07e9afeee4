using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>The traffic light at the end of the player's lane.</summary>
public static class LightAhead
{
    /// <summary>Metres to its stop line; infinite without one.</summary>
    public static float Distance =>
        TrafficGPS.Instance?.StartGroup is { crossing: { allwaysGreen: false }, points: [.., var end] }
            && GameManager.Instance?.Vehicle.Alive() is { } vehicle
                ? Vector3.Distance(vehicle.Transform.Position, end.cachedGlobalPosition)
                : float.PositiveInfinity;
}
