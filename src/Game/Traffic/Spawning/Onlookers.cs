using Kerbline.Engine.Drawing;
using VirovovIror.Gameplay;

namespace VirovovIror.Traffic;

/// <summary>Those before whose eyes nothing may appear: the cameras, and the player's vehicle with its trailers.</summary>
internal static class Onlookers
{
    /// <summary>Whether something of that size would be in the picture of the game or of a mirror.</summary>
    /// <param name="place">On the ground.</param>
    public static bool See(Vector3 place, Vector3 size)
    {
        var room = new Bounds(place + new Vector3(0, size.Y / 2, 0), size);
        var cameras = Camera.All;
        for (int i = 0; i < cameras.Count; i++)
        {
            if (cameras[i].CountsAsViewer && cameras[i].CanSee(room))
                return true;
        }

        return false;
    }

    /// <summary>Whether the player's vehicle or a trailer is there.</summary>
    /// <param name="aside">Metres from its middle to either side that belong to it.</param>
    /// <param name="along">The same to the front and rear.</param>
    public static bool StandAt(Vector3 place, float aside, float along)
    {
        if (GameManager.Instance is not { } level)
            return false;

        if (level.Vehicle.Alive() is { } vehicle && IsInBox(vehicle.Transform))
            return true;

        foreach (var trailer in level.Trailers ?? [])
        {
            if (trailer.Alive() is { } towed && IsInBox(towed.Transform))
                return true;
        }

        return false;

        bool IsInBox(Transform middle)
        {
            var way = Vector3.Transform(place - middle.Position, Quaternion.Conjugate(middle.Rotation));
            return MathF.Abs(way.X) <= aside && MathF.Abs(way.Z) <= along;
        }
    }
}
