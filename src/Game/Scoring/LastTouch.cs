using GameStateRecording;
using Kerbline.Engine.Physics;

namespace VirovovIror.Scoring;

/// <summary>
/// Whoever leans on a wall or slides along a fence touches it again and again, for it pushes him off a little. All that is one touch, until he
/// has been away from it.
/// </summary>
internal sealed class LastTouch
{
    /// <summary>Metres from the wall, metres beyond its end, where another thing may stand, and between the pieces of a fence.</summary>
    private const float away = 0.5f, along = 4, gap = 0.3f;

    /// <summary>The place on him, in the world, and where the wall pushes; the wall as far as he knows it. Nobody: it has ended.</summary>
    private (Transform? Toucher, Vector3 OwnPlace, Vector3 Place, Vector3 Normal, string Wall, Bounds Extent) touch;

    public void KeepIn(SettingsRecorder memory) => memory.Remember(() => touch, then => touch = then);

    /// <summary>Whether he still touches the same wall, its next piece, or what stands right there.</summary>
    public bool GoesOnWith(in Contact contact)
    {
        if (touch.Toucher is not { IsAlive: true })
            return false;

        var wall = touch.Extent;
        if (contact.Other.Name != touch.Wall || !Extent(contact).Overlaps(wall.Expanded(2 * gap)))
            return Vector3.Distance(PlaceOf(contact), touch.Place) < along;

        Begin(contact);
        touch.Extent = touch.Extent.Including(wall); // his trailer still touches the pieces behind him
        return true;
    }

    public void Begin(in Contact contact)
    {
        var toucher = contact.Own.Transform;
        var place = PlaceOf(contact);
        touch = (toucher, toucher.PointToLocal(place), place, contact.Points.IsEmpty ? Vector3.Zero : contact.Points[0].Normal, contact.Other.Name,
            Extent(contact));
    }

    public void Forget() => touch = default;

    public void Step()
    {
        if (touch.Toucher.Alive() is not { } toucher)
            return;

        var place = toucher.PointToWorld(touch.OwnPlace);
        if (Vector3.Dot(place - touch.Place, touch.Normal) > away || !touch.Extent.Expanded(2 * along).Contains(place))
            Forget();
    }

    private static Vector3 PlaceOf(in Contact contact) => contact.Points.IsEmpty ? contact.Own.Transform.Position : contact.Points[0].Place;

    /// <summary>Land goes on for ever, so only the place counts there.</summary>
    private static Bounds Extent(in Contact contact) => contact.Other is MeshShape ? new Bounds(PlaceOf(contact), default) : contact.Other.Bounds;
}
