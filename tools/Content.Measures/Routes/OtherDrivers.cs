using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>Looks along the planned way for others, so that a driver keeps his distance and lets them pass.</summary>
/// <param name="car">The driver's own.</param>
internal sealed class OtherDrivers(IReadOnlyList<PathPoint> way, DrivenBody car)
{
    // Metres.
    private const float Sight = 45;
    private const float Room = 1.8f;

    /// <summary>m/s2.</summary>
    private const float Braking = 2.2f;

    /// <summary>Seconds that he thinks ahead for them, and between two looks.</summary>
    private const float Foresight = 1.2f;
    private const float Interval = 0.1f;

    /// <summary>Seconds of standing after which he goes before those who only might come.</summary>
    private const float Patience = 8;

    /// <summary>m/s of those who count as driving along.</summary>
    private const float Rolling = 2;

    private const int Most = 64;

    private readonly Collider[] found = new Collider[Most];
    private readonly List<(FlatBox Box, Vector2 Velocity)> others = [];

    /// <summary>Those who drive beside him, in other lanes.</summary>
    private readonly List<(FlatBox Box, Vector2 Velocity)> beside = [];
    private double next;
    private float limit = float.PositiveInfinity;
    private float waited;

    /// <summary>Metres to the left of the planned way that he drives now.</summary>
    public float Aside { get; set; }

    /// <summary>m/s that he may drive now; 0: he waits.</summary>
    /// <param name="point">Of the way, the next one.</param>
    /// <param name="speed">m/s that he drives.</param>
    /// <param name="height">Of the road.</param>
    public float Limit(int point, float speed, float height)
    {
        if (Clock.Now < next)
            return limit;

        next = Clock.Now + Interval;
        Look(way[point].Axle, height);
        limit = MathF.Min(Along(point), WhileChangingLanes(point, speed));
        waited = limit < 0.5f ? waited + Interval : 0;
        return limit = limit < 0.5f ? 0 : limit;
    }

    /// <summary>Whoever goes now would be in the way of somebody who comes along, or drive into his side.</summary>
    /// <param name="point">Of the way, where he is.</param>
    /// <param name="speed">m/s that he drives.</param>
    public bool SomebodyComes(int point, float speed)
    {
        const float lazy = 1.1f, brisk = 3; // m/s²: as a truck pulls away, and a car
        return SomebodyComes(point, speed, lazy) || SomebodyComes(point, speed, brisk);
    }

    private bool SomebodyComes(int point, float speed, float pull)
    {
        const float foresight = 8, step = 0.25f; // seconds
        const float fastest = 6; // m/s in a bend
        const float room = 0.4f;
        var start = way[point].Axle;
        float left = 0;
        for (float time = step; time < foresight && point + 1 < way.Count; time += step)
        {
            speed = MathF.Min(speed + pull * step, fastest);
            left += speed * step;
            for (float next; point + 1 < way.Count && (next = Vector2.Distance(way[point].Axle.At, way[point + 1].Axle.At)) <= left; point++)
                left -= next;

            var axle = way[point].Axle;
            var body = car.Box(axle, room);
            var towed = car.Trailer?.Box(axle, way[point].Fold, room) ?? body;
            foreach (var other in TrafficManager.Instance?.activeTrafficCars ?? [])
            {
                if (other.CurrentVelocity < Rolling || IsBehind(other, start))
                    continue;

                var then = PlaceOf(other, time);
                if (then.Overlaps(body) || then.Overlaps(towed))
                    return true;
            }
        }

        return false;
    }

    /// <summary>In the same row.</summary>
    private static bool IsBehind(TrafficCarBehaviour other, Pose axle)
    {
        const float sameWay = 0.7f;
        return Vector2.Dot(Flat(other.CarPosition) - axle.At, axle.Ahead) < 0 && Vector2.Dot(Flat(other.Transform.Forward), axle.Ahead) > sameWay;
    }

    /// <summary>Along the way that somebody knows, and then straight on. A second of his way counts as his.</summary>
    private static FlatBox PlaceOf(TrafficCarBehaviour other, float time)
    {
        Vector2 at = Flat(other.CarPosition), ahead = Vector2.Normalize(Flat(other.Transform.Forward));
        float metres = other.CurrentVelocity * time;
        for (int i = 1; i < other.Route.Count && metres > 0; i++)
        {
            var leg = Flat(other.Route[i].cachedGlobalPosition) - at;
            float length = leg.Length();
            if (length < 0.5f)
                continue;

            ahead = leg / length;
            at += ahead * MathF.Min(metres, length);
            metres -= length;
        }

        at += ahead * MathF.Max(metres, 0);
        return new FlatBox(new Pose(at, MathF.Atan2(ahead.X, ahead.Y)), 2 * other.nose + other.CurrentVelocity, other.width);
    }

