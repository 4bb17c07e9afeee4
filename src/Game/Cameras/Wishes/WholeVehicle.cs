namespace VirovovIror.Cameras;

/// <summary>
/// The whole vehicle in the picture, backwards with what lies behind it: before a house front the camera climbs until it sees that, and under an
/// awning it comes down.
/// </summary>
internal sealed class WholeVehicle(CameraRoom room)
{
    /// <summary>Degrees that it looks down more steeply than the player wants; less than 0 under an awning.</summary>
    public float Steeper { get; private set; }

    public bool IsUnderRoof => Steeper < 0;

    /// <summary>False: the camera can look as steeply as it likes, and has to come nearer than the vehicle's own size allows.</summary>
    public bool HasRoom { get; private set; } = true;

    /// <summary>Backwards it looks from far above; where a roof brings it down, it comes near, too.</summary>
    public bool ComesNear
    {
        get
        {
            const float low = 30; // degrees
            return CameraRoom.IsAbove && room.Rig.FreePitch + Steeper < low;
        }
    }

    /// <param name="overRoofs">Degrees that it has to look down anyway.</param>
    public void Look(float overRoofs)
    {
        float free = room.Rig.FreePitch;
        float most = CameraWishes.Steepest - free;
        Steeper = MathF.Max(FindPitch(overRoofs) - free, MathF.Min(Steeper - CameraWishes.Sinking * Clock.RealDelta, most));
    }

    /// <summary>
    /// The pitch nearest to the wanted one at which it is seen, or else the one with most room. Like the view over roofs it does not depend on
    /// where the camera is now.
    /// </summary>
    private float FindPitch(float overRoofs)
    {
        const float closer = 0.95f, step = 5, flattest = 4; // share, and degrees
        const float steps = 3, spare = 0.3f; // metres
        var rig = room.Rig;
        bool isBackwards = CameraRoom.IsAbove;
        var placeBehind = isBackwards ? room.PlaceBehind(steps, spare) : default;
        float lower = isBackwards ? CameraWishes.Steepest : 20; // from above it comes down behind the vehicle, to see under a roof
        float wanted = MathF.Max(rig.FreePitch, overRoofs), enough = MathF.Min(room.Distance, room.DistanceForAll);
        float best = wanted, behind = Room(wanted), farthest = behind;
        HasRoom = true;
        if (farthest >= enough * closer)
            return rig.FreePitch;

        float least = MathF.Max(MathF.Max(flattest, wanted - lower), MathF.Max(rig.pitchAngleMin, overRoofs));
        for (float angle = wanted - step; angle >= least && farthest < enough * closer; angle -= step)
            Try(angle);

        // Along a plain front the first try fits; an awning or a balcony needs more.
        float most = MathF.Min(CameraWishes.Steepest, rig.pitchAngleMax);
        float upright = MathF.Acos(behind * MathF.Cos(wanted * MathF.PI / 180) / enough) * 180 / MathF.PI;
        for (float angle = MathF.Max(upright, wanted); angle < most + step && farthest < enough * closer; angle += step)
            Try(MathF.Min(angle, most));

        HasRoom = farthest >= room.LeastDistance;
        return HasRoom ? best : isBackwards ? flattest : rig.FreePitch;

        void Try(float angle)
        {
            float free = Room(angle);
            if (free > farthest)
                (farthest, best) = (free, angle);
        }

        float Room(float angle)
        {
            var back = room.Back(angle);
            float free = room.Free(rig.targetPosition, back, enough);
            return isBackwards ? MathF.Min(free, room.Free(placeBehind, back, enough)) : free;
        }
    }
}
