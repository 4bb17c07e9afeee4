using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>
/// When a car and the player stand before each other and each waits for the other, the car reverses some metres the way it came and
/// lets him go; it also does so when he reverses towards it or hoots, or when it needs the room to drive round him. Those behind it make room,
/// too. It does so once for each place where he stands, but as often as he backs up to it or it could use the room.
/// </summary>
internal sealed class NoseToNose(TrafficCarBehaviour car)
{
    /// <summary>Seconds until it gives in, and for which it lets him go.</summary>
    private const float patience = 3, letsGo = 6;

    /// <summary>m/s; slower than that somebody stands.</summary>
    private const float standing = 0.25f;

    /// <summary>Metres from bumper to bumper within which they are in each other's way.</summary>
    private const float near = 10;

    /// <summary>Metres that it reverses at most, long ones as many times their half length, and metres that it leaves behind it.</summary>
    private const float farthest = 6, farthestOfLong = 2.4f, roomBehind = 1;

    /// <summary>Metres that it leaves between them while he wants to go back: a train swings out there.</summary>
    public const float RoomToBack = 14;

    /// <summary>Metres by which he must have moved before it gives in to him again.</summary>
    private const float elsewhere = 3;

    private float waited, rested;
    private Vector3 from;
    private Vector3? settled;
    private Step step;

    private enum Step { Drives, Reverses, LetsGo }

    /// <summary>It makes room, or would if it could: whoever stands behind it reverses first.</summary>
    public bool IsGivingIn => step == Step.Reverses;

    public void Reset() => (step, waited, settled) = (Step.Drives, 0, null);

    /// <summary>m/s with which it drives now because of him, backwards negative. Null: nothing keeps it.</summary>
    /// <param name="gap">Metres to whom it sees ahead; fewer where he needs more room behind him.</param>
    /// <param name="needsRoom">It would drive round him if it stood further back.</param>
    /// <param name="isBackedUpTo">He wants to go back to where it stands.</param>
    public float? Speed(TrafficMoment now, float gap, bool needsRoom, bool isBackedUpTo)
    {
        switch (step)
        {
            case Step.Drives:
                if (!Begins(now, gap, needsRoom, isBackedUpTo))
                    return null;

                (step, from, rested) = (Step.Reverses, car.CarPosition, 0);
                return 0;

            case Step.Reverses:
                const float pace = 1.6f;
                bool isBlocked = !IsFreeBehind() || IsAtStartOfLane();
                rested = isBlocked ? rested + Clock.Delta : 0;
                bool isFarEnough = isBackedUpTo ? gap > RoomToBack
                    : Vector3.Distance(from, car.CarPosition) > MathF.Max(farthest, farthestOfLong * car.nose);
                if (!isFarEnough && rested < letsGo && !HasGone(now))
                    return isBlocked ? 0 : -pace;

                (step, rested) = (Step.LetsGo, 0);
                return 0;

            default:
                rested = now.PlayerVelocity.Length() > standing ? 0 : rested + Clock.Delta; // long ones need their time
                if (rested < letsGo && !HasGone(now))
                    return 0;

                (step, waited) = (Step.Drives, 0);
                return null;
        }
    }

    private bool Begins(TrafficMoment now, float gap, bool needsRoom, bool isBackedUpTo)
    {
        if (settled is { } place && Vector3.Distance(place, now.PlayerPlace) > elsewhere)
            settled = null;

        bool isStopped = car is { ObstacleDetected: true, CurrentVelocity: < standing } && gap < near;
        bool isAsked = isStopped && IsAskedByNext();
        bool isHeld = isAsked || isStopped && (settled == null || needsRoom || isBackedUpTo);
        bool isPlayer = isHeld && now.IsBefore(car);
        if (isPlayer && (isBackedUpTo || now.PlayerHoots && (PlayerManners.IsParking(now) || StandsAcross(now))))
            waited = patience;
        else if (isPlayer && (needsRoom || StandsAcross(now)))
            waited += Clock.Delta;
        else
            waited = isAsked ? patience : 0;

        if (waited < patience)
            return false;

        settled = now.PlayerPlace;
        return true;
    }

    /// <summary>Who stands squarely before it and looks the same way only waits in the same row.</summary>
    private bool StandsAcross(TrafficMoment now)
    {
        const float sameWay = 0.85f, inLine = 1.2f;
        if (now.PlayerVelocity.Length() > standing || PlayerManners.IsParking(now))
            return false;

        return Vector3.Dot(car.Transform.Forward, now.PlayerForward) < sameWay ||
            MathF.Abs(Vector3.Dot(now.PlayerPlace - car.CarPosition, car.Transform.Right)) > inLine;
    }

    private bool IsAskedByNext() => car.ObstacleRigidbody.Alive()?.Object.Get<TrafficCarBehaviour>() is { IsGivingIn: true };

    /// <summary>He is no longer before it.</summary>
    private bool HasGone(TrafficMoment now)
    {
        const float side = 5, behind = 2, far = 65; // metres
        var way = now.PlayerPlace - car.CarPosition;
        float ahead = Vector3.Dot(way, car.Transform.Forward), aside = MathF.Abs(Vector3.Dot(way, car.Transform.Right));
        return ahead < -behind || aside > side + car.nose && now.PlayerVelocity.Length() > standing || way.Length() > far;
    }

    /// <summary>Behind it is the crossing, where others drive.</summary>
    private bool IsAtStartOfLane() => TrafficManager.Instance?.trafficGroups.ElementAtOrDefault(car.Route[0].groupId) is { } lane
        && LanePlace.Nearest(lane, car.CarPosition).Way < car.nose + roomBehind;

    private bool IsFreeBehind()
    {
        const float height = 1.2f;
        float reach = car.width / 2;
        var back = -car.Transform.Forward;
        var start = car.CarPosition + back * (car.nose - reach) + Vector3.UnitY * height;
        var filter = new CastFilter(car.crashLayer) { Except = car.CarRigidbody, StartOverlaps = true };
        return !Casts.Ball(start, reach, back, roomBehind + reach, filter, out _);
    }
}
