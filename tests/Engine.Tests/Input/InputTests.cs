using Kerbline.Engine.Hosting;
using Kerbline.Engine.Input;

namespace Kerbline.Engine.Tests.Input;

public class InputTests
{
    [Fact]
    public void APressIsSeenForOneFrameAndShortOnesAreNotLost()
    {
        using var game = new HeadlessHost();
        game.Input.Press(Keys.W);
        game.Input.Tap(Keys.E);
        game.Input.Press(MouseButton.Right);
        game.Step();
        Assert.Equal((true, true, false), Look(Keys.W));
        Assert.Equal((false, true, true), Look(Keys.E));
        Assert.True(Mouse.WentDown(MouseButton.Right) && Keyboard.AnythingWentDown && Keyboard.LastDown == Keys.E);

        game.Step();
        Assert.Equal((true, false, false), Look(Keys.W));
        Assert.Equal((false, false, false), Look(Keys.E));
        Assert.False(Keyboard.AnythingWentDown);

        // Let go and pressed again between two frames.
        game.Input.Release(Keys.W);
        game.Input.Press(Keys.W);
        game.Step();
        Assert.Equal((true, true, true), Look(Keys.W));
    }

    [Fact]
    public void OnlyOneTakesAPress()
    {
        using var game = new HeadlessHost();
        var pause = Bindings.Add("pause", Keys.Escape);
        game.Input.Press(Keys.Escape);
        game.Step();
        Assert.True(pause.WentDown);
        Assert.True(Keyboard.Take(Keys.Escape));
        Assert.False(Keyboard.Take(Keys.Escape) || Keyboard.WentDown(Keys.Escape) || pause.WentDown || pause.IsDown);

        game.Step();
        Assert.False(pause.WentDown || pause.IsDown);
        game.Input.Release(Keys.Escape);
        game.Input.Tap(Keys.Escape);
        game.Step();
        Assert.True(pause.WentDown && pause.WentUp && Keyboard.Take(Keys.Escape));
    }

    [Fact]
    public void WhoWritesDoesNotDrive()
    {
        using var game = new HeadlessHost();
        var throttle = Bindings.Add("throttle", Keys.W, PadButton.South);
        game.Input.Type("lost");
        game.Step();
        Assert.Equal("", Keyboard.Typed.ToString());

        Keyboard.Typing = true;
        game.Input.Press(Keys.W);
        game.Input.Type("wé中");
        game.Step();
        Assert.Equal("wé中", Keyboard.Typed.ToString());
        Assert.Equal(0, throttle.Value);

        Keyboard.Typing = false;
        game.Step();
        Assert.Equal(0, throttle.Value); // the last letter is still held
        game.Input.Release(Keys.W);
        game.Input.Press(Keys.W);
        game.Step();
        Assert.True(throttle.WentDown);
    }

    [Fact]
    public void TheMouseCountsPixelsAndGoesOnWhileLocked()
    {
        using var game = new HeadlessHost();
        game.Input.MoveMouse(new(100, 50));
        game.Input.MoveMouse(new(130, 40));
        game.Input.TurnWheel(1);
        game.Input.TurnWheel(2);
        game.Step();
        Assert.Equal((new(130, 40), new(130, 40), new(0, 3)), (Mouse.Position, Mouse.Movement, Mouse.Wheel));

        Mouse.Locked = true;
        game.Input.MoveMouse(new(0, 40));
        game.Step();
        Assert.Equal((new(130, 40), new(-130, 0), default), (Mouse.Position, Mouse.Movement, Mouse.Wheel));
    }

    [Fact]
    public void FingersKeepTheirNumbersUntilTheyEnd()
    {
        using var game = new HeadlessHost();
        game.Input.Touch(1, new(10, 10), TouchPhase.Began);
        game.Input.Touch(2, new(20, 20), TouchPhase.Began);
        game.Input.Touch(2, new(25, 20), TouchPhase.Ended);
        game.Step();
        Assert.Equal("1 Began, 2 Began", Fingers());

        game.Input.Touch(1, new(15, 10), TouchPhase.Moved);
        game.Input.Press(MouseButton.Left);
        game.Step();
        Assert.Equal("1 Moved, 2 Ended, 0 Began", Fingers());
        Assert.Equal(new(5, 0), TouchScreen.Touches[0].Movement);

        game.Step();
        Assert.Equal("1 Still, 0 Still", Fingers());

        TouchScreen.SeveralFingers = false;
        game.Input.Touch(3, default, TouchPhase.Began);
        game.Input.Touch(1, default, TouchPhase.Cancelled);
        game.Input.Release(MouseButton.Left);
        game.Step();
        Assert.Equal("1 Cancelled, 0 Ended", Fingers());
        game.Step();
        Assert.Equal("", Fingers());

        static string Fingers() =>
            string.Join(", ", TouchScreen.Touches.ToArray().Select(touch => $"{touch.Id} {touch.Phase}"));
    }

