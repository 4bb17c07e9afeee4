using VirovovIror.Scoring;
using VirovovIror.Tutorial;
using VirovovIror.Weather;

namespace VirovovIror.Levels;

/// <summary>As long as it is there, some things of the display are not, no storm comes, and nobody judges the speed.</summary>
public class SwitchMenuObjects : Behaviour
{
    private readonly List<SceneObject> found = [];

    /// <summary>Their names.</summary>
    public List<string> objectsToDisable = [];

    /// <summary>Whether speed brings and costs no points.</summary>
    public void SwitchDisableScoringTypes(bool val) =>
        ComfortPoints.Instance?.disabledScoringTypes[(int)ComfortPointsType.Speed] = val;

    protected override void Created()
    {
        Find();
        if (GameManager.Instance is { } level)
            Listen(() => level.LevelLoaded += Begin, () => level.Alive()?.LevelLoaded -= Begin);
    }

    protected override void Started() => Switch(on: true);

    protected override void Destroyed() => Switch(on: false);

    private void Find() => found.AddRange(objectsToDisable.Select(name => TutorialBehaviour.FindObject(name)).OfType<SceneObject>());

    /// <summary>The display may have come after this, and each run begins with all rules.</summary>
    private void Begin()
    {
        Find();
        Switch(on: true);
    }

    private void Switch(bool on)
    {
        foreach (var thing in found)
            thing.Alive()?.Active = !on;

        if (RainSystem.Instance is { } rain)
            (rain.customStormSteering, rain.stormPower, rain.allowFade) = (on, 0, !on);

        SwitchDisableScoringTypes(on);
    }
}
