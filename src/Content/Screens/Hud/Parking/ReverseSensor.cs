using GameStateRecording;
using VirovovIror.Cameras;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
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
    /// <summary>
    /// Metres: beyond them all is free, and below a third of them it is tight. Two metres to a fence are neither for a car; a bus does not get
    /// round a car that stands so near.
    /// </summary>
    private const float leastReach = 1.5f, mostReach = 3;

    /// <summary>Of the length of vehicle and trailers, between the two.</summary>
    private const float reachShare = 0.25f;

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
        if (isOn && GameManager.Instance is { VehicleSize.totalBounds.Size.Z: var length })
            sensor?.reach = Math.Clamp(reachShare * length, leastReach, mostReach);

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
            if (GameManager.Instance!.FinishMonitor is not PreciseParkingFinish)
                return false; // a finish line

            float length = GameManager.Instance.VehicleSize.totalBounds.Size.Z;
            return TrafficGPS.Instance?.IsParkingPlaceWithin(length + near + (isOn ? spare : 0)) == true;
        }
    }

    private static bool Backs(Car car) =>
        car.Drivetrain.gear == car.Drivetrain.firstReverse || car.Object.Get<VehicleAutomaticCamera>() is { IsShunting: true };
}
