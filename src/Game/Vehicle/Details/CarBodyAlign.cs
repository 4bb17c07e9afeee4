using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>Lets a body lean in bends more than its hard springs do. Sits on what is seen, not on what drives.</summary>
public class CarBodyAlign : Behaviour
{
    private const float steeredLean = 5; // degrees at full lock and damping speed

    /// <summary>m/s sideways that count, and degrees for each of them.</summary>
    public float maxVerticalVelo = 10;
    public bool invert;

    /// <summary>By how the car slides; else by how it is steered.</summary>
    public bool byForce;

    /// <summary>Share of the way in a second.</summary>
    public float smoothStep = 16;

    private CarDynamics? dynamics;
    private CarController? controller;
    private Body? body;

    protected override void Started()
    {
        dynamics = Object.GetInParents<CarDynamics>();
        controller = Object.GetInParents<CarController>();
        body = Object.GetInParents<Body>();
    }

    protected override void Frame()
    {
        if (dynamics.Alive() is not { } car || body.Alive() is not { } solid)
            return;

        float side = invert ? -1 : 1;
        float slide = Math.Clamp(Vector3.Dot(Transform.Right, solid.Velocity), -maxVerticalVelo, maxVerticalVelo);
        float roll = side * (byForce ? slide * maxVerticalVelo : car.velo / car.dampAbsRoadVelo * (controller.Alive()?.steering ?? 0) * steeredLean);
        var wanted = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, roll * MathF.PI / 180);
        Transform.LocalRotation = Quaternion.Slerp(Transform.LocalRotation, wanted, Math.Clamp(Clock.Delta * smoothStep, 0, 1));
    }
}
