namespace Velmorin.Hosting;

/// <summary>Passes the engine's hooks on to modules.</summary>
internal sealed class HostBehaviour : Behaviour
{
    public event Action? FrameUpdateEvent;

    public event Action<bool>? ApplicationPauseEvent;

    public event Action<bool>? ApplicationFocusEvent;

    public event Action? ApplicationQuitEvent;

    public event Action? DisableEvent;

    protected override void Frame() => EachHandler.Call(FrameUpdateEvent);

    protected override void ApplicationPaused(bool paused) => EachHandler.Call(ApplicationPauseEvent, paused);

    protected override void ApplicationFocused(bool focused) => EachHandler.Call(ApplicationFocusEvent, focused);

    protected override void ApplicationQuitting() => EachHandler.Call(ApplicationQuitEvent);

    protected override void Switched(bool on)
    {
        if (!on)
            EachHandler.Call(DisableEvent);
    }
}
