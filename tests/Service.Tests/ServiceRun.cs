using System.Text;
using System.Text.Json;
using Dapper;
using Kerbline.Contracts;
using Microsoft.Data.Sqlite;
using Npgsql;
using OBRIN;

namespace Kerbline.Service.Tests;

/// <summary>A service with a fresh database, asked directly; and a clock that the test turns.</summary>
internal sealed class ServiceRun : TimeProvider, IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline; service = ").FullName;
    private readonly ServiceSettings settings;
    private DateTimeOffset now = new(2026, 5, 4, 12, 0, 0, TimeSpan.Zero); // a Monday

    /// <param name="database">Connection text of a PostgreSQL server whose tables may go; null: a file.</param>
    public ServiceRun(string? database = null)
    {
        if (database != null)
            Empty(database);

        settings = new ServiceSettings { Folder = folder, Database = database, Clock = this, Log = Errors.Add };
        Service = MakeAnother();
    }

    /// <summary>The one that is asked.</summary>
    public GameService Service { get; set; }

    public List<string> Errors { get; } = [];

    /// <summary>The service dies before its answers have left.</summary>
    public bool LosesAnswers { get; set; }

    /// <summary>With its data, unless they lie on a server.</summary>
    public string File => Path.Combine(folder, "service.db");

    public override DateTimeOffset GetUtcNow() => now;

    public void Pass(TimeSpan time) => now += time;

    /// <summary>A service that shares the database.</summary>
    /// <param name="name">On a server: with connections of its own, as in another process.</param>
    public GameService MakeAnother(string name = "") => new(settings with
    {
        Database = name == "" ? settings.Database : $"{settings.Database};Application Name={name}",
    });

    /// <summary>The token of a player; the same key is the same player.</summary>
    public (string Token, string Id) SignIn(string name)
    {
        var answer = Ask(MatchRoads.SignIn, new SignInQuestion { key = name.PadRight(64, '#'), name = name, country = "PL" }, null);
        return (answer.token, answer.player.id);
    }

    /// <summary>The status of the answer.</summary>
    public int SignInFrom(string address, string name)
    {
        var question = new SignInQuestion { key = name.PadRight(64, '#'), name = name };
        byte[] body = JsonSerializer.SerializeToUtf8Bytes(question, MatchRoads.SignIn.Question);
        return Service.Answer(new Call("POST", MatchRoads.SignIn.Path) { Body = body, Address = address }).GetAwaiter().GetResult().Status;
    }

    public TAnswer Ask<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string? token)
    {
        var reply = Reply(road, question, token);
        Assert.True(reply.Status == 200, $"{road.Path}: {Encoding.UTF8.GetString(reply.Body)} {string.Join('\n', Errors)}");
        return JsonSerializer.Deserialize(reply.Body, road.Answer)!;
    }

    public Reply Reply<TQuestion, TAnswer>(Road<TQuestion, TAnswer> road, TQuestion question, string? token) => Service.Answer(
        new Call("POST", road.Path)
        {
            Body = JsonSerializer.SerializeToUtf8Bytes(question, road.Question),
            Token = token,
            AfterSending = LosesAnswers ? [] : null,
        }).GetAwaiter().GetResult();

    public void Dispose()
    {
        SqliteConnection.ClearAllPools();
        Directory.Delete(folder, recursive: true);
    }

    private static void Empty(string database)
    {
        using var connection = new NpgsqlConnection(database);
        connection.Execute("DROP SCHEMA public CASCADE; CREATE SCHEMA public");
    }
}
