namespace Kerbline.Content.Sounds.Music;

/// <summary>Neon and motion: broken chords over a steady drum.</summary>
internal sealed class RingRoad : RadioPiece
{
    private static readonly int[] climb = [0, 1, 2, 3, 2, 1, 3, 2];

    private static readonly double[][] rhythms =
    [
        [1.5, 1.5, 1, 1.5, 1.5, 1],
        [0.75, 0.75, 0.5, 2, 0.75, 0.75, 0.5, 2],
        [3, 1, 1.5, 1.5, 1],
        [2, 1, 1, 3, -1]
    ];

    public RingRoad() : base("ring_road", 106, 26, 52, 70) => RoomTime = 1.9;

    public override void Write()
    {
        var runs = Add(new("runs", -24)
        {
            Instrument = Instruments.Pluck(0.5, 4200),
            Sway = 0.35,
            EchoBeats = 0.75,
            Looseness = 0.001
        });
        var bass = Add(new("bass", -21.5) { Instrument = Instruments.Pluck(1.2, 500), Room = 0, Looseness = 0.001 });
        var lead = Add(new("lead", -22) { Instrument = Instruments.Pluck(2.4, 2600), Room = 0.45, EchoBeats = 0.75 });
        var padLeft = Add(new("pad left", -26) { Instrument = Instruments.Pad(2200, 5), Pan = -0.7 });
        var padRight = Add(new("pad right", -26) { Instrument = Instruments.Pad(2200, 6), Pan = 0.7 });
        var drums = Add(new("drums", -20.5) { Room = 0.12, Looseness = 0.001 });
        var tops = Add(new("tops", -28) { Pan = -0.1, Looseness = 0.002 });
        var bars = Arrange(lead, new Composer(MajorScale(0), 69, 84, rhythms, 3303),
            ('i', "Am9 Fmaj9 Cadd9 G"),
            ('A', "Am9 Fmaj9 Cadd9 G Am9 Fmaj9 Cadd9 G"),
            ('B', "Fmaj9 G Am7 Am7 Fmaj9 G Cadd9 G"),
            ('A', "Am9 Fmaj9 Cadd9 G"),
            ('e', "Fmaj9 Am9"));

        foreach (var bar in bars)
        {
            padLeft.Play(bar.Strike((0, 3.9, 0.5)));
            padRight.Play(bar.Strike((0, 3.9, 0.5)));
            if (bar.IsLast)
            {
                bass.Play(bar.Bass(33, (0, 4, 'r', 0.7)));
                continue;
            }

            runs.Play(from i in Enumerable.Range(0, 16)
                      let beat = bar.Number * Beats + i * 0.25
                      select new Note(beat, 0.22, bar.Voices[0][climb[i % 8]] + 12, i % 4 == 0 ? 0.65 : 0.45));
            if (bar.Part == 'i' && bar.Place < 2)
                continue;

            for (int i = 0; i < 8; i++)
                bass.Play(bar.Bass(33, (i * 0.5, 0.42, i == 7 ? 'o' : 'r', i % 2 == 0 ? 0.7 : 0.55)));
            drums.Beat(Drums.HardKick, bar.Number, "8...8...8...8...");
            if (bar.Part != 'i')
                drums.Beat(Drums.Snare, bar.Number, bar.Place % 8 == 7 ? "....7.......7.56" : "....7.......7...");
            tops.Beat(Drums.Hat, bar.Number, "5.3.5.3.5.3.5.3.").Beat(Drums.OpenHat, bar.Number, "..5...5...5...5.");
        }
    }
}
