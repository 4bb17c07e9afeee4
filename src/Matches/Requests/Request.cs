namespace OBRIN;

/// <summary>
/// One question to the service, sent by the <see cref="RequestQueue"/>. Exactly one of success and failure is told, on the main
/// thread.
/// </summary>
public abstract class Request
{
    private protected const int MostTries = 3;

    /// <summary>Given up for good: nobody answers, or the service has refused it.</summary>
    public event Action? RequestFailed;

    /// <summary>
    /// Why the service has refused it, see <see cref="Kerbline.Contracts.Refusal"/>; null: nobody has answered.
    /// </summary>
    public string? Refusal { get; private protected set; }

    /// <summary>Success or failure was told.</summary>
    public bool IsAnswered { get; internal set; }

    /// <summary>Nobody wants the answer any longer.</summary>
    public bool IsCancelled { get; private set; }

    /// <summary>Neither success nor failure is told from now on. What the service has done stays done.</summary>
    public void Cancel() => IsCancelled = true;

    /// <summary>All that it takes, repetitions included.</summary>
    internal abstract IEnumerator<Wait> Send(Session session);

    private protected void Fail()
    {
        if (!IsCancelled)
            RequestFailed?.Invoke();
    }
}
