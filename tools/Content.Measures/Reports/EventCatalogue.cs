namespace Kerbline.Content.Measures.Reports;

/// <summary>What readers of the reports expect: the events of one won level, in their order, each with its own keys.</summary>
internal static class EventCatalogue
{
    private const string Start =
        "game_mode steering_mode metrics hand road_side car_name enemy_car_name start_cause map_name map_number mission_number rented_car "
        + "camera_angle car_traction car_power car_torque car_weight enemy_car_traction enemy_car_power enemy_car_torque enemy_car_weight "
        + "enemy_user_rank mission_attempts points_to_success points_for_gold";

    private const string End =
        "result result_points result_placement total_penalty total_points_reward total_wrong total_right mission_duration xp_gained money_received "
        + "turns_track turns_done engine_right engine_wrong seatbelt_right seatbelt_wrong wipers_right wipers_wrong lights_right lights_wrong "
        + "stop_signs_right stop_signs_wrong green_lights red_lights_wrong red_light_turn_right crashes cross_full_line blinkers_right "
        + "blinkers_wrong sport_mode_duration sport_mode_amount gps_failed speed_limit_wrong rewind_amount trophies_collected_silver "
        + "trophies_collected_gold";

    /// <summary>With every event.</summary>
    public static IReadOnlySet<string> Standard { get; } = Keys(
        "game_version os_version platform CPU Cores RAM sorvane_uid country session_duration time_in_game session_number "
        + "coins_balance xp_balance user_rank cars_owned missions_completed matches_total attempts_total cds_uid wins_total win_streak "
        + "total_winnings xp_next_level xp_overall").ToHashSet();

    /// <summary>The first three belong to the first start of an installation.</summary>
    public static IReadOnlyList<(string Name, string[] Own)> WonLevel { get; } = Array.AsReadOnly<(string, string[])>(
    [
        ("first_run", []),
        ("session_start", ["advertising_id"]),
        ("identify", ["registered"]),
        ("level_start", Keys(Start)),
        ("reward", Keys("type amount source name double_coins")),
        ("level_end", [.. Keys(Start), .. Keys(End)])
    ]);

    private static string[] Keys(string text) => text.Split(' ');
}
