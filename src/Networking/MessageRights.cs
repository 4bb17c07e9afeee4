namespace Velmorin.Networking;

/// <summary>Messages of the game that only the master may send. From anybody else they are dropped before the game sees them.</summary>
public static class MessageRights
{
    public static void OnlyMaster(params ReadOnlySpan<int> codes)
    {
        foreach (int code in codes)
            masters.Value.Add(code);
    }

    internal static bool MaySend(int code, IPlayer? sender) =>
        sender != null && (sender.isMasterClient || !masters.Value.Contains(code));

    private static readonly PerRun<HashSet<int>> masters = new(() => []);
}
