using System.Globalization;
using System.Text;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>
/// The set-up texts behind a vehicle's upgrades: steering, then also brakes and tyres, then also the engine. Each is complete in
/// itself.
/// </summary>
internal static class UpgradeTexts
{
    public const int Levels = 3;

    private const float MoreSteering = 3; // degrees
    private const float MoreBrake = 1.15f;
    private const float MoreGrip = 1.06f;
    private const float MorePower = 1.12f;

    public static string PathOf(string id, int level) => $"DraventaSettingsUpgrades/{id}/upgradeLevel{level:00}";

    public static string Write(DriveFigures figures, int level)
    {
        var text = new StringBuilder();
        Add("suspensions-frontAxle", ("maxSteeringAngle", figures.Front.Steering + MoreSteering));
        if (level >= 2)
        {
            Add("brakes-frontAxle", ("brakeFrictionTorque", figures.Front.Brake * MoreBrake));
            Add("brakes-rearAxle", ("brakeFrictionTorque", figures.Rear.Brake * MoreBrake));
            Add("tires-frontAxle", ("forwardGripFactor", MoreGrip), ("sidewaysGripFactor", MoreGrip));
            Add("tires-rearAxle", ("forwardGripFactor", MoreGrip), ("sidewaysGripFactor", MoreGrip));
        }

        if (level >= 3 && figures.Engine is { } engine)
            Add("engine", ("maxPower", engine.Power * MorePower), ("maxTorque", engine.Torque * MorePower));

        return text.ToString();

        void Add(string section, params ReadOnlySpan<(string Key, float Value)> lines)
        {
            text.Append($"[{section}]\n");
            foreach (var (key, value) in lines)
                text.Append(CultureInfo.InvariantCulture, $"{key}={value:0.###}\n");
        }
    }
}
