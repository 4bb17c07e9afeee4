namespace VirovovIror.Statistics;

/// <summary>Metres driven with one vehicle in runs that were won.</summary>
public class VehicleStats
{
    public string? VehicleType;
    public float Distance;
    public float DistanceReverse;

    /// <summary>In runs without a touch, both ways.</summary>
    public float DistanceClean;
}
