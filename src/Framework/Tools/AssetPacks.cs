using Velmorin.Hosting;

namespace Velmorin;

/// <summary>Packs of files that come after the program. They are fetched by their names, one call each.</summary>
public static class AssetPacks
{
    private const int longestFetch = 3600; // seconds; whoever shows the progress gives up sooner

    /// <summary>Ends with a stroke. The service's own ones, unless somebody says otherwise; null: nobody has any.</summary>
    public static string? Address
    {
        get => address.Value ?? (ServiceAddress.Current is { } service ? service + "documents/packs/" : null);
        set => address.Value = value;
    }

    /// <summary>Without it a pack that has failed is not asked for again.</summary>
    public static void ClearErrors(string name) => failed.Value.Remove(name);

    /// <summary>Fetches it without reading what is in it. Null when that cannot begin.</summary>
    public static WebCall? Fetch(string name)
    {
        if (Address is not { } road || failed.Value.Contains(name))
            return null;

        Release(name);
        var call = Web.Send(new WebRequest($"{road}{Uri.EscapeDataString(name)}.zip") { TimeLimit = longestFetch });
        calls.Value[name] = call;
        call.Done += _ =>
        {
            if (call.Error != null)
                failed.Value.Add(name);
        };
        return call;
    }

    /// <summary>0 to 1.</summary>
    public static float ProgressOf(string name) => calls.Value.GetValueOrDefault(name)?.Progress ?? 0;

    /// <summary>Its files can be read. Close it when they are.</summary>
    public static AssetBundle? Open(string name)
    {
        try
        {
            return calls.Value.GetValueOrDefault(name) is { IsDone: true, Error: null, Result: { } answer }
                ? new AssetBundle(new MemoryStream(answer.Body, writable: false)) : null;
        }
        catch (InvalidDataException error)
        {
            Log.Warning($"The pack \"{name}\" is damaged: {error.Message}");
            return null;
        }
    }

    /// <summary>Lets go of what has come of it. A fetch that still runs ends.</summary>
    public static void Release(string name)
    {
        if (calls.Value.Remove(name, out var call))
            call.Cancel();
    }

    private static readonly PerRun<string?> address = new();
    private static readonly PerRun<HashSet<string>> failed = new(() => []);
    private static readonly PerRun<Dictionary<string, WebCall>> calls = new(() => []);
}
