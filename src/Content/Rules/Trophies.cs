using Kerbline.Engine.Interface;
using Kerbline.Plugins.Social;
using VirovovIror.Achievements;
using VirovovIror.Statistics;
using static VirovovIror.Achievements.AchievementName;

namespace Kerbline.Content.Rules;

/// <summary>All trophies, in the order of their screen. Their texts are "trophy" and the name, and the same with "Text" for what it takes.</summary>
public sealed class Trophies : AchievementManager
{
    public static IReadOnlyList<Trophy> All => all.Value;

    /// <summary>From now on each mission that ends may bring one.</summary>
    public static void Open() => new Trophies().InitAchievements();

    public override void InitAchievements() => StatisticsManager.Instance.LevelStatsRegistered += HandleStatisticsManagerInstanceLevelStatsRegistered;

    protected override void HandleStatisticsManagerInstanceLevelStatsRegistered()
    {
        foreach (var trophy in All.Where(trophy => trophy.Share < 1))
            trophy.Check(StatisticsManager.Instance.Stats);
    }

    private static readonly PerRun<IReadOnlyList<Trophy>> all = new(() =>
    [
        new("Marks", Icons.Star, 0xFFB422, new Achievement(Achievement01, 3, LastLevelStarCountCheck)),
        new("Ten", Icons.Parking, 0x2FD07A, new Achievement(Achievement02, 10, CompletedLevelsCheck)) { IsForUsualMode = true },
        new("Again", Icons.Restart, 0xB684FF, new Achievement(Achievement03, true, ImprovemenetImmediateCheck)),
        new("Stubborn", Icons.Bump, 0xFF4B4B, new Achievement(Achievement04, 5, FailCountCheck)),
        new("Smooth", Icons.Comfort, 0xFF7A59, new Achievement(Achievement05, 3000f, CleanDriveCheck)),
        new("Reverse", Icons.Gear, 0x3DA5FF, new Achievement(Achievement06, 200f, ReverseDriveCheck)) { IsForUsualMode = true },
        new("Way", Icons.FreeDrive, 0x5A7BD8, new Achievement(Achievement07, 10_000f, ForwardsDriveCheck)) { IsForUsualMode = true },
        new("Rank", Icons.Rank, 0x3DA5FF, "Achi_Rank20"),
        new("Trailer", Icons.Trailer, 0xFF7A59, "Achi_Trailer"),
        new("Bus", Icons.Bus, 0x2FD07A, "Achi_Bus"),
        new("Stars", Icons.Medal, 0xB684FF, new Achievement(Achievement08, 100, StarCountCheck)) { IsForUsualMode = true },
        new("Gold", Icons.Trophy, 0xFFB422, new Achievement(Achievement09, 30, ThreeStarLevelsCountCheck)) { IsForUsualMode = true },
        new("Regular", Icons.Lesson, 0x2FD07A, new Achievement(Achievement10, 10, GoldenLevelsCountCheck)) { IsForUsualMode = true },
        new("Points", Icons.Figures, 0x3DA5FF, new Achievement(Achievement11, 1000, ModeTotalScoreCheck)) { IsForUsualMode = true },
        new("Roll", Icons.Wheel, 0xB684FF, new Achievement(Achievement12, 25, Runs3StarsCheck)) { IsForUsualMode = true },
        new("Nearly", Icons.Podium, 0x5A7BD8, new Achievement(Achievement13, 10, Runs2StarsCheck)) { IsForUsualMode = true },
        new("Form", Icons.Speed, 0xFFB422, new Achievement(Achievement14, (120, 5), LevelsScoreCheck)),
        new("Even", Icons.Steering, 0x2FD07A, new Achievement(Achievement15, 100, LevelFailCheck)),
        new("Close", Icons.Finish, 0xFF7A59, new Achievement(Achievement16, (1, 20), LastScoreRangeCheck)),
        new("Bumper", Icons.Hazard, 0xFF4B4B, new Achievement(Achievement17, 10, HitsCheck))
    ]);
}

/// <param name="Id">By which its progress is reported and kept.</param>
public sealed record Trophy(string Name, Outline Icon, int Color, string Id)
{
    private readonly Achievement? rule;

    public Trophy(string name, Outline icon, int color, Achievement rule) : this(name, icon, color, rule.GetAchievementID()) => this.rule = rule;

    public string Title => "trophy" + Name;

    public string Text => Title + "Text";

    /// <summary>Missions, stars and ways of the easy mode do not count for it.</summary>
    public bool IsForUsualMode { get; init; }

    /// <summary>1: the player has it.</summary>
    public float Share => TrophyCabinet.ShareOf(Id);

    /// <summary>The game tells by itself about those without a rule.</summary>
    public void Check(StatisticsData statistics) => rule?.WasAchievementCompleted(statistics);
}
