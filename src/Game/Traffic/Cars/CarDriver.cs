namespace VirovovIror.Traffic;

/// <summary>The driver of a traffic car: looks, decides and presses pedals, once a frame.</summary>
internal sealed class CarDriver(TrafficCarBehaviour car, CarWay way, CarSight sight, CarPedals pedals)
{
    /// <summary>km/h as on signs, in turns and in zones where traffic drives slowly.</summary>
    public const float SlowLimit = 20;

    /// <summary>Metres from the bumper to the stop line.</summary>
    private const float beforeLine = 0.7f;

    /// <summary>Metres that cars leave when they stand, to the player, while he parks and while he backs: he needs the road behind him.</summary>
    private const float toCars = 2.2f, toPlayer = 7.5f, toParkingPlayer = 11, toBackingPlayer = 16;

    /// <summary>Metres by which a gap must have grown before a standing car closes it.</summary>
    private const float patience = 0.8f;

    /// <summary>Seconds at a stop sign, and metres from the line that still count as there.</summary>
    private const float signStopTime = 0.7f, atLine = 2;

    /// <summary>Seconds with the foot on the gas, at m/s² that would move any car, after which something holds it that it does not see.</summary>
    private const float stuckAfter = 6, firmly = 0.5f;

    /// <summary>m/s² that it takes at most to leave an entry free; else it drives past.</summary>
    private const float firmBraking = 4;

    /// <summary>m/s; slower than that it stands.</summary>
    private const float standing = 0.2f;

    private readonly DriverPace pace = new(Pull: 2.4f, Braking: 2.3f, Headway: 1.1f);
    private readonly PlayerManners manners = new(car);
    private readonly NoseToNose noseToNose = new(car);
    private readonly RoundPlayer roundPlayer = new(car, way);
    private float timeToNoticeEnd;
    private float stuck;
    private bool isNew;

    /// <summary>The last one whom it had before it; in a match there are several.</summary>
    private Vehicle? player;

    /// <summary>It reverses for the player; whoever is behind it makes room.</summary>
    public bool IsGivingIn => noseToNose.IsGivingIn;

    public void Reset()
    {
        var now = TrafficMoment.Now;
        manners.Reset();
        noseToNose.Reset();
        roundPlayer.Reset();
        (isNew, stuck, player) = (true, 0, null);
        timeToNoticeEnd = now.IsMatch ? 2 * (TrafficManager.Instance?.TotalLightsTimeCycle ?? 0) : 1;
    }

    /// <summary>It is in the middle of its drive.</summary>
    public void GoOn()
    {
        isNew = false;
        noseToNose.Reset();
        roundPlayer.Reset();
    }

    public void Drive(TrafficMoment now)
    {
        if (car.Route.Count == 0)
        {
            Log.Warning("TRAFFIC: EMPTY ROAD", car);
            return;
        }

        float speed = car.CurrentVelocity;
        float toStop = speed * speed / (2 * pace.Braking) + speed;
        way.Follow();
        way.Extend(MathF.Min(toStop + 25, car.maxLookPathDistance), toStop + StopLine + 3);
        if (!car.Initialized)
            return; // it had no way to go and is in the pool now

        sight.Look(isNew ? car.maxLookPathDistance : MathF.Min(toStop + (now.PlayerBacks ? toBackingPlayer : 8), car.maxLookPathDistance));
        if (isNew && !car.TriggeredStart)
            Join();

        isNew = false;
        ServeSign();
        manners.React(now, sight.Gap - toPlayer);
        float toEntry = manners.ToEntry(now), gap = car.ObstacleDetected ? sight.Gap : float.PositiveInfinity;
        var his = OfPlayerAhead(now);
        if (noseToNose.Speed(his, MathF.Min(gap, NoseToNose.RoomToBack + toEntry), roundPlayer.IsTooNear, manners.IsBackedUpTo(his)) is { } backwards)
        {
            pedals.Reverse(-backwards);
            return;
        }

        roundPlayer.Consider(his);
        float wish = Wish(speed, now, his);
        if (toEntry > speed * speed / (2 * firmBraking) - atLine)
            wish = MathF.Min(wish, WishToStop(speed, toEntry));

        pedals.Drive(wish);
        stuck = wish > firmly && speed < standing ? stuck + Clock.Delta : 0;
        if (stuck > stuckAfter)
        {
            stuck = 0;
            car.BreakDown();
        }

        if (speed > standing)
            pedals.Steer(SteeringTo(speed));

        WatchForEnd();
    }

