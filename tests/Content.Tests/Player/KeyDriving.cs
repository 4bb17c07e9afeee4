using Kerbline.Content.Showroom;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Velmorin.Audio;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Tests.Player;

/// <summary>The family car on an empty floor, with nothing but keys that are pressed or not.</summary>
public sealed class KeyDriving : IDisposable
{
    private readonly HeadlessHost game = new(new HostOptions { Start = () => GameStart.Prepare(new StartChoice()) });
    private readonly HashSet<Keys> held = [];

    public KeyDriving()
    {
        Scenes.Load("floor", additive: false);
        game.StepSeconds(0.5f);
        new SceneObject("Drive").Add<TrialDrive>(drive => drive.start = new(new Vector3(30, 0, -100), 0, null));
        Assert.True(game.StepUntil(() => GameManager.Instance is { IsGameStarted: true }, limit: 20));
        game.Step(2);
        game.Input.Tap(Keys.E);
        game.StepSeconds(0.5f);
    }

    private static Car Car => (Car)GameManager.Instance!.Vehicle!;

    private static (RelativeCameraPosition From, bool HasSensor) View =>
        (CameraSettingsManager.Instance.currentPosition, Core.UI.GetWindow("ParkingSensor")!.IsVisible);

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    /// <summary>Three metres aside and fifteen ahead, as a beginner does it: a key as long as something is wrong, and then the brake.</summary>
    [Fact]
    public void ABeginnerParks()
    {
        const float side = 33, end = -82;
        for (int look = 0; look < 400 && !(Car.Transform.Position.Z > end - 0.2f && Car.Velocity < 0.05f); look++)
        {
            var (place, heading) = (Car.Transform.Position, Maths.WrapAngle(Car.Transform.Angles.Y));
            float wrong = Math.Clamp((side - place.X) * 14, -28, 28) - heading;
            Hold(Keys.D, wrong > 3);
            Hold(Keys.A, wrong < -3);
            float left = end - place.Z;
            Hold(Keys.W, Car.Velocity < 1.6f && left > 1.5f);
            Hold(Keys.S, Car.Velocity > 2.4f || left < 0.35f * Car.Velocity);
            game.Step(9); // nobody is faster
        }

        Assert.InRange(Car.Transform.Position.X, side - 0.25f, side + 0.25f);
        Assert.InRange(Car.Transform.Position.Z, end - 0.6f, end + 0.6f);
        Assert.InRange(Maths.WrapAngle(Car.Transform.Angles.Y), -5, 5);
    }

    /// <summary>A key pulls the car round a curve with about half of what its tyres hold, at any speed.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(7)]
    public void AHeldKeyNeverThrowsTheCarOffTheRoad(float seconds)
    {
        Hold(Keys.W, true);
        game.StepSeconds(seconds);
        Hold(Keys.W, false);
        Hold(Keys.D, true);
        game.StepSeconds(1);
        float yaw = Car.Transform.Angles.Y;
        game.StepSeconds(0.5f);
        float turning = Maths.WrapAngle(Car.Transform.Angles.Y - yaw) * 2 * MathF.PI / 180;
        Assert.InRange(turning * Car.Velocity, 3.5f, 6.5f); // m/s² to the side
    }

    /// <summary>It swings out with all its length, so a short press only trims it. Creeping, in yards and at docks, a key turns its wheels all the way.</summary>
    [Theory]
    [InlineData("Hollin_C12")]
    [InlineData("Grent_L8")]
    [InlineData("Grent_R460")]
    public void AShortPressTrimsALongVehicle(string vehicle)
    {
        World.Find<TrialDrive>()!.Take(vehicle);
        game.StepSeconds(1.5f);
        game.Input.Tap(Keys.E);
        game.StepSeconds(0.5f);
        Press(1);
        Assert.InRange(Car.CarController.steering, 0.95f, 1);

        Hold(Keys.W, true);
        Assert.True(game.StepUntil(() => Car.Velocity > 5.5f, limit: 20));
        Hold(Keys.W, false);
        float yaw = Car.Transform.Angles.Y;
        Press(0.5f);
        game.StepSeconds(0.2f);
        Assert.InRange(Car.CarController.steering, 0, 0.08f);
        game.StepSeconds(1);
        Assert.InRange(Maths.WrapAngle(Car.Transform.Angles.Y - yaw), 4, 9);

        void Press(float seconds)
        {
            Hold(Keys.D, true);
            game.StepSeconds(seconds);
            Hold(Keys.D, false);
        }
    }

