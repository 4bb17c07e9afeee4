namespace VirovovIror.Traffic;

/// <summary>Kind of a lane.</summary>
public enum PointType
{
    Control = 0,
    Traffic = 1,
    GPS = 2,
    Pavement = 3,
    PavementConnector = 4,
}
