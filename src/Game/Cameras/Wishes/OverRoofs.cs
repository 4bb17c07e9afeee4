namespace VirovovIror.Cameras;

/// <summary>Over the roof of a van behind the vehicle, and over parked cars and hedges, and no nearer for them.</summary>
internal sealed class OverRoofs(CameraRoom room)
{
    /// <summary>Degrees that the camera looks down at least.</summary>
    public float Pitch { get; private set; }

    /// <summary>Looks along the way that the camera would take without it, so that it does not sink back as soon as it is over the roof.</summary>
    public void Look()
    {
        var rig = room.Rig;
        var from = rig.targetPosition;
        float angle = 0;
        foreach (ref readonly var hit in room.Meet(from, room.Back(rig.FreePitch), rig.distance, vehiclesToo: true))
        {
            if (!room.IsLow(hit.Collider))
                continue;

            float height = hit.Collider.Bounds.Max.Y + room.Radius - from.Y;
            angle = MathF.Max(angle, MathF.Atan2(height, hit.Distance) * 180 / MathF.PI);
        }

        Pitch = MathF.Min(angle, CameraWishes.SteepestOverRoofs);
    }
}
