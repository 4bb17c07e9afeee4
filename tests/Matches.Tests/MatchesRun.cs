using System.Text;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using OBRIN;
using Velmorin.Data;

namespace Kerbline.Matches.Tests;

/// <summary>A player with the framework and the client, and a <see cref="LocalService"/>.</summary>
internal sealed class MatchesRun : IDisposable
{
    private readonly LocalService service;

    public MatchesRun()
    {
        Host = new HeadlessHost();
        Core.Config = new Container();
        bool? isStarted = null;
        Core.Initialize(result => isStarted = result);
        Assert.True(Host.StepUntil(() => isStarted == true, limit: 5));
        service = new LocalService();
        LocalService.Announce();
    }

    public HeadlessHost Host { get; }

    /// <summary>False: the service does not answer.</summary>
    public void Reach(bool answers) => service.Reach(answers);

    /// <summary>What the service answers from now on, whatever it is asked. Null: as it should.</summary>
    public void AnswerAlways(string? text) => service.Change = text == null ? null : _ => Encoding.UTF8.GetBytes(text);

    public void SignIn()
    {
        OBRINHandler.StartOBRINManager();
        Assert.True(Host.StepUntil(() => MultiplayerState.isInitialized, limit: 5));
    }

    /// <summary>Another player asks the service.</summary>
    public TAnswer Ask<TQuestion, TAnswer>(string player, Road<TQuestion, TAnswer> road, TQuestion question) =>
        service.Ask(player, road, question);

    public void Dispose()
    {
        Host.Dispose();
        service.Dispose();
    }
}
