using PluginAgents;
using TarvoStore;
using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>Who leads: the same order for all players, also between equal ones.</summary>
public static class MultiplayerLeaderboard
{
    /// <summary>Shares of the experience of an event, by the number of players and their places.</summary>
    private static readonly float[][] multiplier =
    [
        [0], [0.65f, 0.35f], [0.6f, 0.3f, 0.1f], [0.55f, 0.25f, 0.15f, 0.05f], [0.5f, 0.25f, 0.15f, 0.05f, 0.05f],
        [0.45f, 0.2f, 0.15f, 0.1f, 0.05f, 0.05f], [0.4f, 0.2f, 0.15f, 0.1f, 0.05f, 0.05f, 0.05f],
        [0.35f, 0.2f, 0.15f, 0.1f, 0.05f, 0.05f, 0.05f, 0.05f]
    ];

    /// <summary>Higher ones bring nothing any more. Others' programs say their ranks themselves.</summary>
    private const int highestRank = 600;

    /// <summary>An event brings nobody more than the first of a full road whose players all have his rank, or this one if it is higher.</summary>
    private const int rankOfCompany = 100;

    /// <summary>All who are on the road, the best first. Whoever has not moved yet takes no place from those who drive, whatever his points are.</summary>
    public static List<(IPlayer Player, int Score)> GetPlayerScores() => GetPlayerScores(Networking.players);

    internal static List<(IPlayer Player, int Score)> GetPlayerScores(IEnumerable<IPlayer> players) =>
    [
        .. players
            .Where(player => player.GetPlayerProperty(MultiplayerModule.PlayerStartedKey) is true)
            .Select(player => (player, ScoreOf(player)))
            .OrderByDescending(entry => HasDriven(entry.player)).ThenByDescending(entry => entry.Item2).ThenBy(entry => entry.player.actorID)
    ];

    /// <summary>Whoever has not moved, or has come too late, takes no part in the event.</summary>
    public static bool HasDriven(IPlayer player) => player.GetPlayerProperty(MultiplayerModule.PlayerDrivenKey) is not false;

    /// <summary>Null for whoever takes no part: his points would seem to stand in the wrong order.</summary>
    public static int? ShownScore((IPlayer Player, int Score) entry) => HasDriven(entry.Player) ? entry.Score : null;

    /// <summary>From 1, in their order. Whoever has the same points shares the place.</summary>
    /// <param name="points">See <see cref="ShownScore"/>; the best first.</param>
    public static int[] GetPlaces(IEnumerable<int?> points)
    {
        int?[] all = [.. points];
        return [.. all.Select(own => Array.IndexOf(all, own) + 1)];
    }

    /// <summary>What an event brings each of them, in their order.</summary>
    /// <param name="own">This player: nobody else says what his rank allows him.</param>
    public static float[] GetRewards(IReadOnlyList<(IPlayer Player, int Score)> players, IPlayer? own)
    {
        bool isOnline = MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon;
        float factor = isOnline
            ? PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.MULTI_REWARD_GLOBAL_XP, 0.2f)
            : PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.MULTI_REWARD_LOCAL_XP, 0.1f);
        (IPlayer Player, int Score)[] drivers = [.. players.Where(entry => HasDriven(entry.Player))];
        float pool = factor * drivers.Sum(entry => GetExperienceForNextLevel(RankOf(entry.Player)));
        float[] shares = multiplier[Math.Clamp(drivers.Length, 1, multiplier.Length) - 1];
        int[] places = GetPlaces(players.Select(ShownScore));
        return [.. players.Select((entry, i) => Math.Min(MostFor(entry.Player), pool * ShareOf(places[i])))];

        float ShareOf(int place) => Enumerable.Range(0, places.Length).Where(i => places[i] == place).Average(i => shares.ElementAtOrDefault(i));

        float MostFor(IPlayer player)
        {
            long rank = player == own ? Core.Store.GetCurrencyCount(StoreKeys.Rank) : RankOf(player);
            return factor * multiplier.Length * multiplier[^1][0] * GetExperienceForNextLevel((int)Math.Clamp(rank, rankOfCompany, highestRank));
        }
    }

    internal static float GetExperienceForNextLevel(int rank) => rank < 1 ? 120 : (rank - 1) * 100 + 1000;

    private static int RankOf(IPlayer player) =>
        Math.Clamp(player.GetPlayerProperty(MultiplayerModule.PlayerRankPropertyKey) as int? ?? 0, 0, highestRank);

    private static int ScoreOf(IPlayer player) => player.GetPlayerProperty(MultiplayerModule.PlayerScorePropertyKey) as int? ?? 0;
}
