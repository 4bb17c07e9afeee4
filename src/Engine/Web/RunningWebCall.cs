namespace Kerbline.Engine;

internal sealed class RunningWebCall(WebRequest request) : WebCall
{
    private readonly CancellationTokenSource stop = new();
    private volatile float arrived;

    public override float Progress => Math.Max(base.Progress, arrived);

    public override void Cancel()
    {
        if (IsDone)
            return;

        stop.Cancel();
        Finish(new OperationCanceledException("The call was cancelled."));
    }

    public void AskServer(WebConnections connections, Uri address)
    {
        stop.CancelAfter(TimeSpan.FromSeconds(request.TimeLimit));
        var answer = Task.Run(() => connections.Fetch(request, address, share => arrived = share, stop.Token));
        answer.ContinueWith(_ => MainThread.Post(() => Take(answer)), TaskScheduler.Default);
    }

    public void AnswerWith(Func<WebRequest, WebAnswer> answer)
    {
        if (IsDone)
            return;

        try
        {
            var given = answer(request);
            if (given.Arrived >= 1)
            {
                Take(given);
                return;
            }

            arrived = given.Arrived;
            MainThread.Post(() => AnswerWith(answer));
        }
        catch (Exception error)
        {
            Fail(error);
        }
    }

    /// <summary>Only a warning: players without a network are nothing unusual.</summary>
    public new void Fail(Exception error) => Refuse(error, new WebAnswer(0, []));

    private void Take(Task<WebAnswer> answer)
    {
        if (answer.IsCompletedSuccessfully)
            Take(answer.Result);
        else if (answer.IsCanceled)
            Fail(new TimeoutException($"No answer within {request.TimeLimit} seconds."));
        else
            Fail(answer.Exception!.InnerException!);

        stop.Dispose();
    }

    private void Take(WebAnswer answer)
    {
        if (answer.IsGood)
            Finish(answer);
        else
            Refuse(new IOException($"The server answered with status {answer.Status}."), answer);
    }

    private void Refuse(Exception error, WebAnswer answer)
    {
        if (IsDone)
            return;

        Journal.Warning($"{request.Method} {request.Address} failed: {error.Message}");
        Fail(error, answer);
    }
}
