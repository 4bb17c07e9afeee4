using DataManagement;
using GameStateRecording;
using Kerbline.Engine.Physics;
using Kerbline.Game.Tests.Waypoints;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Scoring;
using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Levels;

public sealed class Zones : IDisposable
{
    private readonly RouteRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void AZoneExcusesFaultsWhileTheVehicleIsInIt()
    {
        AddTemplate<DisablePenaltiesTrigger>("Rules/NoPenalties", zone => zone.triggerLayer = Layers.Of(LayerNames.Vehicle));
        run.Put("Rules/NoPenalties", new Vector3(0, 0, 20), ("speed", true), ("crash", true)).Play();
        var points = new SceneObject("Points").Add<QuietPoints>();

        run.MoveTo(0, 20);
        Assert.Equal([ComfortPointsType.Speed, ComfortPointsType.Crash], Excused());
        run.MoveTo(0, 40);
        Assert.Empty(Excused());
        run.MoveTo(0, 20);
        run.Restart();
        Assert.Empty(Excused());
        Assert.Empty(run.Errors);

        IEnumerable<ComfortPointsType> Excused() =>
            Enum.GetValues<ComfortPointsType>().Where(type => points.disabledTemporalScoringTypes[(int)type]);
    }

    [Fact]
    public void ASavedZoneSwitchesOffWhatItsTemplateHasOn()
    {
        _ = LevelDataManager.Instance; // knows what may stand in a level
        var (saved, template) = (new SceneObject("Saved").Add<DisablePenaltiesTrigger>(), new SceneObject("Template").Add<DisablePenaltiesTrigger>());
        saved.ElementSerializable = new() { TransformValue = new(), ElementParameters = new() { ["speed"] = true } };
        template.ElementSerializable = new() { TransformValue = new(), ElementParameters = new() { ["speed"] = false, ["crash"] = true } };
        template.ElementSerializable = Serializer.Deserialize<LevelElementSerializable>(Serializer.Serialize(saved.ElementSerializable))!;
        var flags = template.ElementSerializable.ElementParameters!;
        Assert.Equal((true, false), (flags["speed"], flags["crash"]));
    }

    [Fact]
    public void AZoneHasASpeedLimitOfItsOwn()
    {
        AddTemplate<SetCurrentMaxSpeedTrigger>("Rules/SpeedLimit", _ => { });
        run.Put("Rules/SpeedLimit", new Vector3(0, 0, 20), ("speed", 20)).Play();
        var guide = new SceneObject("Guide").Add<QuietGuide>();
        run.MoveTo(0, 20);
        Assert.True(guide is { currentSpeedLimit: 20, lockSpeedLimit: true });
        run.MoveTo(0, 40);
        Assert.False(guide.lockSpeedLimit);

        run.Put("Rules/SpeedLimit", Vector3.Zero, ("speed", 30)).Play(); // the vehicle starts in it
        Assert.True(guide is { currentSpeedLimit: 30, lockSpeedLimit: true });
    }

    [Fact]
    public void BehindTheEdgeOfTheMapTheLevelIsLostOnce()
    {
        run.Play();
        World.DestroyNow(GameStateRecorder.Instance!); // else he could go back
        var edge = new SceneObject("Edge");
        edge.Transform.Position = new Vector3(50, 0, 0);
        edge.Add<BoxShape>(box => (box.IsVolume, box.Size) = (true, new Vector3(10, 10, 10)));
        edge.Add<EndGameTrigger>();
        int ends = 0;
        run.Level.EndGameAnimationStarted += () => ends++;
        run.MoveTo(50, 0);
        Assert.Equal((GameResult.Failed, 1), (run.Level.GameResult, ends));

        run.Restart();
        Assert.False(EndGameTrigger.anyZoneEntered);
        Assert.Equal(GameState.Playing, run.Level.GameState);
    }

    [Fact]
    public void AFieldWinsTheLevelOnceAllGatesArePassed()
    {
        AddTemplate<EnterZoneFinish>("Finish/Zone", _ => { });
        run.Put("Finish/Zone", new Vector3(0, 0, 40)).Gates(0).Play();
        run.MoveTo(0, 40);
        Assert.Equal(GameState.Playing, run.Level.GameState);
        run.MoveTo(0, 10);
        run.MoveTo(0, 40);
        Assert.Equal(GameResult.Finished, run.Level.GameResult);
        Assert.NotEqual(GameState.Playing, run.Level.GameState);

        run.Restart(); // neither won nor braked at once
        run.Wait(0.5f);
        Assert.Equal(GameState.Playing, run.Level.GameState);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void AHitObstacleFallsAwayFromTheVehicle()
    {
        AddTemplate<FallingPole>("Obstacles/Pole", _ => { }, isVolume: false);
        run.Put("Obstacles/Pole", new Vector3(0, 0.5f, 20)).Play();
        run.MoveTo(0, 15);
        run.Level.Vehicle!.Rigidbody.Velocity = new Vector3(0, 0, 15);
        run.Wait(1.5f);
        Assert.Equal(1, World.Find<FallingPole>()!.Hits);
    }

    private static void AddTemplate<T>(string path, Action<T> prepare, bool isVolume = true) where T : LevelElement, new() =>
        TestContent.Template(path, root =>
        {
            root.Add<BoxShape>(box => (box.IsVolume, box.Size) = (isVolume, new Vector3(6, 1, 4)));
            if (!isVolume)
                root.Add<Body>(body => body.Mass = 50);

            root.Add(prepare);
        });

    private sealed class QuietPoints : ComfortPoints
    {
        protected override void Created() { }

        protected override void Started() { }

        protected override void Frame() { }

        protected override void Destroyed() { }
    }

    private sealed class QuietGuide : TrafficGPS;

    private sealed class FallingPole : AnimatedObstacle
    {
        public int Hits { get; private set; }

        public override void ReactToCollision(in Contact collision)
        {
            Hits += collision.OtherBody == GameManager.Instance!.Vehicle!.Rigidbody ? 1 : 0;
            base.ReactToCollision(collision);
        }
    }
}
