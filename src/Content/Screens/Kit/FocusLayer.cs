using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using VirovovIror.Controls;

namespace Kerbline.Content.Screens.Kit;

/// <summary>Shows the focus over all windows. The marks glide from one control to the next.</summary>
public sealed class FocusLayer : Behaviour
{
    private const int overAllWindows = 1000;

    private BayMarks marks = null!;
    private Rect place;
    private Vector2 lowSpeed;
    private Vector2 highSpeed;
    private Control? former;
    private bool isShown;

    /// <summary>One for the whole run; a second call changes nothing.</summary>
    public static void Open()
    {
        if (World.Find<FocusLayer>(inactiveToo: true) != null)
            return;

        var root = new SceneObject("Focus");
        World.KeepAcrossLoads(root);
        root.Add<FocusLayer>();
    }

    protected override void Created()
    {
        Object.Add<Sheet>(sheet => (sheet.Order, sheet.TakesPointers) = (overAllWindows, false));
        marks = Object.GetOrAdd<Area>().Add<BayMarks>("Marks");
        marks.Live = true;
        marks.Area.LowerAnchor = marks.Area.UpperAnchor = marks.Area.Pivot = Vector2.Zero;
        marks.Object.Active = false;
        ControllerMenuSupportAgent.ButtonActivate += PlayMove;
    }

    protected override void Destroyed() => ControllerMenuSupportAgent.ButtonActivate -= PlayMove;

    protected override void LateFrame()
    {
        var control = InterfaceInput.Current?.Focused?.Get<Control>();
        var shape = control as IFocusShape;
        bool isSeen = control is { CanBeUsed: true } && (shape?.MarkedArea ?? control.Area).Sheet is { InWorld: false };
        if (isSeen)
            Follow(shape?.MarkedArea ?? control!.Area, shape?.MarkGap ?? 9, shape?.MarkRadius ?? Style.ButtonRadius);

        bool isByMouse = InputDevices.Last is InputDevice.Mouse or InputDevice.Touch;
        if (isSeen && isShown && control != former && !isByMouse)
            ControllerMenuSupportAgent.Instance?.OnButtonActivate();
        else if (!isSeen && isShown)
            ControllerMenuSupportAgent.Instance?.OnAllButtonsDeactivate();

        (isShown, former) = (isSeen, control);
        marks.Object.Active = isSeen;
    }

    private static void PlayMove() => ScreenSounds.Play(ScreenSounds.Move);

    private void Follow(Area target, float gap, float radius)
    {
        var goal = PlaceOf(target).Inset(-gap);
        if (isShown)
        {
            var low = Glide(place.Min, goal.Min, ref lowSpeed);
            var high = Glide(place.Max, goal.Max, ref highSpeed);
            place = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
        }
        else
        {
            (place, lowSpeed, highSpeed) = (goal, default, default);
        }

        (marks.Area.Position, marks.Area.Size) = (place.Min, place.Size);
        marks.Radius = radius + gap;
    }

    private static Vector2 Glide(Vector2 from, Vector2 to, ref Vector2 speed)
    {
        const float followTime = Style.MarksTime / 3; // it is nearly there after three of them
        return new Vector2(
            Maths.Follow(from.X, to.X, ref speed.X, followTime, Clock.RealDelta),
            Maths.Follow(from.Y, to.Y, ref speed.Y, followTime, Clock.RealDelta));
    }

    /// <summary>In units of this sheet.</summary>
    private Rect PlaceOf(Area target)
    {
        float scale = Object.Get<Sheet>()!.Scale;
        var rect = target.Rect;
        var low = target.ToScreen(rect.Min) / scale;
        var high = target.ToScreen(rect.Max) / scale;
        return new Rect(Math.Min(low.X, high.X), Math.Min(low.Y, high.Y), Math.Abs(high.X - low.X), Math.Abs(high.Y - low.Y));
    }
}
