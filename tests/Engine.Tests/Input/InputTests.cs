using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;

namespace Kerbline.Engine.Tests.Input;

public class InputTests
{
    [Fact]
    public void APressIsSeenForOneFrameAndShortOnesAreNotLost()
    {
        using var run = new Run();
        run.Hands.Press(Keys.W);
        run.Hands.Tap(Keys.E);
        run.Hands.Press(MouseButton.Right);
        run.Step();
        Assert.Equal((true, true, false), Look(Keys.W));
        Assert.Equal((false, true, true), Look(Keys.E));
        Assert.True(Mouse.WentDown(MouseButton.Right) && Keyboard.AnythingWentDown && Keyboard.LastDown == Keys.E);

        run.Step();
        Assert.Equal((true, false, false), Look(Keys.W));
        Assert.Equal((false, false, false), Look(Keys.E));
        Assert.False(Keyboard.AnythingWentDown);

        // Let go and pressed again between two frames.
        run.Hands.Release(Keys.W);
        run.Hands.Press(Keys.W);
        run.Step();
        Assert.Equal((true, true, true), Look(Keys.W));
    }

    [Fact]
    public void OnlyOneTakesAPress()
    {
        using var run = new Run();
        var pause = Bindings.Add("pause", Keys.Escape);
        run.Hands.Press(Keys.Escape);
        run.Step();
        Assert.True(pause.WentDown);
        Assert.True(Keyboard.Take(Keys.Escape));
        Assert.False(Keyboard.Take(Keys.Escape) || Keyboard.WentDown(Keys.Escape) || pause.WentDown || pause.IsDown);

        run.Step();
        Assert.False(pause.WentDown || pause.IsDown);
        run.Hands.Release(Keys.Escape);
        run.Hands.Tap(Keys.Escape);
        run.Step();
        Assert.True(pause.WentDown && pause.WentUp && Keyboard.Take(Keys.Escape));
    }

    [Fact]
    public void WhoWritesDoesNotDrive()
    {
        using var run = new Run();
        var throttle = Bindings.Add("throttle", Keys.W, PadButton.South);
        run.Hands.Type("lost");
        run.Step();
        Assert.Equal("", Keyboard.Typed.ToString());

        Keyboard.Typing = true;
        run.Hands.Press(Keys.W);
        run.Hands.Type("wé中");
        run.Step();
        Assert.Equal("wé中", Keyboard.Typed.ToString());
        Assert.Equal(0, throttle.Value);

        Keyboard.Typing = false;
        run.Step();
        Assert.Equal(0, throttle.Value); // the last letter is still held
        run.Hands.Release(Keys.W);
        run.Hands.Press(Keys.W);
        run.Step();
        Assert.True(throttle.WentDown);
    }

    [Fact]
    public void TheMouseCountsPixelsAndGoesOnWhileLocked()
    {
        using var run = new Run();
        run.Hands.MoveMouse(new(100, 50));
        run.Hands.MoveMouse(new(130, 40));
        run.Hands.TurnWheel(1);
        run.Hands.TurnWheel(2);
        run.Step();
        Assert.Equal((new(130, 40), new(130, 40), new(0, 3)), (Mouse.Position, Mouse.Movement, Mouse.Wheel));

        Mouse.Locked = true;
        run.Hands.MoveMouse(new(0, 40));
        run.Step();
        Assert.Equal((new(130, 40), new(-130, 0), default), (Mouse.Position, Mouse.Movement, Mouse.Wheel));
    }

    [Fact]
    public void FingersKeepTheirNumbersUntilTheyEnd()
    {
        using var run = new Run();
        run.Hands.Touch(1, new(10, 10), TouchPhase.Began);
        run.Hands.Touch(2, new(20, 20), TouchPhase.Began);
        run.Hands.Touch(2, new(25, 20), TouchPhase.Ended);
        run.Step();
        Assert.Equal("1 Began, 2 Began", Fingers());

        run.Hands.Touch(1, new(15, 10), TouchPhase.Moved);
        run.Hands.Press(MouseButton.Left);
        run.Step();
        Assert.Equal("1 Moved, 2 Ended, 0 Began", Fingers());
        Assert.Equal(new(5, 0), TouchScreen.Touches[0].Movement);

        run.Step();
        Assert.Equal("1 Still, 0 Still", Fingers());

        TouchScreen.SeveralFingers = false;
        run.Hands.Touch(3, default, TouchPhase.Began);
        run.Hands.Touch(1, default, TouchPhase.Cancelled);
        run.Hands.Release(MouseButton.Left);
        run.Step();
        Assert.Equal("1 Cancelled, 0 Ended", Fingers());
        run.Step();
        Assert.Equal("", Fingers());

        static string Fingers() =>
            string.Join(", ", TouchScreen.Touches.ToArray().Select(touch => $"{touch.Id} {touch.Phase}"));
    }

