using Kerbline.Service.Runs;
using OBRIN;

namespace Kerbline.Service.Players;

/// <summary>
/// A practice partner: nobody sits there, but nobody plays alone either. All about him follows from his number and the time, so he
/// is the same in every service and needs no place in the database.
/// </summary>
public sealed class InventedPlayer
{
    private const int mostTries = 15;

    private readonly int number;

    private InventedPlayer(int number)
    {
        this.number = number;
        Skill = Chance(number, 1);
    }

    /// <summary>About 300.</summary>
    public static IReadOnlyList<InventedPlayer> All { get; } =
        Enumerable.Range(0, InventedNames.All.Sum(country => country.Names.Length))
            .Select(number => new InventedPlayer(number)).ToArray().AsReadOnly();

    public string Id => GameConnectionData.BotPrefix + number;

    public string Country => InventedNames.All[number % InventedNames.All.Length].Country;

    /// <summary>A new record each time, so nobody changes him.</summary>
    public PlayerData Data
    {
        get
        {
            var (country, names) = InventedNames.All[number % InventedNames.All.Length];
            string name = names[number / InventedNames.All.Length];
            return new PlayerData(Id, name, (int)(Skill * 30), new UserData { avatarId = number % 12 })
            {
                country = country,
                isPracticePartner = true,
            };
        }
    }

    /// <summary>0 to 1.</summary>
    public double Skill { get; }

    /// <summary>Null when the id is no practice partner's.</summary>
    public static InventedPlayer? Find(string? id) =>
        GameConnectionData.IsBot(id) && int.TryParse(id.AsSpan(GameConnectionData.BotPrefix.Length), out int number)
        && number >= 0 && number < All.Count
            ? All[number]
            : null;

    /// <summary>His best drive of the week so far; null: he has not driven yet.</summary>
    /// <param name="shareOver">How much of the week is over, 0 to 1.</param>
    /// <param name="runs">Of the week's mission, the best first.</param>
    public PracticeRun? BestRun(int week, double shareOver, IReadOnlyList<PracticeRun> runs)
    {
        PracticeRun? best = null;
        for (int attempt = 0; attempt < 1 + (int)(Skill * mostTries); attempt++)
        {
            if (Chance(number, week, attempt, 1) <= shareOver && Choose(runs, Chance(number, week, attempt, 2)) is { } run
                && !(best?.Run.Score >= run.Run.Score))
                best = run;
        }

        return best == null ? null : Vary(best, runs, Chance(number, week, 4));
    }

    /// <summary>What he drives, once more or less well. Null when there is nothing.</summary>
    /// <param name="runs">The best first.</param>
    /// <param name="luck">0 to 1.</param>
    public PracticeRun? Choose(IReadOnlyList<PracticeRun> runs, double luck)
    {
        const double shareOfSkill = 0.6;
        double fault = 1 - (shareOfSkill * Skill + (1 - shareOfSkill) * luck);
        return runs.ElementAtOrDefault(Math.Min((int)(fault * runs.Count), runs.Count - 1));
    }

    /// <summary>
    /// Many partners share a few recorded drives. What each of them reaches lies between his drive and the next worse one, seldom at the
    /// upper end: so a ranking is not full of equal points.
    /// </summary>
    /// <param name="luck">0 to 1.</param>
    private static PracticeRun Vary(PracticeRun run, IReadOnlyList<PracticeRun> runs, double luck)
    {
        const int behindTheLast = 30; // points
        float reached = run.Run.Score;
        float worse = runs.Select(other => other.Run.Score).Where(score => score < reached).DefaultIfEmpty(reached - behindTheLast).Max();
        return run with { Run = run.Run with { Score = reached - (int)(Math.Sqrt(luck) * (reached - worse)) } };
    }

    /// <summary>0 to 1: how it goes for him there.</summary>
    public double Luck(int day, int kind) => Chance(number, day, kind, 3);

    /// <summary>0 to 1, always the same for the same numbers, in every process.</summary>
    private static double Chance(params ReadOnlySpan<int> numbers)
    {
        ulong mixed = 0x9E3779B97F4A7C15;
        foreach (int number in numbers)
        {
            mixed = (mixed ^ (uint)number) * 0xBF58476D1CE4E5B9;
            mixed ^= mixed >> 31;
        }

        return (mixed >> 11) / (double)(1UL << 53);
    }
}
