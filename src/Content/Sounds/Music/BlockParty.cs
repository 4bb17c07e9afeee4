namespace Kerbline.Content.Sounds.Music;

/// <summary>Saturday on the square: a bass in octaves, claps, chopped chords.</summary>
internal sealed class BlockParty : RadioPiece
{
    /// <summary>E minor without its sixth: the chords have both C and C sharp, so only long notes take one of them.</summary>
    private static readonly int[] scale = [2, 4, 6, 7, 9, 11];

    private static readonly double[][] rhythms =
    [
        [0.75, 0.75, 0.5, 1, 1, 0.5, 1.5, -2],
        [0.5, 0.5, 1, 0.75, 0.75, 0.5, 2, -2],
        [-1, 0.5, 0.5, 0.75, 0.75, 0.5, 1, 1, -2],
        [1.5, 0.5, 0.75, 0.75, 0.5, 2, -2]
    ];

    public BlockParty() : base("block_party", 114, 28, 55, 72)
    {
        Swing = 0.53;
        SwingUnit = 0.5;
        RoomTime = 1;
    }

    public override void Write()
    {
        var chops = Add(new("chops", -23.5) { Instrument = Instruments.Guitar(0.9, 0.5), Pan = 0.35, Looseness = 0.002 });
        var keys = Add(new("keys", -23) { Instrument = Instruments.ElectricPiano, Pan = -0.3 });
        var bass = Add(new("bass", -20) { Instrument = Instruments.SoftBass, Room = 0, Looseness = 0.002 });
        var lead = Add(new("lead", -21.5) { Instrument = Instruments.Pluck(1.4, 2200), Room = 0.3, EchoBeats = 0.75 });
        var drums = Add(new("drums", -20) { Room = 0.1, Looseness = 0.002 });
        var tops = Add(new("tops", -30) { Pan = 0.15, Looseness = 0.002 });
        var bars = Arrange(lead, new Composer(scale, 67, 83, rhythms, 6606),
            ('i', "Em9 A13 Em9 A13"),
            ('A', "Em9 A13 Em9 A13 Em9 A13 Cmaj9 B7sus4"),
            ('B', "Am9 D13 Gmaj9 Cmaj9 Am9 D13 B7sus4 B7"),
            ('A', "Em9 A13 Em9 A13 Em9 A13"),
            ('e', "Cmaj9 Em9"));

        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                keys.Play(bar.Strike((0, 3, 0.6)));
                bass.Play(bar.Bass(31, (0, 2, 'r', 0.8)));
                drums.Beat(Drums.HardKick, bar.Number, "9...............").Beat(Drums.Clap, bar.Number, "7...............");
                continue;
            }

            keys.Play(bar.Strike((0, 0.7, 0.55), (1.5, 0.35, 0.5), (2.75, 0.9, 0.48)));
            if (bar.Part != 'i')
                chops.Play(Playing.Strike(bar.Number, [.. bar.Voices[0].Select(key => key + 12)],
                    (0.5, 0.12, 0.45), (1, 0.12, 0.6), (1.75, 0.12, 0.4), (2.5, 0.12, 0.45), (3, 0.12, 0.6), (3.75, 0.12, 0.4)));
            bass.Play(bar.Bass(31,
                (0, 0.45, 'r', 0.8), (0.75, 0.2, 'o', 0.5), (1.5, 0.3, 'r', 0.65), (1.75, 0.2, 'o', 0.5),
                (2.5, 0.4, 'f', 0.6), (3, 0.3, 'o', 0.6), (3.5, 0.4, 'a', 0.6)));
            drums.Beat(Drums.HardKick, bar.Number, "8...7...8...7...").Beat(Drums.Clap, bar.Number, "....6.......6...");
            tops.Beat(Drums.Hat, bar.Number, "5.3.5.3.5.3.5.33").Beat(Drums.OpenHat, bar.Number, "..6...6...6...6.");
        }
    }
}
