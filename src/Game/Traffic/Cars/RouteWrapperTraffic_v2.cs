namespace VirovovIror.Traffic;

/// <summary>
/// The way of a traffic car: a route of the level, or one that it finds by itself. Keeps the number of cars on each lane right.
/// </summary>
public class RouteWrapperTraffic_v2 : RouteWrapperBase
{
    /// <summary>Lanes with more cars are never chosen.</summary>
    private const int fullLane = 10;

    private TrafficLineGroup? currentGroup;
    private TrafficLineGroup? countedOn;
    private TrafficManager? triggers;

    /// <summary>It has stopped for good at the end of its road.</summary>
    public event Action<TrafficCarBehaviour, TrafficRoute, SpawnPoint>? onPathEnd;

    public TrafficRoute? StartingTrafficRoute { get; protected set; }

    public SpawnPoint? StartingSpawnPoint { get; protected set; }

    /// <summary>Place of the last point it has handed out.</summary>
    public int CurrentPointId { get; private set; }

    /// <summary>For recordings. Whoever sets it gives the car the points that belong to it.</summary>
    public RoutePlace Place
    {
        get => new(GetCurrentGroup(), CurrentPointId, nextCrossroadDirection, currentGroupOnPath, lastCrossing.Alive(),
            StartingTrafficRoute, StartingSpawnPoint);
        set
        {
            (currentGroup, CurrentPointId, nextCrossroadDirection, currentGroupOnPath, lastCrossing, StartingTrafficRoute,
                StartingSpawnPoint) = value;
            Count();
        }
    }

    public override bool LeadsOnFreely => GetCurrentGroup() is { stopSign: false, crossing: null };

    /// <summary>Comes before <see cref="TrafficCarBehaviour.Init"/>.</summary>
    public virtual void InitRoute(SpawnPoint spawnPoint, TrafficRoute trafficRoute)
    {
        (StartingSpawnPoint, StartingTrafficRoute) = (spawnPoint, trafficRoute);
        var lane = trafficRoute.groups[0];
        InitRoute(lane.points[spawnPoint.PointId], lane);
    }

    public override void InitRoute(TrafficPointData pointData, TrafficLineGroup? currentGroup)
    {
        CurrentPointId = pointData.pointId;
        this.currentGroup = currentGroup ?? TrafficManager.Instance?.trafficGroups.ElementAtOrDefault(pointData.groupId);
        Count();
    }

    /// <summary>The lane of the last point it has handed out.</summary>
    public virtual TrafficLineGroup? GetCurrentGroup() => currentGroup.Alive();

    /// <summary>The lane behind the crossing; null while it is not decided.</summary>
    public virtual TrafficLineGroup? GetNextGroup() =>
        GetNextGroups() is { } next && nextCrossroadDirection >= 0 && nextCrossroadDirection < next.Count
            ? next[nextCrossroadDirection].group
            : null;

    public override IReadOnlyList<GroupConnection>? GetNextGroups() => GetCurrentGroup()?.NextGroups;

    public override TrafficPointData? GetCurrentPoint() => GetCurrentGroup()?.points[CurrentPointId];

    public override bool HasNextPoint() => GetCurrentGroup() is { } lane && CurrentPointId + 1 < lane.points.Count;

    public override bool HasNextGroup()
    {
        if (StartingTrafficRoute is not { } route)
        {
            Log.ErrorFormat(this, "WTF _startingTrafficRoute is null");
            return false;
        }

        if (route.RouteType == RouteType.Predefined &&
            (currentGroupOnPath + 1 >= route.groups.Count || route.groups[currentGroupOnPath + 1].Disabled))
        {
            return false;
        }

        return GetNextGroups() is { Count: > 0 };
    }

    public override TrafficPointData? GetNextPoint()
    {
        if (HasNextPoint())
            return PointCopies.Take(currentGroup!.points[++CurrentPointId]);

        if (!HasNextGroup() || nextCrossroadDirection < 0)
            return null;

        var next = GetNextGroups()!;
        if (nextCrossroadDirection >= next.Count)
        {
            Log.ErrorFormat(this, "CAR MESSED UP {0} {1} {2}", nextCrossroadDirection, currentGroup!.Name, Car.Name);
            Log.ErrorFormat(this, "DESPAWNIG CAR {0}", Car.Name);
            TrafficManager.Instance?.DisableVehicle(Car, true);
            return null;
        }

        return Enter(next[nextCrossroadDirection]);
    }

    public override bool HasGreenLight()
    {
        if (nextCrossroadDirection == -1)
            Car.GetCrossRoadDirection(GetNextGroups());

        if (GetCurrentGroup() is not { } lane)
            return false;

        if (lane.stopSign && Car.CheckForSign)
        {
            (Car.CheckForSign, Car.Sign, Car.SignTime) = (false, true, 0);
            LeaveLastCrossing();
            return false;
        }

        if (Car.Sign)
            return false;

        if (lane.crossing.Alive() is not { } crossing)
            return true;

        if (lastCrossing != crossing)
            LeaveLastCrossing();

        lastCrossing = crossing;
        return crossing.IsCrossroadFree(lane, Car);
    }

