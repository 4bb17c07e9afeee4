using Kerbline.Engine.Physics;

namespace VirovovIror.Multiplayer;

/// <summary>What another player's game tells of a crash with something that this one moves. It may tell anything.</summary>
internal static class Blow
{
    /// <summary>Seconds in which blows of one player count once.</summary>
    public const float Same = 1;

    /// <summary>m/s that a crash makes of a standing car at most.</summary>
    private const float hardest = 20;

    /// <summary>It pushes along the road, and only where the body is; whatever is as fast already gets no faster. How many m/s it has given.</summary>
    /// <param name="impulse">Newton seconds.</param>
    /// <param name="most">m/s.</param>
    public static float Hit(Body body, Vector3 impulse, Vector3 place, float most = hardest)
    {
        impulse.Y = 0;
        var direction = Maths.Normalized(impulse);
        float missing = Math.Max(0, hardest - Vector3.Dot(body.Velocity, direction)), push = Math.Min(impulse.Length() / body.Mass, Math.Min(missing, most));
        var bounds = BoundsOf(body);
        place = Vector3.Clamp(place, bounds.Min, bounds.Max);
        place.Y = (body.Position + Vector3.Transform(body.CentreOfMass, body.Rotation)).Y; // or it would roll over
        body.AddImpulseAt(direction * (push * body.Mass), place);
        return push;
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
