using Velmorin.Hosting;

namespace Velmorin.UI.Internal;

/// <summary>One request to an element, and who waits for it. Exactly one of the two callbacks is called, once.</summary>
public abstract class UICallArgs
{
    private bool isAnswered;

    /// <summary>Refused or broken off: every later step ignores it.</summary>
    public bool IsTerminated { get; private set; }

    /// <summary>The window whose transition has caused it.</summary>
    public IWindow? CallSourceWindow { get; set; }

    public event Action? SuccessCallback;

    public event Action? FailCallback;

    /// <summary>Refuses or breaks off; those who wait are told that it failed.</summary>
    public void Terminate()
    {
        if (IsTerminated)
            return;

        IsTerminated = true;
        OnFailCallback();
    }

    public void OnSuccessCallback() => Answer(SuccessCallback);

    public void OnFailCallback() => Answer(FailCallback);

    private void Answer(Action? callback)
    {
        if (isAnswered)
            return;

        isAnswered = true;
        SuccessCallback = FailCallback = null;
        EachHandler.Call(callback);
    }
}
