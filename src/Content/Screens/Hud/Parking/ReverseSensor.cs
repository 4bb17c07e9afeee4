using GameStateRecording;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Switches the parking sensor on with the reverse gear and beside the parking place, and off again when the driver drives off: then he wants
/// his map back. Who parks goes to and fro, and keeps it.
/// </summary>
public sealed class ReverseSensor : Behaviour
{
    private ParkingSensor? sensor;
    private bool isWanted;
    private bool isOn;

    protected override void Created() => Object.Add<SettingsRecorder>().Remember(() => isOn, wasOn => isWanted = wasOn);

    protected override void Frame()
    {
        if (GameStateRecorder.Instance is not { IsRewinding: true }) // there it is as it was
            isWanted = GameManager.Instance is { IsGameStarted: true, Vehicle: Car car } && car.Alive() != null && (Backs(car) || IsAtPlace);

        if (isOn == isWanted)
            return;

        isOn = isWanted;
        sensor ??= World.Find<ParkingSensor>(inactiveToo: true);
        sensor?.EnableParkingSensor(isOn);
        var map = Core.UI.GetWindow(WindowKeys.MinimapHud); // they share a place
        if (isOn)
            map?.Hide();
        else
            map?.Show();
    }

    /// <summary>He sees the place, and may drive in forwards.</summary>
    private bool IsAtPlace
    {
        get
        {
            const float near = 6, spare = 4; // metres between him and the place; a little more until it goes off
            float length = GameManager.Instance!.VehicleSize.totalBounds.Size.Z;
            return TrafficGPS.Instance?.IsParkingPlaceWithin(length + near + (isOn ? spare : 0)) == true;
        }
    }

    private static bool Backs(Car car) =>
        car.Drivetrain.gear == car.Drivetrain.firstReverse || car.Object.Get<VehicleAutomaticCamera>() is { IsShunting: true };
}
