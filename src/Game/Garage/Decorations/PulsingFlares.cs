using Kerbline.Engine.Drawing;
using Performance;

namespace Garage;

/// <summary>Warning lamps that swell and fade. Slow computers leave them dark.</summary>
public class PulsingFlares : Behaviour
{
    private float time;
    private bool pulseUp;

    public float maxBrightness = 1;
    public GlowSpot[] flares = [];

    /// <summary>Steps add up to it, and then go down again.</summary>
    public float pulseTime = 1;
    public float pulseStep = 0.25f;

    /// <summary>Seconds for a step.</summary>
    public float frequencyInSec = 0.07f;

    protected override void Started()
    {
        if (DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium_Slow))
            Show(0);
        else
            RunTask(Pulse());
    }

    private IEnumerator<Wait> Pulse()
    {
        while (true)
        {
            time += pulseUp ? pulseStep : -pulseStep;
            Show(Math.Clamp(time / pulseTime, 0, 1) * maxBrightness);
            if (pulseUp ? time >= pulseTime : time <= 0)
                pulseUp = !pulseUp;

            yield return Wait.Seconds(frequencyInSec);
        }
    }

    private void Show(float brightness)
    {
        foreach (var flare in flares)
            flare.Brightness = brightness;
    }
}
