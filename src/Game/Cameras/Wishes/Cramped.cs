namespace VirovovIror.Cameras;

/// <summary>
/// Where the camera has no room however steeply it looks, as in a garage, it sees over the vehicle, and not only its tail. Whoever backs sees
/// what lies behind him from right over the tail.
/// </summary>
internal sealed class Cramped(CameraRoom room)
{
    /// <summary>The highest place there.</summary>
    private Vector3 overTail;

    /// <summary>Degrees that it looks down at least.</summary>
    public float Pitch
    {
        get
        {
            const float roomOverRoof = 0.9f; // metres
            if (!room.IsHeld)
                return 0;

            float height = (room.Level?.VehicleSize.cabBounds.Size.Y ?? 0) / 2 + roomOverRoof;
            float angle = MathF.Asin(MathF.Min(height / MathF.Max(room.Rig.currentDistance, 0.1f), 1)) * 180 / MathF.PI;
            return MathF.Min(angle, CameraWishes.SteepestOverRoofs);
        }
    }

    /// <summary>The camera hangs over the tail, or is on its way there.</summary>
    public bool IsOverTail { get; private set; }

    /// <summary>How far it has gone from its usual place to the one over the tail, 0 to 1.</summary>
    public float TailShare { get; private set; }

    /// <param name="hasRoom">However steeply it has to look.</param>
    public void Look(bool hasRoom)
    {
        IsOverTail = !hasRoom && CameraRoom.IsAbove;
        if (IsOverTail)
            overTail = FindPlace();
    }

    /// <summary>Takes the camera from its usual place to the one over the tail, and back.</summary>
    public void Lead(Transform camera, Quaternion rotation, float delta)
    {
        const float time = 0.5f, down = 88; // seconds and degrees
        TailShare = Maths.MoveTowards(TailShare, IsOverTail ? 1 : 0, delta / time);
        if (TailShare > 0)
            camera.Place(Vector3.Lerp(camera.Position, overTail, TailShare), Quaternion.Slerp(rotation, room.Rig.GetRotation(down), TailShare));
    }

    private Vector3 FindPlace()
    {
        const float highest = 8, steps = 0.3f; // metres
        var tail = room.PlaceBehind(steps, spare: 0);
        float free = highest;
        foreach (ref readonly var hit in room.Meet(tail, Vector3.UnitY, highest))
            free = room.IsThin(hit.Collider) ? free : MathF.Min(free, hit.Distance);

        return tail + Vector3.UnitY * free;
    }
}
