namespace PM;

/// <summary>Tells a tap from a drag: a finger that has gone far is no tap any more, even when it comes back.</summary>
public sealed class ExtendedObserverColliderPMGUI : ObserverColliderPMGUI
{
    /// <summary>Units of the widgets' world.</summary>
    public float movementDistanceClose = 5;

    /// <summary>False: every touch that ends here is a tap.</summary>
    public bool requirePreciseTap = true;

    /// <summary>The farthest that this touch has been from its beginning.</summary>
    private float sqrDistance;

    /// <summary>The touch has become a drag.</summary>
    private bool isMoving;

    public void MeasureDistance(ObserverTouchPMGUI touch)
    {
        if (requirePreciseTap)
            sqrDistance = MathF.Max(sqrDistance, Vector2.DistanceSquared(touch.worldPosition, touch.startWorldPosition));
    }

    public bool IsGestureTap(ObserverTouchPMGUI touch)
    {
        MeasureDistance(touch);
        return !requirePreciseTap || sqrDistance < movementDistanceClose * movementDistanceClose;
    }

    public override void OnTouchDown(ObserverTouchPMGUI touch)
    {
        (sqrDistance, isMoving) = (0, false);
        base.OnTouchDown(touch);
    }

    /// <summary>A first step that goes far at once makes it a drag.</summary>
    public override void OnBeginMove(ObserverTouchPMGUI touch)
    {
        if (!IsGestureTap(touch))
            BecomeDrag(touch);
    }

    public override void OnMoving(ObserverTouchPMGUI touch)
    {
        if (isMoving || !requirePreciseTap)
            base.OnMoving(touch);
        else if (!IsGestureTap(touch))
            BecomeDrag(touch);
    }

    public override void OnEndMove(ObserverTouchPMGUI touch)
    {
        if (isMoving)
            base.OnEndMove(touch);
    }

    public override void OnTouchUp(ObserverTouchPMGUI touch)
    {
        if (!isMoving)
            base.OnTouchUp(touch);
    }

    private void BecomeDrag(ObserverTouchPMGUI touch)
    {
        isMoving = true;
        base.OnBeginMove(touch);
        OnTouchCancel(touch);
    }
}
