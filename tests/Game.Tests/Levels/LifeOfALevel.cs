using DataManagement;
using Kerbline.Engine.Physics;
using PM;
using Velmorin.Hosting;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;

namespace Kerbline.Game.Tests.Levels;

public sealed class LifeOfALevel : IDisposable
{
    private const string start = "VehicleLoaded, WaitingForPlayer, LevelLoaded, Playing, GameStarted";

    private readonly LevelRun run = new();
    private readonly List<string> told = [];

    public void Dispose() => run.Dispose();

    [Fact]
    public void EachStepIsToldInOrder()
    {
        GameManager.InstanceInit += Listen;
        run.Play("level01");
        Expect($"LevelDataReloaded, LoadingLevel, LevelPreload, ScenryUnloaded, {start}");

        run.Level.RestartLevel();
        run.WaitFor(GameState.Playing);
        Expect($"GameRestart, RestartingLevel, {start}");

        ((TestFinish)run.Level.FinishMonitor!).Win();
        run.WaitFor(GameState.EndGameScreen);
        Expect("EndGameAnimation, EndGameAnimationStarted, EndGameScreen, GameFinished");

        run.Play("level02");
        Expect($"LevelDataReloaded, LoadingLevel, LevelPreload, {start}");

        run.Play("level03");
        Expect($"LevelDataReloaded, LoadingLevel, LevelPreload, ScenryUnloaded, {start}");
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void ARestartPutsEverythingBack()
    {
        run.Play("level01");
        run.Host.StepSeconds(1);
        var cone = LevelElementManager.Instance.Elements.OfType<Obstacle>().First();
        var (place, turn) = (cone.Transform.Position, cone.Transform.Angles);
        var body = cone.Object.Get<Body>()!;
        body.Velocity = new Vector3(3, 9, 1);
        body.AngularVelocity = new Vector3(5, 2, 4);
        run.Host.StepSeconds(0.5f);
        cone.Colliders[0].Enabled = false;
        Assert.True(Vector3.Distance(place, cone.Transform.Position) > 1);

        run.Level.RestartLevel();
        run.WaitFor(GameState.Playing);
        run.Host.StepSeconds(1);
        Assert.True(cone.Colliders[0].Enabled);
        Assert.InRange(Vector3.Distance(place, cone.Transform.Position), 0, 0.01f);
        Assert.InRange(Vector3.Distance(turn, cone.Transform.Angles), 0, 0.1f);
    }

    [Fact]
    public void ALevelFromTheServiceTakesThePlaceOfThePresentOne()
    {
        var level = TestContent.MakeLevel();
        level.Settings.TargetTime = 77;
        var documents = new Dictionary<string, byte[]>
        {
            ["/AdManager/Levels/Long%20way.txt"] = Serializer.Serialize(level)!,
            ["/AdManager/Levels/broken.txt"] = [.. "broken"u8],
        };
        Web.AnswerLocally("service", request => documents.TryGetValue(new Uri(request.Address).AbsolutePath, out byte[]? found)
            ? new WebAnswer(200, found) : new WebAnswer(404, []));
        ServiceAddress.Set("http://service/", isOwn: true);
        run.Play("level01");
        var (usual, elements) = (run.Level.CurrentLevelSettings!, LevelElementManager.Instance.Elements.ToArray());

        Fetch("Long way"); // nobody has asked for the trial
        OutsideChoice.Current = new OutsideChoice(IsTrial: true);
        Fetch("missing");
        Assert.Empty(run.Errors);
        Fetch("broken");
        Assert.Equal(["Serialization error", "broken"], told.TakeLast(2));
        Assert.Same(usual, run.Level.CurrentLevelSettings);
        Assert.Equal(elements, LevelElementManager.Instance.Elements);
        Assert.Equal((GameState.Playing, true), (run.Level.GameState, run.Level.IsLevelLoaded));

        told.Clear();
        run.Level.LevelPreload += () => told.Add("preload");
        run.Level.LevelLoaded += () => told.Add("loaded");
        Fetch("Long way");
        run.WaitFor(GameState.Playing);
        Assert.Equal(["preload", "there", "loaded"], told);
        Assert.Equal(77, run.Level.CurrentLevelSettings!.TargetTime);
        Assert.Single(run.Errors);

        void Fetch(string name)
        {
            run.Level.LoadLevelWWW(name, text => told.Add(text ?? "there"));
            run.Host.Step(5);
        }
    }

    [Theory]
    [InlineData(45.7f, "Easy", 68, 69)]
    [InlineData(60, "Unknown", 60, 60)]
    [InlineData(-1, "Hard", -1, 0)]
    [InlineData(-45, "Easy", -67, 67)]
    public void TheDifficultyStretchesTheTime(float target, string difficulty, float changed, float unpaid)
    {
        var authored = new LevelSettings { TargetTime = target };
        var settings = LevelSettingsModifierManager.Instance.ModifySettings(authored, difficulty);
        Assert.Equal(changed, settings.TargetTime);
        Assert.Equal(unpaid, settings.LevelParameters[LevelSettingsParameters.DefaultTimeLimit]);
    }

    private void Expect(string events)
    {
        Assert.Equal(events, string.Join(", ", told));
        told.Clear();
    }

    private void Listen()
    {
        var level = GameManager.Instance!;
        level.LevelDataReloaded += () => told.Add(nameof(level.LevelDataReloaded));
        level.LevelPreload += () => told.Add(nameof(level.LevelPreload));
        level.ScenryUnloaded += () => told.Add(nameof(level.ScenryUnloaded));
        level.VehicleLoaded += () => told.Add(nameof(level.VehicleLoaded));
        level.LevelLoaded += () => told.Add(nameof(level.LevelLoaded));
        level.GameStarted += () => told.Add(nameof(level.GameStarted));
        level.GameRestart += () => told.Add(nameof(level.GameRestart));
        level.EndGameAnimationStarted += () => told.Add(nameof(level.EndGameAnimationStarted));
        level.GameFinished += () => told.Add(nameof(level.GameFinished));
        level.GameStateChanged += state => told.Add(state.ToString());
    }
}
