using Kerbline.Engine.Physics;

namespace VirovovIror.Vehicles;

/// <summary>A piece that a vehicle has lost. Once it lies still, cars drive through it.</summary>
public class DetachedPart : Behaviour
{
    private Body body = null!; // from Started on
    private bool isAtRest;

    public void Pause(bool isPaused)
    {
        body.IsKinematic = isPaused;
        if (isPaused)
            body.Sleep();
        else
            body.Wake();
    }

    protected override void Started() => body = Object.Get<Body>()!;

    protected override void PhysicsStep()
    {
        if (isAtRest || !body.IsAsleep)
            return;

        isAtRest = true;
        (body.HasGravity, body.Touches) = (false, false);
        Object.Get<Collider>()?.Enabled = false;
        body.Sleep(); // that has woken it, and the weight of one step would let it sink for ever
    }
}