    private static Vector2 Flat(Vector3 place) => new(place.X, place.Z);

    private void Look(Pose axle, float height)
    {
        others.Clear();
        beside.Clear();
        var space = new Bounds(new Vector3(axle.At.X, height + 1, axle.At.Y), new Vector3(2 * Sight, 4, 2 * Sight));
        int count = Casts.InBox(space, Quaternion.Identity, Layers.Of(LayerNames.Traffic), found);
        foreach (var collider in found.AsSpan(0, count))
        {
            if (collider.IsVolume || collider.Body is not { } body)
                continue;

            var box = Obstacles.Flatten(collider);
            Vector2 velocity = new(body.Velocity.X, body.Velocity.Z);
            if (IsBeside(box, axle) && Vector2.Dot(velocity, axle.Ahead) > Rolling)
                beside.Add((box, velocity));

            if (Vector2.Dot(box.Middle.At - axle.At, axle.Ahead) < 0)
                continue; // whoever is behind looks out himself

            others.Add((box, velocity));
            if (waited < Patience && velocity.LengthSquared() > 1)
                others.Add((box with { Middle = box.Middle with { At = box.Middle.At + velocity * Foresight } }, velocity));
        }

        LookForPeople(axle);
    }

    /// <summary>Where they are, and where their next steps lead.</summary>
    private void LookForPeople(Pose axle)
    {
        const float elbowRoom = 1, step = 0.8f;
        const int steps = 3;
        float behind = car.Trailer is { } trailer ? trailer.Length + trailer.Draw : 0; // it sweeps over the corner
        foreach (var person in PedestrianManager.Instance?.ActivePedestrians ?? [])
        {
            Vector2 at = new(person.PedestrianPosition.X, person.PedestrianPosition.Z), ahead = new(person.Forward.X, person.Forward.Z);
            if (Vector2.DistanceSquared(at, axle.At) > Sight * Sight || Vector2.Dot(at - axle.At, axle.Ahead) < -behind)
                continue;

            for (int i = 0; i <= (person.Velocity > 0 ? steps : 0); i++)
                others.Add((new FlatBox(new Pose(at + ahead * (i * step), axle.Heading), elbowRoom, elbowRoom), Vector2.Zero));
        }
    }

    private bool IsBeside(in FlatBox box, Pose axle)
    {
        var way = box.Middle.At - axle.Moved(car.BodyAhead).At;
        return MathF.Abs(Vector2.Dot(way, axle.Ahead)) < car.Length + box.Length &&
            MathF.Abs(Vector2.Dot(way, axle.Right)) > (car.Width + box.Width) / 2;
    }

    /// <summary>He falls back behind whoever would be where he wants to be at the same moment.</summary>
    private float WhileChangingLanes(int point, float speed)
    {
        const int stride = 3;
        const float ahead = 3.5f, room = 0.5f, slower = 3; // seconds, metres, m/s
        float metres = 0;
        for (int i = point; beside.Count > 0 && speed > Rolling && i + stride < way.Count && metres < speed * ahead; i += stride)
        {
            var body = car.Box(way[i].Axle.Left(Aside), room);
            foreach (var (box, velocity) in beside)
            {
                var then = box with { Middle = box.Middle with { At = box.Middle.At + velocity * (metres / speed) } };
                if (then.Overlaps(body))
                    return MathF.Max(velocity.Length() - slower, Rolling);
            }

            metres += Vector2.Distance(way[i].Axle.At, way[i + stride].Axle.At);
        }

        return float.PositiveInfinity;
    }

    private float Along(int point)
    {
        const int stride = 3;
        float metres = 0;
        for (int i = point; i + stride < way.Count && metres < Sight; i += stride)
        {
            var axle = way[i].Axle.Left(Aside);
            var body = car.Box(axle, 0.2f);
            var towed = car.Trailer?.Box(axle, way[i].Fold, 0.2f) ?? body;
            foreach (var (box, velocity) in others)
            {
                if (!box.Overlaps(body) && !box.Overlaps(towed))
                    continue;

                float theirs = MathF.Max(0, Vector2.Dot(velocity, way[i].Axle.Ahead));
                return MathF.Sqrt(theirs * theirs + 2 * Braking * MathF.Max(0, metres - Room));
            }

            metres += Vector2.Distance(way[i].Axle.At, way[i + stride].Axle.At);
        }

        return float.PositiveInfinity;
    }
}
