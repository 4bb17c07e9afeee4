using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Kerbline.Service;
using Microsoft.Data.Sqlite;
using OBRIN;
using Velmorin.Data;
using Velmorin.Hosting;

namespace Kerbline.Matches.Tests;

/// <summary>
/// A player with the framework and the client, and a real service in the same process. It answers inside the frames, so every run
/// goes the same way. Other players are asked for by name: they have no game.
/// </summary>
internal sealed class MatchesRun : IDisposable
{
    private const string host = "service";

    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-matches-").FullName;
    private readonly GameService service;

    public MatchesRun()
    {
        Host = new HeadlessHost();
        service = new GameService(new ServiceSettings { Folder = folder, Log = text => Journal.Error(text) });
        Core.Config = new Container();
        bool? isStarted = null;
        Core.Initialize(result => isStarted = result);
        Assert.True(Host.StepUntil(() => isStarted == true, limit: 5));
        Reach(true);
        ServiceAddress.Set($"http://{host}/");
    }

    public HeadlessHost Host { get; }

    /// <summary>False: the service does not answer.</summary>
    public void Reach(bool answers) =>
        Web.AnswerLocally(host, request => answers ? Answer(request) : throw new IOException("Nobody answers."));

    public void SignIn()
    {
        OBRINHandler.StartOBRINManager();
        Assert.True(Host.StepUntil(() => MultiplayerState.isInitialized, limit: 5));
    }

    /// <summary>Another player asks the service.</summary>
    public TAnswer Ask<TQuestion, TAnswer>(string player, Road<TQuestion, TAnswer> road, TQuestion question)
    {
        string token = Send(MatchRoads.SignIn, new SignInQuestion { key = player.PadRight(64, '#'), name = player }, null).token;
        return Send(road, question, token);
    }

    public void Dispose()
    {
        Host.Dispose();
        SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    private TAnswer Send<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string? token)
    {
        var call = new Call("POST", road.Path) { Body = JsonSerializer.SerializeToUtf8Bytes(question, road.Question), Token = token };
        return JsonSerializer.Deserialize(service.Answer(call).GetAwaiter().GetResult().Body, road.Answer)!;
    }

    private WebAnswer Answer(WebRequest request)
    {
        string? token = request.Headers.GetValueOrDefault("Authorization")?["Bearer ".Length..];
        var call = new Call(request.Method, new Uri(request.Address).AbsolutePath[1..]) { Body = request.Body, Token = token };
        var reply = service.Answer(call).GetAwaiter().GetResult();
        return new WebAnswer(reply.Status, reply.Body);
    }
}
