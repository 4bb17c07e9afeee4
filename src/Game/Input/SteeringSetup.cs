using VirovovIror.Vehicles;

namespace VirovovIror.Controls;

/// <summary>The controls on the screen for one kind of vehicle.</summary>
public sealed record SteeringSetup
{
    public SteeringSetupName setupName;
    public SteeringHand defaultHand;
    public int defaultType;

    /// <summary>0 wheel, 1 buttons, 2 tilt, 3 pad, 4 wheel that is turned at its rim.</summary>
    public SteeringType[] steeringTypes = [];
}
