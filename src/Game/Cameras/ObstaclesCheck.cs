using Kerbline.Engine.Physics;
using Performance;
using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>
/// Keeps walls from coming between the vehicle and its outside camera: the camera jumps before them and drifts back when they are gone.
/// Where it has to come closer than the vehicle's own size allows, the vehicle becomes see-through. Before that it looks for a better place,
/// see <see cref="CameraWishes"/>.
/// </summary>
public class ObstaclesCheck : Behaviour
{
    /// <summary>What counts as an obstacle.</summary>
    public LayerSet collisionLayerMask = LayerSet.All;

    /// <summary>Points around the camera that must be seen from the vehicle.</summary>
    public Transform[] cameraColliders = [];

    /// <summary>Other vehicles: the camera looks over their roofs instead of coming closer. So it does with parked cars and hedges.</summary>
    public LayerSet traffic = LayerSet.None;

    /// <summary>The vehicle may become see-through.</summary>
    public bool disableRenderers = true;

    /// <summary>Metres across: lamp posts and trunks are passed by.</summary>
    public float thinnestObstacle = 0.7f;

    /// <summary>Metres around the camera that stay free: what lies nearer would be cut open by the picture.</summary>
    public float cameraRadius = 0.35f;

    /// <summary>An obstacle limits the camera now.</summary>
    public bool isForcingDistance;
    public float preferedDistance;
    public float preferedMinDistance;
    public float preferedMaxDistance;
    public float preferedDistanceDampeningSpeed;

    /// <summary>How fast the distance changes while an obstacle limits it.</summary>
    public float distanceDampeningSpeed = 10;
    public float bufferDistance;
    public float bufferExtraOffset = 0.1f;

    /// <summary>Room before the obstacle, as a share of how far the points lie before the camera.</summary>
    public float maxLerpDistanceRatio = 0.3f;

    private readonly Hit[] hits = new Hit[8];
    private float maxLerpDistance;
    private CarCameras carCamera = null!; // from Created on, as the room
    private CameraRoom room = null!;
    private GameManager? level;
    private ObjectTransparencyController? transparencyController;

    internal CameraWishes Wishes { get; private set; } = null!; // from Created on

    /// <summary>Something stood in the way to the camera's last place.</summary>
    internal bool IsTouching { get; private set; }

    /// <summary>Nearest admissible distance, with some room left.</summary>
    public float GetLimitedDistance() =>
        bufferDistance >= maxLerpDistance ? bufferDistance - maxLerpDistance : bufferDistance;

    /// <summary>
    /// How far the camera can stand off in a direction without touching anything. Its last word in each frame: while it swings round the
    /// vehicle, a wall may come up between two looks of the check.
    /// </summary>
    public float FreeWay(Vector3 from, Vector3 direction, float distance)
    {
        float free = room.Free(from, direction, distance, out bool isTouching);
        IsTouching = isTouching;
        return free;
    }

    /// <summary>The next picture does not follow from this one: nothing counts for it that stood round the last one.</summary>
    public void Forget()
    {
        LetGo();
        Wishes = new CameraWishes(room);
    }

    /// <summary>The camera has its own limits back. An obstacle that is still there takes them again in the next frame.</summary>
    public void LetGo()
    {
        if (!isForcingDistance)
            return;

        isForcingDistance = false;
        carCamera.distanceMax = preferedMaxDistance;
        if (disableRenderers)
        {
            carCamera.distanceMin = preferedMinDistance;
            transparencyController?.SetTransparency(false);
        }

        carCamera.distance = preferedDistance;
        carCamera.distanceDamping = preferedDistanceDampeningSpeed;
    }

