using Kerbline.Engine.Hosting;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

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
