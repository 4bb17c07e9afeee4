namespace ExponeaImplementation;

/// <summary>What is told when a level begins, and again when it ends: settings, car and mission. Each field goes by its name, in this order.</summary>
public struct LevelStartData()
{
    public string game_mode = "";
    public string steering_mode = "";
    public string metrics = "";
    public string hand = "";
    public string road_side = "";
    public string car_name = "";
    public string enemy_car_name = "";
    public string start_cause = "";
    public string map_name = "";
    public int map_number;
    public int mission_number;
    public bool rented_car;

    public string camera_angle = "";
    public string car_traction = "";
    public int car_power;
    public int car_torque;
    public int car_weight;

    // The reports have room for somebody else's car; nobody fills it.
    public string enemy_car_traction = "";
    public int enemy_car_power;
    public int enemy_car_torque;
    public int enemy_car_weight;
    public int enemy_user_rank;
    public int mission_attempts;
    public int points_to_success;
    public int points_for_gold;
}
