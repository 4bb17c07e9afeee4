namespace VirovovIror.Scoring;

/// <summary>What each kind of deed has brought and cost in the present run, for the end screen.</summary>
public sealed class PointsAccount
{
    private readonly PointsEntry[] good = [.. Enum.GetValues<ComfortPointsType>().Select(type => new PointsEntry(type, 0, 0))];
    private readonly PointsEntry[] bad = [.. Enum.GetValues<ComfortPointsType>().Select(type => new PointsEntry(type, 0, 0))];

    private PointsEntry[]? entered;

    /// <summary>Good deeds and faults apart, without those that never happened or cost nothing.</summary>
    public IEnumerable<PointsEntry> Entries => good.Concat(bad).Where(entry => entry.Count > 0);

    /// <summary>How often such a fault has cost points.</summary>
    public int Faults(ComfortPointsType type) => bad[(int)type].Count;

    /// <summary>All of it as it stands now; the same list until something is added.</summary>
    internal PointsEntry[] Entered => entered ??= [.. good, .. bad];

    /// <summary>Goes back to what <see cref="Entered"/> once gave.</summary>
    internal void Restore(PointsEntry[] earlier)
    {
        earlier.AsSpan(0, good.Length).CopyTo(good);
        earlier.AsSpan(good.Length).CopyTo(bad);
        entered = earlier;
    }

    internal void Add(ComfortPointsType type, int points)
    {
        if (points == 0)
            return;

        entered = null;
        ref var entry = ref (points > 0 ? good : bad)[(int)type];
        entry = entry with { Count = entry.Count + 1, Points = entry.Points + points };
    }

    internal void Clear()
    {
        entered = null;
        for (int i = 0; i < good.Length; i++)
            good[i] = bad[i] = new PointsEntry((ComfortPointsType)i, 0, 0);
    }
}

/// <param name="Type">What was done.</param>
/// <param name="Count">How often.</param>
/// <param name="Points">All together; below 0 for faults.</param>
public readonly record struct PointsEntry(ComfortPointsType Type, int Count, int Points);