    /// <summary>Slowly one sees how near it comes to things, and on the road what comes: not behind points and clock.</summary>
    [Fact]
    public void ALorryIsSeenFromAboveUntilItDrives()
    {
        World.Find<TrialDrive>()!.Take("Grent_L8");
        game.StepSeconds(1.5f);
        game.Input.Tap(Keys.E);
        game.StepSeconds(1);
        var rig = CameraSettingsManager.Instance.CarCamera!;
        Assert.InRange(rig.Transform.Angles.X, 32, 36);
        Hold(Keys.W, true);
        Assert.True(game.StepUntil(() => Car.Velocity > 10, limit: 20));
        Assert.InRange(rig.Transform.Angles.X, 18, 22);
        Assert.InRange(rig.camera.PointToView(Car.Transform.PointToWorld(new Vector3(0, 0, 60))).Y, 0.5f, 0.85f);
    }

    /// <summary>At walking pace within a second, and after two more still slow enough to park.</summary>
    [Fact]
    public void AHeldKeyBacksGently()
    {
        Hold(Keys.S, true);
        game.StepSeconds(1);
        Assert.InRange(-Car.DrivingDirection, 0.7f, 1.6f);
        game.StepSeconds(2);
        Assert.InRange(-Car.DrivingDirection, 1.6f, 2.5f);
        game.StepSeconds(6);
        Assert.True(Car.DrivingDirection < -4); // and who has far to go gets there
    }

    /// <summary>He begins forwards, and takes the lever over on the way without a jerk. The range of his steering stays that of the car.</summary>
    [Fact]
    public void WhoShiftsHimselfDrivesAsTheLeverStands()
    {
        PropertyKeys.CarSensitivitySteering.Value = 0.5f;
        float calmest = PlayerInput.maxSteerSensitivity;
        Hold(Keys.W, true);
        game.StepSeconds(4);
        float speed = Car.DrivingDirection;
        PropertyKeys.AutomaticGears.Value = false;
        game.StepSeconds(2);
        Assert.True(Car.DrivingDirection > speed + 1);
        Assert.Equal(calmest, PlayerInput.maxSteerSensitivity);

        Hold(Keys.W, false);
        World.Find<TrialDrive>()!.Take("Pelka_S");
        game.StepSeconds(1.5f);
        Car.CanDrive = false; // a countdown holds him
        game.Input.Tap(Keys.R);
        game.StepSeconds(0.5f);
        game.Input.Tap(Keys.R);
        game.Input.Tap(Keys.E);
        game.StepSeconds(0.5f);
        Car.CanDrive = true;
        Hold(Keys.W, true);
        game.StepSeconds(2);
        Assert.True(Car.DrivingDirection > 3);
    }

