namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// Twenty seconds between two songs of the radio, for something that can be driven: one line of a tune, then its last bars once more, louder.
/// All have the same band, so that players know what comes.
/// </summary>
/// <param name="name">What it is for.</param>
/// <param name="tempo">Beats a minute.</param>
/// <param name="root">Key of its scale, 0 for C.</param>
/// <param name="line">Four bars.</param>
/// <param name="end">Two bars.</param>
/// <param name="seed">Of its tune.</param>
internal sealed class SpotSong(string name, double tempo, int root, string line, string end, int seed) : RadioPiece($"spot_{name}", tempo, 9, 55, 72)
{
    private static readonly double[][] rhythms =
    [
        [0.5, 0.5, 1, 0.5, 0.5, 1],
        [1, 0.5, 0.5, 1.5, -0.5],
        [0.75, 0.75, 0.5, 1, -1]
    ];

    public override void Write()
    {
        var guitar = Add(new("guitar", -23) { Instrument = Instruments.Guitar(0.9, 0.5), Pan = 0.3, Looseness = 0.003 });
        var bass = Add(new("bass", -20) { Instrument = Instruments.SoftBass, Room = 0 });
        var lead = Add(new("lead", -20.5) { Instrument = Instruments.Pluck(1.4, 2600), Room = 0.25, EchoBeats = 0.5 });
        var drums = Add(new("drums", -20) { Room = 0.1, Looseness = 0.002 });
        var bars = Arrange(lead, new Composer(MajorScale(root), 67, 84, rhythms, seed), ('A', line), ('B', end), ('B', end), ('e', line.Split(' ')[0]));
        foreach (var bar in bars)
        {
            if (bar.IsLast)
            {
                guitar.Play(bar.Strike((0, 3, 0.7)));
                bass.Play(bar.Bass(33, (0, 2.5, 'r', 0.8)));
                drums.Beat(Drums.HardKick, bar.Number, "9...............").Beat(Drums.Clap, bar.Number, "8...............");
                continue;
            }

            guitar.Play(bar.Strike((0, 0.4, 0.6), (1, 0.2, 0.45), (1.5, 0.4, 0.55), (2.5, 0.2, 0.45), (3, 0.5, 0.55)));
            bass.Play(bar.Bass(33, (0, 0.45, 'r', 0.8), (1, 0.4, 'r', 0.6), (2, 0.45, 'f', 0.7), (3, 0.4, 'a', 0.6)));
            drums.Beat(Drums.HardKick, bar.Number, "8.....5.7.......").Beat(Drums.Clap, bar.Number, "....6.......7...");
        }
    }
}
