using Kerbline.Content.Measures.Routes;
using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;
using VirovovIror.Cameras;

namespace Kerbline.Shots;

/// <summary>What the driver of each vehicle sees from its cabin and over its bonnet, two files for each.</summary>
public static class ViewPictures
{
    private const string Place = "Halvesk_Car/level02";

    /// <returns>The program's exit code.</returns>
    public static int Draw(string folder)
    {
        Directory.CreateDirectory(folder);
        using var run = new DrivenLevel(Place, pictures: true);
        foreach (string vehicle in VehicleCatalogue.Ids.Order(StringComparer.Ordinal))
        {
            run.Change(Place, vehicle: vehicle);
            Take("cabin", CameraType.Cabin, RelativeCameraPosition.Back);
            Take("bonnet", CameraType.Outside, RelativeCameraPosition.Bonnet);

            void Take(string view, CameraType type, RelativeCameraPosition position)
            {
                CameraSettingsManager.Instance.ChangeCamera(type, position);
                run.Game.StepSeconds(1);
                var picture = Screenshots.Take();
                run.Game.Step();
                File.WriteAllBytes(Path.Combine(folder, $"{vehicle}-{view}.png"), picture.Result!.ToPng());
            }
        }

        return run.Errors.Count == 0 ? 0 : 1;
    }
}
