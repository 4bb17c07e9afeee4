namespace Kerbline.Content.Missions;

/// <summary>Parts that missions of the later places share: the way along the streets, and three kinds of places to park in.</summary>
internal static class CityErrand
{
    /// <summary>Start, clock, and gates on the shortest way through all spots.</summary>
    public static LevelPlan Tour(Town town, MissionPlan mission, int cost, params string[] spots) =>
        new LevelPlan(mission.Target).Clock(mission, cost).Start(town.At(spots[0])).Through(town.Gates(spots));

    /// <param name="room">Metres that the space is wide, beside the longest car.</param>
    public static LevelPlan Bay(this LevelPlan level, Town town, string lot, string place, bool isReverse, float room)
    {
        var bay = town.At(place);
        float aside = (room + 1.9f) / 2 + 0.05f;
        return level.Enter(town, lot).Finish(isReverse ? bay.Backwards : bay, "ParkingExact")
            .ParkedCars(bay.Beside(-aside), bay.Beside(aside));
    }

    /// <param name="gap">Metres beyond the longest car.</param>
    /// <param name="vehicle">What stands before and behind; null: cars.</param>
    public static LevelPlan Kerb(this LevelPlan level, Town town, string place, float gap, string? vehicle = null)
    {
        var bay = town.At(place);
        float away = (4.9f + gap + 4.4f) / 2;
        level.Gate(bay.Beside(-3.4f, 6.5f), width: 0).Finish(bay, "ParkingExact");
        return vehicle == null ? level.ParkedCars(bay.Beside(0, -away), bay.Beside(0, away))
            : level.Put("Obstacles/ParkedCar", bay.Beside(0, -away - 0.25f), ("vehicle", vehicle))
                .Put("Obstacles/ParkedCar", bay.Beside(0, away + 0.25f), ("vehicle", vehicle));
    }
}
