using ExponeaImplementation;
using GameStateRecording;
using Kerbline.Content.Rules;
using VirovovIror;
using VirovovIror.Pickups;
using VirovovIror.Scoring;
using VirovovIror.Traffic;

namespace Kerbline.Content.Levels;

/// <summary>Those who watch how a level is driven, and what follows from it.</summary>
internal static class RunJudges
{
    public static void Add()
    {
        var judges = new SceneObject("Judges");
        judges.Add<ComfortPoints>(DrivingPoints.Set);
        judges.Add<ComfortStateRecorder>();
        judges.Add<CrashHandling>();
        judges.Add<MessageManager>();
        judges.Add<AddCurrencyRewardAtEndOfGame>();
        judges.Add<ExponeaInGameTracker>();
        judges.Add<PickupManager>();
        judges.Add<TrafficGPS>();
    }
}
