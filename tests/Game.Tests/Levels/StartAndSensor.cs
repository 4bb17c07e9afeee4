using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Gameplay;

namespace Kerbline.Game.Tests.Levels;

public sealed class StartAndSensor : IDisposable
{
    private readonly LevelRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void TheCountdownHoldsTheVehicleAtEveryStart()
    {
        GameManager.InstanceInit += () => new SceneObject("Countdown").Add<DelayStart>();
        run.Play("level01");
        for (int start = 0; start < 2; start++)
        {
            Assert.False(run.Level.Vehicle!.CanDrive);
            run.Host.StepSeconds(3.7f);
            Assert.False(run.Level.Vehicle!.CanDrive);
            run.Host.StepSeconds(0.5f);
            Assert.True(run.Level.Vehicle!.CanDrive);
            run.Level.RestartLevel();
            run.WaitFor(GameState.Playing);
        }
    }

    [Theory]
    [InlineData("Box", 0, 2.5f, "Red Red Red Green Green Green")]
    [InlineData("Box", 0, 7, "Yellow Yellow Yellow Green Green Green")]
    [InlineData("Box", 0, 15, "Green Green Green Green Green Green")]
    [InlineData("Box", 1.2f, -5, "Green Green Green Green Green Yellow")]
    [InlineData("RoadTrain", 0, 7, "Green Yellow Green Green Green Green")]
    [InlineData("RoadTrain", 0, -5, "Green Green Green Yellow Yellow Yellow")] // behind the last trailer
    [InlineData("RoadTrain", 0, -15, "Green Green Green Green Green Green")]
    public void TheSensorSeesWhatStandsInTheWay(string vehicle, float right, float ahead, string lamps)
    {
        LevelRun.Choose("level01", vehicle: vehicle);
        VirovovIror.Levels.LevelLoader.LoadLevel();
        run.WaitFor(GameState.Playing);
        var sensor = new SceneObject("Sensor").Add<ParkingSensor>();
        sensor.indicators = [.. Enumerable.Range(0, 6).Select(_ => new ParkingIndicatorObject())];
        run.Host.Step();
        sensor.EnableParkingSensor(true);

        var post = new SceneObject("Post");
        float bumper = ahead > 0 ? 2 : vehicle == "Box" ? -2 : -14.5f;
        var place = new Vector3(right, 1, bumper + ahead);
        post.Transform.Position = run.Level.Vehicle!.Transform.Position + place;
        post.Add<BoxShape>(box => box.Size = new Vector3(0.1f, 2, 0.1f));
        run.Host.Step(2);
        Assert.Equal(lamps, string.Join(' ', sensor.indicators.Select(lamp => lamp.stateOfIndicator)));
    }
}
