namespace Garage;

/// <summary>One of the vehicles that pass by.</summary>
public class GarageCarObject : Component
{
    public Transform[] wheels = [];

    /// <summary>Metres.</summary>
    public float wheelRadius = 0.33f;
}
