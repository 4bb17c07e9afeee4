using System.Text.Json;
using Kerbline.Contracts;
using Kerbline.Service;
using Microsoft.Data.Sqlite;
using OBRIN;
using Velmorin.Hosting;

namespace Kerbline.Tests;

/// <summary>
/// A real service in the process of the test. It answers inside the frames, so every run goes the same way. Other players are asked for
/// by name: they have no game.
/// </summary>
internal sealed class LocalService : TimeProvider, IDisposable
{
    private const string host = "service";

    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-matches-").FullName;
    private readonly GameService service;
    private readonly Dictionary<string, SignInAnswer> players = [];
    private readonly DateTimeOffset start = System.GetUtcNow();
    private TimeSpan ahead;

    /// <summary>Inside a run of the game. Found at once.</summary>
    public LocalService()
    {
        service = new GameService(new ServiceSettings { Folder = folder, Clock = this, Log = Note });
        Reach(true);
    }

    /// <summary>What becomes of each answer on its way to the game; null: it stays as it is.</summary>
    public Func<byte[], byte[]>? Change { get; set; }

    /// <summary>By their addresses: answers that are still on their way.</summary>
    public Predicate<string>? IsSlow { get; set; }

    /// <summary>The game hears of it.</summary>
    public static void Announce() => ServiceAddress.Set($"http://{host}/");

    /// <summary>False: the service does not answer.</summary>
    public void Reach(bool answers) =>
        Web.AnswerLocally(host, request => answers ? Answer(request) : throw new IOException("Nobody answers."));

    /// <summary>Whoever runs the service has a document of his own.</summary>
    public void Write(string document, string text)
    {
        string file = Path.Combine(folder, "documents", document);
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
    }

    /// <summary>Only for the service: the game knows nothing of it, like a computer that has slept.</summary>
    public void Pass(TimeSpan time) => ahead += time;

    /// <summary>As the game's time, which is faster here than real time.</summary>
    public override DateTimeOffset GetUtcNow() => start + TimeSpan.FromSeconds(Clock.RealNow) + ahead;

    /// <summary>Another player asks the service.</summary>
    public TAnswer Ask<TQuestion, TAnswer>(string player, Road<TQuestion, TAnswer> road, TQuestion question) =>
        Send(road, question, SignIn(player).token);

    public string IdOf(string player) => SignIn(player).player.id;

    /// <summary>The rooms have seen the player on the road with others, so that he may win.</summary>
    public void NoteCompany() => service.NoteCompany([(ServiceAddress.Pass!, "room")]).GetAwaiter().GetResult();

    public void Dispose()
    {
        SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    private SignInAnswer SignIn(string player)
    {
        if (!players.TryGetValue(player, out var known))
            players[player] = known = Send(MatchRoads.SignIn, new SignInQuestion { key = player.PadRight(64, '#'), name = player }, null);

        return known;
    }

    private TAnswer Send<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string? token)
    {
        var call = new Call("POST", road.Path) { Body = JsonSerializer.SerializeToUtf8Bytes(question, road.Question), Token = token };
        return JsonSerializer.Deserialize(service.Answer(call).GetAwaiter().GetResult().Body, road.Answer)!;
    }

    private WebAnswer Answer(WebRequest request)
    {
        if (IsSlow?.Invoke(request.Address) == true)
            return new WebAnswer(200, []) { Arrived = 0 };

        string? token = request.Headers.GetValueOrDefault("Authorization")?["Bearer ".Length..];
        var call = new Call(request.Method, new Uri(request.Address).AbsolutePath[1..]) { Body = request.Body, Token = token };
        var reply = service.Answer(call).GetAwaiter().GetResult();
        return new WebAnswer(reply.Status, Change?.Invoke(reply.Body) ?? reply.Body);
    }

    /// <summary>That a drive did not count is news for its keeper: players of tests drive as they like.</summary>
    private static void Note(string news)
    {
        if (news.Contains(" failed: ", StringComparison.Ordinal))
            Journal.Error(news);
        else
            Journal.Warning(news);
    }
}
