namespace PM;

/// <summary>A station of the radio.</summary>
/// <param name="id">Stays the same in later versions: the player's last station is kept by it.</param>
/// <param name="songs">At least one; after the last comes the first.</param>
public sealed class Playlist(int id, string title, params IReadOnlyList<Song> songs)
{
    /// <summary>Songs between two adverts.</summary>
    private const int songsToAdvert = 3;

    private int next, sinceAdvert;

    public int id { get; } = id;

    public string title { get; } = title;

    /// <summary>It could not be reached when it was last wanted.</summary>
    public bool IsSilent { get; internal set; }

    /// <summary>Comes between the songs now and then. Null: this station has none.</summary>
    public Song? Advert { get; init; }

    internal Song TakeNext()
    {
        if (Advert != null && sinceAdvert++ == songsToAdvert)
        {
            sinceAdvert = 0;
            return Advert;
        }

        var song = songs[next];
        next = (next + 1) % songs.Count;
        return song;
    }
}
