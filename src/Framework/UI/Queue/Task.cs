namespace Velmorin.Worker;

public enum TaskState
{
    Idle = 0,
    Running = 1,
    Succeded = 2,
    Failed = 3,
    Aborted = 4,
}

/// <summary>A piece of work that may last; it says itself when it is over.</summary>
public abstract class Task
{
    public TaskState CurrentState { get; private set; }

    public bool IsFinished => CurrentState > TaskState.Running;

    public virtual void Execute() => CurrentState = TaskState.Running;

    /// <summary>It will never run, or its end no longer matters.</summary>
    public virtual void Abort() => CurrentState = TaskState.Aborted;

    /// <summary>Asked right before it would run, and while it runs.</summary>
    public virtual bool IsValidTask() => true;

    /// <summary>Done right after the other one, both together change nothing.</summary>
    public abstract bool WouldCancel(Task task);

    public abstract bool IsTheSameAs(Task task);

    public void Success() => CurrentState = TaskState.Succeded;

    public void Fail() => CurrentState = TaskState.Failed;
}
