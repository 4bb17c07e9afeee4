namespace ExponeaImplementation;

/// <summary>What is told besides when a level ends: how it was driven and what it has brought. Each field goes by its name, in this order.</summary>
public struct LevelEndData()
{
    /// <summary>"win", "loss", "restart" or "quit".</summary>
    public string result = "";
    public int result_points;
    public int result_placement;
    public int total_penalty;
    public int total_points_reward;
    public int total_wrong;
    public int total_right;

    /// <summary>Seconds.</summary>
    public int mission_duration;
    public int xp_gained;
    public int money_received;

    // Nobody counts laps.
    public int turns_track;
    public int turns_done;
    public int engine_right;
    public int engine_wrong;
    public int seatbelt_right;
    public int seatbelt_wrong;
    public int wipers_right;
    public int wipers_wrong;
    public int lights_right;
    public int lights_wrong;
    public int stop_signs_right;
    public int stop_signs_wrong;
    public int green_lights;
    public int red_lights_wrong;
    public int red_light_turn_right;
    public int crashes;
    public int cross_full_line;
    public int blinkers_right;
    public int blinkers_wrong;
    public float sport_mode_duration;
    public int sport_mode_amount;
    public int gps_failed;
    public int speed_limit_wrong;
    public int rewind_amount;
    public int trophies_collected_silver;
    public int trophies_collected_gold;
}
