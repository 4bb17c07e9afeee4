using Kerbline.Content.Sounds.Music;

namespace Kerbline.Content.Promotion;

/// <summary>
/// Short songs about something that can be driven, now and then between two others. A new one is a line here; how often they come stands in the
/// outside configuration.
/// </summary>
/// <param name="Item">What it is about: its name stands on the radio, and nobody who owns it hears the song.</param>
/// <param name="Picture">Of its pack.</param>
/// <param name="Song">Makes the piece.</param>
internal sealed record RadioSpot(string Item, string Picture, Func<SpotSong> Song)
{
    public static IReadOnlyList<RadioSpot> All { get; } =
    [
        new("scenery04", "Pictures/Packs/Halvesk_Night", () => new("night", 112, 9, "F#m7 D E A", "D E", 404)),
        new("scenery05", "Pictures/Packs/Halvesk_Bus", () => new("bus", 126, 7, "G Em7 C D7", "C D7", 512)),
        new("scenery03", "Pictures/Packs/Halvesk_Trailer", () => new("trailer", 118, 2, "D Bm7 G A7", "G A7", 318))
    ];

    public string Title => Item;

    public string Sound => $"Music/{Song().Name}";
}
