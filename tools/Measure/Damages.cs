using Kerbline.Content.Measures;
using Kerbline.Content.Measures.Damages;
using Kerbline.Service;

namespace Kerbline.Measure;

/// <summary>Starts with one damaged file of the player, or of the service that his game brings along.</summary>
internal static class Damages
{
    [Example("200", "the game starts 200 times, each time with one damaged file in the player's folder")]
    public static IEnumerable<Figure> Measure(string order) => DamagedStarts.Measure(order, static folder =>
    {
        var service = ServiceHost.Start(new ServiceSettings { Folder = folder, Log = Console.Error.WriteLine }).GetAwaiter().GetResult();
        return (service.Address, () => service.DisposeAsync().AsTask().Wait());
    });
}
