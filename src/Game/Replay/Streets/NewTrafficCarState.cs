using VirovovIror.Traffic;

namespace GameStateRecording;

/// <summary>What a traffic car was about, but for its place.</summary>
/// <param name="Way">The points it knew, as a piece of its <see cref="WayMemory"/>.</param>
internal readonly record struct NewTrafficCarState(CarSituation Situation, RoutePlace Place, (int From, int To) Way,
    TrafficCarVisualUpdate.Lamps Lit);
