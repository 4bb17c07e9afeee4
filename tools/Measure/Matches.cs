using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Matches;
using Kerbline.Contracts.Rooms;
using Kerbline.Service;
using Kerbline.Service.Rooms;

namespace Kerbline.Measure;

/// <summary>Players who meet at a service that only this computer can reach.</summary>
internal static class Matches
{
    [Example("120", "a match of so many minutes in fast motion: one whole game and seven guests who come and go; whether memory grows")]
    public static IEnumerable<Figure> MeasureHours(string order)
    {
        var (link, time) = (new MemoryLink(), new FastTime());
        using var server = new RoomServer(link, time: time);
        foreach (var figure in MatchHours.Measure(int.TryParse(order, out int minutes) ? minutes : 120, link, time, server.Poll))
            yield return figure;
    }

    [Example("2 40", "so many players, each a program of his own, meet at a service and drive for so many seconds")]
    [Example("2 40 local", "the same in the own network, without a service")]
    [Example("2 20 race", "all press the button at the same moment")]
    [Example("2 20 local race", "nobody says who is the host")]
    [Example("4 40 late kill", "the last one comes later, then the master's program is killed")]
    [Example("3 40 drop", "the last one loses his connection and comes back")]
    [Example("4 70 events=30", "with a whole trophy event")]
    [Example("2 40 pictures scenery=HalveskNight", "what both see at the same moments, as pictures in this folder")]
    [Example("2 40 delay=150 jitter=20 loss=2", "every packet takes that many milliseconds longer, two of a hundred are lost")]
    public static IEnumerable<Figure> Measure(string order)
    {
        var plan = MatchPlan.Read(order);
        var folder = Directory.CreateTempSubdirectory("kerbline-service-");
        var service = ServiceHost.Start(new ServiceSettings { Folder = folder.FullName }).GetAwaiter().GetResult();
        try
        {
            foreach (var figure in MatchMeasure.Measure(plan, service.Address))
                yield return figure;
        }
        finally
        {
            service.DisposeAsync().AsTask().Wait();
            folder.Delete(recursive: true);
        }
    }
}
