using Kerbline.Content.Missions;
using VirovovIror.GameConfiguration;

namespace Kerbline.Content.Rules;

/// <summary>
/// Rules of all levels. A run is judged by its points; the clock counts up and ends no run, being late costs points.
/// </summary>
internal static class GameRules
{
    private const float MetresInKilometre = 1000;

    public static GameConfig Make() => new()
    {
        EndGameAtCrash = false,
        ScoringMode = ScoringMode.Comfort,
        TimeSettings = new TimeSettings
        {
            TimeoutBehaviour = TimeoutBehaviour.DoNothing,
            TimeFlow = TimeFlow.Increase,
            TimeLimitMultiplier = 3,
            ContinueTimeIncrease = 10
        },
        GameModeOrder = [.. PackList.All.Select(pack => pack.Name)],
        ModeConfigs = PackList.All.ToDictionary(pack => pack.Name, MakeMode)
    };

    private static GameModeConfig MakeMode(PackPlan pack) => new()
    {
        SceneryName = pack.Missions[0].Scenery,
        CustomViewParameters = new() { [SimpleConfigurationParameters.LevelUnlockInterval] = pack.OpensAtOnce },
        LevelsConfig = pack.Missions.Index().ToDictionary(entry => PackPlan.MissionName(entry.Index), entry => new ModeLevelConfig
        {
            SceneryName = entry.Item.Scenery,
            VehicleType = entry.Item.Vehicle,
            CustomViewParameters = new()
            {
                [MissionConfigurationParameters.Description] = pack.TextKey(entry.Index),
                [MissionConfigurationParameters.Reward] = entry.Item.Coins,
                [MissionConfigurationParameters.Distance] = entry.Item.Metres / MetresInKilometre
            }
        })
    };
}
