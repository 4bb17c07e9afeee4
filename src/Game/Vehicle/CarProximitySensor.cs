using VirovovIror.Cameras;

namespace VirovovIror.Vehicles;

/// <summary>Marks a side of the vehicle; cameras look at it.</summary>
public class CarProximitySensor : Component
{
    public RelativeCameraPosition relativePosition;
}
