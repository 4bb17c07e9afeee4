using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>Shows the dots of the radar along the edge of the small map: where the player has to go when it lies beyond.</summary>
public class RadarRim : Widget
{
    private readonly List<Vector2> taken = [];
    private GPSCameraPlayer? map;

    public RadarRim() => (TakesPointer, Live) = (false, true);

    /// <summary>Units between the edge and the dots.</summary>
    public float border;

    /// <summary>Units between two dots; of nearer ones only the last is shown, and none where a goal stands on the map itself.</summary>
    public float room = 34;

    /// <summary>Of the same map.</summary>
    public GPSMiniMap signs = null!;

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<GPSCameraPlayer>(inactiveToo: true);
        if (map == null || World.Single<MRRadar>() is not { } radar)
            return;

        taken.Clear();
        for (int i = radar.RadarDots.Count - 1; i >= 0; i--)
        {
            var dot = radar.RadarDots[i];
            if (PlaceOf(dot, radar, map, size) is not { } place || signs.Covers(place, new Vector2(room)) || IsTaken(place))
                continue;

            dot.Paint(painter, size / 2 + place, map);
            taken.Add(place);
        }
    }

    private bool IsTaken(Vector2 place)
    {
        foreach (var other in taken)
        {
            if (Vector2.Distance(other, place) < room)
                return true;
        }

        return false;
    }

    /// <summary>Null: it is not seen, or the map itself shows it.</summary>
    private Vector2? PlaceOf(MRRadarPointer dot, MRRadar radar, GPSCameraPlayer view, Vector2 size)
    {
        if (dot is not { IsShown: true, ObjectPointed: { } thing })
            return null;

        var (most, place) = (size / 2 - new Vector2(border), view.Place(thing.Transform.Position));
        if (MathF.Abs(place.X) <= most.X && MathF.Abs(place.Y) <= most.Y)
            return null;

        var far = view.playerPlace + radar.PlaceOf(dot) / radar.mapScale * (size.X + size.Y);
        return GPSMarker.Limit(far, view.playerPlace, most);
    }
}
