using Kerbline.Content.Measures.Driving;
using VirovovIror.Vehicles;

namespace Kerbline.Content.Measures.Levels;

/// <summary>
/// Drives a car forwards through a row of points and stops on the last one. Knows no rules of the road and cannot reverse.
/// </summary>
/// <param name="route">On the ground, from the first gate to the finish.</param>
internal sealed class RouteDriver(Car car, IReadOnlyList<Vector3> route)
{
    private const float Cruise = 8; // m/s
    private const float SideGrip = 2.5f; // m/s² that it takes in bends
    private const float Braking = 1.5f; // m/s²
    private const float WheelBase = 2.6f;
    private const float FullLock = 33; // degrees

    private readonly ScriptedDriver hands = (ScriptedDriver)car.CarController;
    private readonly List<Vector3> way = [car.Transform.Position, .. route];
    private int leg;

    /// <summary>Once a frame.</summary>
    public void Drive()
    {
        var place = car.Transform.Position;
        while (leg < way.Count - 2 && Along(place, leg) >= 1)
            leg++;

        float speed = Vector3.Dot(car.Rigidbody.Velocity, car.Transform.Forward);
        float sight = 4 + 0.5f * speed;
        var aim = car.Transform.DirectionToLocal(PointAhead(place, sight) - place);
        float bend = 2 * aim.X / MathF.Max(aim.X * aim.X + aim.Z * aim.Z, 1); // 1 / radius
        hands.Steer = Math.Clamp(float.RadiansToDegrees(MathF.Atan(bend * WheelBase)) / FullLock, -1, 1);

        float wanted = MathF.Min(Cruise, MathF.Sqrt(SideGrip / MathF.Max(MathF.Abs(bend), 0.01f)));
        wanted = MathF.Min(wanted, MathF.Sqrt(2 * Braking * MathF.Max(Remaining(place) - 0.1f, 0)));
        hands.Throttle = Math.Clamp((wanted - speed) * 0.4f, 0, 0.6f);
        hands.Brake = Math.Clamp((speed - wanted - 0.1f) * 0.6f, 0, 1);
        if (wanted == 0)
            hands.Brake = 1;
    }

    /// <summary>0 at the beginning of a leg, 1 at its end.</summary>
    private float Along(Vector3 place, int index)
    {
        var direction = way[index + 1] - way[index];
        return Vector3.Dot(place - way[index], direction) / MathF.Max(direction.LengthSquared(), 0.01f);
    }

    private float Remaining(Vector3 place)
    {
        float left = (1 - Along(place, leg)) * Vector3.Distance(way[leg], way[leg + 1]);
        for (int next = leg + 1; next < way.Count - 1; next++)
            left += Vector3.Distance(way[next], way[next + 1]);

        return left;
    }

    /// <summary>On the route, so many metres further; beyond its end straight on.</summary>
    private Vector3 PointAhead(Vector3 place, float metres)
    {
        int index = leg;
        float start = Along(place, leg) * Vector3.Distance(way[leg], way[leg + 1]) + metres;
        while (index < way.Count - 2 && start > Vector3.Distance(way[index], way[index + 1]))
            start -= Vector3.Distance(way[index], way[++index]);

        return way[index] + Maths.Normalized(way[index + 1] - way[index]) * start;
    }
}
