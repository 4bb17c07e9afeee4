using Velmorin.Items;

namespace VirovovIror;

/// <summary>Shows how many stars there are to get, one difficulty after another.</summary>
public class AnimatedStarDisplay : Behaviour
{
    /// <summary>Template of one display; must lie below this object.</summary>
    public StarDisplay? starDisplay;

    /// <summary>Seconds of a fade.</summary>
    public float animationTime = 1;

    /// <summary>Seconds that each stays.</summary>
    public float displayTime = 3;
    public int starsPerLevel = 3;
    public List<StarDisplay> starLabels = [];

    protected override void Started()
    {
        if (starDisplay is not { } template)
            return;

        int missions = GameplaySettings.MissionPack.Value?.Missions?.Length ?? 0;
        if (ItemsGroup<Difficulty>.Default is { } difficulty)
        {
            var label = World.Copy(template, Transform);
            (label.TitleKey, label.StarMax) = (difficulty.nameLocaleKey, starsPerLevel * missions);
            starLabels.Add(label);
        }

        template.Object.Active = false;
        starLabels = [.. starLabels.OrderByDescending(label => label.StarCount)];
        foreach (var label in starLabels.Skip(1))
            label.Opacity = 0;

        if (starLabels.Count > 1)
            RunTask(Cycle());
    }

    private IEnumerator<Wait> Cycle()
    {
        yield return Wait.RealSeconds(displayTime / 2);
        for (int shown = 0; ;)
        {
            int next = (shown + 1) % starLabels.Count;
            yield return Wait.RealSeconds(displayTime);
            RunTask(Fade(starLabels[shown], 0));
            yield return Wait.For(Fade(starLabels[next], 1));
            shown = next;
        }
    }

    private IEnumerator<Wait> Fade(StarDisplay label, float target)
    {
        float from = label.Opacity;
        double start = Clock.RealNow;
        for (float passed = 0; passed < animationTime; passed = (float)(Clock.RealNow - start))
        {
            label.Opacity = Maths.Lerp(from, target, passed / animationTime);
            yield return Wait.Frame;
        }

        label.Opacity = target;
    }
}
