using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;

namespace Kerbline.Content.Player;

/// <summary>The cameras of a level: one that follows the vehicle, and the driver's own eyes with his mirrors.</summary>
internal static class PlayerEyes
{
    private const PictureEffects Effects = PictureEffects.SmoothEdges | PictureEffects.Bloom | PictureEffects.SunShafts;

    /// <summary>Must be seen from the vehicle; the camera's picture is about so wide where it begins.</summary>
    private static readonly Vector3[] probes = [new(0, 0, 0), new(0.5f, 0, -0.3f), new(-0.5f, 0, -0.3f), new(0, 0.4f, -0.3f), new(0, -0.3f, -0.3f)];

    public static void Add()
    {
        AddOutside();
        AddCabin();
    }

    private static void AddOutside()
    {
        var rig = new SceneObject("OutsideCamera") { Tag = TagNames.CarCamera };
        var lens = new SceneObject("Lens", rig.Transform);
        var eye = new SceneObject("Camera", lens.Transform);
        eye.Add<Camera>(camera => (camera.Near, camera.Far, camera.Effects) = (0.3f, 1200, Effects));
        eye.Add<CameraShake>();
        eye.Add<InvertCamera>();
        rig.Add<CarCameras>(cameras => (cameras.targetPositionDampening, cameras.fastestTurn) = (9, 260));
        lens.Add<SpeedLens>();
        rig.Add<ObstaclesCheck>(check =>
        {
            check.collisionLayerMask = Layers.Of(LayerNames.Default, LayerNames.NoVehicleCollisions);
            check.traffic = LayerSet.Of(Layers.Number(LayerNames.Traffic));
            check.cameraColliders = [.. probes.Select(place => Place("Probe", eye.Transform, place))];
        });
    }

    private static void AddCabin()
    {
        var rig = new SceneObject("CabinCamera");
        var head = new SceneObject("Head", rig.Transform);
        var eye = new SceneObject("Camera", head.Transform).Add<Camera>(camera =>
            (camera.Near, camera.Far, camera.FieldOfView, camera.Effects, camera.Enabled) = (0.05f, 1200, 65, Effects, false));
        eye.Object.Add<InvertCamera>();
        rig.Add<CabinCamera>(cabin => (cabin.cabCam, cabin.mirrorCameras) = (eye, new CabinCamera.MirrorCameras(
            AddMirror(rig, "Left mirror", 512, 320, 26), AddMirror(rig, "Right mirror", 512, 320, 26), AddMirror(rig, "Middle mirror", 640, 160, 13))));
        eye.Object.Add<CameraShake>();
        head.Add<HeadSway>();
    }

    private static Camera AddMirror(SceneObject rig, string name, int width, int height, float view) =>
        new SceneObject(name, rig.Transform).Add<Camera>(camera =>
        {
            (camera.Near, camera.Far, camera.FieldOfView, camera.Order) = (0.1f, 400, view, -10);
            (camera.Target, camera.Enabled) = (RenderTarget.Create(width, height), false);
        });

    private static Transform Place(string name, Transform parent, Vector3 place)
    {
        var point = new SceneObject(name, parent).Transform;
        point.LocalPosition = place;
        return point;
    }
}
