using DataManagement;
using PM;
using Velmorin.Hosting;
using VirovovIror.Levels;

namespace VirovovIror.Gameplay;

/// <summary>Fetches a level that its author tries out. Only in the trial, and only from the game's own service or a secure one.</summary>
internal static class LevelDownload
{
    private const string folder = "AdManager/Levels/", extension = ".txt";
    private const int mostBytes = 4 << 20;

    private static string? levelURL =>
        ServiceAddress.Current is { } service && (ServiceAddress.IsOwn || service.StartsWith(Uri.UriSchemeHttps + ":", StringComparison.Ordinal))
            ? service + folder
            : null;

    /// <param name="use">Gets the level; never called for one that cannot be read.</param>
    /// <param name="tell">What went wrong, in one text or two; null at the end of a good download.</param>
    public static IEnumerator<Wait> Fetch(string levelName, Action<LevelData> use, Action<string?>? tell)
    {
        if (!OutsideChoice.Current.IsTrial || levelURL is not { } place)
        {
            tell?.Invoke("Only in the trial, and from the game's own service or a secure one.");
            yield break;
        }

        string address = place + Uri.EscapeDataString(levelName) + extension;
        Log.Info("START REQUEST:" + address);
        var call = Web.Send(new WebRequest(address) { SizeLimit = mostBytes });
        yield return call;
        if (call.Error != null)
        {
            tell?.Invoke(call.Error.Message);
        }
        else if (Serializer.Deserialize<LevelData>(call.Result!.Body) is { Settings: not null, Elements: not null } data)
        {
            use(data);
            tell?.Invoke(null);
        }
        else
        {
            tell?.Invoke("Serialization error");
            tell?.Invoke(call.Result.Text);
        }
    }
}
