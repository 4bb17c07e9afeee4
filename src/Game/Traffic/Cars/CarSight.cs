using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>
/// Sees what stands or drives on the car's own way: a ball is swept along it, round bends too, so that nobody stops for cars in other
/// lanes.
/// </summary>
internal sealed class CarSight(TrafficCarBehaviour car, CarWay way)
{
    private const int framesPerRaycast = 8;

    /// <summary>Half the width of a car and a hand's breadth; without it for those who have waited long enough.</summary>
    private const float usualReach = 1.1f, narrowReach = 0.92f;

    /// <summary>Seconds behind somebody who only stands a little in the way.</summary>
    private const float patience = 6;

    private const float height = 1.2f;

    /// <summary>Metres of a bend that count as straight.</summary>
    private const float bendStep = 3;

    private int framesCount = -1;
    private bool looksNow = true;
    private float waited;
    private Vector3 direction;

    /// <summary>Metres from the own bumper.</summary>
    public float Gap { get; private set; }

    /// <summary>m/s along the own way.</summary>
    public float Speed { get; private set; }

    /// <summary>The next look is a new one.</summary>
    public void Forget()
    {
        (car.ObstacleDetected, car.ObstacleRigidbody) = (false, null);
        looksNow = true;
    }

    /// <summary>Looks anew every few frames; in between it follows what it knows.</summary>
    /// <param name="sight">Metres in front of the bumper.</param>
    public void Look(float sight)
    {
        if (framesCount < 0)
            framesCount = Chance.Game.Range(0, framesPerRaycast);

        if (++framesCount % framesPerRaycast == 0 || looksNow)
        {
            looksNow = false;
            if (!Sweep(sight) && !ForeseePlayer(sight))
                (car.ObstacleDetected, car.ObstacleRigidbody) = (false, null);
        }
        else if (car.ObstacleDetected)
        {
            Gap -= (car.CurrentVelocity - Speed) * Clock.Delta;
        }

        if (car.ObstacleDetected)
            Speed = SpeedOf(car.ObstacleRigidbody);

        waited = car.CurrentVelocity < 0.2f && car.ObstacleDetected ? waited + Clock.Delta : 0;
    }

    /// <summary>He does not stand in the way yet, but will in a moment: whoever pulls out of a side road is given time.</summary>
    private bool ForeseePlayer(float sight)
    {
        const float foresight = 1.2f, widest = 2.2f, step = 2.5f;
        var now = TrafficMoment.Now;
        if (now.PlayerBody == null || now.PlayerVelocity.LengthSquared() < 1 ||
            Vector3.DistanceSquared(now.PlayerPlace, car.CarPosition) > (sight + 10) * (sight + 10))
        {
            return false;
        }

        var then = now.PlayerPlace + now.PlayerVelocity * foresight;
        for (float driven = car.nose + 2; driven < car.nose + sight; driven += step)
        {
            var place = way.Ahead(driven);
            if (Vector3.DistanceSquared(place, then) > widest * widest)
                continue;

            direction = Maths.Normalized(way.Ahead(driven + 1) - place);
            car.ObstaclePosition = place;
            (car.ObstacleRigidbody, car.ObstacleDetected) = (now.PlayerBody, true);
            Gap = driven - car.nose;
            return true;
        }

        return false;
    }

    private float SpeedOf(Body? body) => body.Alive() is { } other ? Vector3.Dot(other.Velocity, direction) : 0;

    private bool Sweep(float sight)
    {
        float reach = waited > patience ? narrowReach : usualReach;
        var filter = new CastFilter(car.crashLayer) { Except = car.CarRigidbody, StartOverlaps = true };
        float begin = MathF.Max(car.nose - reach, 0), end = car.nose + sight;
        var from = way.Ahead(begin) + height * Vector3.UnitY;
        for (float driven = begin; driven < end;)
        {
            float leg = MathF.Min(MathF.Max(way.StraightFor(driven), bendStep), end - driven);
            var to = way.Ahead(driven + leg) + height * Vector3.UnitY;
            float length = Vector3.Distance(from, to);
            if (Casts.Ball(from, reach, to - from, length, filter, out var hit))
            {
                direction = (to - from) / length;
                car.ObstaclePosition = hit.Point;
                (car.ObstacleRigidbody, car.ObstacleDetected) = (hit.Body, true);
                Gap = driven + hit.Distance + reach - car.nose;
                return true;
            }

            driven += leg;
            from = to;
        }

        return false;
    }
}
