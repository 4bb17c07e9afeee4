using System.Globalization;
using PluginAgents.TarvoAsyncMultiplayer;
using PM;
using Velmorin;
using Velmorin.Data.Preferences;
using Velmorin.Items;
using VirovovIror.Cameras;
using VirovovIror.Experience;
using VirovovIror.GameConfiguration;
using VirovovIror.Gameplay;
using VirovovIror.Scoring;
using VirovovIror.Vehicles;

namespace ExponeaImplementation;

/// <summary>
/// Reports each level once when it begins and once when it ends, however it ends. Matches say themselves when theirs begin and end. Stands in
/// the level's scene after those who pay for it.
/// </summary>
public sealed class ExponeaInGameTracker : Behaviour
{
    /// <summary>Of a level that knows no places.</summary>
    private const int noPlacement = -99;

    /// <summary>Asks for what the level itself has brought.</summary>
    private const int countForMe = -1;

    private const string win = "win", quit = "quit", restart = "restart", menu = "menu";

    private GameManager? level;
    private bool firstRun = true, isActive, wasWon;
    private double timeStart;
    private LevelStartData startData = new();
    private LevelEndData endData = new();
    private SmartProperty<bool> sportMode = null!;
    private bool sportModeActive;
    private int sportModeAmount;
    private double sportModeDuration, sportModeStart;

    /// <summary>Null outside of a level.</summary>
    public static ExponeaInGameTracker? Instance => World.Single<ExponeaInGameTracker>();

    private static bool IsSinglePlayer => GameplaySettings.GameplayType.Value == GameplayType.SinglePlayer;

    private static string PackName => GameplaySettings.MissionPack.Value?.PackName ?? "";

    private static SmartProperty<int> Tries => Core.Data.GetProperty(PackName + "_tries", 0, Persistence.CloudName);

    /// <param name="start_cause">Empty: the button that has started it.</param>
    public void TrackStartLevelEvent(string start_cause)
    {
        FillStart();
        if (start_cause != "")
            startData.start_cause = start_cause;

        PropertyKeys.LevelEndCause.Value = quit; // until something else ends it
        var values = new Dictionary<string, object?>();
        Add(values, startData);
        Exponea.TrackEvent("level_start", values);
        (sportModeActive, sportModeAmount, sportModeDuration) = (false, 0, 0);
        SportMode_ValueChanged(PropertyKeys.SportMode.Value); // an event of a match can begin with it
        timeStart = Clock.RealNow;
        isActive = true;
    }

    /// <param name="result_placement">In a match; -1: it was left.</param>
    /// <param name="xp_gained">-1: what the level itself has brought, money too.</param>
    /// <param name="result">Empty: what has ended the level.</param>
    public void TrackEndLevelEvent(int result_placement, int xp_gained, int money_received, string result)
    {
        FillSettings();
        FillEnd(result_placement, xp_gained, money_received, result);
        var values = new Dictionary<string, object?>();
        Add(values, startData);
        Add(values, endData);
        Exponea.TrackEvent("level_end", values);
        isActive = false;
    }

    protected override void Started()
    {
        sportMode = PropertyKeys.SportMode.Property;
        Listen(() => sportMode.ValueChanged += SportMode_ValueChanged, () => sportMode.ValueChanged -= SportMode_ValueChanged);
        level = GameManager.Instance;
        if (level == null)
            return;

        Listen(() => level.LevelLoaded += HandleLoaded, () => level.LevelLoaded -= HandleLoaded);
        Listen(() => level.GameRestart += HandleRestart, () => level.GameRestart -= HandleRestart);
        Listen(() => level.GameFinished += End, () => level.GameFinished -= End);
    }

    protected override void Destroyed()
    {
        if (isActive)
        {
            PropertyKeys.LevelEndCause.Value = quit;
            TrackEndLevelEvent(noPlacement, countForMe, 0, "");
        }

        PropertyKeys.LevelStartCause.Value = menu;
    }

    private void HandleLoaded()
    {
        if (!IsSinglePlayer)
            return;

        End();
        if (firstRun)
            PropertyKeys.LevelStartCause.Value = menu;

        firstRun = false;
        wasWon = level!.CurrentScoreData is { StarCount: > 0 } or { TimeBest: > 0 };
        TrackStartLevelEvent("");
    }

    /// <summary>The level comes anew right after, and with it another score.</summary>
    private void HandleRestart()
    {
        if (!IsSinglePlayer)
            return;

        PropertyKeys.LevelStartCause.Value = PropertyKeys.LevelEndCause.Value = restart;
        End();
        Tries.Value++;
    }

    private void End()
    {
        if (IsSinglePlayer && isActive)
            TrackEndLevelEvent(noPlacement, countForMe, 0, "");
    }

    private void SportMode_ValueChanged(bool on)
    {
        if (on == sportModeActive)
            return;

        if (on)
            (sportModeAmount, sportModeStart) = (sportModeAmount + 1, Clock.RealNow);
        else
            sportModeDuration += Clock.RealNow - sportModeStart;

        sportModeActive = on;
    }

