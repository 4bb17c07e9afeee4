namespace VirovovIror.Controls;

/// <summary>Driving values that <see cref="PlayerInput"/> knows. The last three belong to helicopters.</summary>
public static class ControlNames
{
    public const string Steer = "Steer";
    public const string Throttle = "Throttle";
    public const string Brakes = "Brakes";
    public const string HandBrake = "HandBrake";
    public const string TailRotor = "TailRotor";
    public const string CyclicUpDown = "CyclicUpDown";
    public const string CyclicLeftRight = "CyclicLeftRight";
}
