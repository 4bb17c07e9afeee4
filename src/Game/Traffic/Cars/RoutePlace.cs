namespace VirovovIror.Traffic;

/// <summary>Where on its route a car is, as its wrapper knows it.</summary>
/// <param name="Lane">Of the last point that the car has got.</param>
/// <param name="PointId">That point's place in the lane.</param>
/// <param name="NextDirection">See <see cref="RouteWrapperBase.nextCrossroadDirection"/>.</param>
/// <param name="LaneOnRoute">See <see cref="RouteWrapperBase.currentGroupOnPath"/>.</param>
/// <param name="LastCrossing">See <see cref="RouteWrapperBase.lastCrossing"/>.</param>
/// <param name="Route">On which it was started.</param>
/// <param name="Start">Where it was started.</param>
public readonly record struct RoutePlace(TrafficLineGroup? Lane, int PointId, int NextDirection, int LaneOnRoute,
    TrafficCrossing? LastCrossing, TrafficRoute? Route, SpawnPoint? Start);
