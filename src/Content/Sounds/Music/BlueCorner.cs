using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>A small jazz band at the corner: walking bass, ride cymbal, vibraphone.</summary>
internal sealed class BlueCorner : RadioPiece
{
    private const string verse = "Bbmaj7,Gm7 Cm7,F13 Dm7,Gm7 Cm7,F13 Fm7,Bb13 Ebmaj7,Ebm6 Bbmaj7,Gm7 Cm7,F13";

    private static readonly double[][] rhythms =
    [
        [0.5, 0.5, 0.5, 0.5, 1, 1, 1.5, 0.5, -2],
        [1, 0.5, 1, 0.5, 1, 0.5, 1.5, -2],
        [-0.5, 0.5, 0.5, 0.5, 1, 1, 0.5, 0.5, 1, 0.5, -1.5],
        [1.5, 1, 0.5, 1, 0.5, 0.5, 1.5, -1.5]
    ];

    public BlueCorner() : base("blue_corner", 148, 36, 53, 70)
    {
        Swing = 0.64;
        RoomTime = 1.1;
    }

    public override void Write()
    {
        var piano = Add(new("piano", -23) { Instrument = Instruments.ElectricPiano, Pan = -0.25 });
        var bass = Add(new("bass", -20.5) { Instrument = Instruments.DoubleBass, Room = 0.04 });
        var vibes = Add(new("vibes", -20.5) { Instrument = Instruments.Vibraphone, Pan = 0.2, Room = 0.35 });
        var drums = Add(new("drums", -27) { Room = 0.15 });
        var ride = Add(new("ride", -30) { Room = 0.15, Pan = 0.3 });
        var bars = Arrange(vibes, new Composer(MajorScale(10), 65, 82, rhythms, 5505),
            ('i', "Bbmaj7,Gm7 Cm7,F13"),
            ('A', verse),
            ('A', verse),
            ('B', "Am7 D9 Dm7 G13 Gm7 C13 Cm7 F13"),
            ('A', verse),
            ('e', "Bbmaj7,F13 Bb6/9"));

        var luck = new Luck(55);
        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                piano.Play(bar.Strike((0, 4, 0.5)));
                bass.Play(bar.Bass(34, (0, 4, 'r', 0.7)));
                continue;
            }

            for (int i = 0; i < bar.Chords.Length; i++)
            {
                double beat = i * (double)Beats / bar.Chords.Length;
                var hit = luck.Happens(0.6) ? (beat + 0.5, 0.4, 0.45) : (beat, 0.9, 0.4);
                piano.Play(Playing.Strike(bar.Number, bar.Voices[i], hit));
                bass.Play(Playing.Bass(bar.Number, bar.Chords[i], bar.After(i), 34, Walk(beat, bar.Chords.Length, luck)));
            }

            // Two letters for each eighth: ding, ding-a, ding, ding-a.
            ride.Beat(Drums.Ride, bar.Number, "6...7.4.6...7.4.");
            drums.Beat(Drums.Hat, bar.Number, "....5.......5...").Beat(Drums.Kick, bar.Number, "3...3...3...3...");
            if (luck.Happens(0.4))
                drums.Beat(Drums.Brush, bar.Number, "......4.......4.");
        }
    }

    /// <summary>A step on every beat.</summary>
    private static (double, double, char, double)[] Walk(double beat, int chords, Luck luck) => chords == 1
        ? [(0, 0.95, 'r', 0.7), (1, 0.95, 't', 0.6), (2, 0.95, 'f', 0.66), (3, 0.95, 'a', 0.6)]
        : [(beat, 0.95, 'r', 0.7), (beat + 1, 0.95, luck.Happens(0.5) ? 'a' : 'f', 0.6)];
}
