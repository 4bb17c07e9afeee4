using System.Collections.Concurrent;
using System.Data.Common;
using System.Net;
using System.Net.Sockets;
using Kerbline.Contracts;
using Kerbline.Service.Codes;
using Kerbline.Service.Rooms;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.HttpOverrides;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.Data.Sqlite;

namespace Kerbline.Service;

/// <summary>
/// Brings questions from the network to a <see cref="GameService"/>, within limits, and runs the rooms for driving together beside
/// it, on the UDP port of the same number where it can choose. Dispose it to end the service.
/// </summary>
public sealed class ServiceHost : IAsyncDisposable
{
    /// <summary>Bytes. With a drive of ten minutes, or a profile; and of all others: the four records of a player are the longest.</summary>
    private const int biggestQuestion = 1_000_000, usualQuestion = 64_000;

    private const int callsAtOnce = 100, callsPerSecond = 20, mostSessions = 20_000;

    /// <summary>Bytes that count as one more call: large questions need much memory at the same time.</summary>
    private const double bytesOfCall = 50_000;

    /// <summary>Bytes a second in which an answer must be read: a long drive takes three minutes then.</summary>
    private const double slowestReader = 2000;

    private static readonly string[] bigOnes =
        [MatchRoads.ReportBattle.Path, MatchRoads.SetBattleData.Path, MatchRoads.ReportScore.Path, Profiles.Writing];

    private readonly CancellationTokenSource end = new();

    /// <summary>Each player counts for himself, however often he signs in. Whoever is not known yet counts by his address.</summary>
    private readonly Pace players = new(callsAtOnce, callsPerSecond, TimeProvider.System);
    private readonly Pace addresses = new(callsAtOnce, callsPerSecond, TimeProvider.System);

    private readonly Seats seats = new(ofEach: 3);
    /// <summary>Players by their sessions.</summary>
    private readonly ConcurrentDictionary<string, string> known = [];

    private readonly GameService service;
    private readonly Timer daily;
    private readonly WebApplication web;
    private readonly RoomServer? rooms;
    private readonly Action<string> log;

