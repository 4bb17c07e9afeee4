using Garage;
using Kerbline.Content.Screens;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Levels;

/// <summary>What the menu state loads: its windows, and behind them the player's car.</summary>
internal static class MenuScenes
{
    public static IEnumerable<float> Menu(Scene scene)
    {
        ScreenList.AddTo(ScreenHome.Menu);
        yield return 1;
    }

    /// <summary>A car park in the evening, with the car where the menus leave it free.</summary>
    public static IEnumerable<float> Garage(Scene scene)
    {
        scene.Surroundings = new Surroundings
        {
            ToSun = new(-0.5f, 0.32f, -0.6f), Sun = new(1.5f, 0.72f, 0.34f), SunGlow = new(0.5f, 0.2f, 0.08f),
            Zenith = new(0.012f, 0.028f, 0.09f), Horizon = new(0.34f, 0.17f, 0.14f), Clouds = 0.35f,
            LightFromAbove = new(0.14f, 0.18f, 0.32f), LightFromBelow = new(0.1f, 0.08f, 0.08f),
            Haze = new(0.16f, 0.11f, 0.13f), HazeDensity = 0.006f, Exposure = 1.05f, TownLights = 0.6f, Wetness = 0.5f
        };
        Showroom.Floor.AddFloor();
        yield return 0.3f;

        string? chosen = GarageConfigDataManager.Instance.Config.LastSelectedVehicleId;
        if ((chosen == null ? null : VehicleCatalogue.Find(chosen)) is { } vehicle)
        {
            var figure = VehicleFigure.Place(vehicle);
            figure.FullDetail = true;
            figure.Transform.LocalAngles = new Vector3(0, 142, 0);
        }

        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 32).Transform;
        eye.LocalPosition = new Vector3(-1.05f, 1.35f, -9.2f);
        eye.LocalAngles = new Vector3(3.2f, 0, 0);
    }
}