    private void FillStart()
    {
        var points = ComfortPoints.Instance;
        points?.ZeroCounters();
        string pack = PackName, mission = GameplaySettings.Mission.Value?.missionName ?? "";
        startData.game_mode = pack.Contains("FreeRoam", StringComparison.Ordinal) ? "Freeroam" : $"{GameplaySettings.GameplayType.Value}";
        startData.start_cause = PropertyKeys.LevelStartCause.Value;
        startData.map_name = pack;
        startData.rented_car = !IsSinglePlayer && GameplaySettings.RentedCar;
        if (IsSinglePlayer)
            PropertyKeys.AttemptsTotal.Value++;

        var rules = GameConfigDataManager.Instance.Config;
        startData.map_number = Math.Max(Array.IndexOf(rules.GameModeOrder, pack), 0);
        int.TryParse(mission.Replace("level", ""), NumberStyles.None, CultureInfo.InvariantCulture, out startData.mission_number);
        startData.mission_attempts = Tries.Value;
        (startData.points_to_success, startData.points_for_gold) = ((int)(points?.minPoints ?? 0), (int)(points?.goldPoints ?? 0));

        string? chosen = rules.TryGetVehicleType(pack, mission, out string? wanted) ? wanted : GameplaySettings.VehicleId.Value;
        if (ItemsGroup<VehicleInfo>.GetItem(chosen) is { } car)
        {
            (startData.car_name, startData.car_traction) = (car.id, car.traction);
            (startData.car_power, startData.car_torque, startData.car_weight) = ((int)car.power_HP, (int)car.torque_NM, (int)car.weight_KG);
        }

        FillSettings();
    }

    private void FillSettings()
    {
        startData.steering_mode = PropertyKeys.SteerWithMouse.Value ? "wheel" : "buttons";
        startData.hand = PropertyKeys.CarSteeringHand.Value ? "left" : "right";
        startData.metrics = PropertyKeys.MphSpeedUnit.Value ? "mph" : "kmh";
        startData.road_side = PropertyKeys.InvertCamera.Value ? "left" : "right";
        var view = CameraSettingsManager.Instance;
        startData.camera_angle = view.lastCameraType == CameraType.Cabin ? "first_person"
            : view.lastRelativePosition == RelativeCameraPosition.Bonnet ? "hood"
            : "third_person";
    }

    private void FillEnd(int placement, int experience, int money, string result)
    {
        endData = new LevelEndData { result = PropertyKeys.LevelEndCause.Value, result_placement = placement };
        if (IsSinglePlayer)
            PropertyKeys.WinStreak.Value = endData.result == win ? PropertyKeys.WinStreak.Value + 1 : 0;
        else
            PropertyKeys.MatchesTotal.Value++;

        CountDeeds();
        endData.result_points = (int)PropertyKeys.ComfortPoints.Value;
        endData.total_points_reward = ComfortPoints.carHandlingBonus + ComfortPoints.roadRulesBonus + (IsSinglePlayer ? 0 : Counted("trophyPointsTotal"));
        endData.total_penalty = ComfortPoints.carHandlingErrors + ComfortPoints.roadPenalties;
        (endData.xp_gained, endData.money_received) = experience == countForMe ? Earned() : (experience, money);
        if (result != "")
            endData.result = result;

        SportMode_ValueChanged(false);
        (endData.sport_mode_amount, endData.sport_mode_duration) = (sportModeAmount, (float)sportModeDuration);
        endData.mission_duration = (int)(Clock.RealNow - timeStart);
        ComfortPoints.Instance?.ZeroCounters();
    }

    private void CountDeeds()
    {
        (endData.blinkers_right, endData.blinkers_wrong) = Both(ComfortPointsType.Blinkers);
        (endData.engine_right, endData.engine_wrong) = Both(ComfortPointsType.Engine);
        (endData.lights_right, endData.lights_wrong) = Both(ComfortPointsType.HeadLights);
        (endData.seatbelt_right, endData.seatbelt_wrong) = Both(ComfortPointsType.Seatbelt);
        (endData.stop_signs_right, endData.stop_signs_wrong) = Both(ComfortPointsType.Sign);
        (endData.wipers_right, endData.wipers_wrong) = Both(ComfortPointsType.Wipers);
        endData.crashes = Both(ComfortPointsType.Crash).Wrong;
        endData.cross_full_line = Both(ComfortPointsType.DoubleLine).Wrong;
        endData.gps_failed = Both(ComfortPointsType.MissedRoad).Wrong;
        endData.red_lights_wrong = Both(ComfortPointsType.Crossroad).Wrong;
        endData.speed_limit_wrong = Both(ComfortPointsType.Speed).Wrong;
        endData.trophies_collected_silver = Both(ComfortPointsType.Trophy).Right;
        endData.trophies_collected_gold = Both(ComfortPointsType.SuperTrophy).Right;
        endData.green_lights = Counted("green_light_right");
        endData.red_light_turn_right = Counted("red_light_right");
        (endData.total_right, endData.total_wrong) = (Counted("totalRight"), Counted("totalWrong"));
        endData.rewind_amount = PropertyKeys.RewindAmount.Value;

        static (int Right, int Wrong) Both(ComfortPointsType type) => (Counted(type + "_right"), Counted(type + "_wrong"));
    }

    private static int Counted(string key) => Core.Data.GetProperty(key, 0, Persistence.VolatileName).Value;

    /// <summary>Only a victory brings something: half the experience when the level was won before, and in a challenge nothing.</summary>
    private (int Experience, int Money) Earned()
    {
        if (endData.result != win || TarvoAsyncMultiplayerManager.IsChallengeRunning
            || level?.Score is not { } score || Core.GetModule<ExperienceModule>() is not { } experience)
            return (0, 0);

        float full = experience.GetExperienceForLevelCompleated(score.StarCount, GameplaySettings.Mission.Value?.ExpReward ?? 0);
        return ((int)(wasWon ? full / 2 : full), AddCurrencyRewardAtEndOfGame.Instance?.Paid ?? 0);
    }

    private static void Add<T>(Dictionary<string, object?> values, T data) where T : struct
    {
        foreach (var field in typeof(T).GetFields())
            values[field.Name] = field.GetValue(data);
    }
}
