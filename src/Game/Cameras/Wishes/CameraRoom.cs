using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;

namespace VirovovIror.Cameras;

/// <summary>How much room the outside camera has round the vehicle, for all that look for a place for it.</summary>
internal sealed class CameraRoom(CarCameras rig, ObstaclesCheck check)
{
    private readonly Hit[] hits = new Hit[8];
    private readonly GameManager? level = GameManager.Instance;

    /// <summary>Backwards: the player looks down on the vehicle.</summary>
    public static bool IsAbove => CameraSettingsManager.Instance.IsAbove;

    public CarCameras Rig => rig;

    public GameManager? Level => level.Alive();

    /// <summary>Metres from the vehicle, as the player wants it.</summary>
    public float Distance => check.preferedDistance;

    /// <summary>The least that he may have.</summary>
    public float LeastDistance => check.isForcingDistance ? check.preferedMinDistance : rig.distanceMin;

    /// <summary>A wall keeps it from where it wants to be.</summary>
    public bool IsHeld => check.isForcingDistance || check.IsTouching;

    /// <summary>Metres round the camera that stay free.</summary>
    public float Radius => check.cameraRadius;

    /// <summary>Metres from which one sees the whole vehicle, and some metres round it.</summary>
    public float DistanceForAll
    {
        get
        {
            const float around = 2.2f;
            float half = (Level?.VehicleSize.totalBounds.Size.Z ?? 0) / 2 + around;
            return half / MathF.Tan(rig.camera.FieldOfView * MathF.PI / 360);
        }
    }

    /// <summary>From the vehicle to a camera that looks down so steeply; degrees.</summary>
    public Vector3 Back(float pitch) => -Vector3.Transform(Vector3.UnitZ, rig.GetRotation(pitch));

    /// <summary>How far the camera can stand off in a direction without touching anything.</summary>
    public float Free(Vector3 from, Vector3 direction, float distance) => Free(from, direction, distance, out _);

    public float Free(Vector3 from, Vector3 direction, float distance, out bool isTouching)
    {
        // A low trailer's middle nearly touches the grass: the way begins well over it, and ends where the camera wants to stand.
        const float over = 0.65f; // metres
        var start = from + new Vector3(0, over, 0);
        var way = from + direction * distance - start;
        float length = way.Length();
        isTouching = false;
        foreach (ref readonly var hit in Meet(start, way, length))
        {
            if (!IsInTheWay(hit.Collider))
                continue;

            isTouching = true;
            return distance * MathF.Min(hit.Distance / length, 1);
        }

        return distance;
    }

    /// <summary>Some steps behind the vehicle, or behind its last trailer, as far as there is room; metres.</summary>
    public Vector3 PlaceBehind(float steps, float spare)
    {
        if (Level?.VehicleSize is not { } size)
            return rig.targetPosition;

        var last = size.trailersBounds is [.., var trailer] ? trailer : size.cabBounds;
        var back = -rig.target!.Transform.Forward;
        return rig.targetPosition + back * (Free(rig.targetPosition, back, last.Size.Z / 2 + steps) - spare);
    }

    /// <summary>All that a camera would touch on its way, nearest first; it lasts until the next question.</summary>
    public ReadOnlySpan<Hit> Meet(Vector3 from, Vector3 way, float length, bool vehiclesToo = false)
    {
        var layers = vehiclesToo ? check.traffic | check.collisionLayerMask : check.collisionLayerMask;
        return hits.AsSpan(0, Casts.Ball(from, Radius, way, length, layers, hits));
    }

    public bool IsInTheWay(Collider obstacle) => !IsThin(obstacle) && !IsLow(obstacle);

    /// <summary>Posts and trunks are passed by.</summary>
    public bool IsThin(Collider obstacle)
    {
        var size = obstacle.Bounds.Size;
        return size.X < check.thinnestObstacle && size.Z < check.thinnestObstacle;
    }

    /// <summary>Something to look over: another vehicle, or no higher than a van and no longer than a bus, or it is the ground.</summary>
    public bool IsLow(Collider obstacle)
    {
        const float highest = 1.9f, longest = 14; // metres over the point that the camera circles, and along
        var bounds = obstacle.Bounds;
        return check.traffic.Has(obstacle.Object.Layer) || bounds.Max.Y < rig.targetPosition.Y + highest && bounds.Size is { X: < longest, Z: < longest };
    }
}
