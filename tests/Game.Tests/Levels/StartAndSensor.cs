using Kerbline.Engine.Physics;
using Velmorin.UI;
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
        GameManager.InstanceInit += () => new SceneObject("Countdown").Add<DelayStart>(start => start.number = start.Object.Add<Label>());
        run.Play("level01");
        for (int start = 0; start < 2; start++)
        {
            Assert.Equal((false, ""), (run.Level.Vehicle!.CanDrive, World.Find<DelayStart>()!.number!.text));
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
    [InlineData("Box", 0.8f, -5, "Green Green Green Green Green Yellow")]
    [InlineData("RoadTrain", 0, 7, "Green Yellow Green Green Green Green")]
    [InlineData("RoadTrain", 0, -5, "Green Green Green Yellow Yellow Yellow")] // behind the last trailer
    [InlineData("RoadTrain", 0, -15, "Green Green Green Green Green Green")]
    public void TheSensorSeesWhatStandsInTheWay(string vehicle, float right, float ahead, string lamps)
    {
        var sensor = StartWithSensor(vehicle);
        float bumper = ahead > 0 ? 2 : vehicle == "Box" ? -2 : -14.5f;
        Put(new Vector3(right, 1, bumper + ahead), new Vector3(0.1f, 2, 0.1f));
        Assert.Equal(lamps, LampsOf(sensor));
    }

    [Fact]
    public void WhereTheViewIsMirroredTheLampsAreToo()
    {
        var sensor = StartWithSensor("Box");
        PropertyKeys.InvertCamera.Value = true;
        Put(new Vector3(0.8f, 1, -7), new Vector3(0.1f, 2, 0.1f));
        Assert.Equal("Green Green Green Yellow Green Green", LampsOf(sensor));
    }

    [Theory]
    [InlineData(-2.4f, 1.5f, 0, "Green Green Green Green Green Green")] // side by side, its nose ahead
    [InlineData(-2, 1.5f, 0, "Yellow Green Green Green Green Green")] // the same, a hand's breadth away
    [InlineData(-1.91f, 2.16f, 10, "Red Green Green Green Green Green")] // the corner at its flank
    [InlineData(0, 4.15f, 0, "Red Red Red Green Green Green")] // nose to nose
    public void WhatIsNearestIsRedUnlessItStandsBeside(float right, float ahead, float yaw, string lamps)
    {
        var sensor = StartWithSensor("Box");
        Put(new Vector3(right, 1, ahead), new Vector3(1.8f, 1.5f, 4.2f), yaw);
        Assert.Equal(lamps, LampsOf(sensor));
    }

    /// <summary>Green is free, red is tight, and corners count.</summary>
    [Theory]
    [InlineData(0, 2, 6, "Green Green Green Green Green Green")] // a fence
    [InlineData(0, 1, 6, "Yellow Yellow Yellow Green Green Green")]
    [InlineData(0, 0.4f, 6, "Red Red Red Green Green Green")]
    [InlineData(1.6f, 0.7f, 0.1f, "Green Green Yellow Green Green Green")] // a cone, a metre from the corner
    [InlineData(1.1f, 0.2f, 0.1f, "Green Green Red Green Green Green")]
    public void ASensorForParkingLooksNoFartherThanItMatters(float right, float gap, float width, string lamps)
    {
        const float bumper = 2, thick = 0.1f;
        var sensor = StartWithSensor("Box");
        sensor.reach = 1.5f;
        Put(new Vector3(right, 1, bumper + gap + thick / 2), new Vector3(width, 2, thick));
        Assert.Equal(lamps, LampsOf(sensor));
    }

    private ParkingSensor StartWithSensor(string vehicle)
    {
        LevelRun.Choose("level01", vehicle: vehicle);
        VirovovIror.Levels.LevelLoader.LoadLevel();
        run.WaitFor(GameState.Playing);
        var sensor = new SceneObject("Sensor").Add<ParkingSensor>();
        sensor.indicators = [.. Enumerable.Range(0, 6).Select(_ => new ParkingIndicatorObject())];
        run.Host.Step();
        sensor.EnableParkingSensor(true);
        return sensor;
    }

    private void Put(Vector3 place, Vector3 size, float yaw = 0)
    {
        var thing = new SceneObject("Thing");
        thing.Transform.Position = run.Level.Vehicle!.Transform.Position + place;
        thing.Transform.Rotation = Maths.FromAngles(new Vector3(0, yaw, 0));
        thing.Add<BoxShape>(box => box.Size = size);
        run.Host.Step(2);
    }

    private static string LampsOf(ParkingSensor sensor) =>
        string.Join(' ', sensor.indicators.Select(lamp => lamp.stateOfIndicator));
}
