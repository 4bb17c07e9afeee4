namespace Kerbline.Content.Sounds.Music;

/// <summary>A light bossa: nylon strings, a flute, a walk along the water.</summary>
internal sealed class HarbourWalk : RadioPiece
{
    private static readonly double[][] rhythms =
    [
        [1.5, 0.5, 1, 1, 1.5, 1.5, -1],
        [-1, 1, 0.5, 0.5, 1, 2.5, -1.5],
        [0.5, 1, 1, 0.5, 1, 3, -1],
        [1, 1, 1.5, 0.5, 2, -1, 1]
    ];

    public HarbourWalk() : base("harbour_walk", 132, 32, 54, 71) => RoomTime = 1.4;

    public override void Write()
    {
        var guitar = Add(new("guitar", -21) { Instrument = Instruments.Guitar(0.4, 1.8), Pan = -0.25 });
        var bass = Add(new("bass", -22) { Instrument = Instruments.DoubleBass, Room = 0.03 });
        var flute = Add(new("flute", -21.5) { Instrument = Instruments.Flute, Room = 0.45, Pan = 0.12, EchoBeats = 1 });
        var drums = Add(new("drums", -26) { Room = 0.12 });
        var congas = Add(new("congas", -28) { Room = 0.2, Pan = 0.3 });
        var bars = Arrange(flute, new Composer(MajorScale(2), 69, 84, rhythms, 2202),
            ('i', "Dmaj9 Em9 Dmaj9 A13"),
            ('A', "Dmaj9 Bm9 Em9 A13 F#m7 Bm7 Em9 A13"),
            ('B', "Gmaj9 Gm6 F#m7 Bm9 Em9 A13 Dmaj9 A13"),
            ('A', "Dmaj9 Bm9 Em9 A13 F#m7 Bm7 Em9 A13"),
            ('e', "Dmaj9 Gm6 Dmaj9 Dmaj9"));

        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                guitar.Play(bar.Strike((0, 4, 0.5)));
                bass.Play(bar.Bass(33, (0, 4, 'r', 0.6)));
                continue;
            }

            bool isEven = bar.Number % 2 == 0;
            guitar.Play(isEven
                ? bar.Strike((0, 0.9, 0.55), (1, 0.45, 0.42), (2.5, 1.3, 0.52))
                : bar.Strike((0.5, 0.9, 0.5), (2, 0.9, 0.46), (3, 0.8, 0.5)));
            bass.Play(bar.Bass(33, (0, 1.4, 'r', 0.7), (1.5, 0.45, 'f', 0.45), (2, 1.4, 'f', 0.6), (3.5, 0.45, 'r', 0.45)));
            drums.Beat(Drums.Kick, bar.Number, "6.....4.6.....4.")
                .Beat(Drums.Rim, bar.Number, isEven ? "4.....4.....4..." : "....4.....4.....")
                .Beat(Drums.Shaker, bar.Number, "5.3.4.3.");
            if (bar.Part != 'i')
                congas.Beat(Drums.HighConga, bar.Number, "..3...4.......35").Beat(Drums.LowConga, bar.Number, "............5...");
        }
    }
}
