namespace Velmorin.Networking;

/// <summary>Messages of the game that not everybody may send. From anybody else they are dropped before the game sees them.</summary>
public static class MessageRights
{
    public static void OnlyMaster(params ReadOnlySpan<int> codes) => masters.Value.UnionWith(codes.ToArray());

    /// <summary>Their first value is the view of an object, or a vector that begins with it. They come from its owner.</summary>
    public static void OnlyOwner(params ReadOnlySpan<int> codes) => owners.Value.UnionWith(codes.ToArray());

    /// <param name="about">The first value.</param>
    internal static bool MaySend(IPlayer? sender, int code, object? about) =>
        sender != null && (sender.isMasterClient || !masters.Value.Contains(code))
        && (!owners.Value.Contains(code) || OwnerOf(about) == sender.actorID);

    private static int? OwnerOf(object? about) => about switch
    {
        int view => NetworkingView.ViewIDToOwnerID(view),
        Vector3 views => NetworkingView.ViewIDToOwnerID((int)views.X),
        _ => null
    };

    private static readonly PerRun<HashSet<int>> masters = new(() => []), owners = new(() => []);
}
