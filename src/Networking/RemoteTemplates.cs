namespace Velmorin.Networking;

/// <summary>What other players may have made here. All else is refused, whatever they send. The game says it before it connects.</summary>
public static class RemoteTemplates
{
    /// <summary>Everybody, a few for himself: everything below this folder, or this one template.</summary>
    public static void Allow(string path) => allowed.Value.Add((path, false));

    /// <summary>The master alone, as many as he wants. His game also has to move them.</summary>
    public static void AllowMaster(string path) => allowed.Value.Add((path, true));

    public static bool MayMake(string path, bool isMaster) => allowed.Value.Exists(known =>
        (isMaster || !known.IsOfMaster) && (path == known.Path || known.Path.EndsWith('/') && path.StartsWith(known.Path, StringComparison.Ordinal)));

    private static readonly PerRun<List<(string Path, bool IsOfMaster)>> allowed = new(() => []);
}
