using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using BoxShape = Kerbline.Engine.Physics.BoxShape;

namespace Kerbline.Engine.Tests.Interface;

public class PointerTests
{
    [Fact]
    public void AClickComesInOrderAndCountsWhereItHappened()
    {
        using var screen = new Screen();
        var told = new List<string>();
        TestControl.Make(screen.Ground, "a", new(100, 100, 200, 100), told);
        TestControl.Make(screen.Ground, "b", new(400, 100, 200, 100), told);
        screen.Step();

        // All within one frame; the mouse is long gone when it begins.
        screen.Hands.MoveMouse(new(150, 150));
        screen.Hands.Press(MouseButton.Left);
        screen.Hands.Release(MouseButton.Left);
        screen.Hands.MoveMouse(new(1000, 900));
        screen.Step();
        Assert.Equal(["a entered", "a pressed", "a released", "a clicked 1", "a left"], told);

        told.Clear();
        screen.Hands.MoveMouse(new(150, 150));
        screen.Hands.Press(MouseButton.Left);
        screen.Step();
        screen.Hands.MoveMouse(new(450, 150));
        screen.Step();
        screen.Hands.Release(MouseButton.Left);
        screen.Step();
        Assert.Equal(["a entered", "a pressed", "a left", "b entered", "a released"], told);
    }

    [Fact]
    public void SeveralFingersHoldSeveralThings()
    {
        using var screen = new Screen();
        var throttle = TestControl.Make(screen.Ground, "throttle", new(0, 0, 100, 100));
        var horn = TestControl.Make(screen.Ground, "horn", new(200, 0, 100, 100));
        screen.Step();
        screen.Hands.Touch(1, new(50, 50), TouchPhase.Began);
        screen.Hands.Touch(2, new(250, 50), TouchPhase.Began);
        screen.Step();
        Assert.Equal((ControlState.Pressed, ControlState.Pressed), (throttle.State, horn.State));
        Assert.True(screen.Input.IsPointerOnInterface(2) && !screen.Input.IsPointerOnInterface());

        screen.Hands.Touch(2, new(250, 50), TouchPhase.Ended);
        screen.Hands.Focus(false);
        screen.Step();
        Assert.Equal(["throttle entered", "throttle pressed", "throttle released", "throttle left"], throttle.Told);
        Assert.Equal(["horn entered", "horn pressed", "horn released", "horn clicked 1", "horn left"], horn.Told);
    }

    [Theory]
    [InlineData("open", true)]
    [InlineData("covered", false)]
    [InlineData("modal", false)]
    [InlineData("passing group", false)]
    [InlineData("clipped", false)]
    [InlineData("hidden", false)]
    public void OnlyTheTopmostIsMet(string how, bool isMet)
    {
        using var screen = new Screen();
        var window = screen.Ground.Add<Area>("window");
        window.Fill();
        var button = TestControl.Make(window, "button", new(100, 100, 200, 100));
        switch (how)
        {
            case "covered":
                TestControl.Make(screen.Ground, "cover", new(0, 0, 500, 500));
                break;
            case "modal":
                screen.AddSheet(5, modal: true);
                break;
            case "passing group":
                window.Object.Add<ElementGroup>().TakesPointers = false;
                break;
            case "clipped":
                window.Clips = true;
                window.Fill(new Margins(400));
                button.Area.Position -= new Vector2(400);
                break;
            case "hidden":
                window.Object.Active = false;
                break;
        }

        screen.Step();
        Assert.Equal(isMet, screen.Hands.Click(button.Object));
        screen.Step();
        Assert.Equal(isMet, button.Told.Contains("button clicked 1"));
    }

    [Fact]
    public void AWindowThatClosesUnderThePressKeepsItFromTheWorld()
    {
        using var screen = new Screen();
        var box = new SceneObject("box") { Transform = { Position = new(0, 0, 20) } };
        box.Add<BoxShape>(shape => shape.Size = new(10));
        var thing = box.Add<Thing>();
        new SceneObject("camera").Add<Camera>();
        var button = TestControl.Make(screen.Ground, "close", new(900, 500, 100, 100));
        button.Click = () => button.Object.Active = false;
        screen.Step();
        Assert.True(screen.Hands.Click(button.Object));
        screen.Step();
        Assert.True(screen.Input.IsPointerOnInterface());
        Assert.Equal(0, thing.Clicks);

        Assert.True(screen.Hands.Click(box));
        screen.Step();
        Assert.False(screen.Input.IsPointerOnInterface());
        Assert.Equal(1, thing.Clicks);
        Assert.NotNull(thing.SeenBy);
    }

