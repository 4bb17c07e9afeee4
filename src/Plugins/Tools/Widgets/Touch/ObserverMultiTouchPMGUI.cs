namespace PM;

/// <summary>Fingers that mean one thing together, such as a pinch. Its owner hears each step of each of them.</summary>
public sealed class ObserverMultiTouchPMGUI(DragObserverPMGUI observer, int multiTouchId)
{
    /// <summary>The first <see cref="TouchCount"/> of them belong to it.</summary>
    public ObserverTouchPMGUI[] Touches { get; } = new ObserverTouchPMGUI[DragObserverPMGUI.MaxTouchCount];

    public int TouchCount { get; private set; }

    public int MultiTouchId => multiTouchId;

    public bool Running { get; private set; }

    /// <summary>A finger has only begun. True while its first step is told.</summary>
    public bool Start { get; private set; }

    /// <summary>The finger whose step it was, by its place among the observer's touches.</summary>
    public int ModifiedTouchIdx { get; private set; }

    public ObserverTouchPMGUI ModifiedTouch => observer.Touches[ModifiedTouchIdx];

    public MultiTouchDelegate? TouchDelegate { get; set; }

    /// <summary>Its fingers go their own ways again.</summary>
    public void EndMultiTouch()
    {
        (TouchDelegate, Running) = (null, false);
        foreach (var touch in Touches.AsSpan(0, TouchCount))
            touch.multiTouch = false;

        TouchCount = 0;
    }

    internal void CreateMultiTouch(ReadOnlySpan<int> touchesIdxs)
    {
        (Running, TouchCount) = (true, touchesIdxs.Length);
        for (int i = 0; i < touchesIdxs.Length; i++)
        {
            Touches[i] = observer.Touches[touchesIdxs[i]];
            (Touches[i].multiTouch, Touches[i].multiTouchId) = (true, multiTouchId);
        }
    }

    internal void BeginMultiTouch(int touchId)
    {
        Start = true;
        MultiTouch(touchId);
        Start = false;
    }

    internal void MultiTouch(int touchId)
    {
        ModifiedTouchIdx = touchId;
        TouchDelegate?.Invoke(this);
    }
}
