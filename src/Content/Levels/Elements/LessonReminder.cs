using Kerbline.Content.Missions;
using Kerbline.Content.Screens.Hud;
using Velmorin.Items;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// Keeps the page of a lesson for whoever needs it in town and has not been taught it. Gone once he has passed the lesson, or this mission
/// without it.
/// </summary>
internal sealed class LessonReminder : Behaviour
{
    protected override void Started()
    {
        if (!IsNew(Object.Get<TutorialTrigger>()!.tutorialIndex))
            World.Destroy(Object);
    }

    /// <param name="lesson">From 1, as its page.</param>
    private static bool IsNew(int lesson)
    {
        if (GameplaySettings.GameplayType.Value != GameplayType.SinglePlayer || GameManager.Instance?.CurrentScoreData is { StarCount: > 0 })
            return false;

        return !ItemsGroup<Difficulty>.GetAllIDs().Exists(difficulty =>
            LevelScoreDataManager.Instance.LoadScoresForMissionPack(FirstWords.Lessons, difficulty).ElementAtOrDefault(lesson - 1) is { StarCount: > 0 });
    }
}
