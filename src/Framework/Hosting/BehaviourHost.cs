namespace Velmorin.Hosting;

/// <summary>Owns one object that outlives all scenes and lends its place in the frame loop to modules.</summary>
[RequiredModules]
[InitializeAfterModules(typeof(ILoggerConfiguratorModule))]
public sealed class BehaviourHost : CoreModule, IBehaviourHostModule
{
    private HostBehaviour? behaviour;

    public event Action? FrameUpdate { add => Host.FrameUpdateEvent += value; remove => Host.FrameUpdateEvent -= value; }

    public event Action<bool>? ApplicationPause
    {
        add => Host.ApplicationPauseEvent += value;
        remove => Host.ApplicationPauseEvent -= value;
    }

    public event Action<bool>? ApplicationFocus
    {
        add => Host.ApplicationFocusEvent += value;
        remove => Host.ApplicationFocusEvent -= value;
    }

    public event Action? ApplicationQuit
    {
        add => Host.ApplicationQuitEvent += value;
        remove => Host.ApplicationQuitEvent -= value;
    }

    public event Action? Disable { add => Host.DisableEvent += value; remove => Host.DisableEvent -= value; }

    private HostBehaviour Host => behaviour ?? throw new InvalidOperationException("The behaviour host has not started.");

    public void InvokeAfterRealtime(Action callback, float time) => StartTask(CallAfter(Wait.RealSeconds(time), callback));

    public void InvokeAfter(Action callback, float time) => StartTask(CallAfter(Wait.Seconds(time), callback));

    public FrameTask StartTask(IEnumerator<Wait> steps) => Host.RunTask(steps);

    public FrameTask StartTask(IEnumerator<Wait> steps, Action<IEnumerator<Wait>> callback)
    {
        var task = StartTask(steps);
        task.Done += _ => callback(steps);
        return task;
    }

    public void StopTask(IEnumerator<Wait> steps) => FrameTasks.Stop(steps);

    protected override void Initialize()
    {
        var root = new SceneObject(nameof(BehaviourHost));
        World.KeepAcrossLoads(root);
        behaviour = root.Add<HostBehaviour>();
    }

    protected override void Deinitialize()
    {
        if (behaviour.Alive() != null)
            World.Destroy(behaviour!.Object);
    }

    private static IEnumerator<Wait> CallAfter(Wait time, Action callback)
    {
        yield return time;
        callback();
    }
}
