using System.Globalization;
using System.Text.Json.Serialization;

namespace OBRIN;

/// <summary>How the player's last duels went. Saved.</summary>
public static class DuelHistory
{
    private const string key = "BETTING_PAST_DUELS";
    private const int most = 100;

    /// <summary>The last one first.</summary>
    public static IEnumerable<PastDuel> All => BettingData.List<PastDuel>(key).AsEnumerable().Reverse();

    public static IEnumerable<PastDuel> Against(string playerId) => All.Where(duel => duel.opponentId == playerId);

    /// <summary>"3 : 1", the player's own wins first. Empty when the two have never met.</summary>
    public static string Score(string playerId)
    {
        PastDuel[] duels = [.. Against(playerId)];
        return duels.Length == 0 ? "" : string.Create(
            CultureInfo.InvariantCulture, $"{duels.Count(duel => duel.isWon)} : {duels.Count(duel => duel.isLost)}");
    }

    /// <param name="coins">Won, or below 0 lost.</param>
    internal static void Add(Battle battle, int coins) => BettingData.SetList<PastDuel>(key,
    [
        .. BettingData.List<PastDuel>(key).TakeLast(most - 1), new PastDuel
        {
            opponentId = battle.opponent.id,
            name = battle.opponent.name,
            country = battle.opponent.country ?? "",
            level = battle.opponent.level,
            avatarId = battle.opponent.userData?.avatarId ?? -1,
            coins = coins,
            isWon = battle.winner == EloWinner.Player,
            isLost = battle.winner == EloWinner.Opponent,
        },
    ]);
}

public class PastDuel
{
    public string opponentId { get; set; } = "";

    public string name { get; set; } = "";

    public string country { get; set; } = "";

    /// <summary>As it was then; null in duels that an older game has kept.</summary>
    public int? level { get; set; }

    public int avatarId { get; set; } = -1;

    public int coins { get; set; }

    public bool isWon { get; set; }

    public bool isLost { get; set; }

    [JsonIgnore]
    public PlayerData Opponent => new(opponentId, name, level, new UserData { avatarId = avatarId }) { country = country };
}
