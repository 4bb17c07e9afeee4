using Kerbline.Content.Vehicles;
using Kerbline.Content.Vehicles.Driving;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Garage;

/// <summary>What a vehicle is good at, 0 to 100, worked out from how it drives.</summary>
internal readonly record struct VehicleMarks(float Speed, float Grip, float Brakes, float Parking)
{
    private const float usualSteering = 36; // degrees

    /// <param name="id">A vehicle id.</param>
    /// <param name="upgrade">Level of the upgrades that are built in.</param>
    public static VehicleMarks Of(string id, int upgrade)
    {
        if (VehicleTemplates.Figures(id) is not { Engine: { } engine } drive || VehicleCatalogue.Find(id) is not { } model)
            return default;

        float weight = drive.Weight + (drive.Trailer?.Weight ?? 0);
        float power = engine.Power * (upgrade >= 3 ? 1.12f : 1) / weight * 1000;
        float length = model.Bounds.Size.Z + (model.Trailer?.Bounds.Size.Z ?? 0);
        float steering = (drive.Front.Steering + (upgrade >= 1 ? 3 : 0)) / usualSteering;
        float firm = upgrade >= 2 ? 1.06f : 1;
        float grip = GripOf(drive.Rear.Tyre) * firm - 14 * Math.Max(drive.CentreOfMass.Y - 0.5f, 0);
        float brake = grip * 0.85f + (upgrade >= 2 ? 12 : 4) - Math.Min(weight / 1400, 18);
        float parking = 100 * MathF.Exp((3.2f - length) / 6.5f) * steering * (model.Trailer == null ? 1 : 0.75f);
        return new VehicleMarks(Mark(118 * power / (power + 130)), Mark(grip), Mark(brake), Mark(parking));
    }

    private static float Mark(float value) => Math.Clamp(MathF.Round(value), 3, 100);

    private static float GripOf(CarDynamics.Tires tyre) => tyre switch
    {
        <= CarDynamics.Tires.competition_rear => 98,
        <= CarDynamics.Tires.supersport_rear => 92,
        <= CarDynamics.Tires.sport_rear => 82,
        <= CarDynamics.Tires.touring_rear => 66,
        <= CarDynamics.Tires.offroad_rear => 58,
        _ => 48
    };
}
