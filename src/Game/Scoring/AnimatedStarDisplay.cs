using Velmorin.Items;
using VirovovIror.Missions;

namespace VirovovIror;

/// <summary>Shows the stars of the present pack, one difficulty after another; those with most come first.</summary>
public class AnimatedStarDisplay : Behaviour
{
    /// <summary>Template of one display; must lie below this object.</summary>
    public StarDisplay? starDisplay;

    /// <summary>Seconds of a fade.</summary>
    public float animationTime = 1;

    /// <summary>Seconds that each stays.</summary>
    public float displayTime = 3;
    public int starsPerLevel = 3;

    /// <summary>Nothing but the difficulty that is being played.</summary>
    public bool presentOnly;

    [Copied(false)] public List<StarDisplay> starLabels = [];

    /// <summary>Counts anew each time it is shown: a run may have ended since.</summary>
    protected override void Switched(bool on)
    {
        StopAllTasks();
        foreach (var label in starLabels)
            World.Destroy(label.Alive()?.Object);

        starLabels = [];
        if (on && starDisplay is { } template && GameplaySettings.MissionPack.Value is { Missions.Length: > 0 } pack)
            Show(template, pack);
    }

    private void Show(StarDisplay template, MissionPack pack)
    {
        template.Object.Active = true;
        string? main = presentOnly && GameplaySettings.Difficulty.Value is { } present ? present : ItemsGroup<Difficulty>.DefaultID;
        foreach (string id in ItemsGroup<Difficulty>.GetAllIDs())
        {
            int stars = LevelScoreDataManager.Instance.LoadScoresForMissionPack(pack.PackName, id).Sum(result => result.StarCount);
            if (id != main && (presentOnly || stars == 0))
                continue;

            var label = World.Copy(template, Transform);
            (label.TitleKey, label.StarCount, label.StarMax) =
                (ItemsGroup<Difficulty>.GetItem(id)!.nameLocaleKey, stars, starsPerLevel * pack.Missions!.Length);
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
