namespace Velmorin.Networking.PhotonCore;

/// <summary>What is kept of a running game, so that a player can come back into it.</summary>
internal static class ReconnectData
{
    public const string RoomNameKey = "RTNetReconnectingRoomName";
    public const string AppIDKey = "RTNetReconnectingAppID";
    public const string AppUniqueNameKey = "RTNetReconnectingAppUniqeName";

    /// <summary>Text: a region is a word here.</summary>
    public const string ForcedRegionKey = "RTNetReconnectingForcedRegion";

    public static void Clear()
    {
        foreach (string key in (ReadOnlySpan<string>)[RoomNameKey, AppIDKey, AppUniqueNameKey, ForcedRegionKey])
            Prefs.Delete(key);

        Prefs.SaveLater();
    }
}
