using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.UI;
using VirovovIror.Vehicles;
using VirovovIror.Waypoints;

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

    protected override void Frame()
    {
        var level = GameManager.Instance;
        bool wasOn = left > 0;
        if (level is not { IsGameStarted: true, Vehicle: Car car } || car.Alive() == null)
            left = 0;
        else if (car.Drivetrain.gear == car.Drivetrain.firstReverse || wasOn && IsAtPlace(car))
            left = stay;
        else
            left = car.Velocity > fast ? 0 : left - Clock.Delta;

        if (wasOn == left > 0)
            return;

        sensor ??= World.Find<ParkingSensor>(inactiveToo: true);
        sensor?.EnableParkingSensor(left > 0);
        var map = Core.UI.GetWindow(WindowKeys.MinimapHud); // they share a place
        if (left > 0)
            map?.Hide();
        else
            map?.Show();
    }

    private static bool IsAtPlace(Car car) =>
        WaypointManager.Instance is not { VisitedAll: false } && TrafficGPS.Instance?.NextPlace is { } place
        && Vector3.DistanceSquared(place, car.Transform.Position) < near * near;
}
