namespace Kerbline.Content.Sounds.Music;

/// <summary>Steel strings, brushes, open fields.</summary>
internal sealed class CountryLane : RadioPiece
{
    private static readonly int[] roll = [0, 2, 3, 1, 2, 3, 1, 2];

    private static readonly double[][] rhythms =
    [
        [1, 0.5, 0.5, 1, 1, 1.5, 0.5, 2],
        [0.5, 0.5, 1, 2, 1, 1, 2],
        [1, 1, 0.5, 0.5, 1, 3, -1],
        [1.5, 0.5, 2, 0.5, 0.5, 1, 2]
    ];

    public CountryLane() : base("country_lane", 112, 28, 55, 72)
    {
        Swing = 0.54;
        RoomTime = 1.2;
    }

    public override void Write()
    {
        var strummed = Add(new("strummed", -22) { Instrument = Instruments.Guitar(0.75, 2.5), Pan = -0.35, Looseness = 0.003 });
        var picked = Add(new("picked", -24) { Instrument = Instruments.Guitar(0.9, 2.2), Pan = 0.4 });
        var bass = Add(new("bass", -22) { Instrument = Instruments.DoubleBass, Room = 0.03 });
        var lead = Add(new("lead", -21) { Instrument = Instruments.Guitar(0.55, 4), Pan = 0.1, Room = 0.4, EchoBeats = 1 });
        var drums = Add(new("drums", -24.5) { Room = 0.15 });
        var bars = Arrange(lead, new Composer(MajorScale(7), 67, 83, rhythms, 4404),
            ('i', "G Cadd9 G D"),
            ('A', "G Cadd9 G D Em7 Cadd9 G,D G"),
            ('B', "Cadd9 D G Em7 Am7 Cadd9 D D"),
            ('A', "G Cadd9 G D Em7 Cadd9 G,D G"));

        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                strummed.Play(Playing.Strum(bar.Number, bar.Voices[0], (0, 4, 0.6, true)));
                bass.Play(bar.Bass(31, (0, 4, 'r', 0.7)));
                continue;
            }

            if (bar.Chords.Length == 1)
            {
                strummed.Play(Playing.Strum(bar.Number, bar.Voices[0],
                    (0, 0.95, 0.62, true), (1, 0.45, 0.45, true), (1.5, 0.45, 0.35, false),
                    (2.5, 0.45, 0.4, false), (3, 0.45, 0.5, true), (3.5, 0.45, 0.35, false)));
                bass.Play(bar.Bass(31, (0, 1.8, 'r', 0.7), (2, 1.3, 'f', 0.6), (3.5, 0.45, 'a', 0.45)));
            }
            else
            {
                PlayHalves(bar, strummed, bass);
            }

            drums.Beat(Drums.Kick, bar.Number, "8.......7.5.....").Beat(Drums.Brush, bar.Number, "3.2.7.2.3.2.7.3.");
            if (bar.Part != 'i')
                picked.Play(from i in Enumerable.Range(0, 8)
                            let voices = bar.Voices[i * bar.Chords.Length / 8]
                            select new Note(bar.Number * Beats + i * 0.5, 0.9, voices[roll[i]] + 12, i % 2 == 0 ? 0.45 : 0.32));
        }
    }

    private static void PlayHalves(RadioBar bar, Player strummed, Player bass)
    {
        for (int i = 0; i < bar.Chords.Length; i++)
        {
            double beat = i * (double)Beats / bar.Chords.Length;
            strummed.Play(Playing.Strum(bar.Number, bar.Voices[i],
                (beat, 0.95, 0.6, true), (beat + 1, 0.45, 0.45, true), (beat + 1.5, 0.45, 0.35, false)));
            bass.Play(Playing.Bass(bar.Number, bar.Chords[i], bar.After(i), 31, (beat, 1.8, 'r', 0.7)));
        }
    }
}
