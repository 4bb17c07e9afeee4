using Kerbline.Service.Players;
using OBRIN;

namespace Kerbline.Service.Leagues;

/// <summary>A list of the best as "bestLists.json" has it, and how far practice partners are in it.</summary>
/// <param name="Most">Nobody can have more.</param>
/// <param name="Always">What the best partner has.</param>
/// <param name="Day">The same for one day.</param>
/// <param name="Luck">How much days differ, 0 to 1.</param>
internal sealed record BestList(float Most, float Always, float Day, float Luck)
{
    private const int weekLength = 7;

    /// <summary>0: he has not driven in that time.</summary>
    /// <param name="name">Of this list.</param>
    /// <param name="day">Today.</param>
    /// <param name="shareOver">How much of it is over, 0 to 1.</param>
    public float ScoreOf(InventedPlayer partner, string name, BestListSpan span, int day, double shareOver)
    {
        bool isAdded = name.StartsWith(ScoreReport.Additive, StringComparison.Ordinal);
        int kind = name.Sum(letter => letter), first = span == BestListSpan.Today ? day : day - day % weekLength;
        double best = 0, sum = 0;
        for (int played = first; played <= day; played++)
        {
            double score = DayOf(partner, kind, played) * (isAdded && played == day ? shareOver : 1);
            (best, sum) = (Math.Max(best, score), sum + score);
        }

        double recent = isAdded ? sum : best;
        if (span != BestListSpan.Always)
            return (float)Math.Floor(recent);

        double before = Always * Share(partner, kind);
        return (float)Math.Floor(isAdded ? before + recent : Math.Max(before, recent));
    }

    private double DayOf(InventedPlayer partner, int kind, int day)
    {
        const double rest = 0.75; // of the least skilled: they stay away on three of four days
        return partner.Luck(day, 1) < rest * (1 - partner.Skill) ? 0 : Day * Share(partner, kind) * (1 - Luck * partner.Luck(day, kind));
    }

    /// <summary>Few are nearly as good as the best.</summary>
    private static double Share(InventedPlayer partner, int kind) => Math.Pow(0.75 * partner.Skill + 0.25 * partner.Luck(kind, 2), 1.4);
}
