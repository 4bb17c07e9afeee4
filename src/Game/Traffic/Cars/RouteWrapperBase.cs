namespace VirovovIror.Traffic;

/// <summary>Hands a car its way over the lanes, point by point, and asks the crossings for it.</summary>
public abstract class RouteWrapperBase : Behaviour
{
    /// <summary>The crossing it last asked, or is on.</summary>
    public TrafficCrossing? lastCrossing;

    /// <summary>Index into the lane's <see cref="TrafficLineGroup.NextGroups"/>; -1: not decided.</summary>
    public int nextCrossroadDirection = -1;

    /// <summary>Place in the lanes of a predefined route.</summary>
    public int currentGroupOnPath;

    /// <summary>On the same object.</summary>
    protected TrafficCarBehaviour Car => car ??= Object.Get<TrafficCarBehaviour>()!;

    private TrafficCarBehaviour? car;

    /// <summary>The last point it has handed out, as the lane has it.</summary>
    public abstract TrafficPointData? GetCurrentPoint();

    /// <summary>A copy that the car may change and gives back. Null: the way ends here, or the turn is not decided.</summary>
    public abstract TrafficPointData? GetNextPoint();

    /// <summary>Puts it on a lane.</summary>
    /// <param name="pointData">Where.</param>
    /// <param name="currentGroup">Null: the one that the point names.</param>
    public abstract void InitRoute(TrafficPointData pointData, TrafficLineGroup? currentGroup);

    public virtual IReadOnlyList<GroupConnection>? GetNextGroups() => null;

    /// <summary>In the same lane.</summary>
    public abstract bool HasNextPoint();

    public virtual bool HasNextGroup() => false;

    /// <summary>Nobody has to be asked at the end of the lane.</summary>
    public virtual bool LeadsOnFreely => false;

    /// <summary>Asks whether the car may leave its lane. No: it stops, and is told when it may.</summary>
    public virtual bool HasGreenLight() => false;

    /// <summary>Chooses one of them.</summary>
    public virtual int GetNextCrossroadDirection(IReadOnlyList<GroupConnection> list) => 0;

    /// <summary>The car has stopped for good.</summary>
    public abstract void NoticeRoadEnd();

    /// <summary>Off all crossings and lanes.</summary>
    public abstract void OnDisableVehicle();

    /// <summary>The car waits until its route is triggered.</summary>
    public abstract void SetTriggeredStartEvent();

    /// <summary>The turn that leads to this side of the crossing.</summary>
    public abstract Direction GetCrossroadDirection(CrossroadSide nextSide);

    /// <summary>The car has passed it; others may go.</summary>
    public void RemoveFromCrossroad(TrafficCrossing? crossing)
    {
        if (crossing == null || lastCrossing != crossing || !Car.OnCrossroad)
            return;

        Car.CarTurnDirection = Direction.None;
        lastCrossing = null;
        crossing.RemoveCarFromCrossRoad(Car);
    }
}
