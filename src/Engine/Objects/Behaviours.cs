namespace Kerbline.Engine;

/// <summary>All working behaviours of this run, sorted by what the frame asks of them.</summary>
internal sealed class Behaviours
{
    private static readonly PerRun<Behaviours> current = new(() => new());

    private static readonly Action<Behaviour> physicsStep = static behaviour => behaviour.PhysicsStep();
    private static readonly Action<Behaviour> frame = static behaviour => behaviour.Frame();
    private static readonly Action<Behaviour> lateFrame = static behaviour => behaviour.LateFrame();

    private readonly HookList steppers = new();
    private readonly HookList framers = new();
    private readonly HookList lateFramers = new();
    private readonly HookList all = new();
    private readonly List<Behaviour> unstarted = [];

    public static Behaviours Current => current.Value;

    public void Join(Behaviour behaviour) => Change(behaviour, static (list, member) => list.Add(member), unstarted.Add);

    public void Leave(Behaviour behaviour) => Change(behaviour, static (list, member) => list.Remove(member), null);

    /// <summary>Starts all that woke since the last time, also those without a hook in any stage.</summary>
    public void StartNew()
    {
        // A start may wake further ones; they start now, too.
        for (int index = 0; index < unstarted.Count; index++)
        {
            if (unstarted[index].IsWorking)
                unstarted[index].EnsureStarted();
        }

        unstarted.Clear();
    }

    public void PhysicsStep() => steppers.Walk(physicsStep);

    public void Frame() => framers.Walk(frame);

    public void LateFrame() => lateFramers.Walk(lateFrame);

    /// <summary>For application events.</summary>
    public void Tell(Action<Behaviour> call) => all.Walk(call);

    private void Change(Behaviour behaviour, Action<HookList, Behaviour> change, Action<Behaviour>? alsoNew)
    {
        var kinds = HookKindsOfTypes.Of(behaviour.GetType());
        change(all, behaviour);
        if ((kinds & HookKinds.PhysicsStep) != 0)
            change(steppers, behaviour);

        if ((kinds & HookKinds.Frame) != 0)
            change(framers, behaviour);

        if ((kinds & HookKinds.LateFrame) != 0)
            change(lateFramers, behaviour);

        alsoNew?.Invoke(behaviour);
    }
}
