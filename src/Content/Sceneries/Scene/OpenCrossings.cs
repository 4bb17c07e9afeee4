using Kerbline.Content.Sceneries.Blocks;
using Kerbline.Content.Sceneries.Streets;
using VirovovIror.Traffic;

namespace Kerbline.Content.Sceneries.Scene;

/// <summary>Where there is a market, people cross the road between the stalls and parked cars.</summary>
internal static class OpenCrossings
{
    /// <summary>Metres from the kerb to where they walk, and from there to the nearest way over the road.</summary>
    private const float NearKerb = 1.2f, Detour = 9;

    /// <param name="walks">In the order of the city's own.</param>
    public static void Add(City city, IReadOnlyList<TrafficLineGroup> walks)
    {
        foreach (var strip in city.Plan.Strips.Where(strip => strip.Stalls > 0))
        {
            var road = city.Streets.Road(strip.Side.Road)!;
            bool isLeft = strip.Side.Backward;
            TrafficLineGroup near = Pavement(isLeft), far = Pavement(!isLeft);
            var bays = city.Bays.Where(bay => bay.Place == strip.Name).ToArray();
            for (int i = 1; i < bays.Length; i += 2)
            {
                if (bays[i - 1].KeepFree || bays[i].KeepFree)
                    continue;

                var gap = (bays[i - 1].At + bays[i].At) / 2;
                var aside = Vector3.Transform(Vector3.UnitX, Maths.FromAngles(new Vector3(0, bays[i].Yaw, 0)));
                float toKerb = StripMaker.BayWidth / 2 + NearKerb,
                    over = 2 * road.HalfWidth + Road.StripWidth - StripMaker.BayWidth / 2 + NearKerb;
                Vector3 here = OnPavement(gap + aside * toKerb), there = OnPavement(gap - aside * over);
                Join(near, here, there, far, $"{road.Name}.X{i}");
                Join(far, there, here, near, $"{road.Name}.Y{i}");
            }

            TrafficLineGroup Pavement(bool left) => walks[city.Streets.Walks.Find($"{road.Name}.{(left ? 'L' : 'R')}0")];
        }
    }

    private static Vector3 OnPavement(Vector3 place) => place + new Vector3(0, Kerb.Height, 0);

    private static void Join(TrafficLineGroup pavement, Vector3 from, Vector3 to, TrafficLineGroup beyond, string name)
    {
        // Nobody turns off at the ends: there he goes to the crosswalk.
        int turning = -1;
        float least = Detour;
        for (int i = 1; i < pavement.points.Count - 1; i++)
        {
            float distance = Vector3.Distance(pavement.Transform.Position + pavement.points[i].position, from);
            if (distance < least && !pavement.openCrossings.ContainsKey(i))
                (turning, least) = (i, distance);
        }

        if (turning < 0)
            return;

        var home = new SceneObject(name, pavement.Transform.Parent);
        home.Transform.LocalPosition = from;
        var yaw = new Vector3(0, Bearings.Of(to - from), 0);
        pavement.openCrossings[turning] = home.Add<TrafficLineGroup>(way =>
        {
            (way.GUID, way.pointType, way.isOpenCrossing) = (name, PointType.Pavement, true);
            way.points = [new TrafficPointData(Vector3.Zero, yaw), new TrafficPointData(to - from, yaw) { transitionLength = Vector3.Distance(from, to) }];
            way.AddNextGroupConnection(new GroupConnection(beyond, Direction.Straight, TransitionType.Line, to - from));
        });
    }
}