    public override int GetNextCrossroadDirection(IReadOnlyList<GroupConnection> list)
    {
        if (StartingTrafficRoute is { RouteType: RouteType.Predefined } route)
        {
            var wanted = route.groups.ElementAtOrDefault(currentGroupOnPath + 1);
            for (int i = 0; i < list.Count; i++)
            {
                if (list[i].group == wanted)
                    return nextCrossroadDirection = i;
            }

            return nextCrossroadDirection;
        }

        int least = fullLane;
        for (int i = 0; i < list.Count; i++)
        {
            var lane = list[i].group!;
            int load = LaneRoom.IsBlockedFor(Car, lane) ? fullLane : lane.ObjectsOnGroup;
            if (load < least || load == least && Chance.Game.Happens(0.5f))
                (least, nextCrossroadDirection) = (load, i);
        }

        return nextCrossroadDirection;
    }

    public override Direction GetCrossroadDirection(CrossroadSide nextSide)
    {
        if (GetCurrentGroup() is not { crossing: not null } lane)
            return Direction.None;

        switch (((int)nextSide - (int)lane.incomingSide) & 3)
        {
            case 1:
                return Direction.Right;
            case 2:
                return Direction.Straight;
            case 3:
                return Direction.Left;
            default:
                Log.ErrorFormat(lane, "Undefined direction {0}   {1}  {2}", lane.incomingSide, nextSide, this);
                return Direction.None;
        }
    }

    public override void NoticeRoadEnd()
    {
        if (StartingTrafficRoute != null && StartingSpawnPoint != null)
            onPathEnd?.Invoke(Car, StartingTrafficRoute, StartingSpawnPoint);
    }

    public override void SetTriggeredStartEvent()
    {
        StopWaiting();
        triggers = TrafficManager.Instance;
        if (triggers != null)
            triggers.GroupTriggered += OnGroupTriggered;
    }

    /// <summary>Takes the way over the next crossing, and all behind it, back out of the car's list.</summary>
    /// <returns>So many lanes.</returns>
    public int StepBack(List<TrafficPointData> route)
    {
        int first = route.FindIndex(static point => point is { newGroup: true, crossing: not null }), lanes = 0;
        var (last, next) = (route[first - 1], route[first].groupId);
        for (int i = route.Count - 1; i >= first; i--)
        {
            lanes += route[i].newGroup ? 1 : 0;
            PointCopies.Return(route[i]);
            route.RemoveAt(i);
        }

        (currentGroup, CurrentPointId) = (TrafficManager.Instance!.trafficGroups[last.groupId], last.pointId);
        currentGroupOnPath -= lanes;
        var ways = currentGroup.NextGroups;
        for (nextCrossroadDirection = 0; ways[nextCrossroadDirection].group!.GroupId != next;)
            nextCrossroadDirection++;

        Count();
        return lanes;
    }

    /// <summary>Takes the next lane that lies most nearly before the car: it was pushed past the turn that it wanted.</summary>
    public void TurnWhereItLooks()
    {
        if (StartingTrafficRoute is { RouteType: RouteType.Predefined } || GetNextGroups() is not { Count: > 0 } ways)
            return;

        float best = float.MaxValue;
        for (int i = 0; i < ways.Count; i++)
        {
            float turned = Maths.Angle(Car.Transform.Forward, ways[i].group!.points[0].cachedGlobalPosition - Car.CarPosition);
            if (turned < best)
                (best, nextCrossroadDirection) = (turned, i);
        }

        Car.CarTurnDirection = GetCrossroadDirection(ways[nextCrossroadDirection].group!.outgoingSide);
    }

    public override void OnDisableVehicle()
    {
        nextCrossroadDirection = -1;
        StopWaiting();
        LeaveLastCrossing();
        lastCrossing = null;
        currentGroup = null;
        Count();
    }

    /// <summary>A car that is switched off, by the pool or by a rewind, is on no lane.</summary>
    protected override void Switched(bool on) => Count();

    protected override void Destroyed() => StopWaiting();

    private TrafficPointData Enter(GroupConnection connection)
    {
        var left = currentGroup!;
        currentGroup = connection.group!;
        Count();
        currentGroupOnPath++;
        (CurrentPointId, nextCrossroadDirection) = (0, -1);
        Car.CheckForSign = true;

        var point = PointCopies.Take(currentGroup.points[0]);
        (point.newGroup, point.crossing, point.transitionLength) = (true, left.crossing, connection.transitionLength);
        // A connection knows one control point, whatever its kind.
        point.transitionType = connection.transitionType == TransitionType.Line ? TransitionType.Line : TransitionType.CurveBezier2;
        point.curvePoint1 = left.Transform.Position + connection.curvePoint;
        return point;
    }

    private void OnGroupTriggered(int id)
    {
        if (GetCurrentGroup() != null && StartingTrafficRoute != null &&
            triggers?.trafficRoute?.routes.ElementAtOrDefault(id) == StartingTrafficRoute)
        {
            Car.Triggered = true;
        }
    }

    private void StopWaiting()
    {
        if (triggers != null)
            triggers.GroupTriggered -= OnGroupTriggered;

        triggers = null;
    }

    private void LeaveLastCrossing()
    {
        if (lastCrossing.Alive() is not { } crossing)
            return;

        lastCrossing = null;
        crossing.RemoveCarFromCrossRoad(Car);
        crossing.RemoveCarFromWaiting(Car);
    }

    private void Count()
    {
        var lane = IsWorking ? GetCurrentGroup() : null;
        if (lane == countedOn)
            return;

        if (countedOn.Alive() is { } last)
            last.ObjectsOnGroup--;

        if (lane != null)
            lane.ObjectsOnGroup++;

        countedOn = lane;
    }
}
