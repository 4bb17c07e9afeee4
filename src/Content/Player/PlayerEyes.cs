using Kerbline.Engine.Drawing;
using Kerbline.Engine.Physics;
using Performance;
using VirovovIror;
using VirovovIror.Cameras;
using VirovovIror.Controls;

namespace Kerbline.Content.Player;

/// <summary>The cameras of a level: one that follows the vehicle, and the driver's own eyes with his mirrors.</summary>
internal static class PlayerEyes
{
    /// <summary>Metres.</summary>
    private const float FarthestSight = 1200;

    private const PictureEffects Effects = PictureEffects.SmoothEdges | PictureEffects.Bloom | PictureEffects.SunShafts;

    /// <summary>Must be seen from the vehicle; the camera's picture is about so wide where it begins.</summary>
    private static readonly Vector3[] probes = [new(0, 0, 0), new(0.5f, 0, -0.3f), new(-0.5f, 0, -0.3f), new(0, 0.4f, -0.3f), new(0, -0.3f, -0.3f)];

    /// <summary>People are a few pixels tall there from so many metres on.</summary>
    private static float[] smallInMirrors
    {
        get
        {
            var distances = new float[Layers.Count];
            if (Layers.Number(LayerNames.Pedestrian) is var people and >= 0)
                distances[people] = 90;

            return distances;
        }
    }

    public static void Add()
    {
        AddOutside();
        AddCabin();
        AddAction();
    }

    /// <summary>Watches stunts from the edge of the track, where a level asks for it.</summary>
    private static void AddAction()
    {
        var eye = new SceneObject("ActionCamera");
        eye.Add<Camera>(camera => (camera.Near, camera.Far, camera.FieldOfView, camera.Effects, camera.Enabled) = (0.3f, FarthestSight, 38, Effects, false));
        eye.Add<InvertCamera>();
        eye.Add<ActionCameraController>();
    }

    private static void AddOutside()
    {
        var rig = new SceneObject("OutsideCamera") { Tag = TagNames.CarCamera };
        var lens = new SceneObject("Lens", rig.Transform);
        var eye = new SceneObject("Camera", lens.Transform);
        eye.Add<Camera>(camera => (camera.Near, camera.Far, camera.Effects) = (0.3f, FarthestSight, Effects));
        eye.Add<ChangeCameraParamsOnTargetPerformance>();
        eye.Add<ChangeEffectsTargetPerformance>();
        eye.Add<CameraShake>();
        eye.Add<InvertCamera>();
        eye.Add<ChangeCameraDistanceRealtime>(far => far.distFactor = 1); // keeps what the computer's class gives
        AddPresence(eye);
        rig.Add<CarCameras>(cameras => (cameras.targetPositionDampening, cameras.fastestTurn) = (9, 260));
        lens.Add<SpeedLens>();
        rig.Add<ObstaclesCheck>(check =>
        {
            check.collisionLayerMask = Layers.Of(LayerNames.Default, LayerNames.NoVehicleCollisions);
            check.traffic = LayerSet.Of(Layers.Number(LayerNames.Traffic));
            check.cameraColliders = [.. probes.Select(place => Place("Probe", eye.Transform, place))];
        });
    }

    /// <summary>Zones of a level feel where the camera is.</summary>
    private static void AddPresence(SceneObject eye)
    {
        var presence = new SceneObject("Presence", eye.Transform) { Layer = Math.Max(Layers.Number(LayerNames.Camera), Layers.Default) };
        presence.Add<BallShape>(ball => (ball.Radius, ball.IsVolume) = (0.3f, true));
        presence.Add<Body>(body => body.IsKinematic = true);
    }

    private static void AddCabin()
    {
        var rig = new SceneObject("CabinCamera");
        var head = new SceneObject("Head", rig.Transform);
        var eye = new SceneObject("Camera", head.Transform).Add<Camera>(camera =>
            (camera.Near, camera.Far, camera.FieldOfView, camera.Effects, camera.Enabled) = (0.05f, FarthestSight, 65, Effects, false));
        eye.Object.Add<InvertCamera>();
        eye.Object.Add<ChangeCameraParamsOnTargetPerformance>();
        eye.Object.Add<ChangeEffectsTargetPerformance>();
        rig.Add<CabinCamera>(cabin => (cabin.cabCam, cabin.mirrorCameras) = (eye, new CabinCamera.MirrorCameras(
            AddMirror(rig, "Left mirror", 512, 320, 26), AddMirror(rig, "Right mirror", 512, 320, 26), AddMirror(rig, "Middle mirror", 640, 160, 13))));
        eye.Object.Add<CameraShake>();
        head.Add<HeadSway>();
        head.Add<CabinAccelerometerCamera>();
    }

    private static Camera AddMirror(SceneObject rig, string name, int width, int height, float view) =>
        new SceneObject(name, rig.Transform).Add<Camera>(camera =>
        {
            (camera.Near, camera.Far, camera.FieldOfView, camera.Order) = (0.1f, 400, view, -10);
            (camera.Target, camera.Enabled) = (RenderTarget.Create(width, height), false);
            camera.Object.Add<PerLayerCulling>().layers = smallInMirrors;
        });

    private static Transform Place(string name, Transform parent, Vector3 place)
    {
        var point = new SceneObject(name, parent).Transform;
        point.LocalPosition = place;
        return point;
    }
}
