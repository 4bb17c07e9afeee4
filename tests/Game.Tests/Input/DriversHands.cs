using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace Kerbline.Game.Tests.Input;

/// <summary>Keys, pads and pedals on the screen feed the same values, and the one that was used last counts.</summary>
public sealed class DriversHands : IDisposable
{
    private readonly HeadlessHost game = new();

    public DriversHands()
    {
        Bindings.Add(DriverActions.Accelerate, Keys.W);
        Bindings.Add(DriverActions.SteerLeft, Keys.A);
        Bindings.Add(DriverActions.SteerRight, Keys.D);
        Bindings.Add(DriverActions.BlinkerLeft, PadButton.LeftShoulder);
        var hands = new SceneObject("Hands");
        hands.Add<KeySteer>();
        hands.Add<KeyPedal>(pedal => pedal.name = ControlNames.Throttle);
        hands.Add<ControllerSteer>();
        hands.Add<ControllerThrottle>();
        hands.Add<ControllerBrake>();
        InputManager.SetProfileState(ProfileState.Gameplay);
    }

    private static PlayerInput Player => PlayerInput.Instance;

    public void Dispose()
    {
        Assert.Empty(game.Errors);
        game.Dispose();
    }

    [Fact]
    public void ADiagnosisReadsPadsAsTheyCount()
    {
        var diagnosis = new SceneObject("Diagnosis").Add<PadController>();
        var pad = game.Input.PlugPad("XBOX 360 For Windows");
        game.Input.Set(pad, PadButton.South, true);
        game.Input.Set(pad, PadAxis.LeftX, 0.8f);
        game.Input.Set(pad, PadAxis.LeftY, 0.1f);
        game.Step(2);
        Assert.Equal((true, true), (diagnosis.KnownPad(0), diagnosis.isDown(ControllerButtons.BUTA)));
        Assert.Equal(0.8f, diagnosis.getAnalog(ControllerAnalogs.LEFTX), 2);
        Assert.Equal(0, diagnosis.getAnalog(ControllerAnalogs.LEFTY)); // a stick never rests exactly in the middle
        game.Step();
        Assert.False(diagnosis.isPressed(0, ControllerButtons.BUTA)); // only in its first frame

        game.Input.PlugPad("Unknown");
        game.Step(2);
        Assert.Contains("+++DONT HAVE A HANDLER FOR THIS GAMEPAD+++", diagnosis.Describe());
    }

    [Fact]
    public void TheLastUsedOneDrives()
    {
        var pad = game.Input.PlugPad();
        game.Input.Press(Keys.W);
        game.StepSeconds(0.5f);
        Assert.Equal(1, Player.Throttle);

        game.Input.Set(pad, PadAxis.RightTrigger, 0.5f);
        game.Step(2);
        Assert.InRange(Player.Throttle, 0.4f, 0.5f);

        game.Input.Release(Keys.W);
        game.Step(30);
        Assert.InRange(Player.Throttle, 0.4f, 0.5f);
        game.Input.Unplug(pad);
        game.Step(2);
        Assert.Equal(0, Player.Throttle); // nobody's foot is on it any more

        game.Input.Press(Keys.W);
        game.StepSeconds(0.5f);
        Assert.Equal(1, Player.Throttle);
    }

    /// <summary>The trigger tells nothing new as long as it is held.</summary>
    [Fact]
    public void AButtonOfASecondPadTakesNoPedalFromUnderHisFoot()
    {
        var (own, other) = (game.Input.PlugPad(), game.Input.PlugPad());
        game.Input.Set(own, PadAxis.RightTrigger, 1);
        game.Step(2);
        game.Input.Set(other, PadButton.Guide, true);
        game.Step(3);
        Assert.Equal(1, Player.Throttle);
        game.Input.Set(other, PadAxis.RightTrigger, 0.6f);
        game.Step(3);
        Assert.InRange(Player.Throttle, 0.5f, 0.6f); // now he drives
        game.Input.Unplug(other);
        game.Step(3);
        Assert.Equal(1, Player.Throttle);
    }

    /// <summary>It lies beside the keyboard.</summary>
    [Fact]
    public void AWornStickTakesNoWheelOutOfHisHands()
    {
        var pad = game.Input.PlugPad();
        game.Input.Press(Keys.D);
        game.StepSeconds(0.7f);
        foreach (float push in (float[])[0.13f, 0.11f, 0.15f])
        {
            game.Input.Set(pad, PadAxis.LeftX, push);
            game.Step(2);
            Assert.Equal(1, Player.Steer);
        }
    }

