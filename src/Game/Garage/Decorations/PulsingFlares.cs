using Kerbline.Engine.Drawing;
using Performance;
using VirovovIror.Cameras;
using VirovovIror.Traffic;

namespace Garage;

/// <summary>Warning lamps that swell and fade, the weaker the farther the player looks from. Slow computers leave them dark.</summary>
public class PulsingFlares : Behaviour
{
    private const float near = 5, far = 30; // metres from the outside camera to the player's vehicle
    private const float usualFrequency = 0.2f;

    private float time;
    private bool pulseUp;

    public float maxBrightness = 1;
    public GlowSpot[] flares = [];

    /// <summary>Steps add up to it, and then go down again.</summary>
    public float pulseTime = 1;
    public float pulseStep = 0.25f;

    /// <summary>Cars of the streets come and go.</summary>
    protected override void Switched(bool on)
    {
        if (!on)
            return;

        if (DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium_Slow))
            Show(0);
        else
            RunTask(Pulse());
    }

    private static float Nearness =>
        1 - TrafficUtils.Range(near, far, 0, 1, CameraSettingsManager.Instance.CarCamera.Alive()?.distance ?? near);

    private IEnumerator<Wait> Pulse()
    {
        float seconds = PerformanceHelper.Instance is { flarePulseFrequency: > 0 and var ofScenery } ? ofScenery : usualFrequency;
        while (true)
        {
            time += pulseUp ? pulseStep : -pulseStep;
            Show(Math.Clamp(time / pulseTime, 0, 1) * Nearness * maxBrightness);
            if (pulseUp ? time >= pulseTime : time <= 0)
                pulseUp = !pulseUp;

            yield return Wait.Seconds(seconds);
        }
    }

    private void Show(float brightness)
    {
        foreach (var flare in flares)
            flare.Brightness = brightness;
    }
}
