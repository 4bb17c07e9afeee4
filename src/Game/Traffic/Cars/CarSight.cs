using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>
/// Sees what stands or drives on the car's own way: a ball is swept along it, round bends too, so that nobody stops for cars in other
/// lanes. For the player it looks more closely.
/// </summary>
internal sealed class CarSight(TrafficCarBehaviour car, CarWay way)
{
    private const int framesPerRaycast = 8;

    /// <summary>Between two looks at a player who is near.</summary>
    private const int framesPerPlayer = 3;
    private const float playerNear = 20;

    /// <summary>Half the width of a car and a hand's breadth; without it for those who have waited long enough.</summary>
    private const float usualReach = 1.1f, narrowReach = 0.92f;

    /// <summary>Seconds behind somebody who only stands a little in the way.</summary>
    private const float patience = 6;

    private const float height = 1.2f;

    /// <summary>Metres of a bend that count as straight.</summary>
    private const float bendStep = 3;

    private readonly RoomToPlayer room = new(car, way);
    private int framesCount = -1;
    private bool looksNow = true;
    private float waited;
    private Sighting? player;
    private Sighting? other;

    /// <summary>Metres from the own bumper.</summary>
    public float Gap { get; private set; }

    /// <summary>m/s along the own way.</summary>
    public float Speed { get; private set; }

    /// <summary>It has stood behind somebody for some seconds.</summary>
    public bool HasWaited => waited > patience;

    /// <summary>The next look is a new one.</summary>
    public void Forget()
    {
        (player, other) = (null, null);
        (car.ObstacleDetected, car.ObstacleRigidbody) = (false, null);
        looksNow = true;
    }

    /// <summary>Looks anew every few frames; in between it follows what it knows.</summary>
    /// <param name="sight">Metres in front of the bumper.</param>
    public void Look(float sight)
    {
        if (framesCount < 0)
            framesCount = Chance.Game.Range(0, framesPerRaycast);

        var now = TrafficMoment.Now;
        framesCount++;
        other = looksNow || framesCount % framesPerRaycast == 0 ? Sweep(sight, now) : Follow(other);
        bool isNear = Vector3.DistanceSquared(now.PlayerPlace, car.CarPosition) < playerNear * playerNear;
        player = looksNow || framesCount % (isNear ? framesPerPlayer : framesPerRaycast) == 0
            ? LookForPlayers(sight, now) : Follow(player);
        looksNow = false;
        Note(player is { } he && !(other?.Gap < he.Gap) ? player : other);
        waited = car.CurrentVelocity < 0.2f && car.ObstacleDetected ? waited + Clock.Delta : 0;
    }

    private Sighting? LookForPlayers(float sight, TrafficMoment now)
    {
        Sighting? nearest = null;
        for (int i = 0; i < now.Players.Count; i++)
        {
            if (room.Look(sight, HasWaited || way.Bow != null, now.Players[i]) is { } seen && !(nearest?.Gap < seen.Gap))
                nearest = seen;
        }

        return nearest;
    }

    private void Note(Sighting? nearest)
    {
        (car.ObstacleDetected, car.ObstacleRigidbody) = (nearest != null, nearest?.Body);
        if (nearest is not { } seen)
            return;

        (Gap, Speed) = (seen.Gap, seen.Speed);
        car.ObstaclePosition = seen.Place;
    }

    private Sighting? Follow(Sighting? known) =>
        known is { } seen ? seen with { Gap = seen.Gap - (car.CurrentVelocity - seen.Speed) * Clock.Delta } : null;

    /// <summary>Everybody but the player.</summary>
    private Sighting? Sweep(float sight, TrafficMoment now)
    {
        var found = Sweep(sight, car.crashLayer);
        return found?.Body is { } body && now.IsPlayer(body)
            ? Sweep(sight, car.crashLayer.Without(LayerSet.Of(body.Object.Layer))) : found;
    }

    private Sighting? Sweep(float sight, LayerSet layers)
    {
        float reach = HasWaited ? narrowReach : usualReach;
        var filter = new CastFilter(layers) { Except = car.CarRigidbody, StartOverlaps = true };
        float begin = MathF.Max(car.nose - reach, 0), end = car.nose + sight;
        var from = way.Ahead(begin) + height * Vector3.UnitY;
        for (float driven = begin; driven < end;)
        {
            float leg = MathF.Min(MathF.Max(way.StraightFor(driven), bendStep), end - driven);
            var to = way.Ahead(driven + leg) + height * Vector3.UnitY;
            float length = Vector3.Distance(from, to);
            bool isHeld = Casts.Ball(from, reach, to - from, length, filter, out var hit);
            if (WhoWalksOver(from, isHeld ? from + (to - from) * (hit.Distance / length) : to, driven - car.nose) is { } walker)
                return walker;
            if (isHeld)
                return new Sighting(hit.Body, hit.Point, (to - from) / length, driven + hit.Distance + reach - car.nose);

            driven += leg;
            from = to;
        }

        return null;
    }

    /// <summary>
    /// Whoever crosses without a crosswalk has the way as soon as he leaves the kerb: he steps out before those who can still stop
    /// (<see cref="RoadGap"/>), and when the ball finds him it is too late. Null: nobody will come over this piece of the way, or only
    /// after the car.
    /// </summary>
    /// <param name="gap">Metres from the bumper to its start.</param>
    private Sighting? WhoWalksOver(Vector3 from, Vector3 to, float gap)
    {
        const float room = 0.6f, hard = 5; // metres beside him, m/s²
        float toStop = car.CurrentVelocity * car.CurrentVelocity / (2 * hard);
        Sighting? nearest = null;
        if (PedestrianManager.Instance is not { } people)
            return null;

        foreach (var person in people.ActivePedestrians)
        {
            if (!person.IsOnOpenRoad || !TrafficUtils.Meet(from, to, person.PedestrianPosition, person.NextPoint!.cachedGlobalPosition, out float share))
                continue;

            float left = gap + share * Vector3.Distance(from, to) - room;
            if (left > toStop && !(nearest?.Gap < left))
                nearest = new Sighting(null, Vector3.Lerp(from, to, share), Vector3.Zero, left);
        }

        return nearest;
    }
}
