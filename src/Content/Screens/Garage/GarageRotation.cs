using Kerbline.Content.Garage;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using NewGarage;

namespace Kerbline.Content.Screens.Garage;

/// <summary>The free part of the screen, where the vehicle stands. Drags, keys and the pad's right stick turn it.</summary>
public sealed class GarageRotation : ClearWidget, IDragTarget
{
    private const float degreesPerPixel = 0.35f;
    private const float metresPerPixel = 0.006f;
    private const float keySpeed = 110; // degrees a second
    private const float lowest = 0.5f, highest = 3.6f; // metres
    private const float dead = 0.15f;

    /// <summary>Not those that choose a vehicle, in any hand.</summary>
    public static (Keys Left, Keys Right) TurnKeys => (Keys.Z, Keys.X);

    private static VehicleView? View => GarageManager.Instance?.CurrentList?.cameraPosition.Object.Get<VehicleView>();

    public void DragBegan(Pointer pointer) { }

    public void Dragged(Pointer pointer)
    {
        if (View is not { } view)
            return;

        float size = 1080f / Math.Max(Display.Height, 1);
        view.table.Turn(-pointer.Movement.X * degreesPerPixel * size, Clock.RealDelta);
        view.Height = Math.Clamp(view.Height - pointer.Movement.Y * metresPerPixel * size, lowest, highest);
    }

    public void DragEnded(Pointer pointer) { }

    protected override void Frame()
    {
        if (View is not { } view)
            return;

        float turn = Keyboard.Typing ? 0 : (Keyboard.IsDown(TurnKeys.Left) ? 1 : 0) - (Keyboard.IsDown(TurnKeys.Right) ? 1 : 0);
        if (Pads.Current is { } pad && Math.Abs(pad.Axis(PadAxis.RightX)) > dead)
            turn = -pad.Axis(PadAxis.RightX);

        if (turn != 0)
            view.table.Turn(turn * keySpeed * Clock.RealDelta, Clock.RealDelta);
    }

    /// <summary>After the layout of the last frame.</summary>
    protected override void LateFrame()
    {
        if (View is not { } view || Area.Sheet is null)
            return;

        var (low, high) = (Area.ToScreen(Area.Rect.Min), Area.ToScreen(Area.Rect.Max));
        view.Free = new Rect(low.X / Display.Width, low.Y / Display.Height, (high.X - low.X) / Display.Width,
            (high.Y - low.Y) / Display.Height);
    }
}
