using Kerbline.Engine.Sound;
using PM;

namespace Kerbline.Content.Radio;

/// <summary>
/// What the car radio offers: stations with the game's own music, and those whose addresses the player has written into a list of his
/// own. The game itself names no address.
/// </summary>
internal static class Stations
{
    /// <summary>In the player's folder; the usual form of such lists.</summary>
    public const string OwnList = "stations.m3u";

    /// <summary>That is how many buttons the radio has.</summary>
    public const int Most = 6;

    /// <summary>Ids of the player's own stations begin here.</summary>
    private const int ownIds = 100;

    private const int longestName = 28;

    /// <summary>Heard by those who try out all that is outside.</summary>
    private static Song? Advert => OutsideChoice.Current.IsTrial ? new("", "", "radio_advert") : null;

    private const string emptyList = """
        #EXTM3U
        # Internet stations for the car radio. MP3 and Ogg streams work, by http and https. Write two lines for each:
        # #EXTINF:-1,Name of the station
        # https://address.of/the/stream

        """;

    private static readonly Song
        nightLamps = new("Night Lamps", "Late Tram", "radio_night_lamps"), blueCorner = new("Blue Corner", "Kerb Quartet", "radio_blue_corner"),
        harbourWalk = new("Harbour Walk", "Sal Vento", "radio_harbour_walk"), countryLane = new("Country Lane", "The Gate Posts", "radio_country_lane"),
        ringRoad = new("Ring Road", "Junction 4", "radio_ring_road"), blockParty = new("Block Party", "Upstairs Neighbours", "radio_block_party");

    public static void Open()
    {
        VPlayer.Instance.Initialize(
        [
            new Playlist(0, "Radio Halvesk", harbourWalk, ringRoad, blueCorner, countryLane, nightLamps, blockParty) { Advert = Advert },
            new Playlist(1, "Slow Lane", nightLamps, harbourWalk, blueCorner) { Advert = Advert },
            new Playlist(2, "Fast Lane", ringRoad, blockParty, countryLane) { Advert = Advert },
            .. ReadOwn(OpenOwn()).Take(Most - 3)
        ]);
    }

    /// <summary>The radio plays without the player's list, too.</summary>
    private static string OpenOwn()
    {
        try
        {
            if (Files.ReadText(OwnList) is { } list)
                return list;

            Files.WriteText(OwnList, emptyList);
        }
        catch (IOException error)
        {
            Log.Warning($"The radio has no stations of the player: {error.Message}");
        }

        return "";
    }

    /// <summary>Lines that are no addresses of the web are passed over.</summary>
    internal static IEnumerable<Playlist> ReadOwn(string list)
    {
        const string name = "#EXTINF:";
        string title = "";
        int id = ownIds;
        foreach (string line in list.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.StartsWith(name, StringComparison.OrdinalIgnoreCase))
            {
                title = line[(line.IndexOf(',') + 1)..].Trim();
            }
            else if (WebSound.Accepts(line))
            {
                string shown = new([.. (title == "" ? new Uri(line).Host : title).Where(letter => !char.IsControl(letter)).Take(longestName)]);
                yield return new Playlist(id++, shown, new Song(shown, "", line));
                title = "";
            }
        }
    }
}
