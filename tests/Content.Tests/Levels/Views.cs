using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;
using VirovovIror.Weather;

namespace Kerbline.Content.Tests.Levels;

/// <summary>Places in missions that change how one sees the vehicle.</summary>
public class Views
{
    [Fact]
    public void ASlideIsWatchedFromTheSideForSomeSeconds()
    {
        using var game = Start("WinterHills_Drift/level02");
        var action = ActionCameraController.Instance!;
        var own = CameraSettingsManager.Instance.GetCurrentCamera()!;
        DriveInto(game, Find(ActionCameraTriggerController.InName));
        Assert.Equal((true, false, 0.8f), (action.IsActive, own.Enabled, Clock.Scale));
        game.StepSeconds(7);
        Assert.Equal((false, true, 1), (action.IsActive, own.Enabled, Clock.Scale));

        DriveInto(game, Find(ActionCameraTriggerController.OutName));
        DriveInto(game, Find(ActionCameraTriggerController.InName));
        Assert.True(action.IsActive);
        DriveInto(game, Find(ActionCameraTriggerController.OutName));
        Assert.False(action.IsActive);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void UphillTheViewLeansWithTheCar()
    {
        using var game = Start("WinterHills_Car/level04");
        var camera = CameraSettingsManager.Instance.CarCamera!;
        var usual = camera.cameraMode;
        var start = Car.Transform.Position;
        DriveInto(game, World.Find<VehicleCameraModeTrigger>()!.Transform);
        Assert.Equal(CarCameras.CameraMode.TargetRelative, camera.cameraMode);
        Car.JumpTo(start, Car.Transform.Rotation);
        game.StepSeconds(0.3f);
        Assert.Equal(usual, camera.cameraMode);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void UnderARoofTheViewStaysLow()
    {
        using var game = Start("Tavoren_Car/level08");
        var camera = CameraSettingsManager.Instance.CarCamera!;
        var (start, usual) = (Car.Transform.Position, (camera.pitchAngleMin, camera.pitchAngleMax, camera.distanceMax));
        var roof = World.Find<CameraSettingsCollider>()!;
        DriveInto(game, roof.Transform);
        Assert.Equal((roof.pitchAngleMin, roof.pitchAngleMax), (camera.pitchAngleMin, camera.pitchAngleMax));
        Assert.InRange(camera.distanceMax, 1, roof.distanceMax); // other cars may keep it nearer
        game.StepSeconds(2);
        Assert.InRange(camera.camera.Transform.Position.Y - roof.Transform.Position.Y, 0.5f, 2.7f);

        Car.JumpTo(start, Car.Transform.Rotation);
        game.StepSeconds(2);
        Assert.Equal(usual, (camera.pitchAngleMin, camera.pitchAngleMax, camera.distanceMax));
        Assert.Empty(game.Errors);
    }

    /// <summary>The driver finds ice on the windscreen, and warm air takes it away.</summary>
    [Fact]
    public void TheHeaterClearsTheWindscreen()
    {
        using var game = Start("WinterHills_Car/level01");
        var ice = Car.Object.GetInChildren<FreezingWindow>()!.Object.Get<Model>()!.Material!;
        float before = ice.GetFloat(ValueName.Alpha);
        game.StepSeconds(40);
        Assert.InRange(before, 0.3f, 1);
        Assert.InRange(ice.GetFloat(ValueName.Alpha), 0, 0.05f);
        Assert.Empty(game.Errors);
    }

    private static Vehicle Car => GameManager.Instance!.Vehicle!;

    private static HeadlessHost Start(string mission)
    {
        var game = new HeadlessHost(new HostOptions { Start = () => GameStart.Begin(new StartChoice { Mission = mission }) });
        Assert.True(game.StepUntil(() => GameManager.Instance is { GameState: GameState.Playing }, limit: 60));
        PropertyKeys.CanDrive.Value = true;
        game.StepSeconds(0.5f);
        return game;
    }

    private static Transform Find(string name) => World.FindAll<ActionCameraTriggerController>().Single(trigger => trigger.Name == name).Transform;

    private static void DriveInto(HeadlessHost game, Transform zone)
    {
        Car.JumpTo(zone.Position + new Vector3(0, 0.5f, 0), zone.Rotation);
        Car.Rigidbody.Velocity = zone.Forward * 5;
        game.StepSeconds(0.2f);
    }
}
