using Kerbline.Content.Sounds.Music;

namespace Kerbline.Content.Tests.Sounds;

public class MusicTests
{
    public static TheoryData<string> Names => [.. Pieces.Select(piece => piece.Name)];

    private static Piece[] Pieces =>
    [
        new MenuMusic(), new GarageMusic(), ResultMusic.Won, ResultMusic.Lost, new NightLamps(), new HarbourWalk(),
        new RingRoad(), new CountryLane(), new BlueCorner(), new BlockParty()
    ];

    /// <summary>A minor ninth that is held, or a semitone between two players, always seems a mistake.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void NothingRubs(string name)
    {
        var piece = Pieces.Single(piece => piece.Name == name);
        piece.Write();
        var notes = piece.Players.SelectMany(player => player.Notes.Select(note => (Player: player.Name, Note: note))).ToArray();
        var rubs =
            from low in notes
            from high in notes
            let apart = high.Note.Key - low.Note.Key
            where apart is 13 or 25 or 37 || (apart == 1 && low.Player != high.Player)
            let begin = Math.Max(low.Note.Beat, high.Note.Beat)
            let end = Math.Min(low.Note.Beat + low.Note.Length, high.Note.Beat + high.Note.Length)
            where end - begin >= 0.5
            select $"bar {(int)begin / 4 + 1}: {low.Player} {low.Note.Key} under {high.Player} {high.Note.Key}";
        Assert.Empty(rubs.Distinct());
        Assert.All(notes, note => Assert.InRange(note.Note.Beat, 0, piece.Bars * Piece.Beats));
    }

    [Fact]
    public void TunesAreReadFromText()
    {
        var notes = Note.Read(4, 1, "C5:0.5 Bb4 | -:1 F#5:2");
        Assert.Equal([(4, 0.5, 72), (4.5, 0.5, 70), (6, 2, 78)], notes.Select(note => (note.Beat, note.Length, note.Key)));
        Assert.Equal([10, 2, 5, 9, 0], new Chord("Bbmaj9").Tones);
        Assert.Equal(440, Pitch.Hertz("A4"), 6);
    }
}
