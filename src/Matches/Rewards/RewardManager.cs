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
        string? player = PlayerProfile.Id;
        long[] told = Prefs.CannotSave ? [] : [.. Credited]; // what only lies in memory may still get lost
        Client.Instance?.requestQueue.AddUntilHeard(OBRINRequests.GetRewards(answer =>
        {
            if (player != PlayerProfile.Id)
                return; // he has gone to another service, which is asked anew

            var credited = Credited; // also what he has taken since the question
            pending.Value = [.. answer.rewards.Where(reward => !credited.Contains(reward.id))];
            Credited = [.. credited.Except(told)];
            EachHandler.Call(changed.Value);
        }, told), () => player == PlayerProfile.Id);
    }

    /// <summary>
    /// The player has them now. Call it in the same step that credits them, inside <see cref="BettingData.Change"/>, and let the service hear
    /// of it with <see cref="Refresh"/>.
    /// </summary>
    public static void ClearRewards()
    {
        Credited = [.. Credited, .. pending.Value.Select(reward => reward.id)];
        pending.Value = [];
    }

    /// <summary>Each service knows the player by another id, and numbers what it owes by itself. Older games had one list for all.</summary>
    private static List<long> Credited
    {
        get => BettingData.Property(creditedKey + PlayerProfile.Id, BettingData.List<long>(creditedKey)).Value;
        set => BettingData.SetList(creditedKey + PlayerProfile.Id, value);
    }

    private const string creditedKey = "OBRIN_credited_rewards";

    private static readonly PerRun<Reward[]> pending = new(() => []);
    private static readonly PerRun<Action?> changed = new();
}
