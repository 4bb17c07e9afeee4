using GameStateRecording;
using Kerbline.Engine.Physics;

namespace VirovovIror.Scoring;

/// <summary>
/// Whoever leans on a wall touches it again and again, for it pushes him off a little. All that is one touch, until he has been away from it.
/// </summary>
internal sealed class LastTouch
{
    /// <summary>Metres from the wall, and metres along it: there another thing may stand.</summary>
    private const float away = 0.5f, along = 4;

    /// <summary>The place on him, in the world, and where the wall pushes. Nobody: it has ended.</summary>
    private (Transform? Toucher, Vector3 OwnPlace, Vector3 Place, Vector3 Normal) touch;

    public bool GoesOn => touch.Toucher is { IsAlive: true };

    public void KeepIn(SettingsRecorder memory) => memory.Remember(() => touch, then => touch = then);

    public void Begin(in Contact contact)
    {
        var toucher = contact.Own.Transform;
        var (place, normal) = contact.Points.IsEmpty ? (toucher.Position, Vector3.Zero) : (contact.Points[0].Place, contact.Points[0].Normal);
        touch = (toucher, toucher.PointToLocal(place), place, normal);
    }

    public void Forget() => touch = default;

    public void Step()
    {
        if (touch.Toucher.Alive() is not { } toucher)
            return;

        var way = toucher.PointToWorld(touch.OwnPlace) - touch.Place;
        if (Vector3.Dot(way, touch.Normal) > away || way.LengthSquared() > along * along)
            Forget();
    }
}
