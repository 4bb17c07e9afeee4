namespace Kerbline.Engine;

/// <summary>
/// Behaviours that share one hook, by order of creation. It may change while it is walked: who leaves is passed over at once, who
/// comes takes part from the next walk on.
/// </summary>
internal sealed class HookList
{
    private readonly List<(long Age, Behaviour? Behaviour)> members = [];
    private readonly List<Behaviour> newcomers = [];
    private int gaps;
    private bool isWalked;

    public void Add(Behaviour behaviour) => newcomers.Add(behaviour);

    public void Remove(Behaviour behaviour)
    {
        if (newcomers.Remove(behaviour))
            return;

        int index = IndexOf(behaviour.Age);
        if (index == members.Count || members[index].Behaviour != behaviour)
            return;

        members[index] = (behaviour.Age, null);
        gaps++;
    }

    /// <summary>Calls it on each one; an exception is logged and ends only that call.</summary>
    public void Walk(Action<Behaviour> hook)
    {
        if (isWalked)
            return;

        Settle();
        isWalked = true;
        for (int index = 0; index < members.Count; index++)
        {
            var behaviour = members[index].Behaviour;
            if (behaviour == null)
                continue;

            try
            {
                behaviour.EnsureStarted();
                if (members[index].Behaviour != null) // its start may have switched it off
                    hook(behaviour);
            }
            catch (Exception exception)
            {
                Journal.Error(exception, behaviour);
            }
        }

        isWalked = false;
    }

    private void Settle()
    {
        if (gaps > 0)
        {
            members.RemoveAll(static member => member.Behaviour == null);
            gaps = 0;
        }

        foreach (var behaviour in newcomers)
            members.Insert(IndexOf(behaviour.Age), (behaviour.Age, behaviour));

        newcomers.Clear();
    }

    /// <summary>Of the first member that is not older.</summary>
    private int IndexOf(long age)
    {
        int low = 0, high = members.Count;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (members[middle].Age < age)
                low = middle + 1;
            else
                high = middle;
        }

        return low;
    }
}
