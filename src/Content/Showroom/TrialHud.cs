using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Showroom;

/// <summary>Lets the sample display show the car that is driven.</summary>
public sealed class TrialHud : Behaviour
{
    private SampleHud hud = null!; // from Created on

    protected override void Created()
    {
        hud = Object.Add<SampleHud>();
        hud.Comfort = 0;
    }

    protected override void Frame()
    {
        if (GameManager.Instance is not { IsGameStarted: true, Vehicle: Car car } level)
            return;

        hud.Speed = car.Velocity * SpeedUnitSettings.unitToKm;
        hud.Seconds = level.ElapsedTime;
        var engine = car.Drivetrain;
        hud.Gear = engine.gear < engine.neutral ? 1 : engine.gear == engine.neutral ? 2 : 3;
        hud.Light(0, car.CanDriveProperty.Value);
        hud.Light(1, car.Seatbelts.Value);
        hud.Light(2, car.FrontLights.Value > 0);
        hud.Blink(PropertyKeys.LeftBlinkersVisuals.Value, PropertyKeys.RightBlinkersVisuals.Value);
        hud.Light(3, car.LeftBlinkers.Value);
        hud.Light(4, car.EmergencyLights.Value);
        hud.Light(5, car.RightBlinkers.Value);
        hud.Light(6, car.Wipers);
    }
}
