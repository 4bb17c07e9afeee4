using Kerbline.Content.Economy;
using Kerbline.Content.Sceneries;
using VirovovIror.Missions;
using VirovovIror.Scoring;

namespace Kerbline.Content.Missions;

/// <summary>
/// A whole mission: the way that is driven, and what the menus know of it. Rewards and the points for stars follow from
/// its time, its difficulty and what lies on the way. Its title and its line stand among the texts, see
/// <see cref="PackPlan.TextKey"/>.
/// </summary>
/// <param name="Level">Makes the way and all that stands on it; null: it is not built yet.</param>
/// <param name="Scenery">Where it is played; some need lamps, and "Rain" at the end asks for wipers.</param>
/// <param name="Target">Seconds of a good drive; 0: there is no hurry.</param>
/// <param name="Difficulty">1 to 10.</param>
/// <param name="Metres">To drive.</param>
/// <param name="Lights">Traffic lights on the way.</param>
/// <param name="Turns">Turns at crossings.</param>
/// <param name="Stops">Stop signs.</param>
/// <param name="Vehicle">Lent to everybody for this mission; null: the player takes his own.</param>
internal sealed record MissionPlan(
    Func<MissionPlan, LevelPlan>? Level, string Scenery, int Target, int Difficulty, int Metres, int Lights = 0, int Turns = 0, int Stops = 0,
    string? Vehicle = null)
{
    private const int HardFrom = 8;

    /// <summary>Target time over that of a careful driver, for difficulty 1 to 10.</summary>
    private static readonly float[] slack = [2, 1.7f, 1.55f, 1.45f, 1.4f, 1.35f, 1.3f, 1.25f, 1.2f, 1.15f];

    public int Coins { get; init; } = MissionPay.Coins(Target, Difficulty);

    public int Experience { get; init; } = MissionPay.Experience(Target, Difficulty);

    /// <summary>Points at which the run is lost.</summary>
    public int LostAt { get; init; } = Difficulty >= HardFrom ? -50 : -100;

    /// <summary>False: the level forgives it.</summary>
    public bool NeedsBelt { get; init; } = true;

    /// <summary>False: throttle before the engine costs nothing, and starting it brings nothing.</summary>
    public bool NeedsEngine { get; init; } = true;

    /// <summary>Target time of a mission that takes a careful driver so many seconds.</summary>
    public static int TargetFor(float careful, int difficulty) => InSteps(careful * slack[difficulty - 1]);

    /// <summary>Seconds without a point lost for lateness: a beginner who corrects twice at the place to park in is done by then.</summary>
    /// <param name="isLong">With a bus, a lorry or a trailer each correction takes longer.</param>
    public int BeginnersTime(bool isLong)
    {
        const float slowness = 1.8f, correction = 20, longCorrection = 35;
        float careful = Target / slack[Difficulty - 1];
        return Math.Max(Target, InSteps(careful * slowness + 2 * (isLong ? longCorrection : correction)));
    }

    private static int InSteps(float seconds) => (int)MathF.Ceiling(seconds / 5) * 5;

    private bool NeedsLamps => SceneryCatalogue.Find(Scenery) is { NeedsLamps: true };

    private bool IsInRain => Scenery.EndsWith("Rain", StringComparison.Ordinal);

    private PointLines Points => new(Lights, Turns, Stops, Habits);

    private IEnumerable<ComfortPointsType> Habits
    {
        get
        {
            if (NeedsEngine)
                yield return ComfortPointsType.Engine;
            if (NeedsBelt)
                yield return ComfortPointsType.Seatbelt;
            if (NeedsLamps)
                yield return ComfortPointsType.HeadLights;
            else if (IsInRain)
                yield return ComfortPointsType.Wipers;
        }
    }

    /// <param name="name">"level01" for the first.</param>
    /// <param name="textKey">Of its title.</param>
    /// <param name="isDrift">Its stars are for slides.</param>
    public Mission Make(string name, string textKey, bool isDrift = false) => new()
    {
        missionName = name,
        missionNameLocaleKey = textKey,
        missionLineLocaleKey = textKey + PackPlan.LineSuffix,
        sceneryName = Scenery,
        ForceVehicleId = Vehicle != null,
        ForcedVehicleId = Vehicle,
        IsNightMode = NeedsLamps,
        GoldReward = Coins,
        ExpReward = Experience,
        MinPoints = LostAt,
        MaxPoints = isDrift ? RunScore.TimeScoreMax * 3 / 2 : Points.Most,
        GoldMinPoints = isDrift ? RunScore.TimeScoreMax : Points.ForGold
    };
}
