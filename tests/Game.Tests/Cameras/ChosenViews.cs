using Garage;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Game.Tests.Levels;
using Performance;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;

namespace Kerbline.Game.Tests.Cameras;

/// <summary>Which camera the player looks through in a level.</summary>
public sealed class ChosenViews : IDisposable
{
    private readonly LevelRun run = new();
    private readonly CarCameras rig;

    public ChosenViews()
    {
        run.Play("level01");
        var root = new SceneObject("Rig");
        new SceneObject("Eye", root.Transform).Add<Camera>();
        rig = root.Add<CarCameras>();
        var cabin = new SceneObject("Cabin");
        var eyes = new SceneObject("Eyes", cabin.Transform).Add<Camera>();
        cabin.Add<CabinCamera>(camera => camera.cabCam = eyes);
        run.Level.RestartLevel();
        run.WaitFor(VirovovIror.Gameplay.GameState.Playing);
    }

    private static CameraSettingsManager Views => CameraSettingsManager.Instance;

    public void Dispose()
    {
        var errors = run.Errors;
        run.Dispose(); // first, or no other run could begin
        Assert.Empty(errors);
    }

    [Fact]
    public void EachVehicleIsSeenFromBehindFirst()
    {
        // The box is 2 x 1 x 4 metres.
        Assert.Equal(CameraType.Outside, Views.currentType);
        Assert.Equal(RelativeCameraPosition.Back, Views.currentPosition);
        Views.ChangeCamera(CameraType.Cabin, RelativeCameraPosition.Back);
        Assert.Equal(Views.CabCamera, Views.GetCurrentCamera());
        Assert.True(Views.CabCamera!.Transform.IsBelow(run.Level.Vehicle!.Transform));

        run.Level.RestartLevel();
        run.WaitFor(VirovovIror.Gameplay.GameState.Playing);
        Assert.Equal(rig.camera, Views.GetCurrentCamera());
        Assert.True(Views.CabCamera.Alive()?.Transform.IsBelow(run.Level.Vehicle!.Transform), "The driver's eyes went with the old vehicle.");
    }

    /// <summary>As seen from 5 m they are full, from 30 m dark.</summary>
    [Fact]
    public void WarningLampsFadeWithTheDistance()
    {
        Core.Plugins = new PM.CoreModule.QuietPlugins();
        DevicePerformance.Instance.InitPerformance();
        var lamp = new SceneObject("Beacon").Add<GlowSpot>();
        lamp.Object.Add<PulsingFlares>(pulse => pulse.flares = [lamp]);
        foreach (var (metres, brightness) in new[] { (5f, 1f), (17.5f, 0.5f), (30f, 0f) })
        {
            rig.distance = metres;
            lamp.Object.Active = false;
            lamp.Object.Active = true; // the same car comes into sight once more
            float most = 0;
            run.Host.StepSeconds(0.25f); // the last step was seen from elsewhere
            for (int i = 0; i < 150; i++)
            {
                run.Host.Step();
                most = MathF.Max(most, lamp.Brightness);
            }

            Assert.Equal(brightness, most, tolerance: 0.01f);
        }
    }

    [Fact]
    public void LeftAndRightChangePlacesInTheMirroredView()
    {
        PropertyKeys.InvertCamera.Value = true;
        Views.SetCameraPosition(RelativeCameraPosition.Left);
        Assert.Equal((RelativeCameraPosition.Right, RelativeCameraPosition.Left), (Views.currentPosition, Views.lastRelativePosition));
        Assert.Equal(-90, rig.yawAngle);
    }

    [Fact]
    public void ADragTurnsTheViewButNotOnTheBonnet()
    {
        var drags = new SceneObject("Surface").Add<CameraFreeMove>();
        Views.SetCameraPosition(RelativeCameraPosition.Bonnet);
        drags.BeginDrag(1, default);
        drags.Drag(1, default, new Vector2(10, 0));
        Assert.Equal(RelativeCameraPosition.Bonnet, Views.currentPosition);

        Views.SetCameraPosition(RelativeCameraPosition.Back);
        drags.BeginDrag(1, default);
        drags.Drag(1, default, new Vector2(10, 0));
        Assert.Equal((RelativeCameraPosition.Free, RelativeCameraPosition.Back), (Views.currentPosition, Views.lastRelativePosition));
        Assert.Equal(10, rig.yawAngle, 0.01f);
    }

    /// <summary>Its stick was still pushed: with a second finger a drag would bring the view nearer.</summary>
    [Fact]
    public void ADragTurnsTheViewAlsoAfterAPadWasPulledOut()
    {
        var drags = new SceneObject("Surface").Add<CameraFreeMove>();
        drags.Object.Add<ControllerFreeMoveCamWrapper>();
        InputManager.SetProfileState(ProfileState.Gameplay);
        var pad = run.Host.Input.PlugPad();
        run.Host.Input.Set(pad, PadAxis.RightX, 0.15f); // worn
        run.Host.Input.Set(pad, PadAxis.RightY, 0.02f);
        run.Host.Step(5);
        Assert.Equal((0, RelativeCameraPosition.Back), (rig.yawAngle, Views.currentPosition));
        run.Host.Input.Set(pad, PadAxis.RightY, 0);
        run.Host.Input.Set(pad, PadAxis.RightX, 0.7f); // exactly to the side
        run.Host.Step(5);
        Assert.NotEqual(0, rig.yawAngle);
        run.Host.Input.Unplug(pad);
        run.Host.Step(2);
        float yaw = rig.yawAngle;
        drags.BeginDrag(1, default);
        drags.Drag(1, default, new Vector2(10, 0));
        Assert.Equal(yaw + 10, rig.yawAngle, 0.01f);
    }

    [Fact]
    public void TheFarthestSightGoesToItsLimitsStepByStep()
    {
        var eye = new SceneObject("Far").Add<Camera>(camera => camera.Far = 1000);
        eye.Object.Add<ChangeCameraDistanceRealtime>(far => far.MinDistance = 300);
        run.Host.StepUntil(() => eye.Far < 1000, limit: 2);
        run.Host.Step(5);
        Assert.Equal(940, eye.Far);
        run.Host.Step(100);
        Assert.Equal(300, eye.Far);
    }

    [Theory]
    [InlineData(RelativeCameraPosition.Back, 0)]
    [InlineData(RelativeCameraPosition.Front, 180)]
    [InlineData(RelativeCameraPosition.Right, -90)]
    [InlineData(RelativeCameraPosition.Back | RelativeCameraPosition.Left, 45)]
    [InlineData(RelativeCameraPosition.Front | RelativeCameraPosition.Right, 225)]
    [InlineData(RelativeCameraPosition.Back | RelativeCameraPosition.Front | RelativeCameraPosition.Left, 157.5f)]
    public void SidesCombine(RelativeCameraPosition position, float yaw) =>
        Assert.Equal(yaw, OutsideCameraSetting.GenerateYawAngle(position));

    [Fact]
    public void AShakeEndsWhereItBeganAlsoAcrossAPause()
    {
        var eye = new SceneObject("Shaken").Add<Camera>();
        var shake = eye.Object.Add<CameraShake>();
        shake.StartShake(shake.defaultProperties);
        run.Host.Step(5);
        Assert.NotEqual(Vector3.Zero, eye.Transform.LocalPosition);
        Clock.Scale = 0;
        run.Host.Step(5);
        Clock.Scale = 1;
        run.Host.StepSeconds(3);
        Assert.Equal((Vector3.Zero, Quaternion.Identity), (eye.Transform.LocalPosition, eye.Transform.LocalRotation));
    }
}
