using Kerbline.Engine.Physics;

namespace VirovovIror.Multiplayer;

/// <summary>What another player's game tells of a crash with something that this one moves. It may tell anything.</summary>
internal static class Blow
{
    /// <summary>Seconds in which blows of one player count once.</summary>
    public const float Same = 1;

    /// <summary>m/s that a crash makes of a standing car at most.</summary>
    private const float hardest = 20;

    /// <summary>It pushes along the road, and only where the body is.</summary>
    /// <param name="impulse">Newton seconds.</param>
    public static void Hit(Body body, Vector3 impulse, Vector3 place)
    {
        var bounds = BoundsOf(body);
        impulse.Y = 0;
        float strength = impulse.Length(), most = hardest * body.Mass;
        body.AddImpulseAt(strength > most ? impulse * (most / strength) : impulse, Vector3.Clamp(place, bounds.Min, bounds.Max));
    }

    /// <summary>Round all of it that is solid.</summary>
    public static Bounds BoundsOf(Body body)
    {
        var bounds = new Bounds(body.Position, Vector3.Zero);
        foreach (var collider in body.Colliders)
        {
            if (!collider.IsVolume)
                bounds = bounds.Including(collider.Bounds);
        }

        return bounds;
    }
}
