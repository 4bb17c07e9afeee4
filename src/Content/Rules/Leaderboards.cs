using Kerbline.Engine.Interface;
using PM;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Pickups.Coins;
using VirovovIror.Statistics;

namespace Kerbline.Content.Rules;

/// <summary>
/// All lists of the best, in the order of their page. Their texts are "list" and the name, and the same with "Text" for what counts. The points of all
/// missions are reported by the end of each mission itself.
/// </summary>
internal static class Leaderboards
{
    /// <summary>From here on a vehicle counts as parked exactly.</summary>
    private const float exact = 0.95f;

    public static IReadOnlyList<Leaderboard> All => all.Value;

    /// <summary>From now on each mission that is won counts.</summary>
    public static void Open()
    {
        StatisticsManager.Instance.LevelStatsRegistered += ReportRun;
        PickupCoinManager.Instance.PaidOut += static coins => Report("leaderboard_Coins", coins);
    }

    private static void ReportRun()
    {
        if (GameManager.Instance is not { GameResult: GameResult.Finished } level)
            return;

        Report("leaderboard_Stars", StatisticsManager.Instance.Stats.GameStatTotal.starCount);
        if (StatisticsManager.Instance.VehicleStatsMeter is { } meter)
            Report("leaderboard_Distance", (int)(meter.distance + meter.distanceReverse));

        if (level.FinishMonitor is PreciseParkingFinish { ParkingPrecision: >= exact })
            Report("leaderboard_Parking", 1);
    }

    private static void Report(string key, int score) => Core.Plugins.GameServices.ReportLeaderboardsScore(score, key);

    private static readonly PerRun<IReadOnlyList<Leaderboard>> all = new(() =>
    [
        new("Stars", "leaderboard_Stars", Icons.Star),
        new("Comfort", "leaderboard_Normal", Icons.Comfort),
        new("Parking", "leaderboard_Parking", Icons.Parking),
        new("Distance", "leaderboard_Distance", Icons.FreeDrive) { IsWay = true },
        new("Coins", "leaderboard_Coins", Icons.Coins)
    ]);
}

/// <param name="Key">By which its scores are reported.</param>
internal sealed record Leaderboard(string Name, string Key, Outline Icon)
{
    /// <summary>Metres.</summary>
    public bool IsWay { get; init; }

    public string Title => "list" + Name;

    public string Text => Title + "Text";

    /// <summary>As the service calls it.</summary>
    public string Id => PluginManager.GetLocalParameter(Key);

    public string Write(float score)
    {
        if (!IsWay)
            return TextUtils.IntFormater(score);

        Span<char> text = stackalloc char[DistanceUnit.Room];
        return new string(text[..DistanceUnit.Write(score, text)]);
    }
}
