using System.Runtime.InteropServices;

namespace PM;

/// <summary>A station of the radio.</summary>
/// <param name="id">Stays the same in later versions: the player's last station is kept by it.</param>
/// <param name="songs">At least one. They come in a new order in each round, and none comes twice running.</param>
public sealed class Playlist(int id, string title, params IReadOnlyList<Song> songs)
{
    /// <summary>Songs between two adverts.</summary>
    private const int songsToAdvert = 3;

    /// <summary>Numbers of the songs that are still to come in this round.</summary>
    private readonly List<int> round = [];

    private int sinceAdvert;

    /// <summary>Number of the song that comes next.</summary>
    internal int Next { get; private set; }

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

        var song = songs[Next];
        if (round.Count == 0)
        {
            round.AddRange(Enumerable.Range(0, songs.Count).Where(number => number != Next || songs.Count == 1));
            Chance.Looks.Shuffle(CollectionsMarshal.AsSpan(round));
        }

        Next = round[^1];
        round.RemoveAt(round.Count - 1);
        return song;
    }

    internal void GoOnWith(int number) => Next = Math.Max(number, 0) % songs.Count;
}
