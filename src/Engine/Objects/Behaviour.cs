using Kerbline.Engine.Physics;

namespace Kerbline.Engine;

/// <summary>
/// A component with hooks into the life of the game. Hooks that a class does not override cost nothing.
/// An exception in a hook is logged with its stack and ends only that call.
/// Order: Created, Switched(true), Started, steps, Switched(false), Destroyed.
/// </summary>
public abstract class Behaviour : Component
{
    /// <summary>
    /// Once, inside the call that makes the object or first makes it active. Other components may not have woken yet.
    /// </summary>
    protected internal virtual void Created() { }

    /// <summary>Each time <see cref="Component.IsWorking"/> changes; the first time right after Created.</summary>
    protected internal virtual void Switched(bool on) { }

    /// <summary>
    /// Once, before the first step of any kind and the first contact hook, and after every Created of that moment. Parameters
    /// are set by now.
    /// </summary>
    protected internal virtual void Started() { }

    /// <summary>
    /// Before each physics step, while working. <see cref="Clock.Delta"/> is the step; forces given here act in it.
    /// </summary>
    protected internal virtual void PhysicsStep() { }

    /// <summary>Once a frame, while working; also when game time stands still.</summary>
    protected internal virtual void Frame() { }

    /// <summary>Once a frame after all Frame hooks, tasks and animations: for what follows others, such as cameras.</summary>
    protected internal virtual void LateFrame() { }

    /// <summary>Once, only when it <see cref="HasBegun"/>. The component still reads as alive in here.</summary>
    protected internal virtual void Destroyed() { }

    /// <summary>
    /// A collider came into a volume: told to the volume's object and to the object of the visitor's body, once per pair
    /// of colliders, after the physics step. Also told to switched-off components of active objects.
    /// </summary>
    protected internal virtual void VolumeEntered(Collider own, Collider other) { }

    /// <summary>After every physics step while the pair still overlaps.</summary>
    protected internal virtual void VolumeStayed(Collider own, Collider other) { }

    /// <summary>
    /// The pair parted by moving. Not told when one of them was switched off or destroyed inside: count visitors with
    /// <see cref="Visitors"/>.
    /// </summary>
    protected internal virtual void VolumeLeft(Collider own, Collider other) { }

    /// <summary>Two solid bodies began to touch: told to the object that carries the body, after the physics step.</summary>
    protected internal virtual void ContactBegan(in Contact contact) { }

    /// <summary>After every further physics step while the bodies touch.</summary>
    protected internal virtual void ContactLasted(in Contact contact) { }

    /// <summary>The bodies parted. Not told when one of them was switched off or destroyed.</summary>
    protected internal virtual void ContactEnded(in Contact contact) { }

    /// <summary>The player left the program (minimised window, full-screen panel of the system) or came back.</summary>
    protected internal virtual void ApplicationPaused(bool paused) { }

    /// <summary>The window got or lost the keyboard. The engine goes on.</summary>
    protected internal virtual void ApplicationFocused(bool focused) { }

    /// <summary>The program ends in order; Switched(false) and Destroyed follow.</summary>
    protected internal virtual void ApplicationQuitting() { }

    /// <summary>An animation has written fields or properties of this component in this frame.</summary>
    protected internal virtual void Animated() { }

    /// <summary>
    /// Starts a task that belongs to this component: it ends with the component, or when the object is switched off.
    /// The routine runs to its first wait before this returns. On an object that is switched off it fails at once.
    /// </summary>
    public FrameTask RunTask(IEnumerator<Wait> routine) => TaskRunner.Current.Start(routine, this);

    /// <summary>Stops the task that runs this very routine. Does nothing when there is none.</summary>
    public void StopTask(IEnumerator<Wait>? routine) => TaskRunner.Current.Stop(routine, this);

    /// <summary>Stops all tasks of this component that run the named iterator method.</summary>
    public void StopTasks(string routine) => TaskRunner.Current.StopAll(this, routine);

    public void StopAllTasks() => TaskRunner.Current.StopAll(this);

    /// <summary>
    /// Signs up for an event, and off again when this component is destroyed, after its Destroyed. Both name the same listener:
    /// <c>Listen(() => level.Ended += Rest, () => level.Ended -= Rest)</c>.
    /// </summary>
    protected void Listen(Action begin, Action end)
    {
        begin();
        subscriptions += end;
    }

    /// <summary>
    /// There may be something for <see cref="Destroyed"/> to end: Created has run. Whoever is also prepared by others while its object is
    /// still off, and signs up for events there, adds that; else the events keep it in memory for ever.
    /// </summary>
    protected virtual bool HasBegun => IsCreated;

    private bool isStarted;
    private Action? subscriptions;

    /// <summary>
    /// Runs <see cref="Started"/> if it is still to come. Whoever calls a step or contact hook calls this first, and guards both
    /// against exceptions.
    /// </summary>
    internal void EnsureStarted()
    {
        if (isStarted || !IsCreated || !IsAlive)
            return;

        isStarted = true;
        try
        {
            Started();
        }
        catch (Exception exception)
        {
            Journal.Error(exception, this);
        }
    }

    internal override void OnCreated()
    {
        base.OnCreated();
        try
        {
            Created();
        }
        catch (Exception exception)
        {
            Journal.Error(exception, this);
        }
    }

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        var behaviours = Behaviours.Current;
        if (on)
            behaviours.Join(this);
        else
            behaviours.Leave(this);

        Switched(on);
    }

    internal override void OnDestroyed()
    {
        TaskRunner.Current.StopAll(this);
        try
        {
            if (HasBegun)
                Destroyed();
        }
        finally
        {
            subscriptions?.Invoke();
        }

        base.OnDestroyed();
    }
}
