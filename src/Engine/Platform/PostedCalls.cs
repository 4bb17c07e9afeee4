namespace Kerbline.Engine;

/// <summary>Calls that any thread hands to the main thread of one run.</summary>
internal sealed class PostedCalls
{
    private readonly Lock gate = new();
    private List<Action> waiting = [];
    private List<Action>? spare;

    public void Add(Action call)
    {
        lock (gate)
            waiting.Add(call);
    }

    /// <summary>Makes all calls that wait now. What they post themselves waits for the next time.</summary>
    public void Run()
    {
        List<Action> calls;
        lock (gate)
        {
            if (waiting.Count == 0)
                return;

            calls = waiting;
            waiting = spare ?? []; // a call that loads a scene at once runs the next ones from inside
            spare = null;
        }

        foreach (var call in calls)
        {
            try
            {
                call();
            }
            catch (Exception error)
            {
                Journal.Error(error);
            }
        }

        calls.Clear();
        spare = calls;
    }
}
