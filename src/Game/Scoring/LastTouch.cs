using Kerbline.Engine.Physics;

namespace VirovovIror.Scoring;

/// <summary>
/// Whoever leans on a wall touches it again and again, for it pushes him off a little. All that is one touch, until he has been away from it.
/// </summary>
internal sealed class LastTouch
{
    /// <summary>Metres from the wall, and metres along it: there another thing may stand.</summary>
    private const float away = 0.5f, along = 4;

    private Transform? toucher;
    private Vector3 ownPlace;
    private Vector3 place;
    private Vector3 normal;

    public bool GoesOn => toucher is { IsAlive: true };

    public void Begin(in Contact contact)
    {
        toucher = contact.Own.Transform;
        (place, normal) = contact.Points.IsEmpty ? (toucher.Position, Vector3.Zero) : (contact.Points[0].Place, contact.Points[0].Normal);
        ownPlace = toucher.PointToLocal(place);
    }

    public void Forget() => toucher = null;

    public void Step()
    {
        if (toucher.Alive() is not { } known)
            return;

        var way = known.PointToWorld(ownPlace) - place;
        if (Vector3.Dot(way, normal) > away || way.LengthSquared() > along * along)
            Forget();
    }
}
