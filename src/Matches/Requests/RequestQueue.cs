namespace OBRIN;

/// <summary>Sends one request at a time, in the order in which they came.</summary>
public sealed class RequestQueue
{
    private const float pause = 60; // seconds until a service that was away is told again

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

    /// <summary>For tasks: goes on when success or failure was told.</summary>
    public Wait Ask(Request request)
    {
        Add(request);
        return Wait.Until(() => request.IsAnswered);
    }

    /// <summary>Again and again, until a service has heard it.</summary>
    /// <param name="isTrue">Asked before it is told again; null: it stays true.</param>
    public void AddUntilHeard(Request request, Func<bool>? isTrue = null)
    {
        request.RequestFailed += () =>
        {
            if (request.Refusal == null)
                Core.BehaviourHost.InvokeAfterRealtime(TellAgain, pause);
        };
        Add(request);

        void TellAgain()
        {
            if (isTrue?.Invoke() != false)
                Add(request);
        }
    }

    private IEnumerator<Wait> SendAll()
    {
        isSending = true;
        yield return Wait.Frame;
        while (waiting.TryDequeue(out var request))
        {
            // A task of its own: a handler that throws ends only that one.
            yield return Core.BehaviourHost.StartTask(request.Send(session));
            request.IsAnswered = true;
        }

        isSending = false;
    }
}
