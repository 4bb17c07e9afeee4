using System.Threading;
using System.Threading.Tasks;
using Kerbline.Contracts;
using Kerbline.Engine.Hosting;
using Kerbline.Service;
using Velmorin.Hosting;
using Velmorin.States;

namespace Kerbline.App;

/// <summary>
/// Finds the service that the game asks: the one whose address the player has entered, else one inside this program, which only
/// this computer can reach. Without any the game goes on, and its pages offer to look again.
/// </summary>
/// <param name="given">Address for this run alone; null: as the player has chosen.</param>
internal sealed class OwnService(string? given)
{
    private ServiceHost? host;
    private bool isLooking;
    private string told = "";

    /// <summary>Before the start of the framework. Begins when the first screen stands, which needs all processors.</summary>
    public static void StartWithGame(string? given) => Core.InitializationSucceeded += () =>
    {
        var service = new OwnService(given);
        ServiceAddress.Wanted += service.Look;
        ServiceAddress.Chosen.Property.ValueChanged += _ => service.Look();
        Application.Quitting += service.End;
        Core.BehaviourHost.StartTask(service.LookWhenGameStands());
    };

    private static bool GameStands =>
        Core.States is { IsSwitchingState: false, CurrentState: not CoreInitState } && Core.UI.DefinedWindows.LoadingWindow.IsHidden;

    private IEnumerator<Wait> LookWhenGameStands()
    {
        yield return Wait.Until(() => GameStands);
        yield return Wait.RealSeconds(1); // the screen moves in
        Look();
    }

    private void Look()
    {
        if (!isLooking)
            Core.BehaviourHost.StartTask(Find());
    }

    private IEnumerator<Wait> Find()
    {
        isLooking = true;
        string chosen = given ?? ServiceAddress.Chosen.Value;
        string[] places = Complete(chosen.Trim());
        bool isOwn = places.Length == 0;
        if (isOwn)
        {
            if (host == null)
            {
                var start = StartOwn(Path.Combine(Files.UserFolder, "service"));
                yield return start;
                host = start.Result;
            }

            places = [host?.Address ?? ""];
        }

        WebCall[] calls = [.. places.Select(place => Web.Send(new WebRequest(place + Hello.Path) { TimeLimit = 5, SizeLimit = 10_000 }))];
        string? address = null;
        Hello? hello = null;
        foreach (var (place, call) in places.Zip(calls))
        {
            yield return call;
            hello = call.Error == null ? Hello.Read(call.Result!.Body) : null;
            if (hello == null)
                continue;

            address = call.Result!.From?.AbsoluteUri is { } from && from.EndsWith("/" + Hello.Path, StringComparison.Ordinal)
                ? from[..^Hello.Path.Length] // a server that sends "http" on to "https" loses what else is told to it
                : place;
            break;
        }

        Tell(address == null ? "No service answers." : $"The service is {address}");
        ServiceAddress.Set(address, hello?.RoomPort ?? 0, isOwn);
        isLooking = false;
        if (given == null && ServiceAddress.Chosen.Value != chosen)
            Look();
    }

    /// <summary>It may be looked for again and again.</summary>
    private void Tell(string news)
    {
        if (news != told)
            Log.Info(told = news);
    }

    /// <summary>
    /// Where it may be: players may leave out what is always the same. Behind a mere number it is at the usual port, or where web pages are; a name may
    /// lead to a proxy.
    /// </summary>
    /// <returns>Nothing: the player wants the game's own one.</returns>
    private static string[] Complete(string address)
    {
        address = address.TrimEnd('/');
        return address == "" ? []
            : address.Contains("://", StringComparison.Ordinal) ? [$"{address}/"]
            : System.Net.IPAddress.TryParse(address, out _) ? [$"http://{address}:{Options.UsualPort}/", $"http://{address}/"]
            : [$"http://{address}/"];
    }

    /// <summary>Behind all that the game does meanwhile.</summary>
    private static Operation<ServiceHost> StartOwn(string folder)
    {
        var started = new TaskCompletionSource<ServiceHost>();
        var settings = new ServiceSettings { Folder = folder, Log = text => Log.Warning(text) };
        new Thread(() =>
        {
            try
            {
                started.SetResult(ServiceHost.Start(settings).GetAwaiter().GetResult());
            }
            catch (Exception error)
            {
                started.SetException(error);
            }
        })
        { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "Service" }.Start();
        return Background.Await(started.Task);
    }

    private void End() => host?.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(2));
}
