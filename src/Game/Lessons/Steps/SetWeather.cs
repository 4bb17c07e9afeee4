using Kerbline.Engine.Animation;
using VirovovIror.Weather;

namespace VirovovIror.Tutorial;

/// <summary>How hard it rains, or that the weather goes its own way.</summary>
public class SetWeather : TutorialBehaviour
{
    /// <summary>The power below holds, not the course of the storm.</summary>
    public bool customStormSteering;
    public float stormPower;
    public bool allowFade;

    /// <summary>Where it rains steadily, it does so in the next mission, too.</summary>
    private bool didFade = true;

    public override void CacheData() => didFade = RainSystem.Instance is not { allowFade: false };

    public override void DestroyData() => Set(false, 0, didFade);

    protected override void Enter(StatePlayer lesson) => Set(customStormSteering, stormPower, allowFade);

    private static void Set(bool isSteered, float power, bool fades)
    {
        if (RainSystem.Instance is { } rain)
            (rain.customStormSteering, rain.stormPower, rain.allowFade) = (isSteered, power, fades);
    }
}
