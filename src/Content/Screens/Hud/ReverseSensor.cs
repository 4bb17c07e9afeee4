using VirovovIror.Gameplay;
using VirovovIror.UI;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Switches the parking sensor on with the reverse gear, and off again some time after it: who parks goes to and fro.</summary>
public sealed class ReverseSensor : Behaviour
{
    private const float stay = 6; // seconds

    private ParkingSensor? sensor;
    private float left;

    protected override void Frame()
    {
        var level = GameManager.Instance;
        bool isReversing = level is { IsGameStarted: true, Vehicle: Car car } && car.Alive() != null && car.Drivetrain.gear == car.Drivetrain.firstReverse;
        bool wasOn = left > 0;
        left = level is not { IsGameStarted: true } ? 0 : isReversing ? stay : left - Clock.Delta;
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
}
