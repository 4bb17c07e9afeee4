using Kerbline.Engine.Drawing;
using Kerbline.Engine.Interface;

namespace VirovovIror.UI;

public enum Axis
{
    x = 0,
    y = 1,
    z = 2,
}

/// <summary>A switch with several positions, moved by taps and slides along one axis of the screen.</summary>
public class StateControll : Element, IPressTarget, IDragTarget
{
    /// <summary>A drag has ended; the release that belongs to it has come before.</summary>
    private bool wasMoving;

    /// <summary>Where the last release was, in pixels.</summary>
    private Vector2 touchDownPosition;

    public int maxState;
    public int minState;
    public Axis axis;
    public int defaultState;

    /// <summary>A step past one end leads to the other.</summary>
    public bool allowRotateState;

    /// <summary>Units of the screen that make a slide.</summary>
    public float minimumSlideDistance = 5;

    [Copied(false)] public int State { get; set; }

    [Copied(false)] public int LastState { get; set; }

    /// <summary>The new state and the one before.</summary>
    public event Action<int, int>? StateChange;

    public void ResetState()
    {
        State = LastState = defaultState;
        OnStateChange();
    }

    public void IncreaseState() => Step(1, maxState, minState);

    public void DecreaseState() => Step(-1, minState, maxState);

    /// <summary>Tells nobody.</summary>
    public virtual void SetStateWithoutEvent(int state) => (LastState, State) = (State, state);

    public virtual void OnStateChange() => StateChange?.Invoke(State, LastState);

    public virtual void Pressed(Pointer pointer)
    {
        if (!wasMoving)
            Judge(pointer.Position);
    }

    public virtual void Released(Pointer pointer) => (wasMoving, touchDownPosition) = (false, pointer.Position);

    public virtual void DragBegan(Pointer pointer) { }

    public virtual void Dragged(Pointer pointer) { }

    public virtual void DragEnded(Pointer pointer)
    {
        wasMoving = true;
        Judge(pointer.Position);
    }

    protected override void Started() => ResetState();

    /// <summary>Along the axis.</summary>
    protected float Along(Vector2 place) => axis == Axis.x ? place.X : axis == Axis.y ? place.Y : 0;

    /// <summary>A slide goes where the pointer went, a tap to the side of the middle on which it lies.</summary>
    private void Judge(Vector2 pointer)
    {
        float place = Along(pointer), way = place - Along(touchDownPosition);
        bool isSlide = MathF.Abs(way) * 1080 / Math.Max(Display.Height, 1) >= minimumSlideDistance;
        if (isSlide ? way > 0 : place > Along(Area.ToScreen(Area.Rect.Centre)))
            IncreaseState();
        else
            DecreaseState();
    }

    private void Step(int change, int end, int otherEnd)
    {
        if (State == end && !allowRotateState)
            return;

        LastState = State;
        State = State == end ? otherEnd : State + change;
        OnStateChange();
    }
}
