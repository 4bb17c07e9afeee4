using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Levels;
using VirovovIror;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Pickups;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace Kerbline.Game.Tests.Scoring;

/// <summary>A level with all who judge it. Three stars from 80 points, lost at -100, 100 coins; a run begins with 100 points.</summary>
internal sealed class ScoredRun : IDisposable
{
    private readonly LevelRun run;

    /// <param name="userFolder">Null: a new player.</param>
    public ScoredRun(string? userFolder = null)
    {
        run = new LevelRun(new GameConfig { ScoringMode = ScoringMode.Comfort }, userFolder);
        Scenes.Register("game", BuildGame);
        TestContent.Template("Vehicles/Box/Normal/Car", root =>
        {
            root.Add<LevelElement>();
            var part = new SceneObject("Car", root.Transform) { Layer = Layers.Number(LayerNames.Vehicle) };
            part.Add<BoxShape>(box => (box.Size, box.Centre) = (new Vector3(2, 1, 4), new Vector3(0, 0.8f, 0)));
            part.Add<Body>(body => (body.Mass, body.HasGravity) = (1000, false));
            part.Add<Drivetrain>().Enabled = false;
            part.Add<RollingCar>();
        });
    }

    public LevelRun Levels => run;

    public GameManager Level => run.Level;

    public Car Car => (Car)run.Level.Vehicle!;

    public ComfortPoints Points => ComfortPoints.Instance!;

    public IReadOnlyList<JournalLine> Errors => run.Errors;

    public void Play(string mission = "level01", string difficulty = "Normal")
    {
        LevelRun.Choose(mission);
        GameplaySettings.Difficulty.Value = difficulty;
        var chosen = GameplaySettings.Mission.Value!;
        (chosen.MinPoints, chosen.GoldMinPoints, chosen.MaxPoints, chosen.GoldReward) = (-100, 80, 120, 100);
        LevelLoader.LoadLevel();
        run.Host.Step(2);
        run.WaitFor(GameState.Playing);
        run.Host.Step(2);
    }

    /// <summary>Any time of the level, and some frames in it.</summary>
    public void GoTo(float levelTime)
    {
        Level.ElapsedTime = levelTime;
        run.Host.Step(3);
    }

    public void Drive(float speed)
    {
        Car.CanDriveProperty.Value = true;
        Car.Rigidbody.Velocity = new Vector3(0, 0, speed);
        run.Host.Step(3);
    }

    public void Win()
    {
        ((TestFinish)Level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
    }

    public void Dispose() => run.Dispose();

    private static IEnumerable<float> BuildGame(Scene scene)
    {
        new SceneObject("Level").Add<GameManager>();
        new SceneObject("Recorder").Add<GameStateRecording.GameStateRecorder>();
        var judges = new SceneObject("Judges");
        judges.Add<ComfortPoints>(points => (points.startPoints, points.Kinds) = (100, TestDeeds.All));
        judges.Add<CrashHandling>();
        judges.Add<MessageManager>();
        judges.Add<AddCurrencyRewardAtEndOfGame>();
        judges.Add<PickupManager>();
        judges.Add<VirovovIror.Traffic.TrafficGPS>();
        yield return 1;
    }
}

/// <summary>With switches, but without an engine.</summary>
internal sealed class RollingCar : Car
{
    public override bool ManualReverse { get; set; }
}