    /// <summary>Appears in full drive, as if it had come from further away, if the road is free enough.</summary>
    private void Join()
    {
        float free = way.Ends ? way.Known - StopLine : way.Known;
        if (car.ObstacleDetected)
            free = MathF.Min(free, sight.Gap - toCars);

        float speed = MathF.Min(FreeSpeed() * 0.9f, MathF.Sqrt(pace.Braking * MathF.Max(free - 2, 0)));
        car.CarRigidbody!.Wake();
        car.CarRigidbody.Velocity = car.Transform.Forward * speed;
    }

    /// <summary>Metres from the middle of the car to the end of its lane when it stands at the stop line.</summary>
    private float StopLine => car.frontStopOffset + car.nose + beforeLine;

    private TrafficMoment OfPlayerAhead(TrafficMoment now)
    {
        if (!now.IsMatch)
            return now;

        if (car.ObstacleDetected && car.ObstacleRigidbody.Alive()?.Object.Get<Vehicle>() is { } ahead)
            player = ahead;

        return player.Alive() is { } known ? now.With(known) : now;
    }

    /// <summary>m/s² along the road.</summary>
    /// <param name="his">Of the player before it.</param>
    private float Wish(float speed, TrafficMoment now, TrafficMoment his)
    {
        car.TargetVelocity = FreeSpeed();
        float wish = pace.OnFreeRoad(speed, car.TargetVelocity);
        if (way.Ends)
            wish = MathF.Min(wish, WishToStop(speed, way.Known - StopLine));

        // Who is past the line goes on.
        if (way.ToCrossing < float.PositiveInfinity && way.ToCrossing > StopLine - 1 && manners.GivesWay(now))
            wish = MathF.Min(wish, WishToStop(speed, way.ToCrossing - StopLine));

        if (car.ObstacleDetected)
        {
            bool isPlayer = his.IsBefore(car);
            float rest = !isPlayer ? toCars : manners.IsBackedUpTo(his) ? toBackingPlayer : PlayerManners.IsParking(his) ? toParkingPlayer : toPlayer;
            if (speed < standing && sight.Gap < rest + patience)
                return -1;

            wish = MathF.Min(wish, pace.OnFreeRoad(speed, car.TargetVelocity) -
                pace.For(speed, sight.Gap, MathF.Max(sight.Speed, -5), rest, pace.Headway));
        }

        return wish;
    }

    /// <param name="left">Metres to where it shall stand.</param>
    private float WishToStop(float speed, float left)
    {
        const float rest = 1, headway = 0.3f;
        if (left < 0.3f && speed < 1 || speed < standing && left < patience)
            return -1;

        return pace.OnFreeRoad(speed, car.TargetVelocity) - pace.For(speed, left + rest, 0, rest, headway);
    }

    private float FreeSpeed()
    {
        float speed = MathF.Min(car.MaxVelocity, way.SpeedForBends(pace.Braking * 0.8f));
        if (way.Bow != null)
            speed = MathF.Min(speed, RoundPlayer.Pace);

        if (TrafficManager.Instance?.trafficGroups is { } lanes && car.Route[0].groupId < lanes.Count)
            speed = MathF.Min(speed, lanes[car.Route[0].groupId].maxAllowedSpeed / SpeedUnitSettings.unitToKm);

        return car.LimitSpeed ? MathF.Min(speed, SlowLimit / SpeedUnitSettings.unitToKm) : speed;
    }

    /// <summary>
    /// The front wheels take the direction that the way has where they are. It is taken over some metres, half of them behind the axle:
    /// else cars would cut corners, and the tails of long ones would sweep over the pavement.
    /// </summary>
    private float SteeringTo(float speed)
    {
        float front = car.wheelbase / 2, half = 0.8f + 0.125f * speed;
        var forward = car.Transform.Forward;
        var aim = way.Ahead(front + half) - (car.CarPosition + forward * (front - half));
        return Maths.SignedAngle(forward with { Y = 0 }, aim with { Y = 0 }, Vector3.UnitY);
    }

    private void ServeSign()
    {
        // Who stands behind others has not stopped at the line yet.
        if (!car.Sign || car.CurrentVelocity >= standing || way.Known - StopLine > atLine)
            return;

        car.SignTime += Clock.Delta;
        if (car.SignTime >= signStopTime)
            (car.Sign, car.Braking) = (false, false);
    }

    private void WatchForEnd()
    {
        if (!car.Braking || car.CurrentVelocity > standing || car.RouteWrapper is not { } wrapper || wrapper.HasNextPoint() ||
            wrapper.HasNextGroup())
        {
            return;
        }

        timeToNoticeEnd -= Clock.Delta;
        if (timeToNoticeEnd <= 0 && car.CarBody is not { visible: true })
            wrapper.NoticeRoadEnd();
    }
}
