using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>How a ground feels to a tyre.</summary>
public class MyPhysicMaterial
{
    public Surface? physicMaterial;
    public float grip = 1;
    public float rollingFriction = 0.018f;
    public float staticFriction = 1;
    public bool isSkidSmoke = true;
    public bool isSkidMark = true;
    public bool isDirty;
    public CarDynamics.SurfaceType surfaceType;
}
