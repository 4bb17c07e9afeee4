using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Matches;
using Kerbline.Service;

namespace Kerbline.Measure;

/// <summary>Players who meet at a service that only this computer can reach.</summary>
internal static class Matches
{
    [Example("2 40", "so many players, each a program of his own, meet at a service and drive for so many seconds")]
    public static IEnumerable<Figure> Measure(string order)
    {
        var folder = Directory.CreateTempSubdirectory("kerbline-service-");
        var service = ServiceHost.Start(new ServiceSettings { Folder = folder.FullName }).GetAwaiter().GetResult();
        try
        {
            foreach (var figure in MatchMeasure.Measure(order, service.Address))
                yield return figure;
        }
        finally
        {
            service.DisposeAsync().AsTask().Wait();
            folder.Delete(recursive: true);
        }
    }
}
