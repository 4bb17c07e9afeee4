using Kerbline.Content.Sceneries.Furniture;
using Kerbline.Content.Sceneries.Furniture.Models;
using Kerbline.Engine.Drawing;
using VirovovIror.Weather;

namespace Kerbline.Content.Sceneries.Weather;

/// <summary>Frost on the windows of lift stations. It comes and goes with the warm air inside.</summary>
internal static class FrostedStations
{
    public static void Add(IEnumerable<Thing> things)
    {
        Thing[] stations = [.. things.Where(thing => thing.Kind == ThingKind.LiftStation)];
        if (stations.Length == 0)
            return;

        var (ice, sheet) = (FrostPicture.MakeMaterial(), MakeSheet());
        var root = new SceneObject("Frosted stations").Transform;
        SceneObject? last = null;
        foreach (var station in stations)
        {
            foreach (float side in (ReadOnlySpan<float>)[-90, 90])
            {
                var wall = last = new SceneObject("Frosted panes", root);
                (wall.Transform.LocalPosition, wall.Transform.LocalAngles) = (station.At, new Vector3(0, station.Yaw + side, 0));
                wall.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow, model.StandsStill) = (sheet, ice, false, true));
            }
        }

        // All panes share their ice.
        last!.Add<FreezingWindow>(frost => (frost.speed, frost.minValue, frost.maxValue) = (0.03f, 0.55f, 1.1f));
    }

    /// <summary>Over one side of a station, which looks ahead.</summary>
    private static Mesh MakeSheet()
    {
        const float before = WinterThings.StationGlass + 0.02f, half = WinterThings.WindowWidth / 2, rise = WinterThings.WindowHeight / 2;
        var mesh = new MeshBuilder();
        for (int i = 0; i < WinterThings.StationWindows; i++)
        {
            Vector3 middle = new(WinterThings.WindowAt(i), WinterThings.WindowMiddle, before), right = new(half, 0, 0), up = new(0, rise, 0);
            mesh.Add(FrostPicture.Lay([middle - right - up, middle - right + up, middle + right + up, middle - right - up, middle + right + up, middle + right - up]));
        }

        return mesh.Build("Frosted panes");
    }
}
