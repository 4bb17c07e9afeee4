using VirovovIror.GameConfiguration;
using static VirovovIror.Vehicles.VehicleInfo;

namespace Kerbline.Content.Missions;

/// <summary>Slides on the frozen lake, in lent cars. Comes with the first town: whoever has learnt to stop may learn this, too.</summary>
internal static class WinterHillsDrift
{
    public static PackPlan Plan { get; } = new("WinterHills_Drift", VehicleType.Car)
    {
        StoreItem = "scenery01",
        Scoring = ScoringMode.Drift,
        OpensAtOnce = 1,
        Missions =
        [
            // Scenery, seconds, difficulty, metres.
            new("WinterHills", 45, 2, 260, Vehicle: "BraxtonV8"), // Round the Hole
            new("WinterHills", 60, 3, 420, Vehicle: "BraxtonV8"), // The Long Way Round
            new("WinterHills", 75, 4, 460, Vehicle: "BraxtonV8") // Ice Mail
        ]
    };
}