    [Fact]
    public void PadsComeAndGo()
    {
        using var run = new Run();
        var told = new List<string>();
        Pads.Plugged += pad => told.Add($"{pad.Name} {Pads.Connected.Count}");
        Pads.Unplugged += pad => told.Add($"no {pad.Name} {Pads.Connected.Count}");
        var first = run.Hands.PlugPad("first");
        var second = run.Hands.PlugPad("second");
        run.Hands.Set(first, PadButton.South, true);
        run.Hands.Set(first, PadAxis.LeftX, 1);
        run.Step();
        Assert.Same(first, Pads.Current);
        Assert.True(first.IsConnected && first.WentDown(PadButton.South) && !second.IsDown(PadButton.South));

        run.Hands.Unplug(first);
        run.Step();
        Assert.Equal(["first 1", "second 2", "no first 1"], told);
        Assert.Same(second, Pads.Current);
        Assert.False(first.IsConnected || first.IsDown(PadButton.South));
        Assert.Equal(0, first.Axis(PadAxis.LeftX));
    }

    [Theory]
    [InlineData(0.1f, 0.05f, 0, 0)] // a worn stick that does not quite come back
    [InlineData(1, 0, 1, 0)]
    [InlineData(-1, -1, -0.707f, -0.707f)]
    [InlineData(0.56f, 0, 0.5f, 0)]
    public void SticksHaveARoundDeadZone(float x, float y, float expectedX, float expectedY)
    {
        using var run = new Run();
        var pad = run.Hands.PlugPad();
        run.Hands.Set(pad, PadAxis.RightX, x);
        run.Hands.Set(pad, PadAxis.RightY, y);
        run.Step();
        Assert.Equal(expectedX, pad.Axis(PadAxis.RightX), 0.001f);
        Assert.Equal(expectedY, pad.Axis(PadAxis.RightY), 0.001f);
    }

    [Fact]
    public void TheLastDeviceChangesOnlyBetweenPresses()
    {
        using var run = new Run();
        var told = new List<InputDevice>();
        InputDevices.LastChanged += told.Add;
        var pad = run.Hands.PlugPad();
        run.Hands.Set(pad, PadAxis.LeftX, 0.3f);
        run.Hands.MoveMouse(new(5, 5));
        run.Step();
        run.Hands.Set(pad, PadButton.South, true);
        run.Step();
        Assert.Empty(told);

        run.Hands.Set(pad, PadButton.South, false);
        run.Step();
        run.Hands.MoveMouse(new(100, 5));
        run.Step();
        run.Hands.Tap(Keys.A);
        run.Step();
        Assert.Equal([InputDevice.Pad, InputDevice.Mouse, InputDevice.Keyboard], told);
    }

    [Fact]
    public void AWindowWithoutTheKeyboardHoldsNothing()
    {
        using var run = new Run();
        run.Hands.Press(Keys.W);
        run.Hands.Press(MouseButton.Left);
        run.Step();
        InputFeed.Write(new(InputEventKind.AllReleased));
        run.Step();
        Assert.False(Keyboard.IsDown(Keys.W) || Mouse.IsDown(MouseButton.Left));
        Assert.Equal(TouchPhase.Cancelled, TouchScreen.Touches[0].Phase);
    }

    [Fact]
    public void AFrameWithInputLeavesNoGarbage()
    {
        using var run = new Run();
        var steer = Bindings.Add("left", Keys.A, InputSource.Of(PadAxis.LeftX, -1));
        var pad = run.Hands.PlugPad();
        long before = 0;
        for (int frame = 0; frame < 200; frame++)
        {
            if (frame == 100)
                before = GC.GetAllocatedBytesForCurrentThread();

            run.Hands.Set(pad, PadAxis.LeftX, frame % 2);
            run.Hands.MoveMouse(new(frame, 0));
            run.Hands.Tap(Keys.A);
            run.Step();
            Assert.True(steer.WentDown);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static (bool Down, bool WentDown, bool WentUp) Look(Keys key) =>
        (Keyboard.IsDown(key), Keyboard.WentDown(key), Keyboard.WentUp(key));
}

internal sealed class Run : Host
{
    public Run() : base(new HostOptions()) => Hands = InputRobot.Make();
    public InputRobot Hands { get; }
    public void Step() => InputFeed.BeginFrame();
}
