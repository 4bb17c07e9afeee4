namespace OBRIN;

/// <summary>Sends one request at a time, in the order in which they came.</summary>
public sealed class RequestQueue
{
    private readonly Queue<Request> waiting = [];
    private readonly Session session;
    private bool isSending;

    internal RequestQueue(Session session) => this.session = session;

    /// <summary>Nothing is told inside this call, so subscribe to its failure before or after.</summary>
    public void Add(Request request)
    {
        waiting.Enqueue(request);
        if (!isSending)
            Core.BehaviourHost.StartTask(SendAll());
    }

    private IEnumerator<Wait> SendAll()
    {
        isSending = true;
        yield return Wait.Frame;
        while (waiting.TryDequeue(out var request))
        {
            // A task of its own: a handler that throws ends only that one.
            yield return Core.BehaviourHost.StartTask(request.Send(session));
        }

        isSending = false;
    }
}
