using Kerbline.Engine.Physics;

namespace PM;

/// <summary>
/// Makes an object with a collider a widget: whoever wants to know of its touches listens here. The observer raises the steps of a touch;
/// clicks and focus are for kinds of widgets that make them of those steps.
/// </summary>
public class ObserverColliderPMGUI : Behaviour
{
    /// <summary>A touch ends as soon as it leaves the widget.</summary>
    public bool registerInAreaOnly = true;

    /// <summary>A second finger may begin on it.</summary>
    public bool isMultitouch;

    public bool HasFocus { get; private set; }

    public event ObserverColliderTouchEventHandler? TouchUp;

    public event ObserverColliderTouchEventHandler? TouchDown;

    public event ObserverColliderTouchEventHandler? TouchCancel;

    public event ObserverColliderTouchEventHandler? Click;

    public event ObserverColliderTouchEventHandler? DoubleClick;

    public event ObserverColliderTouchEventHandler? LongClick;

    public event ObserverColliderTouchEventHandler? BeginMove;

    public event ObserverColliderTouchEventHandler? Moving;

    public event ObserverColliderTouchEventHandler? EndMove;

    public event ObserverColliderTouchEventHandler? FocusOn;

    public event ObserverColliderTouchEventHandler? FocusOff;

    /// <summary>False: the touch goes to whatever lies behind.</summary>
    public bool HitTest(Hit hit) => Enabled && Object.Active;

    public virtual void OnBeginMove(ObserverTouchPMGUI touch) => BeginMove?.Invoke(touch);

    public virtual void OnMoving(ObserverTouchPMGUI touch) => Moving?.Invoke(touch);

    public virtual void OnEndMove(ObserverTouchPMGUI touch) => EndMove?.Invoke(touch);

    public virtual void OnTouchDown(ObserverTouchPMGUI touch) => TouchDown?.Invoke(touch);

    public virtual void OnTouchUp(ObserverTouchPMGUI touch) => TouchUp?.Invoke(touch);

    public virtual void OnTouchCancel(ObserverTouchPMGUI touch) => TouchCancel?.Invoke(touch);

    public virtual void OnClick(ObserverTouchPMGUI touch) => Click?.Invoke(touch);

    public virtual void OnLongClick(ObserverTouchPMGUI touch) => LongClick?.Invoke(touch);

    public virtual void OnDoubleClick(ObserverTouchPMGUI touch) => DoubleClick?.Invoke(touch);

    public virtual void OnFocusOn(ObserverTouchPMGUI touch)
    {
        HasFocus = true;
        FocusOn?.Invoke(touch);
    }

    public virtual void OnFocusOff(ObserverTouchPMGUI touch)
    {
        HasFocus = false;
        FocusOff?.Invoke(touch);
    }

    protected override void Started()
    {
        if (Enabled)
            DragObserverPMGUI.Instance?.AddClient(this);
    }

    protected override void Destroyed() => DragObserverPMGUI.Instance?.RemoveClient(this);
}
