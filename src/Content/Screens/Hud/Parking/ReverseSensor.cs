using GameStateRecording;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Switches the parking sensor on with the reverse gear, and off again some time after it: who parks goes to and fro. Beside the
/// parking place it stays; whoever drives off wants his map back.
/// </summary>
public sealed class ReverseSensor : Behaviour
{
    private const float stay = 6; // seconds
    private const float near = 15; // metres
    private const float fast = 6; // m/s

    private ParkingSensor? sensor;
    private float left;
    private bool isOn;

    protected override void Created() => Object.Add<SettingsRecorder>().Remember(() => isOn, wasOn => left = wasOn ? stay : 0);

    protected override void Frame()
    {
        var level = GameManager.Instance;
        if (level is not { IsGameStarted: true, Vehicle: Car car } || car.Alive() == null)
            left = 0;
        else if (GameStateRecorder.Instance is not { IsRewinding: true }) // there it is as it was
            left = IsWanted(car) ? stay : car.Velocity > fast ? 0 : left - Clock.Delta;

        if (isOn == left > 0)
            return;

        isOn = left > 0;
        sensor ??= World.Find<ParkingSensor>(inactiveToo: true);
        sensor?.EnableParkingSensor(isOn);
        var map = Core.UI.GetWindow(WindowKeys.MinimapHud); // they share a place
        if (isOn)
            map?.Hide();
        else
            map?.Show();
    }

    private bool IsWanted(Car car) =>
        car.Drivetrain.gear == car.Drivetrain.firstReverse || left > 0 && TrafficGPS.Instance?.IsParkingPlaceWithin(near) == true;
}
