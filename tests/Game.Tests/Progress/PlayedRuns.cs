using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Statistics;

namespace Kerbline.Game.Tests.Progress;

/// <summary>What is kept of how the player plays.</summary>
public sealed class PlayedRuns : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    private static StatisticsManager Kept => StatisticsManager.Instance;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void RunsAndWaysAreCountedAndKept()
    {
        using (var run = Start())
        {
            End(run, GameResult.Finished, speed: 10);
            var totals = Kept.Stats.GameStatTotal;
            Assert.Equal((1, 1, 3, 0), (totals.runs3Stars, totals.levels3Stars, totals.starCount, totals.levelsGolden));
            End(run, GameResult.Finished, speed: -5);
            End(run, GameResult.Failed, speed: 10);
            Kept.Stats.LevelsStats.Single().LevelName = "level01"; // as older versions did
            Kept.SaveStatistics();
        }

        using (var run = Start())
        {
            run.Play("level01");
            var (stats, level, vehicle) = (Kept.Stats, Kept.Stats.LevelsStats.Single(), Kept.Stats.VehicleStats.Single());
            Assert.Equal((2, 1, "level01", "Normal"), (level.StarCount3Runs, level.FailsCount, level.LevelName, level.GameDifficulty));
            Assert.Equal((2, 1), (stats.GameStatTotal.runs3Stars, stats.GameStatTotal.levelsGolden));
            Assert.Equal((20, 10, 30), (MathF.Round(vehicle.Distance), MathF.Round(vehicle.DistanceReverse), MathF.Round(vehicle.DistanceClean)));
            Assert.Equal([true, false, false], stats.LevelHistory.Select(past => past.PlayedFirstTime));

            GameplaySettings.Difficulty.Value = "Easy";
            run.Level.RestartLevel();
            run.WaitFor(GameState.Playing);
            End(run, GameResult.Finished, speed: 10, isNew: false);
            Assert.Equal((2, 0, 1), (Kept.Stats.LevelsStats.Count, Kept.Stats.GameStatTotal.starCount, Kept.Stats.GameStatTotal.levelsGolden));
            Assert.Equal(20, MathF.Round(Kept.Stats.VehicleStats.Single().Distance));
            foreach (string pack in new[] { "Yard_Car", "Field_Car" }) // each has a first mission
            {
                run.Play("level01", pack);
                End(run, GameResult.Finished, speed: 10, isNew: false);
            }

            Assert.Equal(["Yard_Car/level01", "Yard_Car/level01", "Field_Car/level01"], Kept.Stats.LevelsStats.Select(runs => runs.LevelName));
            Assert.Empty(run.Errors);
        }
    }

    [Fact]
    public void TheOldestRunsAreForgotten()
    {
        var stats = new StatisticsData();
        Assert.Null(stats.GetLastScore());
        string[] vehicles = [.. Enumerable.Repeat("b", 49), "a", "b", "a"];
        for (int i = 0; i < vehicles.Length; i++)
            stats.AddScoreToHistory(new LevelHistoryData { Score = i, Vehicle = vehicles[i] });

        Assert.Equal((50, 2, 51), (stats.LevelHistory.Count, stats.LevelHistory[0].Score, stats.GetLastScore()!.Score));
        Assert.Equal((49, 50), (stats.GetSecondLastScore("a")!.Score, stats.GetSecondLastScore("b")!.Score));
        Assert.Null(stats.GetSecondLastScore("c"));
    }

    private LevelRun Start()
    {
        var run = new LevelRun(userFolder: folder);
        TestContent.Template("Vehicles/Box/Normal/Car", root =>
        {
            root.Add<LevelElement>();
            var part = new SceneObject("Car", root.Transform) { Layer = Layers.Number(LayerNames.Vehicle) };
            part.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(2, 1, 4), new Vector3(0, 0.8f, 0)));
            part.Add<Body>(body => (body.Mass, body.HasGravity) = (1000, false));
            part.Add<TestVehicle>();
            part.Add<VehicleStatsMeter>();
        });
        Kept.Init();
        return run;
    }

    /// <summary>Drives for two seconds before.</summary>
    private static void End(LevelRun run, GameResult result, float speed, bool isNew = true)
    {
        if (isNew)
            run.Play("level01");

        run.Level.Vehicle!.Rigidbody.Velocity = new Vector3(0, 0, speed);
        run.Host.StepSeconds(2);
        run.Level.PlayEndGameAnimation(result);
        run.WaitFor(GameState.EndGameScreen);
    }
}
