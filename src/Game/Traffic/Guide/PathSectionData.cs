namespace VirovovIror.Traffic;

/// <summary>A piece of lane between two neighbouring points, and the best one against the driving direction.</summary>
public record struct PathSectionData
{
    public TrafficPointData? closestPoint;
    public TrafficPointData? closestNextPoint;
    public TrafficPointData? closestPointUpstream;
    public TrafficPointData? closestNextPointUpstream;

    /// <summary>The nearest candidate runs against the driving direction.</summary>
    public bool upstream;

    /// <summary>Infinite without a find.</summary>
    public float closestDistance;
    public float closestUpstreamDistance;
}
