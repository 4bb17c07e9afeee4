using Kerbline.Engine.Physics;
using VirovovIror;
using VirovovIror.Traffic;

namespace Kerbline.Content.Measures.Routes;

/// <summary>Passes whoever is much slower than the road allows: where the line is broken, and while nobody comes towards him.</summary>
internal sealed class Passing(IReadOnlyList<PathPoint> way)
{
    /// <summary>Metres between the middles of two lanes.</summary>
    private const float OtherLane = 5;

    /// <summary>Share of the allowed speed below which somebody is worth the trouble.</summary>
    private const float Slow = 0.45f;

    /// <summary>Metres to him at most, and metres that lie behind him before the car returns.</summary>
    private const float Near = 30, Behind = 11;

    /// <summary>Metres of road that it takes, and those on which nobody may come.</summary>
    private const float Needed = 130, Free = 210;

    /// <summary>m/s to the side.</summary>
    private const float Drift = 2;

    private const float Interval = 0.1f;

    /// <summary>Seconds behind somebody slow: others only set off, or brake for something.</summary>
    private const float Patience = 4;

    private double next;
    private float wanted, aside, behind;

    /// <summary>Metres to the left of the way where he drives now.</summary>
    /// <param name="point">Of the way, the next one.</param>
    /// <param name="height">Of the road.</param>
    public float Aside(int point, float height)
    {
        if (Clock.Now >= next)
        {
            next = Clock.Now + Interval;
            wanted = wanted > 0 ? Returns(point) ? 0 : wanted : MayPass(point, height) ? OtherLane : 0;
        }

        return aside = Maths.MoveTowards(aside, wanted, Drift * Clock.Delta);
    }

    private bool MayPass(int point, float height)
    {
        bool isBehind = Others(point, Near).Any(car =>
            car.Aside < 2 && car.Ahead > 0 && car.Speed > 3 && car.Speed < Slow * way[point].Speed);
        behind = isBehind ? behind + Interval : 0;
        return behind > Patience && IsOpenRoad(point, height) && Others(point, Free).All(car =>
            car.Aside > 2 ? car.Speed >= 0 : car.Ahead < Near || car.Ahead > Needed);
    }

    private bool Returns(int point) => Others(point, Near).All(car => car.Aside > 2 || car.Ahead < -Behind || car.Ahead > Behind);

    /// <summary>No junction, no sharp bend and no solid line.</summary>
    private bool IsOpenRoad(int point, float height)
    {
        const int stride = 16;
        const float width = 8;
        int end = IndexAt(point, Needed);
        if (end >= way.Count - 1)
            return false;

        var lines = Layers.Of(LayerNames.LinesPassingNotAllowed);
        var found = new Collider[1];
        for (int i = point; i < end; i++)
        {
            if (way[i].StopLine != null)
                return false;
        }

        for (int i = point; i < end; i += stride)
        {
            var at = way[i].Axle.At;
            if (way[i].Speed < 0.8f * way[point].Speed
                || Casts.InBox(new Bounds(new Vector3(at.X, height, at.Y), new Vector3(width, 2 * width, width)), Quaternion.Identity, lines, found) > 0)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Those near the way: metres ahead of the car, metres to the left, and m/s in its direction.</summary>
    private IEnumerable<(float Ahead, float Aside, float Speed)> Others(int point, float sight)
    {
        const int stride = 4;
        const float roadside = 7;
        int start = IndexAt(point, -Near), end = IndexAt(point, sight);
        foreach (var car in TrafficManager.Instance?.activeTrafficCars ?? [])
        {
            var at = new Vector2(car.CarPosition.X, car.CarPosition.Z);
            int nearest = start;
            for (int i = start; i < end; i += stride)
            {
                if (Vector2.DistanceSquared(way[i].Axle.At, at) < Vector2.DistanceSquared(way[nearest].Axle.At, at))
                    nearest = i;
            }

            var place = way[nearest].Axle;
            if (Vector2.Distance(place.At, at) > roadside)
                continue;

            float ahead = Vector2.Distance(way[point].Axle.At, place.At) * MathF.Sign(nearest - point);
            var heading = new Vector2(car.Transform.Forward.X, car.Transform.Forward.Z);
            yield return (ahead, -Vector2.Dot(at - place.At, place.Right), car.CurrentVelocity * Vector2.Dot(heading, place.Ahead));
        }
    }

    /// <summary>The point so many metres ahead or behind, as far as the way goes.</summary>
    private int IndexAt(int point, float metres)
    {
        int step = MathF.Sign(metres);
        for (float left = MathF.Abs(metres); left > 0 && point + step >= 0 && point + step < way.Count; point += step)
            left -= Vector2.Distance(way[point].Axle.At, way[point + step].Axle.At);

        return point;
    }
}
