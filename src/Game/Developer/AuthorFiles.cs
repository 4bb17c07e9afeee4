using PM;
using Velmorin.Hosting;

namespace VirovovIror;

/// <summary>Fetches what its author tries out. Only in the trial, and only from the game's own service or a secure one.</summary>
internal static class AuthorFiles
{
    /// <summary>For whoever is told why nothing came.</summary>
    public const string OnlyInTrial = "Only in the trial, and from the game's own service or a secure one.";

    private const string extension = ".txt";
    private const int mostBytes = 4 << 20;

    private static string? Service =>
        ServiceAddress.Current is { } service && (ServiceAddress.IsOwn || service.StartsWith(Uri.UriSchemeHttps + ":", StringComparison.Ordinal))
            ? service
            : null;

    /// <param name="folder">Of the service, with a stroke at its end.</param>
    /// <param name="name">Without the ending.</param>
    /// <returns>Null where nothing may be fetched.</returns>
    public static WebCall? Ask(string folder, string name)
    {
        if (!OutsideChoice.Current.IsTrial || Service is not { } service)
            return null;

        string address = service + folder + Uri.EscapeDataString(name) + extension;
        Log.Info("START REQUEST:" + address);
        return Web.Send(new WebRequest(address) { SizeLimit = mostBytes });
    }
}
