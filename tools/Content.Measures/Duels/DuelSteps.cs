using OBRIN;
using PluginAgents.TarvoAsyncMultiplayer;
using VirovovIror.Gameplay;

namespace Kerbline.Content.Measures.Duels;

/// <summary>Moments of a duel, and of a week's end, at which a program may die.</summary>
public static class DuelSteps
{
    private const float awhile = 5; // seconds

    /// <summary>In their order.</summary>
    public static IReadOnlyDictionary<string, Func<bool>> All { get; } = new Dictionary<string, Func<bool>>
    {
        ["found"] = static () => MatchmakingManager.currentGame != null,
        ["staked"] = static () => Duel.Current != null,
        ["told"] = static () => Duel.CurrentBattle != null,
        ["driving"] = static () => Duel.IsDriving && GameManager.Instance is { GameState: GameState.Playing, ElapsedTime: > awhile },
        ["arrived"] = static () => Duel.Current is { run: not null },
        ["paid"] = static () => Duel.CurrentBattle?.winner != null,
        ["rewarded"] = static () => RewardManager.Rewards.Count > 0,
    }.AsReadOnly();
}
