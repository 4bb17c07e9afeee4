using Kerbline.Contracts;
using Kerbline.Service.Data;
using Kerbline.Service.Documents;
using Kerbline.Service.Leagues;
using Kerbline.Service.Messages;
using Kerbline.Service.Players;

namespace Kerbline.Service;

/// <summary>
/// Everything that the game asks of the world outside: players, leagues and duels, documents, rooms. It answers inside this
/// process; <see cref="ServiceHost"/> lets others reach it over the network. From any thread.
/// </summary>
public sealed class GameService
{
    private readonly Roads roads;

    /// <summary>Opens the database; that takes a moment, so not on the main thread of a game.</summary>
    /// <exception cref="IOException">The folder or the database cannot be used.</exception>
    public GameService(ServiceSettings settings)
    {
        var data = settings.Database is { } server ? Database.OnServer(server) : Database.InFile(Path.Combine(settings.Folder, "service.db"));
        var weeks = new Weeks(settings.Clock, settings.WeekLength);
        var sessions = new Sessions(data, weeks);
        var documents = new DocumentFiles(Path.Combine(settings.Folder, "documents"));
        var plan = new WeekPlan(documents, weeks);
        roads = new Roads(sessions, settings.Log);

        ISubject[] subjects =
        [
            new Accounts(data, sessions, weeks, plan),
            new WeeklyLeague(data, weeks),
            new Mailbox(data, weeks),
            documents,
        ];
        foreach (var subject in subjects)
        {
            data.Prepare(subject.GetType().Name, subject.Tables);
            subject.Open(roads);
        }

        var hello = new Hello { Service = Hello.Name, Version = Hello.CurrentVersion, RoomPort = settings.RoomPort };
        roads.Get(Hello.Path, _ => Reply.Json(hello, Wire.Default.Hello));
    }

    /// <summary>Never throws: what goes wrong is a refusal.</summary>
    public Task<Reply> Answer(Call call) => roads.Answer(call);
}
