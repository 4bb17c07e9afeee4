namespace Kerbline.Content.Sounds.Music;

/// <summary>Slow, swung, sleepy: a vibraphone under street lamps.</summary>
internal sealed class NightLamps : RadioPiece
{
    private static readonly double[][] rhythms =
    [
        [1.5, 0.5, 1, 1, 1, 0.5, 1.5, -1],
        [-0.5, 0.5, 0.5, 0.5, 1.5, 0.5, 2, -2],
        [0.75, 0.75, 0.5, 2, -1, 0.5, 0.5, 2],
        [1, 0.5, 0.5, 2, -0.5, 0.5, 0.5, 0.5, 2]
    ];

    public NightLamps() : base("night_lamps", 84, 20, 51, 69)
    {
        Swing = 0.58;
        SwingUnit = 0.5;
        RoomTime = 1.6;
        Presence = 6;
    }

    public override void Write()
    {
        var keys = Add(new("keys", -21) { Instrument = Instruments.ElectricPiano, Sway = 0.2 });
        var bass = Add(new("bass", -22) { Instrument = Instruments.SoftBass, Room = 0 });
        var vibes = Add(new("vibes", -22) { Instrument = Instruments.Vibraphone, Room = 0.45, EchoBeats = 0.75, Pan = 0.15 });
        var drums = Add(new("drums", -22.5) { Room = 0.08 });
        var tops = Add(new("tops", -27.5) { Pan = 0.3 });
        var bars = Arrange(vibes, new Composer(MajorScale(3), 67, 82, rhythms, 1101),
            ('i', "Abmaj9 Gm7"),
            ('A', "Abmaj9 Gm7 Cm9 Cm9 Fm9 Gm7 Abmaj9 Bb9sus4"),
            ('B', "Fm9 Gm7 Cm9 Eb6/9 Abmaj9 Gm7 Fm9 Bb9sus4"),
            ('e', "Abmaj9 Ebmaj9"));

        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                keys.Play(bar.Strike((0, 4, 0.45)));
                bass.Play(bar.Bass(32, (0, 4, 'r', 0.6)));
                continue;
            }

            keys.Play(bar.Strike((0, 1.7, 0.5), (1.75, 0.5, 0.3), (2.5, 1.3, 0.38)));
            bass.Play(bar.Bass(32, (0, 1.6, 'r', 0.7), (1.75, 0.6, 'o', 0.4), (2.5, 0.9, 'r', 0.55), (3.5, 0.45, 'a', 0.5)));
            if (bar.Part == 'i')
                continue;

            drums.Beat(Drums.Kick, bar.Number, bar.Place % 2 == 0 ? "8......5..7....." : "8.....4...7..4..")
                .Beat(Drums.Snare, bar.Number, bar.Place % 8 == 7 ? "....5..1....5.23" : "....5..1....5...");
            tops.Beat(Drums.Hat, bar.Number, "6.5.7.536.5.7.5.");
        }
    }
}
