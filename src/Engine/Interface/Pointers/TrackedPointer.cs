using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;

namespace Kerbline.Engine.Interface;

/// <summary>Turns the way and the presses of one pointer into events for what lies under it.</summary>
internal sealed class TrackedPointer(int id) : Pointer
{
    private const double DoubleClickTime = 0.4;

    private SceneObject? over;
    private SceneObject? hovered;
    private SceneObject? pressed;
    private SceneObject? pressTarget;
    private SceneObject? clickTarget;
    private SceneObject? dragTarget;
    private SceneObject? lastClicked;
    private Vector2 position = -Vector2.One; // over nothing until it is known
    private Vector2 movement;
    private Vector2 pressPosition;
    private MouseButton button;
    private Camera? camera;
    private double lastPress = double.MinValue;
    private bool isDragging;
    private bool isOverInterface;
    private bool beganOnInterface;
    private long heldFrame = -1;
    private int clicks = 1;

    public override int Id => id;

    public override MouseButton Button => button;

    public override Vector2 Position => position;

    public override Vector2 Movement => movement;

    public override Vector2 PressPosition => pressPosition;

    public override SceneObject? Over => over.Alive();

    public override SceneObject? Pressed => (pressTarget ?? clickTarget ?? dragTarget ?? pressed).Alive();

    public override bool IsDragging => isDragging;

    public override int Clicks => clicks;

    public override Camera? Camera => camera.Alive();

    public bool IsHeld { get; private set; }

    /// <summary>
    /// It rests on an element, or holds one. Also true in the frame in which a press on an element ends, since that press may have
    /// taken the element away.
    /// </summary>
    public bool IsOnInterface => IsHeld || heldFrame == Clock.FrameCount ? beganOnInterface : isOverInterface;

    /// <summary>Nothing is found again until <see cref="Look"/>, since many places may come in one frame.</summary>
    public void MoveTo(Vector2 place, float dragWay)
    {
        if (place == position)
            return;

        movement = place - position;
        position = place;
        if (!IsHeld)
            return;

        if (!isDragging && dragTarget != null && (!WaitsForWay || Vector2.Distance(position, pressPosition) >= dragWay))
        {
            movement = position - pressPosition;
            BeginDrag();
        }

        if (isDragging)
            Tell<IDragTarget>(dragTarget, static (target, pointer) => target.Dragged(pointer));
    }

    /// <summary>Finds out what lies under it now, also when only the elements have moved.</summary>
    public void Look()
    {
        over = PointerTargets.Find(position, out var seenBy, out isOverInterface);
        if (!IsHeld)
            camera = seenBy;

        Hover(PointerTargets.Answering<IHoverTarget>(over));
        if (IsHeld && Pressed is { } held && (!held.ActiveInScene || PointerTargets.IsShutOff(held)))
            Cancel();
    }

    /// <summary>It has left everything: a hidden mouse, a lifted finger.</summary>
    public void Leave()
    {
        over = null;
        isOverInterface = false;
        Hover(null);
    }

    public void Press(MouseButton with)
    {
        if (IsHeld)
            return;

        Look();
        IsHeld = true;
        WaitsForWay = true;
        beganOnInterface = isOverInterface;
        button = with;
        movement = Vector2.Zero;
        pressed = over;
        pressTarget = PointerTargets.Answering<IPressTarget>(over);
        clickTarget = PointerTargets.Answering<IClickTarget>(over);
        dragTarget = PointerTargets.Answering<IDragTarget>(over);
        CountClicks();
        pressPosition = position;
        Tell<IPressTarget>(pressTarget, static (target, pointer) => target.Pressed(pointer));
    }

    public void Release(MouseButton with)
    {
        if (!IsHeld || with != button)
            return;

        Look();
        if (!IsHeld) // what it held has just gone
            return;

        movement = Vector2.Zero;
        EndPress();
        if (clickTarget != null && PointerTargets.Answering<IClickTarget>(over) == clickTarget)
            Tell<IClickTarget>(clickTarget, static (target, pointer) => target.Clicked(pointer));

        EndHold();
    }

    public void Turn(Vector2 notches)
    {
        Look();
        PointerTargets.Tell<IWheelTarget, (Pointer Pointer, Vector2 Notches)>(
            PointerTargets.Answering<IWheelTarget>(over), (this, notches),
            static (target, news) => target.WheelTurned(news.Pointer, news.Notches));
    }

    /// <summary>Everybody is told the end, but nothing counts as clicked.</summary>
    public void Cancel()
    {
        if (!IsHeld)
            return;

        EndPress();
        EndHold();
    }

    public override void GiveDragTo(SceneObject target)
    {
        if (!IsHeld)
            return;

        var taking = PointerTargets.Answering<IDragTarget>(target);
        if (isDragging && dragTarget != taking)
            EndDrag();

        dragTarget = taking;
        BeginDrag();
    }

    private void BeginDrag()
    {
        isDragging = true;
        if (dragTarget != pressTarget)
            EndPress();

        if (dragTarget != clickTarget)
            clickTarget = null;

        Tell<IDragTarget>(dragTarget, static (target, pointer) => target.DragBegan(pointer));
    }

    private void EndPress()
    {
        var target = pressTarget;
        pressTarget = null;
        PointerTargets.Tell<IPressTarget, Pointer>(target, this, static (held, pointer) => held.Released(pointer), hiddenToo: true);
    }

    private void EndDrag()
    {
        PointerTargets.Tell<IDragTarget, Pointer>(
            dragTarget, this, static (held, pointer) => held.DragEnded(pointer), hiddenToo: true);
        isDragging = false;
    }

    private void EndHold()
    {
        if (isDragging)
            EndDrag();

        IsHeld = false;
        heldFrame = Clock.FrameCount;
        pressed = clickTarget = dragTarget = null;
    }

    private void Hover(SceneObject? target)
    {
        if (target == hovered)
            return;

        var former = hovered;
        hovered = target;
        PointerTargets.Tell<IHoverTarget, Pointer>(
            former, this, static (left, pointer) => left.PointerLeft(pointer), hiddenToo: true);
        Tell<IHoverTarget>(target, static (entered, pointer) => entered.PointerEntered(pointer));
    }

    private void CountClicks()
    {
        bool isAgain = Clock.RealNow - lastPress < DoubleClickTime && lastClicked == over &&
            Vector2.Distance(position, pressPosition) < Display.Height / 100f;

        clicks = isAgain ? clicks + 1 : 1;
        lastPress = Clock.RealNow;
        lastClicked = over;
    }

    private void Tell<T>(SceneObject? target, Action<T, Pointer> call) where T : class =>
        PointerTargets.Tell(target, (Pointer)this, call);
}
