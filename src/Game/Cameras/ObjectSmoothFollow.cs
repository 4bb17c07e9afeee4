namespace VirovovIror.Cameras;

/// <summary>Comes after its target, always a little late, and keeps it in sight.</summary>
public class ObjectSmoothFollow : Behaviour
{
    public Transform? target;

    /// <summary>Share of the way that it makes up in a second.</summary>
    public float damping = 5;

    protected override void PhysicsStep()
    {
        if (target.Alive() is not { } followed)
            return;

        Transform.Position = Vector3.Lerp(Transform.Position, followed.Position, Math.Clamp(Clock.Step * damping, 0, 1));
        if (Vector3.DistanceSquared(Transform.Position, followed.Position) > 0.01f)
            Transform.LookAt(followed.Position);
    }
}
