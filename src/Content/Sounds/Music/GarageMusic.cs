namespace Kerbline.Content.Sounds.Music;

/// <summary>43 seconds: the same chords in a workshop. Marimba, plucked strings, and tools for drums.</summary>
internal sealed class GarageMusic : Piece
{
    private static readonly int[] broken = [0, 2, 1, 3, 2, 1, 3, 2];

    public GarageMusic() : base("garage_music", HomeTune.Tempo, 16)
    {
        Loops = true;
        Swing = 0.57;
        RoomTime = 1.1;
    }

    public override void Write()
    {
        var strings = Add(new("guitar", -22) { Instrument = Instruments.Guitar(0.4, 2.2), Pan = -0.45, Room = 0.2 });
        var bass = Add(new("bass", -22.5) { Instrument = Instruments.DoubleBass, Room = 0.03 });
        var marimba = Add(new("marimba", -22) { Instrument = Instruments.Marimba, Pan = 0.35, Room = 0.35, EchoBeats = 1.5 });
        var tools = Add(new("tools", -28) { Room = 0.3, Pan = 0.5 });
        var kick = Add(new("kick", -27) { Room = 0.05 });

        // The first time only the head of the tune is hinted at.
        foreach (int bar in new[] { 0, 4 })
            marimba.Play(Note.Read(bar * Beats, 0.5, "C5:0.5 D5 F5:1.5 G5:0.5 A5:1"));
        marimba.Play(Note.Read(32, 0.55, HomeTune.Verse));

        var chords = Chord.Bars($"{HomeTune.VerseChords} {HomeTune.VerseChords}");
        var hands = new Hands(52, 69);
        for (int bar = 0; bar < Bars; bar++)
        {
            var chord = chords[bar][0];
            int[] voices = hands.Find(chord, Playing.Held(marimba.Notes, bar * Beats));
            strings.Play(from i in Enumerable.Range(0, 8)
                         let length = Math.Min(1.2, Beats - i * 0.5)
                         select new Note(bar * Beats + i * 0.5, length, voices[broken[i]], i % 4 == 0 ? 0.6 : 0.42));
            bass.Play(Playing.Bass(
                bar, chord, chords[(bar + 1) % Bars][0], 31, (0, 1.7, 'r', 0.7), (2, 1.2, 'f', 0.5), (3.5, 0.45, 'a', 0.45)));

            kick.Beat(Drums.Kick, bar, "8.........6.....");
            tools.Beat(Drums.Block, bar, "....5.......5..2");
            if (bar % 2 == 1)
                tools.Beat(Drums.Spanner, bar, "..........3.....");
            if (bar % 4 == 3)
                tools.Beat(Drums.Ratchet, bar, "............4...");
        }
    }
}
