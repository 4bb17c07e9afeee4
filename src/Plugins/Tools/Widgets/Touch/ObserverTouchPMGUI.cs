namespace PM;

/// <summary>One finger, from its beginning to its end. The records are used again and again.</summary>
public sealed class ObserverTouchPMGUI(DragObserverPMGUI observer, int number)
{
    /// <summary>Its place among the touches of the observer.</summary>
    public int touchId => number;

    public bool running { get; private set; }

    public int fingerId { get; private set; }

    public FingerState currentState { get; private set; }

    /// <summary>Null: it began beside all widgets.</summary>
    public ObserverColliderPMGUI? touchCollider { get; private set; }

    /// <summary>Pixels.</summary>
    public Vector2 startPosition { get; private set; }

    public Vector2 position { get; private set; }

    /// <summary>In the world of the widgets.</summary>
    public Vector2 startWorldPosition { get; private set; }

    public Vector2 worldPosition { get; private set; }

    /// <summary>Since the step before.</summary>
    public Vector2 deltaWorldPosition { get; private set; }

    /// <summary>Others of its fingers go along with it.</summary>
    public ObserverMultiTouchPMGUI? multiTouch { get; internal set; }

    /// <summary>False: only the owner of the joined touches hears it.</summary>
    public bool sendMessagesWhileMultiTouch { get; set; } = true;

    private bool SendMessage => multiTouch == null || sendMessagesWhileMultiTouch;

    internal void BeginTouch(int finger, Vector2 place, ObserverColliderPMGUI? widget)
    {
        (running, fingerId, currentState, touchCollider) = (true, finger, FingerState.FingerDown, widget);
        (multiTouch, sendMessagesWhileMultiTouch) = (null, true);
        startPosition = position = place;
        startWorldPosition = worldPosition = InWorld(place);
        deltaWorldPosition = Vector2.Zero;
        observer.DispatchDelegate?.Invoke();
        Tell(TouchStep.Down);
        multiTouch?.Tell(this, isStart: true);
    }

    /// <summary>Off a widget that keeps touches to itself it ends at once.</summary>
    internal void MoveOrLeave(Vector2 place)
    {
        if (touchCollider.Alive() is { registerInAreaOnly: true } widget && observer.HitTest(place) != widget)
        {
            EndTouch(place, isWithinCollider: false);
            return;
        }

        Place(place);
        bool isFirst = currentState != FingerState.FingerMove;
        currentState = FingerState.FingerMove;
        Tell(isFirst ? TouchStep.BeginMove : TouchStep.Moving);
        multiTouch?.Tell(this, isStart: false);
    }

    internal void EndTouch(Vector2 place, bool isWithinCollider)
    {
        Place(place);
        if (currentState == FingerState.FingerMove)
            Tell(TouchStep.EndMove);

        currentState = isWithinCollider ? FingerState.Ended : FingerState.Canceled;
        Tell(isWithinCollider ? TouchStep.Up : TouchStep.Cancel);
        multiTouch?.Tell(this, isStart: false);
        running = false;
    }

    private void Place(Vector2 place)
    {
        position = place;
        var world = InWorld(place);
        (deltaWorldPosition, worldPosition) = (world - worldPosition, world);
    }

    private Vector2 InWorld(Vector2 place)
    {
        var point = observer.Cam.ScreenToPoint(new Vector3(place, 1));
        return new Vector2(point.X, point.Y);
    }

    private void Tell(TouchStep step)
    {
        if (!SendMessage)
            return;

        if (touchCollider.Alive() is { } widget)
            widget.Hear(step, this);
        else
            observer.TellNobody(step, this);
    }
}

public enum FingerState
{
    Disabled = -1,
    Idle = 0,
    FingerDown = 1,
    Ended = 2,
    FingerMove = 3,

    /// <summary>It has left a widget that wants touches only inside.</summary>
    Canceled = 4,
}
