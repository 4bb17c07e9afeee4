namespace VirovovIror.Traffic;

/// <summary>Knows whether the car can be seen, and takes a crashed one away once it cannot.</summary>
public class TrafficCarBody : Behaviour
{
    public bool visible;
}