    protected override void Created()
    {
        carCamera = Object.Get<CarCameras>() ?? throw new InvalidOperationException($"{Name} has no outside camera to keep clear.");
        carCamera.DistanceChanged += TakeDistance;
        level = GameManager.Instance;
        room = new CameraRoom(carCamera, this);
        Wishes = new CameraWishes(room);
        foreach (var probe in cameraColliders)
            maxLerpDistance = MathF.Max(maxLerpDistance, MathF.Abs(probe.LocalPosition.Z) * maxLerpDistanceRatio);

        var device = DevicePerformance.Instance;
        if (device.IsInitialized)
            AddTransparency();
        else
            device.PerformanceInitialized += AddTransparency;
    }

    protected override void Destroyed()
    {
        DevicePerformance.Instance.PerformanceInitialized -= AddTransparency;
        if (level.Alive() != null)
            level!.VehicleLoaded -= ShowVehicleThrough;
    }

    protected override void Frame()
    {
        if (carCamera.target.Alive() == null || carCamera.IsLookingAside)
            return;

        if (!isForcingDistance)
            preferedDistance = carCamera.distance;

        Wishes.Look();
        bool isHit = Wishes.ComesNear;
        bufferDistance = isHit ? MathF.Min(preferedDistance, room.DistanceForAll) : preferedDistance;
        foreach (var probe in cameraColliders)
            isHit |= Look(probe);

        var cameras = CameraSettingsManager.Instance;
        if (isHit && cameras.currentType != CameraType.Cabin && bufferDistance < preferedDistance)
            Force(cameras.currentPosition != RelativeCameraPosition.Bonnet && !Wishes.IsOverTail);
        else
            LetGo();
    }

    /// <summary>From the point that the camera circles: the way there is free, the vehicle has just come along it.</summary>
    private bool Look(Transform probe)
    {
        var from = carCamera.targetPosition;
        float length = preferedDistance - probe.LocalPosition.Z;
        int count = Casts.Ray(from, probe.Position - from, length, collisionLayerMask, hits);
        for (int i = 0; i < count; i++)
        {
            if (!room.IsInTheWay(hits[i].Collider))
                continue;

            float distance = hits[i].Distance;
            if (distance >= bufferDistance)
                return false;

            bufferDistance = distance >= bufferExtraOffset ? distance - bufferExtraOffset : distance;
            return true;
        }

        return false;
    }

    private void Force(bool mayShowThrough)
    {
        if (!isForcingDistance)
        {
            isForcingDistance = true;
            (preferedMinDistance, preferedMaxDistance) = (carCamera.distanceMin, carCamera.distanceMax);
            preferedDistanceDampeningSpeed = carCamera.distanceDamping;
            carCamera.distanceDamping = distanceDampeningSpeed;
            carCamera.SetDistance(MathF.Min(carCamera.currentDistance, bufferDistance));
        }

        float limited = GetLimitedDistance();
        bool isFarEnough = bufferDistance > preferedMinDistance;
        carCamera.distanceMax = limited;
        if (isFarEnough)
            carCamera.distance = limited;

        if (!disableRenderers)
            return;

        carCamera.distanceMin = isFarEnough ? preferedMinDistance : limited;
        transparencyController?.SetTransparency(!isFarEnough && mayShowThrough);
    }

    /// <summary>While an obstacle is in the way, the player may shorten the distance, and only a new view may lengthen it.</summary>
    private void TakeDistance(bool allowIncrease)
    {
        float distance = carCamera.distance;
        if (isForcingDistance && (allowIncrease || distance < preferedDistance && distance > preferedMinDistance))
            preferedDistance = distance;
    }

    private void AddTransparency()
    {
        if (DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Medium))
            return;

        transparencyController = Object.Add<ObjectTransparencyController>();
        if (level == null)
            return;

        level.VehicleLoaded += ShowVehicleThrough;
        if (level.Vehicle.Alive() != null)
            ShowVehicleThrough();
    }

    private void ShowVehicleThrough()
    {
        if (GameManager.Instance is { Vehicle: { } vehicle, Trailers: var trailers })
            transparencyController!.Init([vehicle.Object, .. (trailers ?? []).Select(trailer => trailer.Object)]);
    }
}