    private ServiceHost(ServiceSettings settings, RoomServer? rooms)
    {
        (this.rooms, log) = (rooms, settings.Log);
        service = new GameService(settings);
        daily = new Timer(_ => service.KeepCopy(), null, TimeSpan.FromDays(1), TimeSpan.FromDays(1));
        rooms?.CompanySeen += drivers => Task.Run(() => NoteCompany(drivers));
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions { ContentRootPath = AppContext.BaseDirectory });
        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxConcurrentConnections = settings.MostConnections;
            kestrel.Limits.MinResponseDataRate = new MinDataRate(slowestReader, gracePeriod: TimeSpan.FromSeconds(5));
            kestrel.Listen(settings.IsOpen ? IPAddress.Any : IPAddress.Loopback, settings.Port, listen =>
            {
                listen.Protocols = HttpProtocols.Http1;
                listen.Use(next => connection => Admit(connection, next));
            });
        });
        web = builder.Build();
        // Whoever comes through a program on this computer, such as a proxy with TLS, counts by the address that it names.
        web.UseForwardedHeaders(new ForwardedHeadersOptions { ForwardedHeaders = ForwardedHeaders.XForwardedFor });
        web.Run(Answer);
    }

    public int Port { get; private set; }

    /// <summary>For programs on this computer.</summary>
    public string Address => $"http://127.0.0.1:{Port}/";

    /// <exception cref="IOException">The port is taken, or the database cannot be used.</exception>
    public static async Task<ServiceHost> Start(ServiceSettings settings)
    {
        var options = new RoomServerOptions { Port = settings.Port, Everywhere = settings.IsOpen, Log = settings.Log };
        var rooms = RoomServer.Start(options, out string problem);
        if (rooms == null)
            settings.Log(problem);

        try
        {
            var host = new ServiceHost(settings with { RoomPort = rooms?.Port ?? 0 }, rooms);
            await host.web.StartAsync();
            host.Port = new Uri(host.web.Urls.First()).Port;
            return host;
        }
        catch
        {
            rooms?.Dispose();
            throw;
        }
    }

    public async ValueTask DisposeAsync()
    {
        rooms?.Dispose();
        await end.CancelAsync(); // nobody waits for messages any longer
        await daily.DisposeAsync();
        await web.DisposeAsync();
        SqliteConnection.ClearAllPools(); // whoever deletes or moves the file next can
    }

    /// <summary>Whoever is not let in is cut off as soon as this ends.</summary>
    private async Task Admit(ConnectionContext connection, ConnectionDelegate next)
    {
        string address = (connection.RemoteEndPoint as IPEndPoint)?.Address.ToString() ?? "";
        try
        {
            if (seats.Enter(address))
                await next(connection);
        }
        finally
        {
            seats.Leave(address);
        }
    }

    private async Task Answer(HttpContext context)
    {
        var unfinished = new List<Func<Task>>();
        var reply = await ReplyTo(context, unfinished);
        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = reply.Kind;
        context.Response.ContentLength = reply.Body.Length;
        context.Response.Headers.XContentTypeOptions = "nosniff";
        await context.Response.Body.WriteAsync(reply.Body, context.RequestAborted);
        await context.Response.CompleteAsync();
        if (!context.RequestAborted.IsCancellationRequested)
            await Finish(unfinished);
    }

    private async Task NoteCompany(IReadOnlyList<(string Pass, string Room)> drivers)
    {
        try
        {
            await service.NoteCompany(drivers);
        }
        catch (DbException error)
        {
            log($"The service does not know who drives with whom: {error.Message}");
        }
    }

    private async Task Finish(List<Func<Task>> unfinished)
    {
        try
        {
            foreach (var work in unfinished)
                await work();
        }
        catch (DbException error)
        {
            log($"Something was answered and not finished: {error.Message}");
        }
    }

    private async Task<Reply> ReplyTo(HttpContext context, List<Func<Task>> unfinished)
    {
        // Pages in a browser can reach a service on the same computer, too. They have nothing to ask.
        if (!HttpMethods.IsGet(context.Request.Method) && context.Request.Headers.Origin.Count > 0)
            return Reply.Refuse(Refusal.NotFound, 404);

        string address = HomeOf(context.Connection.RemoteIpAddress), token = TokenIn(context.Request);
        string? player = known.GetValueOrDefault(token);
        int most = bigOnes.Contains(PathIn(context.Request)) ? biggestQuestion : usualQuestion;
        context.Features.GetRequiredFeature<IHttpMaxRequestBodySizeFeature>().MaxRequestBodySize = most;
        double weight = 1 + Math.Min(LengthOf(context.Request), most) / bytesOfCall;
        if (!(player != null ? players.Allows(player, weight) : addresses.Allows(address, weight)))
            return Reply.Refuse(Refusal.TooOften, 429);

        Call call;
        try
        {
            call = await ReadCall(context.Request);
        }
        catch (Microsoft.AspNetCore.Http.BadHttpRequestException error)
        {
            return Reply.Refuse(Refusal.BadQuestion, error.StatusCode); // such as too long
        }
        catch (Exception error) when (error is InvalidDataException or IOException or NotSupportedException)
        {
            return Reply.Refuse(Refusal.BadQuestion, 400); // cut off, a form that is none, or in letters that nobody reads any more
        }

        using var gone = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, end.Token);
        var reply = await service.Answer(call with
        {
            Token = token,
            Address = address,
            Gone = gone.Token,
            AfterSending = unfinished,
        });
        if (player == null && token != "")
            unfinished.Add(() => Remember(token));

        return reply;
    }

    /// <summary>Nobody gets more by making sessions up.</summary>
    private async Task Remember(string token)
    {
        if (await service.PlayerOf(token) is not { } player)
            return;

        if (known.Count >= mostSessions)
            known.Clear();

        known[token] = player;
    }

    /// <summary>A home has as many IPv6 addresses as it likes, so their first half counts. They come through a proxy.</summary>
    private static string HomeOf(IPAddress? address) => address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false }
        ? Convert.ToHexString(address.GetAddressBytes(), 0, 8) : address?.MapToIPv4().ToString() ?? "";

    private static string TokenIn(HttpRequest request)
    {
        const string bearer = "Bearer ";
        string access = request.Headers.Authorization.ToString();
        return access.StartsWith(bearer, StringComparison.Ordinal) ? access[bearer.Length..] : "";
    }

    private static string PathIn(HttpRequest request) => request.Path.Value!.TrimStart('/');

    /// <summary>Who does not say it may send as much as he can.</summary>
    private static long LengthOf(HttpRequest request) =>
        request.ContentLength ?? (HttpMethods.IsGet(request.Method) ? 0 : biggestQuestion);

    private static async Task<Call> ReadCall(HttpRequest request)
    {
        var fields = request.Query.ToDictionary(field => field.Key, field => field.Value.ToString());
        var body = new MemoryStream();
        if (request.ContentType == ConsentForm.Kind)
            request.ContentType = "application/x-www-form-urlencoded";

        if (request.HasFormContentType)
        {
            foreach (var (name, value) in await request.ReadFormAsync())
                fields[name] = value.ToString();
        }
        else
            await request.Body.CopyToAsync(body);

        return new Call(request.Method, PathIn(request))
        {
            Body = body.ToArray(),
            Fields = fields,
            MayWait = true,
        };
    }
}
