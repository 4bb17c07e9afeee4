using Kerbline.Engine.Physics;

namespace PM;

/// <summary>One finger, from its beginning to its end. The records are used again and again.</summary>
public sealed class ObserverTouchPMGUI(DragObserverPMGUI observer, int number)
{
    /// <summary>Its place among the touches of the observer.</summary>
    public int touchId => number;

    public bool running { get; private set; }

    public int fingerId { get; private set; }

    /// <summary>Its place among the fingers on the screen, in this frame; -1: the mouse.</summary>
    public int systemTouchId { get; private set; }

    public FingerState currentState { get; private set; }

    /// <summary>Null: it began beside all widgets.</summary>
    public ObserverColliderPMGUI? touchCollider { get; private set; }

    /// <summary>Where it met the widget.</summary>
    public Hit hit { get; private set; }

    public bool isWithinCollider { get; private set; }

    /// <summary>Pixels.</summary>
    public Vector2 startPosition { get; private set; }

    public Vector2 position { get; private set; }

    /// <summary>In the world of the widgets.</summary>
    public Vector2 startWorldPosition { get; private set; }

    public Vector2 worldPosition { get; private set; }

    /// <summary>Since the step before.</summary>
    public Vector2 deltaWorldPosition { get; private set; }

    /// <summary>It means something only together with others.</summary>
    public bool multiTouch { get; internal set; }

    public int multiTouchId { get; internal set; }

    /// <summary>False: only the owner of the joined touches hears it.</summary>
    public bool sendMessagesWhileMultiTouch { get; set; } = true;

    public bool SendMessage => !multiTouch || sendMessagesWhileMultiTouch;

    internal void BeginTouch(int fingerID, int systemTouchId, Vector2 startPos, ObserverColliderPMGUI? obj, Hit hit)
    {
        (running, fingerId, currentState, touchCollider) = (true, fingerID, FingerState.FingerDown, obj);
        (this.systemTouchId, this.hit, isWithinCollider) = (systemTouchId, hit, true);
        (multiTouch, sendMessagesWhileMultiTouch) = (false, true);
        startPosition = position = startPos;
        startWorldPosition = worldPosition = InWorld(startPos);
        deltaWorldPosition = Vector2.Zero;
        observer.DispatchDelegate?.Invoke();
        if (Owner is { } widget)
            widget.OnTouchDown(this);
        else if (SendMessage)
            observer.OnNCTouchDown(this);

        if (multiTouch)
            observer.MultiTouches[multiTouchId].BeginMultiTouch(touchId);
    }

    internal void MoveTouch(int systemTouchId, Vector2 pos)
    {
        Place(systemTouchId, pos);
        bool isFirst = currentState != FingerState.FingerMove;
        currentState = FingerState.FingerMove;
        if (Owner is { } widget)
            (isFirst ? (Action<ObserverTouchPMGUI>)widget.OnBeginMove : widget.OnMoving)(this);
        else if (SendMessage)
            (isFirst ? (Action<ObserverTouchPMGUI>)observer.OnNCBeginMove : observer.OnNCMoving)(this);

        TellOthers();
    }

    internal void EndTouch(int systemTouchId, Vector2 pos, bool isWithinCollider = true)
    {
        Place(systemTouchId, pos);
        this.isWithinCollider = isWithinCollider;
        bool hasMoved = currentState == FingerState.FingerMove;
        currentState = isWithinCollider ? FingerState.Ended : FingerState.Canceled;
        if (Owner is { } widget)
        {
            if (hasMoved)
                widget.OnEndMove(this);

            if (isWithinCollider)
                widget.OnTouchUp(this);
            else
                widget.OnTouchCancel(this);
        }
        else if (SendMessage)
        {
            if (hasMoved)
                observer.OnNCEndMove(this);

            observer.OnNCTouchUp(this);
        }

        TellOthers();
        running = false;
    }

    /// <summary>Null: nobody, or it shall not hear of this touch.</summary>
    private ObserverColliderPMGUI? Owner => SendMessage ? touchCollider.Alive() : null;

    private void TellOthers()
    {
        if (multiTouch)
            observer.MultiTouches[multiTouchId].MultiTouch(touchId);
    }

    private void Place(int systemTouchId, Vector2 place)
    {
        (this.systemTouchId, position) = (systemTouchId, place);
        var world = InWorld(place);
        (deltaWorldPosition, worldPosition) = (world - worldPosition, world);
    }

    private Vector2 InWorld(Vector2 place)
    {
        var point = observer.Cam.ScreenToPoint(new Vector3(place, 1));
        return new Vector2(point.X, point.Y);
    }
}
