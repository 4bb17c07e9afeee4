using VirovovIror.Traffic;

namespace VirovovIror.Cameras;

/// <summary>
/// Whoever backs towards a house sees how far he may before he is there: its roof would hide the end of his parking place. Where nothing
/// does, and where a roof covers the place, the view stays as it is.
/// </summary>
internal sealed class OverPlace(CameraRoom room)
{
    /// <summary>Degrees a second in which it climbs when he comes near.</summary>
    private const float climbing = 12;

    private float? pitch;

    /// <summary>Degrees that the camera looks down at least.</summary>
    public float Pitch => pitch ?? 0;

    public void Look()
    {
        if (!CameraRoom.IsAbove)
        {
            pitch = null;
            return;
        }

        float wanted = FindPitch();
        if (pitch is { } before)
            wanted = Math.Clamp(wanted, before - CameraWishes.Sinking * Clock.Delta, before + climbing * Clock.Delta);

        pitch = MathF.Min(wanted, room.Rig.pitchAngleMax);
    }

    private float FindPitch()
    {
        const float nearest = 8, lengths = 1.3f, height = 1, behind = 3, spare = 0.3f, step = 5; // metres, of the vehicle, metres, degrees
        float free = room.Rig.FreePitch;
        if (room.Level is not { VehicleSize.totalBounds: var size, FinishMonitor.Transform: var place }
            || TrafficGPS.Instance?.IsParkingPlaceWithin(nearest + lengths * size.Size.Z) != true)
            return free;

        var middle = place.PointToWorld(size.Centre with { Y = height });
        var end = middle - place.Forward * (room.Free(middle, -place.Forward, size.Size.Z / 2 + behind) - spare);
        for (float angle = free; angle < CameraWishes.Steepest + step; angle += step)
        {
            float tried = MathF.Min(angle, CameraWishes.Steepest);
            room.Free(end, room.Back(tried), room.Distance, out bool isHidden);
            if (!isHidden)
                return tried;
        }

        return free;
    }
}
