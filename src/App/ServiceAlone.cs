using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Threading;
using Kerbline.Service;
using VirovovIror;

namespace Kerbline.App;

/// <summary>
/// The service without a game, for friends in the house or on the internet. Runs until the system's signals end it.
/// </summary>
internal static class ServiceAlone
{
    /// <summary>False when it could not start; the problem is one sentence for its owner.</summary>
    public static bool Run(ServiceSettings settings, out string problem)
    {
        ServiceHost host;
        try
        {
            host = ServiceHost.Start(settings with { Log = Note }).GetAwaiter().GetResult();
            string mark = Path.Combine(settings.Folder, OwnFolders.MarkOfOthers);
            if (Directory.Exists(settings.Folder) && !File.Exists(mark)) // not needed where a server keeps all data
                File.WriteAllText(mark, "Others play with this service.");
        }
        catch (Exception error)
        {
            problem = $"The service could not start: {error.Message}";
            return false;
        }

        problem = "";
        Console.WriteLine("The Kerbline service is running.");
        Console.WriteLine("Friends enter one of these in their settings, under \"Together\":");
        foreach (var address in OwnAddresses())
            Console.WriteLine($"  http://{address}:{host.Port}/");

        Console.WriteLine($"Firewalls have to let port {host.Port} through, for TCP and UDP. Ctrl-C ends it.");
        EndAtSignal(host);
        return true;
    }

    /// <summary>With the time: members complain days later.</summary>
    private static void Note(string news)
    {
        try
        {
            Console.Error.WriteLine($"{DateTime.Now:yyyy-MM-dd HH:mm:ss} {news}");
        }
        catch (IOException)
        {
            // The disk with the log is full. Nobody can be told, and the service goes on.
        }
    }

    /// <summary>That of this very computer helps only those who sit at it, so it is told when there is no other.</summary>
    private static IEnumerable<IPAddress> OwnAddresses()
    {
        var all = Addresses().ToLookup(IPAddress.IsLoopback);
        return all[!all[false].Any()];
    }

    private static IEnumerable<IPAddress> Addresses() =>
        from network in NetworkInterface.GetAllNetworkInterfaces()
        where network.OperationalStatus == OperationalStatus.Up
        from address in network.GetIPProperties().UnicastAddresses
        where address.Address.AddressFamily == AddressFamily.InterNetwork
        select address.Address;

    private static void EndAtSignal(ServiceHost host)
    {
        using ManualResetEventSlim asked = new(), ended = new();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        asked.Wait();
        host.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(5));
        ended.Set();

        void End(PosixSignalContext context)
        {
            context.Cancel = true; // the service ends by itself, in order
            asked.Set();
            ended.Wait(); // when its console is closed, Windows ends the program as soon as this returns
        }
    }
}
