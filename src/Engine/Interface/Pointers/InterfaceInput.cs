using Kerbline.Engine.Input;

namespace Kerbline.Engine.Interface;

/// <summary>
/// Hands pointers, keys and pads to elements and to things in the world. One component in the game does it, on an object that
/// survives scene loads; without it, or switched off, nothing reacts.
/// </summary>
public sealed class InterfaceInput : Component
{
    /// <summary>A hand that shakes a little still clicks, also on what lies in a list or on a map.</summary>
    public const float UsualDragWay = 15;

    private readonly List<TrackedPointer> pointers = [new(0)];
    private readonly FocusKeeper focus;
    private readonly FocusKeys keys = new();

    public InterfaceInput() => focus = new FocusKeeper(target => Handlers.Call(FocusChanged, target));

    public static InterfaceInput? Current => current.Value;

    /// <summary>Units that a pointer moves before a press becomes a drag.</summary>
    public float DragWay { get; set; } = UsualDragWay;

    /// <summary>
    /// The object that answers keys and pads, or null. Only interactive controls that can be seen keep it; when one goes, the
    /// focus moves on to a neighbour or back to where it was before. Moves by keys, by pads, and by the mouse when it moves.
    /// </summary>
    public SceneObject? Focused { get => focus.Focused; set => focus.Set(value, reveal: true); }

    /// <summary>Keys or a pad have moved it in this frame. Such a press is answered, whatever else its key is for.</summary>
    public bool HasMovedFocus => keys.HaveMovedFocus;

    public event Action<SceneObject?>? FocusChanged;

    /// <summary>A pointer rests on an element or holds one; the press then does not belong to the world.</summary>
    public bool IsPointerOnInterface(int pointer = 0) => Find(pointer) is { IsOnInterface: true };

    /// <summary>All elements under a point of the window, topmost first. Clears the list.</summary>
    public void GetElementsAt(Vector2 screen, List<SceneObject> found) => SheetRenderer.FindAt(screen, found);

    /// <summary>Pointer, key and focus events of this frame.</summary>
    internal static void Advance()
    {
        if (Current is not { } working)
            return;

        working.AdvancePointers();
        TextEntry.Advance();
        working.focus.Check();
        working.keys.Advance(working.focus);
    }

    /// <summary>Ends all presses and drags without clicks, for instance when a window covers everything.</summary>
    public void ReleaseAll()
    {
        foreach (var pointer in pointers)
            pointer.Cancel();
    }

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        if (on)
        {
            current.Value = this;
            return;
        }

        ReleaseAll();
        foreach (var pointer in pointers)
            pointer.Leave();

        if (Current == this)
            current.Value = null;
    }

    private void AdvancePointers()
    {
        bool hasMoved = false;
        foreach (ref readonly var news in InputFeed.Events)
        {
            hasMoved |= news.Kind == InputEventKind.MouseMoved && news.Movement != Vector2.Zero;
            Apply(news);
        }

        for (int i = 0; i < pointers.Count; i++)
        {
            var pointer = pointers[i];
            if (pointer.IsHeld && !IsReallyHeld(pointer))
                pointer.Cancel();

            if (pointer.Id == 0 ? Mouse.Visible && !Mouse.Locked || pointer.IsHeld : pointer.IsHeld)
                pointer.Look();
            else
                pointer.Leave();
        }

        // While the player writes, a nudge of the mouse must not end it.
        if (hasMoved && !pointers[0].IsHeld && !Keyboard.Typing)
            focus.Follow(pointers[0]);
    }

    /// <summary>Frames may have passed without this component, for instance below a modal surface, and the release with them.</summary>
    private static bool IsReallyHeld(TrackedPointer pointer)
    {
        if (pointer.Id == 0)
            return Mouse.IsDown(pointer.Button);

        foreach (var touch in TouchScreen.Touches)
        {
            if (touch.Id == pointer.Id)
                return true;
        }

        return false;
    }

    private void Apply(in InputEvent news)
    {
        switch (news.Kind)
        {
            case InputEventKind.MouseMoved when !Mouse.Locked:
                pointers[0].MoveTo(news.Place, DragPixels);
                break;
            case InputEventKind.Down when news.Source.Device == InputDevice.Mouse && !Mouse.Locked:
                pointers[0].MoveTo(news.Place, DragPixels);
                Press(pointers[0], (MouseButton)news.Source.Code);
                break;
            case InputEventKind.Up when news.Source.Device == InputDevice.Mouse:
                pointers[0].Release((MouseButton)news.Source.Code);
                break;
            case InputEventKind.WheelTurned when !Mouse.Locked:
                pointers[0].Turn(news.Movement);
                break;
            case InputEventKind.Finger:
                Apply(Find(news.Finger) ?? Add(news.Finger), news);
                break;
            case InputEventKind.AllReleased:
                ReleaseAll();
                break;
        }
    }

    private void Apply(TrackedPointer finger, in InputEvent news)
    {
        switch (news.Phase)
        {
            case TouchPhase.Began:
                finger.MoveTo(news.Place, DragPixels);
                Press(finger, MouseButton.Left);
                break;
            case TouchPhase.Ended:
                finger.MoveTo(news.Place, DragPixels);
                finger.Release(MouseButton.Left);
                break;
            case TouchPhase.Cancelled:
                finger.Cancel();
                break;
            default:
                finger.MoveTo(news.Place, DragPixels);
                break;
        }
    }

    private void Press(TrackedPointer pointer, MouseButton button)
    {
        pointer.Press(button);
        focus.Follow(pointer);
    }

    private float DragPixels => DragWay * Display.Height / 1080f;

    private TrackedPointer? Find(int id)
    {
        foreach (var pointer in pointers)
        {
            if (pointer.Id == id)
                return pointer;
        }

        return null;
    }

    private TrackedPointer Add(int id)
    {
        var pointer = new TrackedPointer(id);
        pointers.Add(pointer);
        return pointer;
    }

    private static readonly PerRun<InterfaceInput?> current = new();
}
