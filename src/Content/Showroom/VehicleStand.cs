using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Showroom;

/// <summary>One vehicle alone on the floor, seen from the front at an angle.</summary>
internal static class VehicleStand
{
    public static IEnumerator<Wait> Show(string id)
    {
        if (VehicleCatalogue.Find(id) is not { } vehicle)
            throw new ArgumentException($"There is no vehicle \"{id}\".");

        Scenes.Active.Surroundings = new Surroundings();
        Floor.AddFloor();
        VehicleFigure.Place(vehicle).DetailLimit = 0;

        var size = vehicle.Bounds.Size;
        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 35).Transform;
        eye.LocalPosition = vehicle.Bounds.Centre + new Vector3(0.75f, 0.24f, 1) * (size.Length() * 1.15f);
        eye.LookAt(vehicle.Bounds.Centre);
        yield break;
    }
}
