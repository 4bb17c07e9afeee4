using Kerbline.Contracts;
using Kerbline.Service.Codes;
using Kerbline.Service.Data;
using Kerbline.Service.Documents;
using Kerbline.Service.Duels;
using Kerbline.Service.Leagues;
using Kerbline.Service.Messages;
using Kerbline.Service.Players;
using Kerbline.Service.Privacy;
using Kerbline.Service.Runs;

namespace Kerbline.Service;

/// <summary>
/// Everything that the game asks of the world outside: players, leagues and duels, documents, rooms. It answers inside this
/// process; <see cref="ServiceHost"/> lets others reach it over the network. From any thread.
/// </summary>
public sealed class GameService
{
    /// <summary>From one address: a family, or a class at school.</summary>
    private const double newPlayersAtOnce = 30, newPlayersPerHour = 10;

    /// <summary>The same for computers that ask without a player: they leave some lines that stay for ever.</summary>
    private const double newComputersAtOnce = 100;

    private readonly Database data;
    private readonly Roads roads;
    private readonly Sessions sessions;
    private readonly Company company;

    /// <summary>Opens the database; that takes a moment, so not on the main thread of a game.</summary>
    /// <exception cref="IOException">The folder or the database cannot be used.</exception>
    public GameService(ServiceSettings settings)
    {
        data = settings.Database is { } server ? Database.OnServer(server) : Database.InFile(Path.Combine(settings.Folder, "service.db"), settings.Log);
        var weeks = new Weeks(settings.Clock, settings.WeekLength);
        sessions = new Sessions(data, weeks);
        var documents = new DocumentFiles(Path.Combine(settings.Folder, "documents"), settings.Log);
        var plan = new WeekPlan(documents, weeks);
        var presence = new Presence(data, weeks);
        var arrivals = new Pace(newPlayersAtOnce, newPlayersPerHour / 3600, settings.Clock);
        var computers = new Pace(newComputersAtOnce, newPlayersPerHour / 3600, settings.Clock);
        var mailbox = new Mailbox(data, weeks, presence);
        var runs = new RunStore(data, weeks, settings.Log);
        var standings = new Standings(weeks, plan);
        var league = new WeeklyLeague(data, weeks, plan);
        var battles = new Battles(data, weeks, mailbox, runs, new Stakes(documents));
        var gifts = new Gifts(weeks);
        var invitations = new Invitations(weeks);
        company = new Company(data, sessions, weeks);
        roads = new Roads(sessions, settings.Log);

        ISubject[] subjects =
        [
            new Accounts(data, sessions, weeks, plan, presence, arrivals),
            presence,
            new Friends(data, weeks, mailbox),
            league,
            company,
            new Scores(data, weeks, plan, runs, standings, company),
            new Rankings(data, weeks, standings, league),
            new BestLists(data, weeks, documents),
            new Rewards(data, weeks, standings, league, mailbox),
            runs,
            battles,
            new Opponents(data, weeks, mailbox, battles),
            mailbox,
            gifts,
            invitations,
            new Talk(data, mailbox, gifts, invitations, battles),
            new Seasons(documents, settings.Clock),
            documents,
            new RewardCodes(data, sessions, weeks, documents),
            new Profiles(data, sessions, weeks),
            new Places(),
            new Consents(data, weeks, documents, computers),
            new InstalledApps(data, computers),
        ];
        foreach (var subject in subjects)
        {
            data.Prepare(subject.GetType().Name, subject.Tables);
            subject.Open(roads);
        }

        // Many try in a browser first whether it is there.
        roads.Get("", _ => Reply.Text("This is a service for Kerbline. Enter its address in the game: Settings, Together."));
        roads.Get(Hello.Path, _ => Reply.Json(
            new Hello { Service = Hello.Name, Version = Hello.CurrentVersion, RoomPort = settings.RoomPort, Now = weeks.Now }, Wire.Default.Hello));
    }

    /// <summary>Never throws: what goes wrong is a refusal.</summary>
    public Task<Reply> Answer(Call call) => roads.Answer(call);

    /// <summary>Who has signed in with that token; null: nobody.</summary>
    public Task<string?> PlayerOf(string token) => sessions.PlayerOf(token);

    /// <summary>For whoever lets it run for longer than a day, each day: a copy of all data, as at the start.</summary>
    public void KeepCopy() => data.KeepCopy();

    /// <param name="drivers">Players who drive with others now, by their passes, and in which room: they may win.</param>
    public Task NoteCompany(IReadOnlyList<(string Pass, string Room)> drivers) => company.Note(drivers);
}
