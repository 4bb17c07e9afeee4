using Velmorin.Hosting;

namespace OBRIN;

/// <summary>What the service owes the player for past weeks.</summary>
public static class RewardManager
{
    /// <summary>As the service said last. Stay there until they are credited, also after a restart.</summary>
    public static IReadOnlyList<Reward> Rewards => pending.Value;

    /// <summary>There are others than before.</summary>
    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>
    /// Asks the service what it owes now. The ids of what the player has are saved until it has heard them: if the program ends before, nothing
    /// is paid twice.
    /// </summary>
    public static void Refresh()
    {
        long[] told = Prefs.CannotSave ? [] : [.. BettingData.List<long>(creditedKey)]; // what only lies in memory may still get lost
        Client.Instance?.requestQueue.AddUntilHeard(OBRINRequests.GetRewards(answer =>
        {
            var credited = BettingData.List<long>(creditedKey); // also what he has taken since the question
            pending.Value = [.. answer.rewards.Where(reward => !credited.Contains(reward.id))];
            BettingData.SetList<long>(creditedKey, [.. credited.Except(told)]);
            EachHandler.Call(changed.Value);
        }, told));
    }

    /// <summary>
    /// The player has them now. Call it in the same step that credits them, inside <see cref="BettingData.Change"/>, and let the service hear
    /// of it with <see cref="Refresh"/>.
    /// </summary>
    public static void ClearRewards()
    {
        BettingData.SetList<long>(creditedKey, [.. BettingData.List<long>(creditedKey), .. pending.Value.Select(reward => reward.id)]);
        pending.Value = [];
    }

    private const string creditedKey = "OBRIN_credited_rewards";

    private static readonly PerRun<Reward[]> pending = new(() => []);
    private static readonly PerRun<Action?> changed = new();
}
