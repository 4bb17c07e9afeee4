using Kerbline.Engine.Hosting;
using Velmorin.Serialization.Json;
using Velmorin.Utility;

namespace Kerbline.Tests;

/// <summary>A run of the game with the framework started from a configuration text.</summary>
internal sealed class FrameworkRun : IDisposable
{
    /// <param name="config">JSON; single quotes stand for double ones.</param>
    /// <param name="userFolder">Null: a fresh one.</param>
    /// <param name="classes">Classes that the configuration may name, and game modules.</param>
    public FrameworkRun(string config = "", string? userFolder = null, params Type[] classes)
    {
        Host = new HeadlessHost(new HostOptions { UserFolder = userFolder });
        ReflectionUtility.Include(classes);
        Start(config);
    }

    public HeadlessHost Host { get; }

    /// <summary>What the start told its caller; null while it is going on.</summary>
    public bool? Result { get; private set; }

    public IReadOnlyList<JournalLine> Errors => Host.Errors;

    public void Start(string config)
    {
        Result = null;
        Core.Config = Json.GetContainerFromJson(config.Replace('\'', '"'), "test.json");
        Core.Initialize(result => Result = result);
        Assert.True(Host.StepUntil(() => Result != null, limit: 5), "The start never ended.");
    }

    public void Stop()
    {
        bool isStopped = false;
        Core.Deinitialize(() => isStopped = true);
        Assert.True(Host.StepUntil(() => isStopped, limit: 5), "The stop never ended.");
    }

    public void Dispose() => Host.Dispose();
}
