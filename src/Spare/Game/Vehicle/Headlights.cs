namespace VirovovIror.Vehicles;

/// <summary>Which kind of headlight a class of computers gets.</summary>
public class Headlights
{
    public LightsType Type;
}

public enum LightsType
{
    Point = 0,
    Spotlight = 1,

    /// <summary>A bright surface that lights nothing.</summary>
    Fake = 2,
}
