namespace OBRIN;

/// <summary>Neighbouring places that get the same.</summary>
/// <param name="beginning">First place, from 1.</param>
/// <param name="end">Last place.</param>
public sealed record RewardRange(int beginning, int end, int amount)
{
    /// <summary>Places without a reward are in none.</summary>
    public static RewardRange[] In(IReadOnlyList<Ranking> rows, Func<Ranking, int> amountOf)
    {
        var ranges = new List<RewardRange>();
        for (int i = 0; i < rows.Count; i++)
        {
            int amount = amountOf(rows[i]);
            if (amount <= 0)
                continue;

            if (i > 0 && amountOf(rows[i - 1]) == amount)
                ranges[^1] = ranges[^1] with { end = i + 1 };
            else
                ranges.Add(new RewardRange(i + 1, i + 1, amount));
        }

        return [.. ranges];
    }
}
