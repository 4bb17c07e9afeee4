namespace Kerbline.Content.Measures.Economy;

/// <summary>How a run of a mission goes for a kind of player: its stars, its time and its neatness.</summary>
internal sealed class SimulatedRun(PlayerKind kind, Random luck)
{
    /// <summary>Menus, loading and the end screen.</summary>
    private const double SecondsAround = 22;

    /// <summary>From lost to three stars, as a share of the target time.</summary>
    private static readonly double[] times = [0.8, 1.6, 1.25, 0.95];

    public int Stars { get; private set; }

    public double Seconds { get; private set; }

    /// <summary>0 to 1.</summary>
    public double Neatness { get; private set; }

    /// <param name="record">The mission and the tries before.</param>
    /// <param name="practice">Minutes played so far.</param>
    public void Play(MissionRecord record, double practice)
    {
        bool isLesson = record.Pack.StoreItem == null;
        double difficulty = record.Mission.Difficulty;
        double ease = 0.4 * Math.Log(1 + practice / 60);
        double gold = Chance(kind.Skill + ease + kind.Learning * record.Tries - 0.5 * difficulty + (isLesson ? 0.9 : 0));
        double loss = Chance(-2.6 - 0.7 * kind.Skill + 0.25 * difficulty - 0.3 * record.Tries - ease) * (isLesson ? 0.3 : 1);

        Stars = luck.NextDouble() < loss ? 0 : luck.NextDouble() < gold ? 3 : luck.NextDouble() < 0.85 ? 2 : 1;
        Seconds = record.Mission.Target * kind.Slowness * times[Stars] + SecondsAround + (luck.NextDouble() < 0.12 ? 40 : 0);
        Neatness = Math.Clamp(kind.Neatness + 0.25 * Bell(), 0, 1);
    }

    private static double Chance(double odds) => 1 / (1 + Math.Exp(-odds));

    private double Bell() => Math.Sqrt(-2 * Math.Log(1 - luck.NextDouble())) * Math.Cos(2 * Math.PI * luck.NextDouble());
}
