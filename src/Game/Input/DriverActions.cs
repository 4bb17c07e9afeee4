namespace VirovovIror.Controls;

/// <summary>
/// What the player does while driving. Each is a binding of this name: <see cref="Kerbline.Engine.Input.Bindings"/> tells its keys,
/// changes and keeps them.
/// </summary>
public static class DriverActions
{
    public const string Accelerate = "Accelerate";

    /// <summary>From standstill it drives backwards.</summary>
    public const string Brake = "Brake";
    public const string SteerLeft = "SteerLeft";
    public const string SteerRight = "SteerRight";
    public const string Handbrake = "Handbrake";

    /// <summary>Forward or reverse, without automatic gears.</summary>
    public const string Gear = "Gear";
    public const string Camera = "Camera";
    public const string Map = "Map";
    public const string Rewind = "Rewind";
    public const string Engine = "Engine";
    public const string Belt = "Belt";
    public const string Lights = "Lights";
    public const string BlinkerLeft = "BlinkerLeft";
    public const string BlinkerRight = "BlinkerRight";
    public const string Hazard = "Hazard";
    public const string Wipers = "Wipers";
    public const string Horn = "Horn";

    /// <summary>Keeps the present speed.</summary>
    public const string CruiseControl = "CruiseControl";
    public const string SportMode = "SportMode";
    public const string Pause = "Pause";
    public const string Radio = "Radio";

    /// <summary>Of a bus that stands at its stop.</summary>
    public const string Doors = "Doors";

    // The view follows while they are held.
    public const string LookLeft = "LookLeft";
    public const string LookBack = "LookBack";
    public const string LookRight = "LookRight";
}
