using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using Velmorin.UI;
using VirovovIror.Gameplay;
using VirovovIror.UI;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Six lamps round the car tell how near things are. Takes the place of the small map while the driver reverses.</summary>
internal static class SensorScreen
{
    private const int side = 3; // lamps at each end
    private const int framesBetween = 5;

    public static void Build(SceneObject root) => root.Window<HudWindow>("ParkingSensor", WindowGroups.Hud, (window, page) =>
    {
        window.visibleOnActivation = true; // the sensor wakes with it, and switches it off at once
        var corner = page.Held(0, 0);
        window.Object.Add<FollowsCarMap>(follower => follower.neighbour = corner);
        var plate = corner.Plate("Sensor", 20).At(48, 748, SmallMapScreen.Size, SmallMapScreen.Size).GivesWay();
        plate.Add<CarFromAbove>("Car").At(50, 83, 200, 134);
        var sensor = window.Object.Add<ParkingSensor>();
        var lamps = new ParkingIndicatorObject[2 * side];
        for (int i = 0; i < lamps.Length; i++)
        {
            var lamp = plate.Add<SensorLamp>("Lamp").At(64 + 61 * (i % side), i < side ? 10 : 220, 50, 70);
            (lamp.Bend, lamp.IsFront, lamp.sensor, lamp.index) = (i % side - 1, i < side, sensor, i);
            lamp.Color = ParkingIndicatorObject.GetColorForState(ParkingIndicatorState.Green);
            lamps[i] = new ParkingIndicatorObject { parkingSensorIndicator = lamp };
        }

        (sensor.indicators, sensor.refreshPeriod) = (lamps, framesBetween);
    });
}
