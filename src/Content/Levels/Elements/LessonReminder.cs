using Kerbline.Content.Screens.Hud;
using PluginAgents.TarvoAsyncMultiplayer;
using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.Items;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Tutorial;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// Keeps the page of a lesson for whoever needs it in town and has not been taught it, until he is beside the place: in a bend nobody reads.
/// Gone once he has passed the lesson, or this mission without it. Duels and the league pass no mission: there he reads it once.
/// </summary>
internal sealed class LessonReminder : TutorialTrigger
{
    /// <summary>Metres from the middle of the place: as his nose reaches it, and where he may read while he stands.</summary>
    private const float beside = 8, near = 20;

    private const float standing = 0.1f; // m/s
    private const float straight = 0.12f; // radians in a second

    /// <summary>One bit for each page that he has read there.</summary>
    private static readonly PropertyKey<int> readInChallenges = new("lessonsReadInDuels", Persistence.CloudName, 0);

    protected override bool IsTimeToRead
    {
        get
        {
            if (GameManager.Instance is not { IsPaused: false } level
                || level.Vehicle.Alive() is not { } vehicle || level.FinishMonitor.Alive() is not { } place)
                return false;

            float away = Vector3.Distance(vehicle.Transform.Position, place.Transform.Position);
            return vehicle.Velocity < standing ? away < near
                : away < beside && MathF.Abs(vehicle.Rigidbody.AngularVelocity.Y) < straight;
        }
    }

    protected override void Started()
    {
        if (!IsNew(tutorialIndex))
            World.Destroy(Object);
    }

    protected override void Open()
    {
        base.Open();
        if (TarvoAsyncMultiplayerManager.IsChallengeRunning)
            readInChallenges.Value |= 1 << tutorialIndex;
    }

    /// <param name="lesson">From 1, as its page.</param>
    private static bool IsNew(int lesson)
    {
        if (GameplaySettings.GameplayType.Value != GameplayType.SinglePlayer || GameManager.Instance?.CurrentScoreData is { StarCount: > 0 }
            || TarvoAsyncMultiplayerManager.IsChallengeRunning && (readInChallenges.Value & 1 << lesson) != 0)
            return false;

        return !ItemsGroup<Difficulty>.GetAllIDs().Exists(difficulty =>
            LevelScoreDataManager.Instance.LoadScoresForMissionPack(FirstWords.Lessons, difficulty).ElementAtOrDefault(lesson - 1) is { StarCount: > 0 });
    }
}
