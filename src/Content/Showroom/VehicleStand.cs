using Kerbline.Content.Vehicles;
using Kerbline.Engine.Drawing;

namespace Kerbline.Content.Showroom;

/// <summary>One vehicle alone on the floor, seen from the front at an angle.</summary>
internal static class VehicleStand
{
    public static IEnumerator<Wait> Show(string id)
    {
        if (VehicleCatalogue.Make(id) is not { } vehicle)
            throw new ArgumentException($"There is no vehicle \"{id}\".");

        Scenes.Active.Surroundings = new Surroundings();
        Showroom.AddFloor();
        Add(vehicle);

        var size = vehicle.Bounds.Size;
        var eye = new SceneObject("Camera").Add<Camera>(camera => camera.FieldOfView = 35).Transform;
        eye.LocalPosition = vehicle.Bounds.Centre + new Vector3(0.75f, 0.24f, 1) * (size.Length() * 1.15f);
        eye.LookAt(vehicle.Bounds.Centre);
        yield break;
    }

    private static void Add(VehicleModel vehicle)
    {
        var body = new SceneObject(vehicle.Name).Add<Model>(model =>
        {
            model.Mesh = vehicle.Body;
            model.ShadowMesh = vehicle.Shadow;
            model.Materials = vehicle.Materials;
            model.Tint = vehicle.Paint;
            model.FullDetail = true;
        });

        foreach (var wheel in vehicle.Wheels)
        {
            var place = new SceneObject(wheel.Name, body.Transform).Transform;
            (place.LocalPosition, place.LocalRotation) = (wheel.Place, wheel.MeshRotation);
            place.Object.Add<Model>(model => (model.Mesh, model.Materials) = (wheel.Mesh, vehicle.Materials));
        }
    }
}
