using DataManagement;
using Velmorin.Hosting;
using Velmorin.Items;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;

namespace VirovovIror.Statistics;

/// <summary>Counts how the player plays: reads its record when a level is loaded, and writes it when a mission ends.</summary>
public class StatisticsManager : DocsDataManager
{
    private const string directoryPath = "Statistics/";
    private const string fileName = "statistics";

    private bool isListening;

    public static StatisticsManager Instance => instance.Value;

    public StatisticsData Stats { get; private set; } = new();

    /// <summary>That of the player's vehicle; it reports by itself.</summary>
    public VehicleStatsMeter? VehicleStatsMeter { get => field.Alive(); internal set; }

    /// <summary>Called once at start.</summary>
    public void Init()
    {
        if (isListening)
            return;

        isListening = true;
        GameManager.InstanceInit += InitGameManager;
        PluginAgents.CloudSave.LoadCompleteHandler += LoadStatistics; // also during a drive, whose end would write over them
        InitGameManager();
    }

    public void LoadStatistics()
    {
        Stats = LoadData<StatisticsData>(directoryPath + fileName) ?? new StatisticsData();
        Stats.GameStatTotal ??= new();
        Stats.VehicleStats ??= [];
        Stats.LevelsStats ??= [];
        Stats.LevelHistory ??= [];

        // Damaged records may have gaps.
        Stats.VehicleStats.RemoveAll(driven => driven == null);
        Stats.LevelsStats.RemoveAll(runs => runs == null);
        Stats.LevelHistory.RemoveAll(run => run == null);
    }

    public void SaveStatistics() => SaveData(directoryPath + fileName, Stats);

    /// <summary>After the end of each mission, won or lost.</summary>
    public event Action? LevelStatsRegistered;

    private void InitGameManager()
    {
        if (GameManager.Instance is not { } level)
            return;

        level.LevelLoaded += LoadStatistics;
        level.GameFinished += HandleLevelFinished;
    }

    private void HandleLevelFinished()
    {
        if (GameManager.Instance is not { Score: { } score } level || GameplaySettings.MissionPack.Value is { HasTask: false })
            return; // nobody passes a free drive

        string vehicle = GameplaySettings.VehicleId.Value ?? "", usual = ItemsGroup<Difficulty>.DefaultID ?? "";
        string name = $"{GameplaySettings.MissionPack.Value?.PackName}/{GameplaySettings.Mission.Value?.missionName}";
        var known = Stats.LevelsStats.FindAll(runs => runs.VehicleType == vehicle && runs.GameDifficulty == usual);
        var runs = FindRuns(name, level.Difficulty, vehicle);
        var driven = Stats.currentCarStats = FindVehicle(vehicle);
        Stats.currentLevelStats = runs;
        Stats.GameStatTotal.Collisions = VehicleStatsMeter?.CollisionCount ?? 0;
        if (level.GameResult == GameResult.Failed)
            runs.FailsCount++;
        else if (level.GameResult == GameResult.Finished)
        {
            runs.Add(score.StarCount);
            AddWay(driven, level.Difficulty == usual);
            CountRuns(vehicle, usual);
            if (level.Difficulty == usual)
                CountLevels(level, usual, known);
        }

        Stats.AddScoreToHistory(new LevelHistoryData
        {
            PlayedFirstTime = score.isFirst,
            WasHighscore = score.isHighscore,
            StarCount = level.GameResult == GameResult.Finished ? score.StarCount : 0, // points count in a lost run, too
            Score = score.finalScore,
            LevelName = name,
            GameDifficulty = level.Difficulty,
            Vehicle = vehicle
        });
        EachHandler.Call(LevelStatsRegistered);
        SaveStatistics();
    }

    /// <param name="name">Each pack has a "level01".</param>
    /// <param name="difficulty">An id.</param>
    /// <param name="vehicle">An id.</param>
    private LevelStatTotals FindRuns(string name, string difficulty, string vehicle)
    {
        var runs = Find(name) ?? Find(GameplaySettings.Mission.Value?.missionName); // older records left the pack out
        if (runs == null)
            Stats.LevelsStats.Add(runs = new() { GameDifficulty = difficulty, VehicleType = vehicle });

        runs.LevelName = name;
        return runs;

        LevelStatTotals? Find(string? known) => Stats.LevelsStats.Find(runs =>
            runs.LevelName == known && runs.GameDifficulty == difficulty && runs.VehicleType == vehicle);
    }

    private VehicleStats FindVehicle(string vehicle)
    {
        var driven = Stats.VehicleStats.Find(driven => driven.VehicleType == vehicle);
        if (driven == null)
            Stats.VehicleStats.Add(driven = new() { VehicleType = vehicle });

        return driven;
    }

    private void AddWay(VehicleStats driven, bool isUsual)
    {
        if (VehicleStatsMeter is not { } meter)
            return;

        if (meter.CollisionCount == 0)
            driven.DistanceClean += meter.distance + meter.distanceReverse;

        if (!isUsual)
            return;

        driven.Distance += meter.distance;
        driven.DistanceReverse += meter.distanceReverse;
    }

    private void CountRuns(string vehicle, string usual)
    {
        var total = Stats.GameStatTotal;
        (total.runs3Stars, total.runs2Stars, total.levels3Stars, total.starCount) = (0, 0, 0, 0);
        foreach (var runs in Stats.LevelsStats.Where(runs => runs.VehicleType == vehicle && runs.GameDifficulty == usual))
        {
            total.runs3Stars += runs.StarCount3Runs;
            total.runs2Stars += runs.StarCount2Runs;
        }
    }

    /// <param name="known">Levels that were played before: a first gold counts from the second run on.</param>
    private void CountLevels(GameManager level, string usual, List<LevelStatTotals> known)
    {
        var total = Stats.GameStatTotal;
        var results = LevelScoreDataManager.Instance.LoadScoresOfAllMissions(usual).ToList();
        total.totalModeScore = level.CurrentModeScoreData.Sum(result => result.ScoreBest);
        total.levelsMin1Stars = results.Count(result => result.StarCount > 0);
        total.levels3Stars = results.Count(result => result.StarCount == 3);
        total.starCount = results.Sum(result => result.StarCount);
        total.levelsGolden = known.Count(runs => runs.StarCount3Runs > 0);
    }

    private static readonly PerRun<StatisticsManager> instance = new(() => new());
}
