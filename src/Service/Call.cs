using System.Collections.ObjectModel;

namespace Kerbline.Service;

/// <summary>One question to the service, whatever way it came.</summary>
/// <param name="Method">"GET" or "POST".</param>
/// <param name="Path">Without the first stroke.</param>
public sealed record Call(string Method, string Path)
{
    public byte[] Body { get; init; } = [];

    /// <summary>From the address, from a form, and from the pattern of the road, which counts first.</summary>
    public IReadOnlyDictionary<string, string> Fields { get; init; } = ReadOnlyDictionary<string, string>.Empty;

    /// <summary>Proves who the player is; null: he has not signed in.</summary>
    public string? Token { get; init; }

    /// <summary>Where the question comes from; empty: from this very process.</summary>
    public string Address { get; init; } = "";

    /// <summary>The answer may take a while when there is nothing to say yet. False: inside the frame of a game.</summary>
    public bool MayWait { get; init; }

    /// <summary>The asker has gone, or the service ends: nobody waits for the answer.</summary>
    public CancellationToken Gone { get; init; }

    /// <summary>What waits until the answer has left. Null: it cannot get lost on its way, as inside this process.</summary>
    public List<Func<Task>>? AfterSending { get; init; }

    /// <summary>For what may only count when the asker has been told.</summary>
    public Task WhenSent(Func<Task> work)
    {
        if (AfterSending == null)
            return work();

        AfterSending.Add(work);
        return Task.CompletedTask;
    }

    /// <summary>Empty when it is missing.</summary>
    public string Field(string name) => Fields.GetValueOrDefault(name, "");
}