    [Fact]
    public void EachViewShowsTheRoadAhead()
    {
        (string, CameraType)[] views =
        [
            ("Center", CameraType.Outside), ("Bonnet", CameraType.Outside), ("Bonnet", CameraType.Cabin), ("Back", CameraType.Outside)
        ];
        foreach (var (position, type) in views)
        {
            game.Input.Tap(Keys.C);
            game.StepSeconds(1.5f);
            var driver = Car.Object.GetInChildren<VehicleFigure>()!.Driver!;
            Assert.Equal(type != CameraType.Cabin, driver.Enabled);
            Assert.Equal((position, type), (CameraSettingsManager.Instance.currentPosition.ToString(), CameraSettingsManager.Instance.currentType));
            var seen = CameraSettingsManager.Instance.GetCurrentCamera()!.PointToView(Car.Transform.Position + 7 * Car.Transform.Forward);
            Assert.True(seen is { X: > 0.2f and < 0.8f, Y: > 0 and < 1, Z: > 0 }, $"{position}, {type}: the road lies at {seen}.");
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheViewStaysAsItWasTurnedUntilItsKeyBringsTheUsualOneBack(bool byStick)
    {
        for (int i = 0; i < 3; i++)
        {
            game.Input.Tap(Keys.C);
            game.Step(2);
        }

        Assert.Equal(CameraType.Cabin, CameraSettingsManager.Instance.currentType);
        World.Find<TrialDrive>()!.Take("Pelka_S"); // the next drive begins outside again
        game.StepSeconds(1.5f);
        float pitch = CameraSettingsManager.Instance.CarCamera!.pitchAngle;
        if (byStick)
            PushStick();
        else
            DragMouse();

        var rig = CameraSettingsManager.Instance.CarCamera!;
        float turned = rig.yawAngle;
        Assert.Equal(byStick, rig.pitchAngle > pitch); // upwards; the mouse moves to the side alone
        game.StepSeconds(1);
        Assert.Equal((RelativeCameraPosition.Free, turned), (CameraSettingsManager.Instance.currentPosition, rig.yawAngle));
        Assert.InRange(MathF.Abs(turned), 10, 170);

        game.Input.Tap(Keys.C);
        game.StepSeconds(1.5f);
        Assert.Equal((RelativeCameraPosition.Back, 0f), (CameraSettingsManager.Instance.currentPosition, rig.yawAngle));
        Assert.InRange(Vector3.Dot(rig.camera.Transform.Forward, Car.Transform.Forward), 0.8f, 1);

        void PushStick()
        {
            var pad = game.Input.PlugPad();
            Push(pad, 0.9f, 0.2f);
            game.StepSeconds(0.3f);
            Push(pad, 0, 0);
            game.Step(3);
        }

        void DragMouse()
        {
            var middle = new Vector2(Display.Width, Display.Height) / 2;
            game.Input.MoveMouse(middle);
            game.Input.Press(MouseButton.Left);
            for (int i = 0; i < 20; i++)
            {
                game.Step();
                game.Input.MoveMouse(middle + new Vector2(10 * i, 0));
            }

            game.Input.Release(MouseButton.Left);
            game.Step(3);
        }
    }

    [Fact]
    public void TheStickPushedUpwardsLetsTheDriverLookUp()
    {
        for (int i = 0; i < 3; i++)
        {
            game.Input.Tap(Keys.C);
            game.Step(2);
        }

        var eyes = CameraSettingsManager.Instance.CabCamera!.Transform;
        game.StepSeconds(1);
        float before = eyes.Forward.Y;
        var pad = game.Input.PlugPad();
        Push(pad, 0.1f, 0.9f);
        game.StepSeconds(0.5f);
        Assert.True(eyes.Forward.Y > before + 0.02f, $"{before}, then {eyes.Forward.Y}");

        // He lets it go in another view, and sits there again.
        game.Input.Tap(Keys.C);
        game.Step(2);
        Push(pad, 0, 0);
        game.StepSeconds(2);
        Assert.Equal(before, eyes.Forward.Y, 0.005f);
    }

    [Fact]
    public void TheHornIsAsLoudAsThePlayerWantsEffects()
    {
        Core.Audio.SetVolume(0.25f, AudioType.Sfx);
        game.Input.Tap(Keys.H);
        game.Step();
        Assert.Equal((true, 0.25f), (Car.SoundController!.CarHornSource!.IsPlaying, Car.SoundController.CarHornSource.Volume));
    }

    /// <summary>
    /// The view does not turn round, so his left stays left. It comes down as soon as he drives off, and the sensor gives its place back to the
    /// map; after a mere touch of the reverse that is at once. Whoever backs a second time goes to and fro: in a forward gear he sees both ends
    /// and the way ahead.
    /// </summary>
    [Fact]
    public void BackwardsHeLooksDownOnWhatLiesBehindUntilHeDrivesOff()
    {
        Back(metres: 3);
        game.StepSeconds(3);
        var behind = Seen(new Vector3(0, 0, -10));
        Assert.True(behind is { X: > 0.4f and < 0.6f, Y: > 0.1f and < 0.9f, Z: > 0 }, $"What lies 10 m behind is seen at {behind}.");
        Assert.True(Seen(new Vector3(-2, 0, -5)).X < behind.X);
        Drive(1);
        Assert.Equal((RelativeCameraPosition.Front, true), View);
        Drive(1.5f);
        Assert.Equal((RelativeCameraPosition.Back, false), View);

        Back();
        game.StepSeconds(3);
        Drive(5);
        Assert.Equal((RelativeCameraPosition.Front, true), View);
        Assert.InRange(Seen(Vector3.Zero).Y, 0.35f, 0.55f);
        Assert.InRange(Seen(new Vector3(0, 0, 12)).Y, 0.6f, 0.88f);
        Drive(9);
        Assert.Equal((RelativeCameraPosition.Back, false), View);

        Back();
        Assert.Equal((RelativeCameraPosition.Front, true), View);
        Drive(1);
        Assert.Equal((RelativeCameraPosition.Back, false), View);

        void Back(float metres = 0)
        {
            Hold(Keys.W, false);
            Assert.True(game.StepUntil(() => Car.Velocity < 0.05f, limit: 8)); // it rolls out
            Hold(Keys.S, true);
            float start = Car.Transform.Position.Z;
            Assert.True(game.StepUntil(() => Car.DrivingDirection < -0.5f && Car.Transform.Position.Z <= start - metres, limit: 5));
            Hold(Keys.S, false);
        }

        void Drive(float metres)
        {
            for (float start = Car.Transform.Position.Z; Car.Transform.Position.Z < start + metres; game.Step())
                Hold(Keys.W, Car.DrivingDirection < 2);
        }

        static Vector3 Seen(Vector3 place) => CameraSettingsManager.Instance.GetCurrentCamera()!.PointToView(Car.Transform.PointToWorld(place));
    }

    /// <summary>For those who like that better, as far off and as high as from behind.</summary>
    [Fact]
    public void BackwardsWhoeverWantsItLooksBackFromTheFront()
    {
        PropertyKeys.ReverseView.Value = (int)ReverseView.FromFront;
        var rig = CameraSettingsManager.Instance.CarCamera!;
        var usual = (rig.distance, rig.pitchAngle);
        Hold(Keys.S, true);
        Assert.True(game.StepUntil(() => Car.DrivingDirection < -1.5f, limit: 5));
        Hold(Keys.S, false);
        game.StepSeconds(3);
        Assert.Equal(usual, (rig.distance, rig.pitchAngle));
        Assert.InRange(Car.Transform.PointToLocal(rig.camera.Transform.Position).Z, 5, 15);
        Assert.InRange(Vector3.Dot(rig.camera.Transform.Forward, Car.Transform.Forward), -1, -0.9f);
    }

    [Fact]
    public void FromOutsideOneSeesTheSteeringWheelTurn()
    {
        var wheel = Car.Object.GetInChildren<SteeringWheel>()!.Transform;
        var column = Quaternion.Conjugate(wheel.LocalRotation);
        Hold(Keys.D, true);
        Assert.True(game.StepUntil(() => Car.CarController!.steering > 0.2f, limit: 2));
        game.Step();
        var top = Vector3.Transform(Vector3.UnitY, column * wheel.LocalRotation);
        Assert.InRange(top.X, 0.5f, 1); // to the right
    }

    private void Push(Pad pad, float right, float up)
    {
        game.Input.Set(pad, PadAxis.RightX, right);
        game.Input.Set(pad, PadAxis.RightY, up);
    }

    private void Hold(Keys key, bool isWanted)
    {
        if (isWanted && held.Add(key))
            game.Input.Press(key);
        else if (!isWanted && held.Remove(key))
            game.Input.Release(key);
    }
}
