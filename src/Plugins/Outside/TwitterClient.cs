namespace Kerbline.Plugins.Outside;

/// <summary>
/// Stands in for the library that speaks to a network of short messages. Only the trial has such an account; a message
/// becomes a line in the file of events.
/// </summary>
internal sealed class TwitterClient
{
    /// <summary>Each tells whether it went well.</summary>
    public event Action<bool>? Started, SignedIn, Posted;

    public bool IsStarted { get; private set; }

    public bool IsAuthenticated { get; private set; }

    public void Start(string? consumerKey, string? consumerSecret)
    {
        IsStarted = true;
        TrialRules.Ask(isDone => Started?.Invoke(isDone && !string.IsNullOrEmpty(consumerKey) && !string.IsNullOrEmpty(consumerSecret)));
    }

    public void SignIn() => TrialRules.Ask(isDone =>
    {
        IsAuthenticated = isDone;
        SignedIn?.Invoke(isDone);
    });

    public void SignOut() => IsAuthenticated = false;

    public void Post(string status) => TrialRules.Ask(isDone =>
    {
        bool isSent = isDone && IsAuthenticated;
        if (isSent)
            EventFile.Add("Twitter", "post", new Dictionary<string, string> { ["status"] = status });

        Posted?.Invoke(isSent);
    });
}
