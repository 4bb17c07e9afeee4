using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Collider = Kerbline.Engine.Physics.Collider;

namespace Kerbline.Engine.Hosting;

/// <summary>Writes into the same feed as the real devices.</summary>
internal sealed class FeedRobot : InputRobot
{
    private Vector2 mouse = Mouse.Position;
    private int pads;

    public override void Press(Keys key) => InputFeed.Write(new(InputEventKind.Down) { Source = key });

    public override void Release(Keys key) => InputFeed.Write(new(InputEventKind.Up) { Source = key });

    public override void Tap(Keys key)
    {
        Press(key);
        Release(key);
    }

    public override void Type(string text)
    {
        foreach (char character in text)
            InputFeed.Write(new(InputEventKind.Character) { Character = character });
    }

    public override void MoveMouse(Vector2 place)
    {
        InputFeed.Write(new(InputEventKind.MouseMoved) { Place = place, Movement = place - mouse });
        mouse = place;
    }

    public override void Press(MouseButton button) =>
        InputFeed.Write(new(InputEventKind.Down) { Source = button, Place = mouse });

    public override void Release(MouseButton button) =>
        InputFeed.Write(new(InputEventKind.Up) { Source = button, Place = mouse });

    public override void TurnWheel(float notches) =>
        InputFeed.Write(new(InputEventKind.WheelTurned) { Movement = new(0, notches) });

    public override bool Click(SceneObject target)
    {
        SheetRenderer.Layout(); // what was made or moved in this frame counts
        if (!target.ActiveInScene || PlaceOf(target) is not { } place || !PointerTargets.IsMet(target, place))
            return false;

        MoveMouse(place);
        Press(MouseButton.Left);
        Release(MouseButton.Left);
        return true;
    }

    public override void Touch(int finger, Vector2 place, TouchPhase phase)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(finger, 1);
        InputFeed.Write(new(InputEventKind.Finger) { Finger = finger, Place = place, Phase = phase });
    }

    public override Pad PlugPad(string name = "Robot")
    {
        // Real pads count upwards from 1.
        var pad = new PadState(--pads, name);
        InputFeed.Write(new(InputEventKind.Plugged) { Pad = pad });
        return pad;
    }

    public override void Unplug(Pad pad) => InputFeed.Write(new(InputEventKind.Unplugged) { Pad = (PadState)pad });

    public override void Set(Pad pad, PadAxis axis, float value) =>
        InputFeed.Write(new(InputEventKind.Pushed) { Pad = (PadState)pad, Source = InputSource.Of(axis, 1), Strength = value });

    public override void Set(Pad pad, PadButton button, bool down) =>
        InputFeed.Write(new(down ? InputEventKind.Down : InputEventKind.Up) { Pad = (PadState)pad, Source = button });

    public override void Tilt(Vector3 acceleration) => MotionSensor.Acceleration = acceleration;

    public override void Focus(bool focused)
    {
        Application.Presence.HasFocus = focused;
        if (!focused)
            InputFeed.Write(new(InputEventKind.AllReleased));
    }

    public override void Minimize(bool minimized)
    {
        Focus(!minimized);
        Application.Presence.IsMinimized = minimized;
    }

    private static Vector2? PlaceOf(SceneObject target)
    {
        if (target.Get<Area>() is { Sheet: not null } area)
            return area.ToScreen(area.Rect.Centre);

        if (Camera.Main is not { } camera)
            return null;

        var middle = target.GetInChildren<Collider>()?.Bounds.Centre ?? target.Transform.Position;
        var seen = camera.PointToScreen(middle);
        return seen.Z > 0 ? new Vector2(seen.X, seen.Y) : null;
    }
}
