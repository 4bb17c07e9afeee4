namespace PM;

/// <summary>Makes an object with a collider a widget: whoever wants to know of its touches listens here.</summary>
public class ObserverColliderPMGUI : Behaviour
{
    /// <summary>A touch ends as soon as it leaves the widget.</summary>
    public bool registerInAreaOnly = true;

    /// <summary>A second finger may begin on it.</summary>
    public bool isMultitouch;

    public event ObserverColliderTouchEventHandler? TouchUp;

    public event ObserverColliderTouchEventHandler? TouchDown;

    public event ObserverColliderTouchEventHandler? TouchCancel;

    public event ObserverColliderTouchEventHandler? BeginMove;

    public event ObserverColliderTouchEventHandler? Moving;

    public event ObserverColliderTouchEventHandler? EndMove;

    public bool HitTest() => Enabled && Object.Active;

    /// <summary>Kinds of widgets may leave steps out, or make others of them.</summary>
    internal virtual void Hear(TouchStep step, ObserverTouchPMGUI touch) => Raise(step, touch);

    private protected void Raise(TouchStep step, ObserverTouchPMGUI touch) => (step switch
    {
        TouchStep.Down => TouchDown,
        TouchStep.BeginMove => BeginMove,
        TouchStep.Moving => Moving,
        TouchStep.EndMove => EndMove,
        TouchStep.Up => TouchUp,
        _ => TouchCancel
    })?.Invoke(touch);
}

/// <summary>Tells a tap from a drag: a finger that has gone far is no tap any more, even when it comes back.</summary>
public sealed class ExtendedObserverColliderPMGUI : ObserverColliderPMGUI
{
    /// <summary>Units of the widgets' world.</summary>
    public float movementDistanceClose = 5;

    /// <summary>False: every touch that ends here is a tap.</summary>
    public bool requirePreciseTap = true;

    private bool isFar, isMoving;

    internal override void Hear(TouchStep step, ObserverTouchPMGUI touch)
    {
        if (step == TouchStep.Down)
            isFar = isMoving = false;

        isFar |= requirePreciseTap && Vector2.DistanceSquared(touch.worldPosition, touch.startWorldPosition) >= movementDistanceClose * movementDistanceClose;
        switch (step)
        {
            case TouchStep.BeginMove or TouchStep.Moving when requirePreciseTap && isFar && !isMoving:
                isMoving = true;
                Raise(TouchStep.BeginMove, touch);
                Raise(TouchStep.Cancel, touch);
                break;
            case TouchStep.Moving when !requirePreciseTap || isMoving:
            case TouchStep.EndMove when isMoving:
            case TouchStep.Up when !isMoving:
            case TouchStep.Down or TouchStep.Cancel:
                Raise(step, touch);
                break;
        }
    }
}
