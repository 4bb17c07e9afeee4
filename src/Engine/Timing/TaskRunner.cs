namespace Kerbline.Engine;

/// <summary>All tasks of this run, in order of their start.</summary>
internal sealed class TaskRunner
{
    private static readonly PerRun<TaskRunner> current = new(() => new());

    private readonly List<FrameTask> tasks = [];
    private readonly long[] counts = new long[Enum.GetValues<WaitStage>().Length];
    private int walks;

    public static TaskRunner Current => current.Value;

    /// <summary>
    /// How often that stage has begun. A frame counts from its start: who begins to wait in a frame hook waits for the next frame.
    /// </summary>
    public long CountOf(WaitStage stage) => stage == WaitStage.Tasks ? Clock.FrameCount : counts[(int)stage];

    public FrameTask Start(IEnumerator<Wait> routine, Behaviour? owner)
    {
        ArgumentNullException.ThrowIfNull(routine);
        var task = new FrameTask(routine, owner);
        if (owner is { Object.ActiveInScene: false } || owner is { IsAlive: false })
        {
            Journal.Error($"The task {task.Routine} can't start: its object is switched off.", owner);
            task.Refuse(new InvalidOperationException("The object of the task is switched off."));
            return task;
        }

        tasks.Add(task);
        task.Resume();
        return task;
    }

    /// <summary>Tasks whose wait ends in this stage go on.</summary>
    public void Advance(WaitStage stage)
    {
        counts[(int)stage]++;
        long count = CountOf(stage);
        walks++;
        for (int index = 0; index < tasks.Count; index++)
            AdvanceOne(tasks[index], stage, count);

        if (--walks == 0)
            tasks.RemoveAll(static task => task.IsDone);
    }

    /// <param name="owner">Null: whoever owns it.</param>
    public void Stop(IEnumerator<Wait>? routine, Behaviour? owner = null)
    {
        for (int index = 0; routine != null && index < tasks.Count; index++)
        {
            var task = tasks[index];
            if ((owner == null || task.Owner == owner) && task.Runs(routine))
                task.Stop();
        }
    }

    /// <param name="routine">Null: all.</param>
    public void StopAll(Behaviour owner, string? routine = null)
    {
        for (int index = 0; index < tasks.Count; index++)
        {
            var task = tasks[index];
            if (task.Owner == owner && (routine == null || task.Routine == routine))
                task.Stop();
        }
    }

    /// <summary>The object was switched off.</summary>
    public void StopAll(SceneObject item)
    {
        for (int index = 0; index < tasks.Count; index++)
        {
            if (tasks[index].Owner?.Object == item)
                tasks[index].Stop();
        }
    }

    public void StopEverything()
    {
        for (int index = 0; index < tasks.Count; index++)
            tasks[index].Stop();
    }

    /// <summary>Who waits for a task that ends here goes on in the same frame, even if its turn was earlier.</summary>
    private void AdvanceOne(FrameTask task, WaitStage stage, long count)
    {
        bool wasDone = task.IsDone;
        task.Advance(stage, count);
        if (wasDone || !task.IsDone || stage != WaitStage.Tasks)
            return;

        for (int index = 0; index < tasks.Count; index++)
        {
            if (tasks[index].WaitsFor(task))
                AdvanceOne(tasks[index], stage, count);
        }
    }
}
