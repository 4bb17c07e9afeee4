using Kerbline.Engine.Animation;
using VirovovIror.Weather;

namespace VirovovIror.Tutorial;

public class StartRain : TutorialBehaviour
{
    /// <summary>Share of the storm that is over already.</summary>
    public float startRainTime = 0.25f;

    protected override void Enter(StatePlayer lesson) => RainSystem.Instance?.StartRain(startRainTime);
}
