namespace VirovovIror.Traffic;

/// <summary>Fourteen looks of traffic cars.</summary>
public enum TrafficVehicleType
{
    Car0, Car1, Car2, Car3, Car4, Car5, Car6, Car7, Car8, Car9, Car10, Car11, Car12, Car13,
}
