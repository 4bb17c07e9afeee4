namespace PM;

/// <summary>A station of the radio.</summary>
/// <param name="id">Stays the same in later versions: the player's last station is kept by it.</param>
/// <param name="songs">At least one; after the last comes the first.</param>
public sealed class Playlist(int id, string title, params IReadOnlyList<Song> songs)
{
    private int next;

    public int id { get; } = id;

    public string title { get; } = title;

    /// <summary>It could not be reached when it was last wanted.</summary>
    public bool IsSilent { get; internal set; }

    internal Song TakeNext()
    {
        var song = songs[next];
        next = (next + 1) % songs.Count;
        return song;
    }
}
