using Kerbline.Contracts;
using Velmorin.Hosting;

namespace OBRIN;

/// <summary>Runs of other players, by link. Each is fetched once in a run of the program.</summary>
public static class GhostCache
{
    /// <param name="link">As the service names it; those of other places are refused.</param>
    /// <param name="success">Gets the ghost and its link.</param>
    /// <param name="fail">There is no such run, or it cannot have been driven.</param>
    public static void GetGhost(string link, Action<Ghost, string> success, Action? fail = null)
    {
        if (known.Value.GetValueOrDefault(link) is { } ghost)
        {
            MainThread.Post(() => success(ghost, link));
            return;
        }

        if (!link.StartsWith(Kerbline.Contracts.MatchRoads.Runs, StringComparison.Ordinal))
        {
            Log.WarningFormat("{0} is no link of a run.", link);
            MainThread.Post(() => fail?.Invoke());
            return;
        }

        Web.Send(new WebRequest(ServiceAddress.Current + link) { SizeLimit = Run.Biggest }).Done += call =>
        {
            byte[]? data = ((WebCall)call).Result?.Body;
            if (call.Error == null && Run.Read(data) != null)
                success(known.Value[link] = new Ghost(Run.Version, data!), link);
            else
                fail?.Invoke();
        };
    }

    private static readonly PerRun<Dictionary<string, Ghost>> known = new(() => []);
}

/// <summary>A recorded run, see <see cref="Run"/>.</summary>
public sealed record Ghost(int version, byte[] data);
