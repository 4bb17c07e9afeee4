using System.Diagnostics;
using Kerbline.Contracts.Rooms;
using Kerbline.Engine.Hosting;
using Velmorin.Networking;
using Velmorin.Networking.Rooms;
using VirovovIror.Multiplayer;

namespace Kerbline.Content.Measures.Matches;

/// <summary>
/// A match that lasts for hours, in minutes: one whole game and seven guests in this process, who come and go. Shows whether a game that runs
/// for an evening grows.
/// </summary>
public static class MatchHours
{
    private const int guests = 7;
    private const float frameTime = 1 / 20f;

    /// <summary>Minutes of the match: until everything has been there once, and between two looks.</summary>
    private const int settled = 20, interval = 10;

    /// <param name="minutes">Of the match.</param>
    /// <param name="link">Where its rooms are.</param>
    /// <param name="time">The clock of both.</param>
    /// <param name="serve">Lets the rooms work once.</param>
    public static IEnumerable<Figure> Measure(int minutes, MemoryLink link, FastTime time, Action serve)
    {
        using var game = new HeadlessHost(new HostOptions { Start = () => Start(link, time) }) { FrameTime = frameTime };
        var company = Enumerable.Range(1, guests).Select(number => new MatchGuest(() => new RoomClient(link.Join()), new Chance(number))).ToArray();
        var clock = Stopwatch.StartNew();
        bool began = false;
        (long Memory, int Objects) first = default, last = default;
        Dictionary<string, int> firstNames = [], names = [];
        int most = 0;
        for (float match = 0, look = 0; match < minutes * 60;)
        {
            time.Advance(frameTime);
            serve();
            game.Step();
            if (!MultiplayerModule.gameStarted)
            {
                if (began)
                    throw new InvalidOperationException($"The match has ended after {match / 60:0} minutes: {MultiplayerModule.LossReason}");

                if (clock.Elapsed.TotalMinutes > 5)
                    throw new InvalidOperationException("Nobody drives. " + string.Join('\n', game.Errors.Select(line => line.Text)));

                continue;
            }

            if (!began)
            {
                began = true;
                new SceneObject("Driver").Add<LaneDriver>();
            }

            foreach (var guest in company)
                guest.Advance(frameTime);

            most = Math.Max(most, MultiplayerModule.cars.Count);
            if ((match += frameTime) < look)
                continue;

            look += interval * 60;
            names = World.FindAll<Transform>(inactiveToo: true).GroupBy(thing => $"{thing.Root.Object.Name} > {thing.Object.Name}")
                .ToDictionary(group => group.Key, group => group.Count());
            last = (GC.GetTotalMemory(forceFullCollection: true), names.Values.Sum());
            if (match < settled * 60)
                (first, firstNames) = (last, names);

            Console.Error.WriteLine(
                $"{match / 60:0} min: {last.Memory / 1048576.0:0.0} MiB, {last.Objects} objects, "
                + $"{MultiplayerModule.cars.Count} players, {game.Errors.Count} errors, {clock.Elapsed.TotalSeconds:0} s");
        }

        yield return new Figure("lasted", minutes, "min");
        yield return new Figure("players.most", most, "");
        yield return new Figure("visits", company.Sum(guest => guest.Visits), "");
        yield return new Figure("trophies", company.Sum(guest => guest.Trophies), "");
        yield return new Figure("memory", last.Memory / 1048576.0, "MiB");
        yield return new Figure("memory.growth", (last.Memory - first.Memory) / 1048576.0, "MiB");
        yield return new Figure("objects.growth", last.Objects - first.Objects, "");
        yield return new Figure("errors", game.Errors.Count, "");
        foreach (var (name, count) in names.OrderByDescending(entry => entry.Value - firstNames.GetValueOrDefault(entry.Key)).Take(12))
            Console.Error.WriteLine($"{count - firstNames.GetValueOrDefault(name)} more: {name}");

        foreach (var error in game.Errors.Take(10))
            Console.Error.WriteLine(error.Text);

        foreach (var guest in company)
            guest.Dispose();
    }

    private static void Start(MemoryLink link, FastTime time)
    {
        LinkQuality.Time = time;
        GameStart.Begin(new StartChoice { Match = true });
        RoomSeats.Take = () => new RoomClient(link.Join());
    }
}
