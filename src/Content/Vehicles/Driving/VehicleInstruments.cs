using Kerbline.Content.Screens.Hud;
using Kerbline.Content.Vehicles.Bodies;
using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Vehicles.Driving;

/// <summary>What moves on the dashboard: needles, figures, and the map on the car's own screen.</summary>
internal static class VehicleInstruments
{
    public static void Add(Transform car, VehicleModel model)
    {
        if (model.Cabin is not { } cabin)
            return;

        foreach (var dial in cabin.Dials)
        {
            var needle = new SceneObject($"Needle {dial.Kind}", car);
            needle.Transform.LocalPosition = dial.Place;
            needle.Add<Model>(drawn => (drawn.Mesh, drawn.Materials, drawn.CastsShadow) = (DashKit.Needle(dial.Radius), model.Materials, false));
            needle.Add<DashNeedle>(moved => (moved.dial, moved.sweep) = (dial.Kind, DashKit.DialSweep));
            needle.Add<ShowInOwnCabin>();
        }

        var readings = new SceneObject("Readings", car);
        readings.Transform.LocalPosition = cabin.Readings.Place;
        readings.Add<CarReadings>(shown => shown.size = cabin.Readings.Size);
        readings.Add<ShowInOwnCabin>();
        if (cabin.Map is not { } screen)
            return;

        var map = new SceneObject("Map", car);
        map.Transform.LocalPosition = screen.Place;
        map.Add<CarMap>(shown => shown.size = screen.Size);
        map.Add<ShowInOwnCabin>();
    }
}
