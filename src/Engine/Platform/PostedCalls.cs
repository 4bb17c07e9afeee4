namespace Kerbline.Engine;

/// <summary>Calls that any thread hands to the main thread of one run.</summary>
internal sealed class PostedCalls
{
    private readonly Lock gate = new();
    private List<Action> waiting = [];
    private List<Action> running = [];

    public void Add(Action call)
    {
        lock (gate)
            waiting.Add(call);
    }

    /// <summary>Makes all calls that wait now. What they post themselves waits for the next time.</summary>
    public void Run()
    {
        lock (gate)
        {
            if (waiting.Count == 0)
                return;

            (waiting, running) = (running, waiting);
        }

        foreach (var call in running)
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

        running.Clear();
    }
}