    [Fact]
    public void PadsComeAndGo()
    {
        using var game = new HeadlessHost();
        var told = new List<string>();
        Pads.Plugged += pad => told.Add($"{pad.Name} {Pads.Connected.Count}");
        Pads.Unplugged += pad => told.Add($"no {pad.Name} {Pads.Connected.Count}");
        var first = game.Input.PlugPad("first");
        var second = game.Input.PlugPad("second");
        game.Input.Set(first, PadButton.South, true);
        game.Input.Set(first, PadAxis.LeftX, 1);
        game.Step();
        Assert.Same(first, Pads.Current);
        Assert.True(first.IsConnected && first.WentDown(PadButton.South) && !second.IsDown(PadButton.South));

        game.Input.Unplug(first);
        game.Step();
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
        using var game = new HeadlessHost();
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, PadAxis.RightX, x);
        game.Input.Set(pad, PadAxis.RightY, y);
        game.Step();
        Assert.Equal(expectedX, pad.Axis(PadAxis.RightX), 0.001f);
        Assert.Equal(expectedY, pad.Axis(PadAxis.RightY), 0.001f);
    }

    [Fact]
    public void TheLastDeviceChangesOnlyBetweenPresses()
    {
        using var game = new HeadlessHost();
        var told = new List<InputDevice>();
        InputDevices.LastChanged += told.Add;
        var pad = game.Input.PlugPad();
        game.Input.Set(pad, PadAxis.LeftX, 0.3f);
        game.Input.MoveMouse(new(5, 5));
        game.Step();
        game.Input.Set(pad, PadButton.South, true);
        game.Step();
        Assert.Empty(told);

        game.Input.Set(pad, PadButton.South, false);
        game.Step();
        game.Input.MoveMouse(new(100, 5));
        game.Step();
        game.Input.Tap(Keys.A);
        game.Step();
        Assert.Equal([InputDevice.Pad, InputDevice.Mouse, InputDevice.Keyboard], told);
    }

    [Fact]
    public void AWindowWithoutTheKeyboardHoldsNothing()
    {
        using var game = new HeadlessHost();
        game.Input.Press(Keys.W);
        game.Input.Press(MouseButton.Left);
        game.Step();
        game.Input.Focus(false);
        game.Step();
        Assert.False(Keyboard.IsDown(Keys.W) || Mouse.IsDown(MouseButton.Left));
        Assert.Equal(TouchPhase.Cancelled, TouchScreen.Touches[0].Phase);
    }

    [Fact]
    public void ChosenKeysAreKept()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var options = new HostOptions { UserFolder = folder };
        using (var game = new HeadlessHost(options))
        {
            var horn = Bindings.Add("horn", Keys.H, PadButton.LeftStick);
            Assert.Same(horn, Bindings.Add("horn"));
            horn.Sources = [Keys.Space, InputSource.Of(PadAxis.LeftTrigger, 1)];
            Assert.Same(horn, Bindings.UsedBy(Keys.Space));
            Assert.Null(Bindings.UsedBy(Keys.Space, except: horn));
            Bindings.Add("wipers", Keys.T).Sources = [];
            Bindings.Save();
        }

        using (var game = new HeadlessHost(options))
        {
            var horn = Bindings.Add("horn", Keys.H, PadButton.LeftStick);
            Assert.Equal([Keys.Space, InputSource.Of(PadAxis.LeftTrigger, 1)], horn.Sources);
            Assert.Equal(InputSource.Of(PadAxis.LeftTrigger, 1), horn.For(InputDevice.Pad));
            Assert.Null(horn.For(InputDevice.Mouse));
            Assert.Empty(Bindings.Add("wipers", Keys.T).Sources);
            Bindings.ResetAll();
            Bindings.Save();
        }

        using (var game = new HeadlessHost(options))
            Assert.Equal([Keys.H], Bindings.Add("horn", Keys.H).Sources);

        Directory.Delete(folder, true);
    }

    /// <summary>Two things on one key: neither can be done alone, and nothing tells why.</summary>
    [Fact]
    public void AChosenKeyStaysAloneWhenANewerGameHasAnotherUseForIt()
    {
        string folder = Directory.CreateTempSubdirectory().FullName;
        var options = new HostOptions { UserFolder = folder };
        using (var game = new HeadlessHost(options))
        {
            Bindings.Add("horn", Keys.H).Sources = [Keys.K];
            Bindings.Save();
        }

        using (var game = new HeadlessHost(options))
        {
            var doors = Bindings.Add("doors", Keys.O, Keys.K);
            Assert.Equal([Keys.K], Bindings.Add("horn", Keys.H).Sources);
            Assert.Equal([Keys.O], doors.Sources);
            Assert.Empty(Bindings.Add("cruise control", Keys.K).Sources);
        }

        Directory.Delete(folder, true);
    }

    [Fact]
    public void AListenerHearsOnePressAndNobodyElseDoes()
    {
        using var game = new HeadlessHost();
        var pad = game.Input.PlugPad();
        var brake = Bindings.Add("brake", Keys.S, InputSource.Of(PadAxis.LeftTrigger, 1));
        game.Step();

        var key = Bindings.Listen(InputDevice.Keyboard);
        game.Input.Press(Keys.S);
        game.Step();
        Assert.Equal(Keys.S, key.Result);
        Assert.False(brake.IsDown || brake.WentDown || Keyboard.WentDown(Keys.S));

        var push = Bindings.Listen(InputDevice.Pad);
        game.Input.Tap(Keys.A);
        game.Input.Set(pad, PadAxis.LeftTrigger, 0.8f);
        game.Input.Set(pad, PadAxis.LeftTrigger, 0.9f);
        game.Step();
        Assert.Equal(InputSource.Of(PadAxis.LeftTrigger, 1), push.Result);
        Assert.False(brake.IsDown);
        game.Input.Set(pad, PadAxis.LeftTrigger, 0);
        game.Input.Set(pad, PadAxis.LeftTrigger, 1);
        game.Step();
        Assert.True(brake.WentDown);

        var button = Bindings.Listen(InputDevice.Pad, buttonsOnly: true);
        game.Input.Set(pad, PadAxis.RightTrigger, 1);
        game.Step();
        Assert.Equal((false, 1f), (button.IsDone, pad.Axis(PadAxis.RightTrigger)));

        var none = Bindings.Listen(InputDevice.Pad);
        game.Input.Tap(Keys.Escape);
        game.Step();
        Assert.True(none.IsDone && none.Error != null && !Keyboard.WentDown(Keys.Escape));
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData("key:Escape", true)]
    [InlineData("mouse:Right", true)]
    [InlineData("pad:LeftX-", true)]
    [InlineData("pad:LeftShoulder", true)]
    [InlineData("key:27", false)]
    [InlineData("key:None", false)]
    [InlineData("pad:LeftX", false)]
    [InlineData("wheel:Left", false)]
    [InlineData("", false)]
    public void SourcesHaveATextForm(string text, bool isKnown)
    {
        Assert.Equal(isKnown, InputSource.TryParse(text, out var source));
        if (isKnown)
            Assert.Equal(text, source.ToString());
    }

    [Fact]
    public void AFrameWithInputLeavesNoGarbage()
    {
        using var game = new HeadlessHost();
        var steer = Bindings.Add("left", Keys.A, InputSource.Of(PadAxis.LeftX, -1));
        var pad = game.Input.PlugPad();
        long before = 0;
        for (int frame = 0; frame < 200; frame++)
        {
            if (frame == 100)
                before = GC.GetAllocatedBytesForCurrentThread();

            game.Input.Set(pad, PadAxis.LeftX, frame % 2);
            game.Input.MoveMouse(new(frame, 0));
            game.Input.Tap(Keys.A);
            InputFeed.BeginFrame();
            Assert.True(steer.WentDown);
        }

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private static (bool Down, bool WentDown, bool WentUp) Look(Keys key) =>
        (Keyboard.IsDown(key), Keyboard.WentDown(key), Keyboard.WentUp(key));
}