    [Fact]
    public void AFingerOnAPedalDrivesUntilItLeaves()
    {
        new SceneObject("Pointers").Add<InterfaceInput>();
        var screen = new SceneObject("Screen").Add<Sheet>().Object.GetOrAdd<Area>();
        var plate = screen.Add<PlateWidget>(ControlNames.Throttle);
        plate.Area.SetFromTop(0, 0, 200, 200);
        plate.Object.Add<Pedal>();
        game.Step();
        var on = plate.Area.ToScreen(plate.Area.Rect.Centre);
        var off = on + new Vector2(500, 0);

        game.Input.MoveMouse(on);
        game.Step(2);
        Assert.Equal(0, Player.Throttle); // a mouse that only passes over it
        game.Input.MoveMouse(off);
        game.Input.Press(MouseButton.Left); // to turn the view
        game.Input.MoveMouse(on);
        game.Step();
        game.Input.Release(MouseButton.Left);
        game.Step(2);
        Assert.Equal(0, Player.Throttle);
        game.Input.MoveMouse(off);
        game.Input.Touch(1, off, TouchPhase.Began);
        game.Step();
        game.Input.Touch(1, on, TouchPhase.Moved);
        game.Step(2);
        Assert.Equal(1, Player.Throttle);
        game.Input.Touch(1, off, TouchPhase.Moved);
        game.Step(2);
        Assert.Equal(0, Player.Throttle);
    }

    /// <summary>Also in the slow motion after a rewind: it is there so that he can steer in time.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(0.1f)]
    public void KeysTurnTheWheelsGentlyAndPadsExactly(float speedOfTime)
    {
        Clock.Scale = speedOfTime;
        game.Input.Press(Keys.D);
        game.Step(6);
        Assert.InRange(Player.Steer, 0.1f, 0.4f);
        game.StepSeconds(0.5f);
        Assert.Equal(1, Player.Steer);

        game.Input.Release(Keys.D);
        game.Input.Press(Keys.A);
        game.Step(6);
        Assert.InRange(Player.Steer, 0, 0.6f); // through the middle
        game.StepSeconds(0.8f);
        Assert.Equal(-1, Player.Steer);

        var pad = game.Input.PlugPad();
        game.Step();
        game.Input.Set(pad, PadAxis.LeftX, 1);
        game.Step(2);
        Assert.Equal(1, Player.Steer);
    }

    /// <summary>Ten pictures a second: most taps are over when the next one comes.</summary>
    [Fact]
    public void ATapMovesPedalAndWheelsAlsoBetweenTwoPictures()
    {
        game.FrameTime = 0.1f;
        game.Input.Tap(Keys.W);
        game.Input.Tap(Keys.D);
        game.Step();
        Assert.Equal((true, true), (Player.Throttle > 0, Player.Steer > 0));
        game.Step(2);
        Assert.Equal((0, 0), (Player.Throttle, Player.Steer));
    }

    /// <summary>The car has hardly moved on meanwhile.</summary>
    [Fact]
    public void WhenThePictureStandsForAMomentAHeldKeyTurnsTheWheelsOnlyALittle()
    {
        game.Input.Press(Keys.D);
        game.Step(frameTime: 3);
        Assert.InRange(Player.Steer, 0.1f, 0.4f);
    }

    [Fact]
    public void AWindowTakesTheKeysAndAGivenButtonDoesNothingElse()
    {
        var pad = game.Input.PlugPad();
        game.Step();
        game.Input.Set(pad, PadButton.LeftShoulder, true); // a blinker by the player's choice, else a brake
        game.Input.Set(pad, PadButton.RightShoulder, true);
        game.Step(2);
        Assert.Equal((0, 1), (Player.Brakes, Player.Throttle));

        InputManager.SetProfileState(ProfileState.Menu);
        game.Input.Press(Keys.D);
        game.StepSeconds(0.5f);
        Assert.Equal((0, 0), (Player.Throttle, Player.Steer));

        InputManager.SetProfileState(ProfileState.Gameplay); // the key is still held, and nothing has steered yet
        game.StepSeconds(0.7f);
        Assert.Equal(1, Player.Steer);
    }

    [Fact]
    public void TheGameCanTakeTheWheel()
    {
        game.Input.Press(Keys.W);
        game.StepSeconds(0.5f);
        (Player.UseRemote, Player.remoteBrakes) = (true, 1);
        Assert.Equal((0, 1), (Player.Throttle, Player.Brakes));
        Player.UseRemote = false;
        Assert.Equal((1, 0), (Player.Throttle, Player.Brakes));
    }
}
