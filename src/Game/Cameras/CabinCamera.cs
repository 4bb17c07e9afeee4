using Kerbline.Engine.Drawing;
using Velmorin.Networking;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.Vehicles;

namespace VirovovIror.Cameras;

/// <summary>
/// The driver's eyes and his mirrors. The rig rides on the vehicle from each load to the end of the level, and waits in the level's
/// scene for the next one.
/// </summary>
public class CabinCamera : Behaviour
{
    /// <summary>Cameras behind the mirrors; each may be missing.</summary>
    public sealed record MirrorCameras(Camera? leftMirror, Camera? rightMirror, Camera? middleMirror);

    /// <summary>Where the driver looks: degrees down and to the right.</summary>
    public float angleX;
    public float angleY;

    /// <summary>Share of the way that the head makes up in a second.</summary>
    public float angleSpeed = 3.5f;

    /// <summary>Below this object; set it when adding.</summary>
    public Camera cabCam = null!;
    public MirrorCameras mirrorCameras = new(null, null, null);

    private readonly List<Camera> mirrors = [];
    private MirrorGlass[] glasses = [];
    private GameManager? level;
    private Vector3 seat;
    private Vector2 ahead;
    private bool isLeaningOut;
    private int turn;

    /// <summary>The driver looks at the road again.</summary>
    public void LookAhead() => (angleX, angleY) = (ahead.X, ahead.Y);

    /// <summary>Puts eyes and mirrors where this vehicle has them; nothing without a vehicle.</summary>
    public void PlaceCabinCamera(CarCameraSettings settings)
    {
        if (GameManager.Instance?.Vehicle.Alive() is not { } vehicle)
            return;

        Transform.SetParent(vehicle.Transform, keepWorldPlace: false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);

        var places = settings.CabCameraPlacement;
        Put(cabCam, places.CabSensorOffset);
        (angleX, angleY) = (places.CabSensorOffset.Rotation.X, places.CabSensorOffset.Rotation.Y);
        ahead = new Vector2(angleX, angleY);
        seat = places.CabSensorOffset.Position;

        mirrors.Clear();
        var right = places.MirrorPlacement;
        var left = new TransformValue(right.Position * new Vector3(-1, 1, 1), right.Rotation * new Vector3(1, -1, -1));
        Use(mirrorCameras.leftMirror, left, settings.UseMirrors);
        Use(mirrorCameras.rightMirror, right, settings.UseMirrors);
        Use(mirrorCameras.middleMirror, places.MirrorPlacementMiddle, settings.UseMirrors && settings.UseMiddleMirror);
        LookPastSeats(vehicle);
    }

    protected override void Created()
    {
        CameraSettingsManager.Instance.RegisterCabinCam(cabCam);
        GameManager.InstanceInit += Bind;
        Networking.DisconectedEvent += HandleDisconnect;
        Bind();
    }

    protected override void Destroyed()
    {
        GameManager.InstanceInit -= Bind;
        Networking.DisconectedEvent -= HandleDisconnect;
        if (level.Alive() is not { } known)
            return;

        known.VehicleLoaded -= HandleCarLoaded;
        known.GameFinished -= HandleGameFinished;
        known.GameRestart -= HandleGameFinished;
        known.LevelPreload -= HandleGameFinished;
    }

    protected override void Frame()
    {
        var wanted = Maths.FromAngles(new Vector3(angleX, angleY, 0));
        cabCam.Transform.LocalRotation =
            Quaternion.Lerp(cabCam.Transform.LocalRotation, wanted, 1 - MathF.Exp(-angleSpeed * Clock.Delta));
        DrawMirrors();
    }

    /// <summary>Before a crossing the side street is seen from its corner; from the seat a house hides it.</summary>
    protected override void LateFrame()
    {
        var side = cabCam.Enabled && CameraSettingsManager.Instance.CarCamera.Alive() is { IsLookingAside: true } rig
            ? SideView.OverCrossing(rig.glance) : null;
        if (side is var (place, direction))
            cabCam.Transform.Place(place, direction);
        else if (isLeaningOut)
            (cabCam.Transform.LocalPosition, cabCam.Transform.LocalRotation) = (seat, Maths.FromAngles(new Vector3(angleX, angleY, 0)));

        isLeaningOut = side != null;
    }

    private void Bind()
    {
        if (level.Alive() != null || GameManager.Instance is not { } present)
            return;

        level = present;
        level.VehicleLoaded += HandleCarLoaded;
        level.GameFinished += HandleGameFinished;
        level.GameRestart += HandleGameFinished;
        level.LevelPreload += HandleGameFinished;
    }

    private void HandleCarLoaded()
    {
        PlaceCabinCamera(VehicleSettingsManager.Instance.CurrentVehicleSettings?.CameraSettings ?? new CarCameraSettings());
        glasses = GameManager.Instance!.Vehicle!.Object.GetAllInChildren<MirrorGlass>(inactiveToo: true);
        foreach (var glass in glasses)
            glass.Show(CameraOf(glass.side)?.Target);
    }

    private Camera? CameraOf(MirrorGlass.Side side) => side switch
    {
        MirrorGlass.Side.Left => mirrorCameras.leftMirror,
        MirrorGlass.Side.Right => mirrorCameras.rightMirror,
        _ => mirrorCameras.middleMirror
    };

    /// <summary>The car of a match goes with the connection.</summary>
    private void HandleDisconnect(string reason)
    {
        if (Transform.Parent != null)
            HandleGameFinished();
    }

    /// <summary>The vehicle will be destroyed, and all that hangs below it.</summary>
    private void HandleGameFinished()
    {
        Transform.SetParent(null);
        if (Scenes.Get(SceneNames.Game) is { } home && home != Object.Scene)
            Scenes.Move(Object, home);
    }

    /// <summary>One in each frame, in turn: each is a picture of the whole street.</summary>
    private void DrawMirrors()
    {
        bool areSeen = CameraSettingsManager.Instance.currentType == CameraType.Cabin
            && Array.Exists(glasses, static glass => glass is { IsAlive: true, forceMirrorOff: false });
        turn = mirrors.Count == 0 ? 0 : (turn + 1) % mirrors.Count;
        for (int i = 0; i < mirrors.Count; i++)
            mirrors[i].Enabled = areSeen && i == turn;
    }

    /// <summary>The inner mirror shows the road behind the vehicle, not the heads of its passengers.</summary>
    private void LookPastSeats(Vehicle vehicle)
    {
        var rear = Array.Find(vehicle.Sensors, sensor => sensor.relativePosition == RelativeCameraPosition.Back);
        if (rear != null && mirrorCameras.middleMirror.Alive() is { } camera)
            camera.Near = MathF.Max(Vector3.Distance(camera.Transform.Position, rear.Transform.Position), 0.1f);
    }

    private void Use(Camera? mirror, TransformValue place, bool isUsed)
    {
        if (mirror.Alive() is not { } camera)
            return;

        camera.Enabled = false;
        if (!isUsed)
            return;

        mirrors.Add(camera);
        Put(camera, place);
        World.Copy(camera.Object, Transform).Add<PrerenderCamera>(); // else the first look finds them dark
    }

    private static void Put(Camera camera, TransformValue place)
    {
        camera.Transform.LocalPosition = place.Position;
        camera.Transform.LocalRotation = Maths.FromAngles(place.Rotation);
    }
}
