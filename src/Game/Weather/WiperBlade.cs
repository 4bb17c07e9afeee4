namespace VirovovIror.Weather;

/// <summary>The rubber of a wiper, on the object that turns.</summary>
public sealed class WiperBlade : Behaviour
{
    /// <summary>Share of its length that it reaches beyond its ends.</summary>
    private const float over = 0.04f;

    /// <summary>Ends of the rubber in the metres of this object.</summary>
    public Vector3 inner, outer;

    private (Vector3 Inner, Vector3 Outer) last, now;

    /// <summary>Once a frame. False while it rests.</summary>
    public bool Move(Transform glass)
    {
        last = now;
        now = (glass.PointToLocal(Transform.PointToWorld(inner)), glass.PointToLocal(Transform.PointToWorld(outer)));
        return Vector3.DistanceSquared(last.Outer, now.Outer) > 1e-6f;
    }

    /// <summary>It has just passed this place of the glass.</summary>
    public bool Takes(Vector3 place, Vector3 outwards)
    {
        var along = now.Outer - now.Inner;
        float share = Vector3.Dot(place - now.Inner, along) / along.LengthSquared();
        return share is > -over and < 1 + over && Side(last) * Side(now) <= 0;

        float Side((Vector3 Inner, Vector3 Outer) blade) =>
            Vector3.Dot(Vector3.Cross(blade.Outer - blade.Inner, place - blade.Inner), outwards);
    }
}
