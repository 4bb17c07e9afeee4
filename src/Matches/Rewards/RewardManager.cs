using Velmorin.Hosting;

namespace OBRIN;

/// <summary>What the service owes the player for past weeks.</summary>
public static class RewardManager
{
    /// <summary>As the service said last. Stay there until they are credited, also after a restart.</summary>
    public static IReadOnlyList<Reward> Rewards => pending.Value;

    /// <summary>There are others than before.</summary>
    public static event Action? Changed { add => changed.Value += value; remove => changed.Value -= value; }

    /// <summary>Asks the service what it owes now.</summary>
    public static void Refresh() => Ask();

    /// <summary>
    /// The player has them now. Call it in the same step that credits them, inside <see cref="BettingData.Change"/>, and let the service hear
    /// of it with <see cref="Refresh"/>.
    /// </summary>
    public static void ClearRewards()
    {
        BettingData.SetList<long>(creditedKey, [.. BettingData.List<long>(creditedKey), .. pending.Value.Select(reward => reward.id)]);
        pending.Value = [];
    }

    /// <summary>The ids are saved until the service has heard them: if the program ends before, nothing is paid twice.</summary>
    private static void Ask()
    {
        long[] credited = [.. BettingData.List<long>(creditedKey)];
        long[] told = Prefs.CannotSave ? [] : credited; // what only lies in memory may still get lost
        var question = OBRINRequests.GetRewards(answer =>
        {
            BettingData.SetList<long>(creditedKey, [.. BettingData.List<long>(creditedKey).Except(told)]);
            pending.Value = [.. answer.rewards.Where(reward => !credited.Contains(reward.id))];
            EachHandler.Call(changed.Value);
        }, told);
        question.RequestFailed += () =>
        {
            if (question.Refusal == null)
                Core.BehaviourHost.InvokeAfterRealtime(Ask, pause);
        };
        Client.Instance?.requestQueue.Add(question);
    }

    private const string creditedKey = "OBRIN_credited_rewards";
    private const float pause = 60; // seconds until a service that was away is asked again

    private static readonly PerRun<Reward[]> pending = new(() => []);
    private static readonly PerRun<Action?> changed = new();
}
