namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// 20 seconds after a level. Won: the head of the tune as a small triumph. Lost: the same head in D minor, slow; its last chord
/// leaves the door open.
/// </summary>
internal sealed class ResultMusic : Piece
{
    private const string wonChords = "F6/9 Bbmaj9 Dm7 Bbmaj9,C9sus4 Am7,Dm7 Gm9,C9sus4 F6/9";
    private const string lostChords = "Dm7 Bbmaj9 Gm9 Am7 Bbmaj9";

    private const string wonTune = """
        F5:0.5 A5 C6:3 | C5:0.5 D5 F5:1.5 G5:0.5 A5:1 | C6:1.5 A5:0.5 F5:2 | D5:0.5 F5 A5:1 G5:2 |
        C5:0.5 E5 G5:1 A5:0.5 G5 F5:1 | D5:0.5 F5 A5:1 G5:0.5 A5 G5:1 | F5:0.5 A5 C6 D6 F6:2
        """;

    private const string lostTune =
        "A4:0.5 C5 D5:2 F5:1 | E5:1.5 D5:0.5 C5:2 | D5:0.5 F5 A5:1.5 G5:0.5 F5:1 | E5:1.5 D5:0.5 C5:1 A4 | D5:4";

    private readonly bool isWon;

    private ResultMusic(string name, double tempo, int bars, bool isWon) : base(name, tempo, bars) => this.isWon = isWon;

    public static ResultMusic Won => new("level_won", 104, 7, isWon: true) { Swing = 0.54, RoomTime = 2, Tail = 3.85, Presence = 5 };

    public static ResultMusic Lost => new("level_lost", 76, 5, isWon: false) { RoomTime = 2.4, Tail = 4.2 };

    public override void Write()
    {
        double corner = isWon ? 1600 : 1100;
        var keys = Add(new("keys", -21) { Instrument = Instruments.ElectricPiano, Sway = 0.15, Room = 0.35 });
        var bass = Add(new("bass", -22) { Instrument = Instruments.SoftBass, Room = 0 });
        var lead = Add(new("lead", -19.5)
        {
            Instrument = isWon ? Instruments.Bell : Instruments.Vibraphone,
            Pan = 0.1,
            Room = 0.5,
            EchoBeats = 0.75
        });
        var flute = Add(new("flute", -24) { Instrument = Instruments.Flute, Pan = -0.2, Room = 0.5 });
        var padLeft = Add(new("pad left", -28) { Instrument = Instruments.Pad(corner, 3), Pan = -0.7 });
        var padRight = Add(new("pad right", -28) { Instrument = Instruments.Pad(corner, 4), Pan = 0.7 });

        lead.Play(Note.Read(0, isWon ? 0.8 : 0.5, isWon ? wonTune : lostTune));
        flute.Play(lead.Notes.Select(note => note with { Key = note.Key - 12, Strength = note.Strength * 0.8 }));

        var bars = Chord.Bars(isWon ? wonChords : lostChords);
        var hands = new Hands(53, 71);
        for (int bar = 0; bar < Bars; bar++)
        {
            bool isLast = bar == Bars - 1;
            var chords = bars[bar];
            for (int i = 0; i < chords.Length; i++)
            {
                var next = i + 1 < chords.Length ? chords[i + 1] : isLast ? chords[i] : bars[bar + 1][0];
                double length = isLast ? 6 : (double)Beats / chords.Length;
                double beat = 2 * i;
                int[] voices = hands.Find(chords[i], Playing.Held(lead.Notes, bar * Beats));
                keys.Play(Playing.Strike(bar, voices, (beat, length * (isLast ? 1 : 0.92), isWon ? 0.6 : 0.42)));
                padLeft.Play(Playing.Strike(bar, voices, (beat, length, 0.5)));
                padRight.Play(Playing.Strike(bar, voices, (beat, length, 0.5)));
                bass.Play(Playing.Bass(bar, chords[i], next, 31, (beat, length * 0.9, 'r', 0.65)));
            }
        }

        if (isWon)
            Drum();
    }

    private void Drum()
    {
        var drums = Add(new("drums", -23) { Room = 0.15 });
        var tops = Add(new("tops", -31) { Room = 0.15, Pan = 0.25 });
        for (int bar = 0; bar < Bars - 1; bar++)
        {
            drums.Beat(Drums.Kick, bar, "8.....5.8.......").Beat(Drums.Clap, bar, "....5.......5...");
            tops.Beat(Drums.Shaker, bar, "5373");
        }

        drums.Beat(Drums.Kick, Bars - 1, "9...............");
        tops.Beat(Drums.Ride, Bars - 1, "7...............");
    }
}
