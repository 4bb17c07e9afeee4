using Kerbline.Engine.Physics;
using VirovovIror.Gameplay;

namespace VirovovIror.Vehicles;

/// <summary>Wakes all that hangs on a vehicle when play begins: what slept through the loading would hang in the air.</summary>
public class AdditionalRigidbodyHelper : Behaviour
{
    private Body[] rigidbodies = [];
    private GameManager? level;

    protected override void Created()
    {
        rigidbodies = Object.GetAllInChildren<Body>(inactiveToo: true);
        level = GameManager.Instance;
        if (level != null)
            level.LevelLoaded += WakeAll;
    }

    protected override void Destroyed() => level.Alive()?.LevelLoaded -= WakeAll;

    private void WakeAll()
    {
        foreach (var body in rigidbodies)
        {
            if (body is { IsAlive: true, IsAsleep: true })
                body.Wake();
        }
    }
}
