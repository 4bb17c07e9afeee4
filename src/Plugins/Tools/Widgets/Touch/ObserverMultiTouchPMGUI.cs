namespace PM;

/// <summary>Fingers that mean one thing together, such as a pinch. Its owner hears each step of each of them.</summary>
public sealed class ObserverMultiTouchPMGUI(DragObserverPMGUI observer, int multiTouchId)
{
    private readonly List<ObserverTouchPMGUI> touches = [];

    public int MultiTouchId => multiTouchId;

    public bool Running { get; private set; }

    /// <summary>A finger has only begun. True while its first step is told.</summary>
    public bool Start { get; private set; }

    public IReadOnlyList<ObserverTouchPMGUI> Touches => touches;

    /// <summary>The finger whose step it was.</summary>
    public ObserverTouchPMGUI? ModifiedTouch { get; private set; }

    public Action<ObserverMultiTouchPMGUI>? TouchDelegate { get; set; }

    public void EndMultiTouch()
    {
        (TouchDelegate, Running) = (null, false);
        touches.ForEach(touch => touch.multiTouch = null);
        touches.Clear();
    }

    internal void Begin(ReadOnlySpan<int> touchesIdxs)
    {
        Running = true;
        touches.Clear();
        foreach (int index in touchesIdxs)
        {
            touches.Add(observer.Touches[index]);
            observer.Touches[index].multiTouch = this;
        }
    }

    internal void Tell(ObserverTouchPMGUI touch, bool isStart)
    {
        (ModifiedTouch, Start) = (touch, isStart);
        TouchDelegate?.Invoke(this);
        Start = false;
    }
}
