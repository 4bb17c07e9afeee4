namespace VirovovIror.Traffic;

/// <summary>
/// Where somebody goes: along his pavement, round corners and over crosswalks. Whoever wants to cross the road waits for his
/// light, for cars that are turning, and for a player who does not look like stopping.
/// </summary>
internal sealed class PedestrianWay(PedestrianBehaviour person)
{
    /// <summary>Seconds of waiting after which he chooses another way.</summary>
    private const float patience = 50;

    /// <summary>Seconds after the beginning of green in which everybody goes, however slow.</summary>
    private const float firstMoments = 2;

    /// <summary>Seconds that a player needs to see somebody and to stop.</summary>
    private const float playersTime = 3.5f;

    /// <summary>How often somebody crosses where he may do so without a crosswalk.</summary>
    private const float wantsAcross = 0.75f;

    /// <summary>Metres that he keeps to the right of the line, so that those who come towards him can pass.</summary>
    private readonly float aside = Chance.Game.Range(0.25f, 0.5f);

    private float waitingSince;

    /// <summary>Where he goes, or will go when he may.</summary>
    public Vector3 Target { get; private set; }

    public void Begin(TrafficPointData point)
    {
        (person.CurrentPoint, person.NextPoint, person.NextGroup) = (point, null, -1);
        person.LastCrossing = null;
        Target = point.cachedGlobalPosition + Vector3.Transform(Vector3.UnitZ, Maths.FromAngles(point.cachedGlobalRotation));
        person.CurrentGroup = PedestrianManager.Instance!.TrafficGroups[point.groupId];
        if (point.pointId + 1 < person.CurrentGroup.points.Count)
            Head(person.CurrentGroup.points[point.pointId + 1]);
    }

    /// <summary>He is taken away.</summary>
    public void Leave()
    {
        person.CurrentGroup = null;
        LeaveCrossing();
    }

    /// <summary>After a rewind.</summary>
    public void Resume()
    {
        if (person.NextPoint is { } next)
            Aim(next.cachedGlobalPosition);

        if (person is
            {
                LastCrossing: { pavementConnectionType: PavementConnectionType.FourSide } crossing,
                CurrentGroup: { } group
            })
            crossing.AddPedestrianToCrossing(person, SideBefore(group));
    }

    /// <summary>He has reached his next point, or waits for one.</summary>
    public void Continue()
    {
        bool hasArrived = person.NextPoint != null;
        if (hasArrived)
            (person.CurrentPoint, person.NextPoint) = (person.NextPoint, null);

        LeaveCrossing();
        if (person.CurrentGroup is not { } group || person.CurrentPoint is not { } point)
            return;

        if (hasArrived && group.openCrossings.TryGetValue(point.pointId, out var across) && Chance.Game.Happens(wantsAcross))
        {
            person.CurrentGroup = across;
            Head(across.points[0]);
            return;
        }

        if (group.isOpenCrossing && point.pointId == 0 && !RoadGap.IsWideEnough(point.cachedGlobalPosition, group.points[1].cachedGlobalPosition))
        {
            Aim(group.points[1].cachedGlobalPosition); // he looks
            return;
        }

        if (point.pointId + 1 < group.points.Count)
            Head(group.points[point.pointId + 1]);
        else if (group.isOpenCrossing)
            GoOnFrom(group);
        else if (group.NextGroups.Count > 0)
            TurnFrom(group);
        else if (person.IsUnseenFor(PeopleFlow.UnseenTime) && !TrafficMoment.Now.IsMatch)
            PedestrianManager.Instance?.DisablePedestrian(person, true);
    }

    /// <summary>
    /// People walk beside the cars of the side before: those who would drive over their crosswalk have red then.
    /// </summary>
    private static int SideOf(TrafficLineGroup group) => ((int)group.incomingSide + 1) % 4;

    private static int SideBefore(TrafficLineGroup group) => ((int)group.outgoingSide + 1) % 4;

    private void LeaveCrossing()
    {
        person.LastCrossing?.RemovePedestrianFromCrossing(person);
        person.LastCrossing = null;
    }

