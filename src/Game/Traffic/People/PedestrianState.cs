namespace VirovovIror.Traffic;

/// <summary>What somebody in the streets is about; the words are those of <see cref="PedestrianBehaviour"/>.</summary>
public readonly record struct PedestrianState(bool Initialized, bool Crashed, float Velocity, TrafficLineGroup? CurrentGroup,
    TrafficPointData? CurrentPoint, TrafficPointData? NextPoint, int NextGroup, TrafficCrossing? LastCrossing);
