namespace Velmorin.Worker;

/// <summary>
/// Runs tasks one after another, each until it says that it is over. What cancels out while waiting is left out. A task that
/// was left out, or lost what it works on, is aborted, so that whoever waits for it hears of it.
/// </summary>
public sealed class Worker<T> where T : Task
{
    private readonly Semaphore semaphore = new();
    private readonly ManagedQueue<T> tasks = new();
    private T? currentTask;
    private bool isRunning;

    public Worker() => semaphore.Unlocked += TryRunTasks;

    public int LockDepth => semaphore.Value;

    /// <summary>No further task begins; the running one goes on.</summary>
    public bool IsLocked => semaphore.IsLocked;

    /// <summary>A task runs, or waits.</summary>
    public bool IsBusy => isRunning;

    /// <summary>Waiting ones, the next one first.</summary>
    public LinkedList<T> Tasks => tasks.List;

    public void Lock() => semaphore.Raise();

    public void Unlock() => semaphore.Release();

    /// <summary>False, and nothing happens, when the same thing is being done already.</summary>
    public bool RegisterTask(T newTask)
    {
        if (currentTask != null && tasks.Count == 0 && currentTask.IsTheSameAs(newTask))
            return false;

        if (tasks.Contains(newTask))
        {
            Log.Error("Task already registered!");
            return false;
        }

        tasks.Enqueue(newTask);
        TryRunTasks();
        return true;
    }

    public void RemoveTask(Predicate<T> predicate) => Drop(tasks.List.Where(task => predicate(task)));

    public void ClearTasks() => Drop(tasks.List);

    private void TryRunTasks()
    {
        if (IsLocked || isRunning || tasks.Count == 0)
            return;

        isRunning = true;
        Core.BehaviourHost.StartTask(RunTasks());
    }

    private IEnumerator<Wait> RunTasks()
    {
        try
        {
            while (tasks.Count > 0)
            {
                if (IsLocked)
                {
                    yield return Wait.Frame;
                    continue;
                }

                CheckForCancelOuts();
                CheckForPatterns();
                if (tasks.Count == 0 || IsLocked) // aborted ones may have locked it
                    continue;

                var task = currentTask = tasks.Dequeue();
                if (task.IsValidTask())
                    Begin(task);

                while (!task.IsFinished && task.IsValidTask())
                    yield return Wait.Frame;

                if (!task.IsFinished)
                    task.Abort();

                currentTask = null;
            }
        }
        finally
        {
            currentTask = null;
            isRunning = false;
        }
    }

    private static void Begin(T task)
    {
        try
        {
            task.Execute();
        }
        catch (Exception e)
        {
            Journal.Error(e);
            task.Abort();
        }
    }

    private void CheckForCancelOuts()
    {
        for (var node = tasks.List.First; node?.Next != null;)
        {
            var next = node.Next;
            if (!next.Value.WouldCancel(node.Value))
            {
                node = next;
                continue;
            }

            Drop([node.Value, next.Value]);
            node = tasks.List.First;
        }
    }

    /// <summary>Of a task, another one and the first one again only the last is left.</summary>
    private void CheckForPatterns()
    {
        for (var node = tasks.List.First; node?.Next?.Next != null;)
        {
            if (!node.Next.Next.Value.IsTheSameAs(node.Value))
            {
                node = node.Next;
                continue;
            }

            Drop([node.Value, node.Next.Value]);
            node = tasks.List.First;
        }
    }

    private void Drop(IEnumerable<T> dropped)
    {
        // All go first: who is told may register new ones.
        T[] gone = [.. dropped];
        foreach (var task in gone)
            tasks.Remove(task);

        foreach (var task in gone)
            task.Abort();
    }
}