    private void TurnFrom(TrafficLineGroup group)
    {
        var ways = group.NextGroups;
        float now = TrafficMoment.Now.Time;
        if (person.NextGroup < 0 || person.NextGroup >= ways.Count || now - waitingSince > patience || now < waitingSince)
        {
            (person.NextGroup, waitingSince) = (Chance.Game.Range(0, ways.Count), now);
            if (LeadsBack(ways[person.NextGroup]))
                person.NextGroup = Chance.Game.Range(0, ways.Count);
        }

        var next = ways[person.NextGroup].group!;
        var start = next.points[0].cachedGlobalPosition;
        var crossing = group.crossing;
        if (crossing != null && !IsAllowed(group, next, crossing))
        {
            person.NextGroup = -1;
            return;
        }

        bool crossesRoad = crossing != null && group.pointType == next.pointType;
        if (crossesRoad && !MayCross(group, start, crossing!))
        {
            Aim(start);
            return;
        }

        person.NextGroup = -1;
        if (crossesRoad)
        {
            person.LastCrossing = crossing;
            if (crossing!.pavementConnectionType == PavementConnectionType.FourSide)
                crossing.AddPedestrianToCrossing(person, SideOf(group));
        }

        person.CurrentGroup = next;
        Head(next.points[0]);
    }

    /// <summary>Along the pavement that he has reached, from where he is.</summary>
    private void GoOnFrom(TrafficLineGroup group)
    {
        var pavement = group.NextGroups[0].group!;
        int nearest = 0;
        for (int i = 1; i < pavement.points.Count; i++)
        {
            if (Vector3.DistanceSquared(pavement.points[i].cachedGlobalPosition, person.PedestrianPosition) <
                Vector3.DistanceSquared(pavement.points[nearest].cachedGlobalPosition, person.PedestrianPosition))
            {
                nearest = i;
            }
        }

        person.CurrentGroup = pavement;
        Head(pavement.points[Math.Min(nearest + 1, pavement.points.Count - 1)]);
    }

    private void Head(TrafficPointData point)
    {
        person.NextPoint = point;
        Aim(point.cachedGlobalPosition);
    }

    private void Aim(Vector3 place)
    {
        var along = Maths.Normalized((place - person.CurrentPoint!.cachedGlobalPosition) with { Y = 0 });
        Target = place + new Vector3(along.Z, 0, -along.X) * aside;
    }

    /// <summary>He would turn round, which people seldom do.</summary>
    private bool LeadsBack(GroupConnection way)
    {
        var points = way.group!.points;
        return Vector3.Dot(points[^1].cachedGlobalPosition - person.PedestrianPosition, person.Forward) < 0 &&
            Vector3.Dot(points[0].cachedGlobalPosition - person.PedestrianPosition, person.Forward) < 0;
    }

    /// <summary>At a crossing with crosswalks on all sides, nobody leaves his pavement but for a corner.</summary>
    private static bool IsAllowed(TrafficLineGroup group, TrafficLineGroup next, TrafficCrossing crossing) =>
        crossing.allwaysGreen || crossing.pavementConnectionType != PavementConnectionType.FourSide ||
        (group.pointType == PointType.PavementConnector && next.pointType is PointType.Pavement or PointType.PavementConnector) ||
        (group.pointType == PointType.Pavement && next.pointType == PointType.PavementConnector);

    private bool MayCross(TrafficLineGroup group, Vector3 there, TrafficCrossing crossing)
    {
        float time = Vector3.Distance(person.PedestrianPosition, there) / person.maxMoveSpeed;
        return IsGreen(group, crossing, time) && crossing.IsCrossroadFreeForPedestrian(SideOf(group)) && !IsPlayerComing(there);
    }

    /// <param name="time">Seconds that he needs to the other side.</param>
    private static bool IsGreen(TrafficLineGroup group, TrafficCrossing crossing, float time)
    {
        if (crossing.allwaysGreen || crossing.pavementConnectionType != PavementConnectionType.FourSide)
            return true;

        if (crossing.lightsStates[(int)group.incomingSide] != LightState.Green || TrafficManager.Instance is not { } traffic)
            return false;

        float passed = crossing.ElapsedTimeWithOffset % traffic.TotalLightsTimeCycle;
        return passed < firstMoments || passed + time < traffic.TotalLightsTimeCycle;
    }

    private bool IsPlayerComing(Vector3 there)
    {
        var players = TrafficMoment.Now.Players;
        for (int i = 0; i < players.Count; i++)
        {
            if (IsComing(players[i], there))
                return true;
        }

        return false;
    }

    private bool IsComing(TrafficMoment driver, Vector3 there)
    {
        const float slow = 1.5f; // m/s
        float speed = driver.PlayerVelocity.Length();
        var way = (person.PedestrianPosition + there) / 2 - driver.PlayerPlace;
        float distance = way.Length();
        return speed > slow && distance < speed * playersTime + Vector3.Distance(person.PedestrianPosition, there) / 2 &&
            Vector3.Dot(way, driver.PlayerVelocity) > 0.5f * distance * speed;
    }
}
