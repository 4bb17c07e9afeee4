using Kerbline.Engine.Physics;

namespace VirovovIror.Multiplayer;

/// <summary>
/// What others' things do to this player's car when they touch it. Another program leads them, wherever it likes, and nothing here can stop
/// them: so they give it the push of a crash and no more, never upwards, and then they pass through it for some seconds.
/// </summary>
internal sealed class Shove(Body own)
{
    /// <summary>m/s that pushes make of a standing car before they are used up, and what comes back each second: less than brakes hold.</summary>
    private const float most = 20, comesBack = 3;

    /// <summary>m/s; a crash lifts a car no faster.</summary>
    private const float climb = 1;

    private readonly List<Body> passing = [];
    private float left = most;
    private Vector3 velocity, turning;

    /// <summary>Right before bodies move.</summary>
    public void BeginStep()
    {
        (velocity, turning) = (own.Velocity, own.AngularVelocity);
        left = Math.Min(most, left + comesBack * Clock.Delta);
        if (left < most)
            return;

        for (int i = passing.Count - 1; i >= 0; i--)
        {
            if (passing[i].IsAlive && Blow.BoundsOf(passing[i]).Overlaps(Blow.BoundsOf(own)))
                continue;

            if (passing[i].IsAlive)
                own.Ignore(passing[i], false);

            passing.RemoveAt(i);
        }
    }

    /// <summary>What another program tells of a crash counts like one.</summary>
    public void Hit(Vector3 impulse, Vector3 place) => left -= Blow.Hit(own, impulse, place, left);

    /// <summary>After a step in which the two have touched.</summary>
    public void Take(in Contact contact)
    {
        if (contact.OtherBody is not { IsKinematic: true } other)
            return;

        float push = contact.Impulse / own.Mass, share = push > left ? left / push : 1;
        left = Math.Max(0, left - push);
        var now = velocity + (own.Velocity - velocity) * share;
        now.Y = Math.Min(now.Y, Math.Max(velocity.Y, climb));
        if (now != own.Velocity)
            (own.Velocity, own.AngularVelocity) = (now, turning + (own.AngularVelocity - turning) * share);

        (velocity, turning) = (own.Velocity, own.AngularVelocity);
        if (left > 0 || passing.Contains(other))
            return;

        passing.Add(other);
        own.Ignore(other);
    }
}
