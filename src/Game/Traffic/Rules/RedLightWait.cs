using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>Whoever stands still before a red light does not wait for long: it hurries up.</summary>
internal sealed class RedLightWait
{
    /// <summary>In the player's unit.</summary>
    private const float standing = 0.2f;

    /// <summary>Seconds.</summary>
    private const float patience = 1.5f;

    /// <summary>Points of the lane that may be left to the light.</summary>
    private const int nearEnd = 3;

    private float lastCheckTime;

    /// <param name="now">Level time.</param>
    /// <param name="shownSpeed">In the player's unit.</param>
    public void CheckForCrossingNoRaycast(float now, float shownSpeed)
    {
        if (lastCheckTime > now)
            lastCheckTime = 0;

        if (shownSpeed >= standing)
            return;

        if (now - lastCheckTime <= patience)
            return;

        lastCheckTime = now;
        if (TrafficGPS.Instance is not { ClosestPoint: { } point, StartGroup: { crossing: { allwaysGreen: false } crossing } lane })
            return;

        if (lane.points.Count - point.pointId <= nearEnd && crossing.lightsStates[(int)lane.incomingSide] == LightState.Red)
            crossing.ReduceRedLights();
    }
}
