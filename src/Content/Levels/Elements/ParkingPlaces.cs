using GameStateRecording;
using Kerbline.Content.Screens.Map;
using Kerbline.Engine.Drawing;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>Places where the vehicle has to stand: at the end of the level, or for a while on the way.</summary>
internal static class ParkingPlaces
{
    public const string Area = "Prefabs/Signs/LitPlace";
    public const string Corner = "Prefabs/Signs/Corner";
    public const string Frame = "Prefabs/Signs/Frame";
    public const string Cone = "Prefabs/Signs/PointingCone";
    public const string Seconds = "Prefabs/Signs/HoldSign";

    // Metres of a corner mark.
    private const float CornerLength = 0.8f;
    private const float CornerWidth = 0.1f;

    /// <summary>Metres across, up and along: room for the longest bus.</summary>
    private static readonly Vector3 busPlace = new(3, 3, 13);

    private static readonly PerRun<Mesh> corner = new(MakeCorner);

    /// <summary>At most 1.2 m off, or 25 degrees: for somebody who parks for the first time, or on ice.</summary>
    public static void EasyFinish(SceneObject root) => AddFinish(root, distance: 3, angle: 30);

    /// <summary>For cars: at most 0.8 m off, which is a wheel on the line, or 13 degrees. Who stands crooked has to straighten up.</summary>
    public static void ExactFinish(SceneObject root) => AddFinish(root, distance: 2, angle: 16);

    /// <summary>For lorries and buses: at most 1 m off, or 13 degrees.</summary>
    public static void Finish(SceneObject root) => AddFinish(root, distance: 2.5f, angle: 16);

    /// <summary>The same where a bus line ends.</summary>
    public static void LastStop(SceneObject root)
    {
        Finish(root);
        root.Get<PreciseParkingFinish>()!.nameKey = "lastStopLabel";
        root.Get<MapMark>()!.sign = MapSignKind.Halt;
    }

    /// <summary>With a trailer, which counts on top of the vehicle: both at most 1.3 m off, or 10 degrees.</summary>
    public static void TrainFinish(SceneObject root) => AddFinish(root, distance: 6.5f, angle: 24);

    /// <summary>A stop at the kerb, 2 m off is near enough.</summary>
    public static void Halt(SceneObject root) => AddCheckpoint(root, distance: 20, angle: null);

    /// <summary>A stop of a bus line: done when the driver has opened the doors.</summary>
    public static void BusStop(SceneObject root)
    {
        Gates.AddBox(root, busPlace);
        var view = new SceneObject("CamPos", root.Transform); // the front door
        view.Transform.LocalPosition = new Vector3(busPlace.X / 2, 1.4f, busPlace.Z / 4);
        root.Add<BusStop>(stop =>
        {
            stop.waypointVisualPath = Area;

            // Over the kerb, where neither trees nor parasols stand.
            (stop.busOutsideCameraYaw, stop.busOutsideCameraPich, stop.busOutsideCameraDistance) = (-175, 12, 12);
        });
        root.Add<WaypointStateRecorder>();
        root.Add<GateMark>().sign = MapSignKind.Halt;
    }

    /// <summary>A bay on the way.</summary>
    public static void Bay(SceneObject root) => AddCheckpoint(root, distance: 5, angle: 30);

    /// <summary>Four corners, exactly round the vehicle.</summary>
    public static void BuildFrame(SceneObject root) =>
        root.Add<FrameVisual>(frame => frame.frameCorner = Assets.Load<SceneObject>(Corner));

    public static void BuildCorner(SceneObject root) =>
        root.Add<Model>(model => (model.Mesh, model.Material, model.CastsShadow) = (corner.Value, Signs.Material, false));

    private static void AddFinish(SceneObject root, float distance, float angle)
    {
        root.Add<PatientParkingFinish>(finish =>
            (finish.maxRewardedDistance, finish.maxApproachAngle, finish.timerObj) = (distance, angle, Assets.Load<SceneObject>(Seconds)));
        root.Add<VehicleVisualPlacement>(marker =>
        {
            marker.frame = Load<WaypointVisual>(Frame);
            marker.stretchableArea = Load<WaypointVisual>(Area);
            marker.arrowDown = Assets.Load<SceneObject>(Cone);
        });
        root.Add<MapMark>().sign = MapSignKind.Parking;
    }

    private static void AddCheckpoint(SceneObject root, float distance, float? angle)
    {
        Gates.AddBox(root, Gates.Size);
        root.Add<Checkpoint>(place =>
        {
            place.waypointVisualPath = Area;
            place.timerObj = Assets.Load<SceneObject>(Seconds);
            place.maxRewardedDistance = distance;
            place.includeAngleInCalculation = angle != null;
            place.maxApproachAngle = angle ?? place.maxApproachAngle;
        });
        root.Add<CheckpointStateRecorder>();
        root.Add<VehicleVisualPlacement>(marker => (marker.cabinTag, marker.trailerTag) = ("", ""));
        root.Add<GateMark>().sign = MapSignKind.Halt;
    }

    private static T? Load<T>(string path) where T : class => Assets.Load<SceneObject>(path)?.Get<T>();

    private static Mesh MakeCorner()
    {
        const float end = CornerLength / 2, inside = end - CornerWidth, height = 0.03f;
        var mesh = new LightMesh();
        mesh.Strip((inside, end), (-end, end), height, 0.9f);
        mesh.Strip((-end, inside), (inside, end), height, 0.9f);
        return mesh.Build("Corner");
    }
}
