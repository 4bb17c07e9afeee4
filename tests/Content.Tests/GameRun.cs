using Kerbline.Engine.Hosting;

namespace Kerbline.Content.Tests;

/// <summary>The game with all its content and modules, but without a state: nothing is shown, nothing is played.</summary>
internal sealed class GameRun : IDisposable
{
    /// <param name="userFolder">Null: a new player. The folder of an earlier run: the same one again.</param>
    /// <param name="pictures">True: something is drawn.</param>
    public GameRun(string? userFolder = null, bool pictures = false)
    {
        Host = new HeadlessHost(new HostOptions { UserFolder = userFolder }, pictures);
        GameStart.Prepare(new StartChoice());
        bool? isStarted = null;
        Core.Initialize(result => isStarted = result);
        Assert.True(Host.StepUntil(() => isStarted != null, limit: 5));
        Assert.True(isStarted);
    }

    public HeadlessHost Host { get; }

    public IReadOnlyList<JournalLine> Errors => Host.Errors;

    public void Dispose() => Host.Dispose();
}
