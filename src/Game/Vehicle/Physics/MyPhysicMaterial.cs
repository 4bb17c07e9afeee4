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

    /// <summary>How dark the track of a rolling wheel is, 0 to 1; 0: it leaves none.</summary>
    public float print;

    /// <summary>How much loose ground wheels throw up, 0 to 1.</summary>
    public float spray;

    public CarDynamics.SurfaceType surfaceType;
}
