namespace Velmorin.Networking;

/// <summary>What other players may have made here. All else is refused, whatever they send.</summary>
public static class RemoteTemplates
{
    /// <summary>Everything below this folder, or this one template. The game says it before it connects.</summary>
    public static void Allow(string path) => allowed.Value.Add(path);

    public static bool MayMake(string path) =>
        allowed.Value.Exists(known => path == known || known.EndsWith('/') && path.StartsWith(known, StringComparison.Ordinal));

    private static readonly PerRun<List<string>> allowed = new(() => []);
}
