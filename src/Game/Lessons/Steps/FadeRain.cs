using Kerbline.Engine.Animation;
using VirovovIror.Weather;

namespace VirovovIror.Tutorial;

/// <summary>The storm ends early.</summary>
public class FadeRain : TutorialBehaviour
{
    public override void DestroyData()
    {
        if (RainSystem.Instance is { } rain)
            (rain.customStormSteering, rain.stormPower, rain.forceFade) = (false, 0, false);
    }

    protected override void Enter(StatePlayer lesson)
    {
        if (RainSystem.Instance is { } rain)
            rain.customStormSteering = rain.forceFade = true;
    }
}
