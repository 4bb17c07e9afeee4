using Kerbline.Engine.Physics;
using Performance;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;

namespace VirovovIror.Cameras;

/// <summary>
/// Keeps walls from coming between the vehicle and its outside camera: the camera jumps before them and drifts back when they are gone.
/// Where a house stands close behind, it climbs until it sees the whole vehicle from above; under an awning it stays low. Where it has to
/// come closer than the vehicle's own size allows, the vehicle becomes see-through.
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

    private const float roomOverRoof = 0.9f; // metres
    private const float steepest = 48; // degrees, over roofs

    /// <summary>Degrees, along a house front. Straight down it would not know where ahead is.</summary>
    private const float steepestAtWalls = 88;

    /// <summary>Degrees a second in which it comes down again, and climbs for a parking place that he comes near.</summary>
    private const float sinking = 40, climbing = 12;

    private readonly Hit[] hits = new Hit[8];
    private bool isTouching;
    private float pitchOverRoofs;

    /// <summary>From above; null: the view is another one.</summary>
    private float? pitchOverPlace;

    /// <summary>Degrees that it looks down more steeply than wanted; less than 0 under an awning.</summary>
    private float steeper;

    /// <summary>It has no room however steeply it looks.</summary>
    private bool isCramped;
    private float asideChange;
    private float maxLerpDistance;
    private CarCameras carCamera = null!; // from Created on
    private GameManager? level;
    private ObjectTransparencyController? transparencyController;

    /// <summary>Nearest admissible distance, with some room left.</summary>
    public float GetLimitedDistance() =>
        bufferDistance >= maxLerpDistance ? bufferDistance - maxLerpDistance : bufferDistance;

    /// <summary>
    /// How steeply the camera looks down: as wanted while there is room behind the vehicle. Where a van stands there, over the van; where a
    /// house stands there, from above. Without any room it sees over the vehicle, and not only its tail. Degrees.
    /// </summary>
    public float Pitch
    {
        get
        {
            float pitch = MathF.Max(carCamera.FreePitch + steeper, steeper < 0 ? pitchOverRoofs : MathF.Max(pitchOverRoofs, pitchOverPlace ?? 0));
            if (!isCramped || !isForcingDistance && !isTouching)
                return pitch;

            float height = (level.Alive()?.VehicleSize.cabBounds.Size.Y ?? 0) / 2 + roomOverRoof;
            float angle = MathF.Asin(MathF.Min(height / MathF.Max(carCamera.currentDistance, 0.1f), 1)) * 180 / MathF.PI;
            return MathF.Max(MathF.Min(angle, steepest), pitch);
        }
    }

    /// <summary>
    /// Backwards before a wall and under a roof at once there is room only right over the tail: the highest place there. Else null.
    /// </summary>
    public Vector3? OverTail { get; private set; }

    /// <summary>
    /// Metres to the right that the camera stands off from above: right beside a high wall that would fill half the picture. Between two
    /// walls it keeps to the middle.
    /// </summary>
    public float Aside { get; private set; }

    /// <summary>
    /// How far the camera can stand off in a direction without touching anything. Its last word in each frame: while it swings round the
    /// vehicle, a wall may come up between two looks of the check.
    /// </summary>
    public float FreeWay(Vector3 from, Vector3 direction, float distance) => GetRoom(from, direction, distance, out isTouching);

    private float GetRoom(Vector3 from, Vector3 direction, float distance, out bool isTouching)
    {
        // A low trailer's middle nearly touches the grass: the way begins well over it, and ends where the camera wants to stand.
        const float over = 0.65f; // metres
        var start = from + new Vector3(0, over, 0);
        var way = from + direction * distance - start;
        float length = way.Length();
        isTouching = false;
        int count = Casts.Ball(start, cameraRadius, way, length, collisionLayerMask, hits);
        for (int i = 0; i < count && !isTouching; i++)
        {
            if (IsThin(hits[i].Collider) || IsLow(hits[i].Collider))
                continue;

            isTouching = true;
            distance *= MathF.Min(hits[i].Distance / length, 1);
        }

        return distance;
    }

    /// <summary>The next picture does not follow from this one: how steeply a parking place was seen from above no longer counts.</summary>
    public void ForgetPlace() => pitchOverPlace = null;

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

        pitchOverRoofs = GetPitchOverRoofs();
        float most = steepestAtWalls - carCamera.FreePitch;
        steeper = MathF.Max(GetRoomyPitch() - carCamera.FreePitch, MathF.Min(steeper - sinking * Clock.RealDelta, most));

        float overPlace = GetPitchOverPlace();
        if (pitchOverPlace is { } before)
            overPlace = Math.Clamp(overPlace, before - sinking * Clock.Delta, before + climbing * Clock.Delta);
        pitchOverPlace = CameraSettingsManager.Instance.IsAbove ? MathF.Min(overPlace, carCamera.pitchAngleMax) : null;

        Aside = Maths.Follow(Aside, CameraSettingsManager.Instance.IsAbove ? GetWayAside() : 0, ref asideChange, 1.5f, Clock.Delta);
        OverTail = isCramped && CameraSettingsManager.Instance.IsAbove ? FindPlaceOverTail() : null;

        // Backwards it looks from far above; where a roof brings it down, it comes near, too.
        const float low = 30; // degrees
        var cameras = CameraSettingsManager.Instance;
        bool isHit = cameras.IsAbove && carCamera.FreePitch + steeper < low;
        bufferDistance = isHit ? MathF.Min(preferedDistance, WholeVehicle()) : preferedDistance;
        foreach (var probe in cameraColliders)
            isHit |= Look(probe);

        if (isHit && cameras.currentType != CameraType.Cabin && bufferDistance < preferedDistance)
            Force(cameras.currentPosition != RelativeCameraPosition.Bonnet && OverTail == null);
        else
            LetGo();
    }

    /// <summary>Looks along the way that the camera would take without it, so that it does not sink back as soon as it is over the roof.</summary>
    private float GetPitchOverRoofs()
    {
        var from = carCamera.targetPosition;
        var back = -Vector3.Transform(Vector3.UnitZ, carCamera.GetRotation(carCamera.FreePitch));
        int count = Casts.Ball(from, cameraRadius, back, carCamera.distance, traffic | collisionLayerMask, hits);
        float angle = 0;
        for (int i = 0; i < count; i++)
        {
            if (!traffic.Has(hits[i].Collider.Object.Layer) && !IsLow(hits[i].Collider))
                continue;

            float height = hits[i].Collider.Bounds.Max.Y + cameraRadius - from.Y;
            angle = MathF.Max(angle, MathF.Atan2(height, hits[i].Distance) * 180 / MathF.PI);
        }

        return MathF.Min(angle, steepest);
    }

    /// <summary>
    /// Whoever backs towards a house sees how far he may before he is there: its roof would hide the end of his parking place. Where nothing
    /// does, and where a roof covers the place, the view stays as it is.
    /// </summary>
    private float GetPitchOverPlace()
    {
        const float nearest = 8, lengths = 1.3f, height = 1, behind = 3, spare = 0.3f, step = 5; // metres, of the vehicle, metres, degrees
        if (!CameraSettingsManager.Instance.IsAbove || level.Alive() is not { VehicleSize.totalBounds: var size, FinishMonitor.Transform: var place }
            || TrafficGPS.Instance?.IsParkingPlaceWithin(nearest + lengths * size.Size.Z) != true)
            return carCamera.FreePitch;

        var middle = place.PointToWorld(size.Centre with { Y = height });
        var end = middle - place.Forward * (GetRoom(middle, -place.Forward, size.Size.Z / 2 + behind, out _) - spare);
        for (float angle = carCamera.FreePitch; angle < steepestAtWalls + step; angle += step)
        {
            float pitch = MathF.Min(angle, steepestAtWalls);
            GetRoom(end, -Vector3.Transform(Vector3.UnitZ, carCamera.GetRotation(pitch)), preferedDistance, out bool isHidden);
            if (!isHidden)
                return pitch;
        }

        return carCamera.FreePitch;
    }

    /// <summary>
    /// The pitch nearest to the wanted one at which the whole vehicle is seen, or else the one with most room. Like the view over roofs it does
    /// not depend on where the camera is now.
    /// </summary>
    private float GetRoomyPitch()
    {
        const float closer = 0.95f, step = 5, flattest = 4; // share, and degrees
        bool isBackwards = CameraSettingsManager.Instance.IsAbove;
        float lower = isBackwards ? steepestAtWalls : 20; // from above it comes down behind the vehicle, to see under a roof
        float wanted = MathF.Max(carCamera.FreePitch, pitchOverRoofs), enough = MathF.Min(preferedDistance, WholeVehicle());
        float best = wanted, behind = Room(wanted), farthest = behind;
        isCramped = false;
        if (farthest >= enough * closer)
            return carCamera.FreePitch;

        float least = MathF.Max(MathF.Max(flattest, wanted - lower), MathF.Max(carCamera.pitchAngleMin, pitchOverRoofs));
        for (float angle = wanted - step; angle >= least && farthest < enough * closer; angle -= step)
            Try(angle);

        // Along a plain front the first try fits; an awning or a balcony needs more.
        float most = MathF.Min(steepestAtWalls, carCamera.pitchAngleMax);
        float upright = MathF.Acos(behind * MathF.Cos(wanted * MathF.PI / 180) / enough) * 180 / MathF.PI;
        for (float angle = MathF.Max(upright, wanted); angle < most + step && farthest < enough * closer; angle += step)
            Try(MathF.Min(angle, most));

        isCramped = farthest < (isForcingDistance ? preferedMinDistance : carCamera.distanceMin);
        return !isCramped ? best : isBackwards ? flattest : carCamera.FreePitch;

        void Try(float angle)
        {
            float room = Room(angle);
            if (room > farthest)
                (farthest, best) = (room, angle);
        }

        float Room(float angle)
        {
            var back = -Vector3.Transform(Vector3.UnitZ, carCamera.GetRotation(angle));
            float room = GetRoom(carCamera.targetPosition, back, enough, out _);
            return isBackwards ? MathF.Min(room, GetRoom(PlaceBehind(), back, enough, out _)) : room;
        }
    }

    /// <summary>Looks from some places on the way up to the camera, so that a corner which he passes moves it step by step.</summary>
    private float GetWayAside()
    {
        const float farthest = 14, most = 6; // metres
        const int places = 4;
        var rotation = carCamera.GetTargetRotation();
        var back = -Vector3.Transform(Vector3.UnitZ, rotation) * preferedDistance;
        var right = Vector3.Transform(Vector3.UnitX, rotation);
        float aside = 0;
        for (int i = 1; i <= places; i++)
        {
            var from = carCamera.targetPosition + back * i / (places + 1);
            aside += (GetRoom(from, right, farthest, out _) - GetRoom(from, -right, farthest, out _)) / 2;
        }

        return Math.Clamp(aside / places, -most, most);
    }

    /// <summary>Some steps behind the vehicle, or behind its last trailer, as far as there is room; metres.</summary>
    private Vector3 PlaceBehind(float steps = 3, float spare = 0.3f)
    {
        if (level.Alive()?.VehicleSize is not { } size)
            return carCamera.targetPosition;

        var last = size.trailersBounds is [.., var trailer] ? trailer : size.cabBounds;
        var back = -carCamera.target!.Transform.Forward;
        return carCamera.targetPosition + back * (GetRoom(carCamera.targetPosition, back, last.Size.Z / 2 + steps, out _) - spare);
    }

    private Vector3 FindPlaceOverTail()
    {
        const float highest = 8, steps = 0.3f; // metres
        var tail = PlaceBehind(steps, spare: 0);
        float room = highest;
        int count = Casts.Ball(tail, cameraRadius, Vector3.UnitY, highest, collisionLayerMask, hits);
        for (int i = 0; i < count; i++)
            room = IsThin(hits[i].Collider) ? room : MathF.Min(room, hits[i].Distance);

        return tail + Vector3.UnitY * room;
    }

    /// <summary>Metres from which one sees it all, and some metres round it.</summary>
    private float WholeVehicle()
    {
        const float around = 2.2f;
        float half = (level.Alive()?.VehicleSize.totalBounds.Size.Z ?? 0) / 2 + around;
        return half / MathF.Tan(carCamera.camera.FieldOfView * MathF.PI / 360);
    }

    /// <summary>From the point that the camera circles: the way there is free, the vehicle has just come along it.</summary>
    private bool Look(Transform probe)
    {
        var from = carCamera.targetPosition;
        float length = preferedDistance - probe.LocalPosition.Z;
        int count = Casts.Ray(from, probe.Position - from, length, collisionLayerMask, hits);
        for (int i = 0; i < count; i++)
        {
            if (IsThin(hits[i].Collider) || IsLow(hits[i].Collider))
                continue;

            float distance = hits[i].Distance;
            if (distance >= bufferDistance)
                return false;

            bufferDistance = distance >= bufferExtraOffset ? distance - bufferExtraOffset : distance;
            return true;
        }

        return false;
    }

    private bool IsThin(Collider obstacle)
    {
        var size = obstacle.Bounds.Size;
        return size.X < thinnestObstacle && size.Z < thinnestObstacle;
    }

    /// <summary>Something to look over: no higher than a van, and no longer than a bus, or it is the ground.</summary>
    private bool IsLow(Collider obstacle)
    {
        const float highest = 1.9f, longest = 14; // metres over the point that the camera circles, and along
        var bounds = obstacle.Bounds;
        return bounds.Max.Y < carCamera.targetPosition.Y + highest && bounds.Size is { X: < longest, Z: < longest };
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
