using Kerbline.Content.Sounds.Signal;

namespace Kerbline.Content.Sounds.Music;

/// <summary>
/// A piece of music: players with their notes, and one room for all. A looped piece carries every tail over its end into its
/// beginning.
/// </summary>
/// <param name="name">Of its clip.</param>
/// <param name="tempo">Beats a minute.</param>
internal abstract class Piece(string name, double tempo, int bars)
{
    /// <summary>In one bar.</summary>
    public const int Beats = 4;

    /// <summary>LUFS of its loudest ten seconds.</summary>
    private const double loudness = -20;

    private readonly List<Player> players = [];

    public string Name => name;

    public double Tempo => tempo;

    public int Bars => bars;

    public bool Loops { get; protected init; }

    /// <summary>Length in samples; it is known before a note is written.</summary>
    public int Frames => Sound.Frames(bars * Beats * 60 / tempo + (Loops ? 0 : Tail));

    public IReadOnlyList<Player> Players => players;

    /// <summary>Where the half of a swung unit falls: 0.5 is straight, 0.66 a full shuffle.</summary>
    protected double Swing { get; init; } = 0.5;

    /// <summary>Beats of what swings: 1 swings the eighths, 0.5 the sixteenths.</summary>
    protected double SwingUnit { get; init; } = 1;

    /// <summary>Seconds until the room is silent.</summary>
    protected double RoomTime { get; init; } = 1.5;

    /// <summary>Seconds after the last bar in which a piece that ends dies away.</summary>
    protected double Tail { get; init; } = 1.2;

    /// <summary>Decibels round 2.5 kHz: without it, soft instruments sound as if they played behind a curtain.</summary>
    protected double Presence { get; init; }

    /// <summary>Gives the players their notes. Called once.</summary>
    public abstract void Write();

    /// <summary>When a beat falls, swing included.</summary>
    public double SecondsAt(double beat)
    {
        double unit = Math.Floor(beat / SwingUnit + 1e-9);
        double part = beat / SwingUnit - unit;
        double swung = part < 0.5 ? 2 * part * Swing : Swing + (2 * part - 1) * (1 - Swing);
        return (unit + swung) * SwingUnit * 60 / tempo;
    }

    /// <summary>Both sides.</summary>
    public double[][] Render()
    {
        Write();
        double[] left = new double[Frames];
        double[] right = new double[Frames];
        double[] room = new double[Frames];
        double[] dry = new double[Frames];
        foreach (var player in players)
            player.Mix(this, dry, left, right, room);

        new Room(RoomTime, 1.15, 4200).Fill(room, left, right, 0.55, Loops);
        if (!Loops)
        {
            new Sound(left).Fade(0, Math.Min(1.5, Tail));
            new Sound(right).Fade(0, Math.Min(1.5, Tail));
        }

        Equaliser.Lift(left, 2500, 0.5, Presence, Loops);
        Equaliser.Lift(right, 2500, 0.5, Presence, Loops);
        return Mastering.Bring([left, right], loudness, Loops, stretch: 10);
    }

    protected Player Add(Player player)
    {
        players.Add(player);
        return player;
    }
}