    [Fact]
    public void ADragBeginsAfterItsWayAndEndsAfterTheClick()
    {
        using var screen = new Screen();
        var knob = TestControl.Make(screen.Ground, "knob", new(100, 100, 200, 100));
        var drag = knob.Object.Add<DragRecorder>();
        drag.Told = knob.Told;
        screen.Step();
        Drag(new(150, 150), new Vector2(158, 150), new Vector2(180, 150), new Vector2(190, 150));
        Assert.Equal(
            ["knob entered", "knob pressed", "drag 30", "by 30", "by 10", "knob released", "knob clicked 1", "drag ended"],
            knob.Told);

        knob.Told.Clear();
        drag.StartsAtOnce = true;
        Drag(new(190, 150), new Vector2(191, 150));
        Assert.Equal(["knob pressed", "drag 1", "by 1", "knob released", "knob clicked 1", "drag ended"], knob.Told);

        void Drag(Vector2 from, params ReadOnlySpan<Vector2> places)
        {
            screen.Hands.MoveMouse(from);
            screen.Hands.Press(MouseButton.Left);
            screen.Step();
            foreach (var place in places)
            {
                screen.Hands.MoveMouse(place);
                screen.Step();
            }

            screen.Hands.Release(MouseButton.Left);
            screen.Step();
        }
    }

    [Fact]
    public void ControlsShowTheirState()
    {
        using var screen = new Screen();
        var window = screen.Ground.Add<Area>("window");
        window.Fill();
        var group = window.Object.Add<ElementGroup>();
        var button = TestControl.Make(window, "button", new(100, 100, 200, 100));
        screen.Step();
        screen.Hands.MoveMouse(new(150, 150));
        screen.Step();
        screen.Hands.Press(MouseButton.Left);
        screen.Step();
        group.Interactive = false;
        Assert.Equal(ControlState.Off, button.State);
        group.Interactive = true;
        screen.Hands.Release(MouseButton.Left);
        screen.Hands.MoveMouse(new(900, 900));
        screen.Step();
        Assert.Equal(
            [
                ControlState.Normal, ControlState.Hovered, ControlState.Pressed, ControlState.Off, ControlState.Pressed,
                ControlState.Hovered, ControlState.Focused
            ],
            button.States);
    }

    /// <summary>Controls of a covered window keep their colours, so each has to hear that it is off itself.</summary>
    [Fact]
    public void WhatIsSwitchedOffUnderACoverIsTold()
    {
        using var screen = new Screen();
        var button = TestControl.Make(screen.Ground, "button", new(100, 100, 200, 100));
        screen.Ground.Object.GetOrAdd<ElementGroup>().Interactive = false;
        button.States.Clear();
        button.Interactive = false;
        Assert.Equal([ControlState.Off], button.States);
    }

    private sealed class Thing : Behaviour, IClickTarget
    {
        public int Clicks { get; private set; }

        public Camera? SeenBy { get; private set; }

        public void Clicked(Pointer pointer)
        {
            Clicks++;
            SeenBy = pointer.Camera;
        }
    }

    private sealed class DragRecorder : Behaviour, IDragTarget, IPressTarget
    {
        public List<string> Told { get; set; } = [];

        public bool StartsAtOnce { get; set; }

        public void Pressed(Pointer pointer) => pointer.WaitsForWay = !StartsAtOnce;

        public void Released(Pointer pointer) { }

        public void DragBegan(Pointer pointer) => Told.Add($"drag {pointer.Movement.X}");

        public void Dragged(Pointer pointer) => Told.Add($"by {pointer.Movement.X}");

        public void DragEnded(Pointer pointer) => Told.Add("drag ended");
    }
}
