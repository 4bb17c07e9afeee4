namespace VirovovIror.Vehicles;

/// <summary>Which kind of head lamps a computer can afford.</summary>
public class Headlights
{
    public LightsType Type { get; set; }
}

public enum LightsType
{
    Point = 0,
    Spotlight = 1,
    Fake = 2,
}
