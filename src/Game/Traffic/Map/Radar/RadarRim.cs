using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>Shows the dots of the radar along the edge of the small map: where the player has to go when it lies beyond.</summary>
public class RadarRim : Widget
{
    private static readonly Comparison<Goal> nearestFirst = static (one, other) => one.Distance.CompareTo(other.Distance);

    private readonly List<Goal> goals = [];
    private GPSCameraPlayer? map;

    public RadarRim() => (TakesPointer, Live) = (false, true);

    /// <summary>Units between the edge and the dots.</summary>
    public float border;

    /// <summary>Units between two dots: of those that would touch only the nearest goal is shown, and none where one stands on the map itself.</summary>
    public float room = 34;

    /// <summary>Of the same map.</summary>
    public GPSMiniMap signs = null!;

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<GPSCameraPlayer>(inactiveToo: true);
        if (map == null || World.Single<MRRadar>() is not { } radar)
            return;

        goals.Clear();
        for (int i = 0; i < radar.RadarDots.Count; i++)
        {
            var dot = radar.RadarDots[i];
            if (PlaceOf(dot, radar, map, size) is var (place, distance) && !signs.Covers(place, new Vector2(room)))
                goals.Add(new Goal(dot, place, distance));
        }

        goals.Sort(nearestFirst);
        for (int i = 0; i < goals.Count; i++)
        {
            if (IsFree(i))
                goals[i].Dot.Paint(painter, size / 2 + goals[i].Place, map);
            else
                goals.RemoveAt(i--);
        }
    }

    private bool IsFree(int goal)
    {
        for (int i = 0; i < goal; i++)
        {
            if (Vector2.Distance(goals[i].Place, goals[goal].Place) < room)
                return false;
        }

        return true;
    }

    /// <summary>Null: it is not seen, or the map itself shows it.</summary>
    private (Vector2 Place, float Distance)? PlaceOf(MRRadarPointer dot, MRRadar radar, GPSCameraPlayer view, Vector2 size)
    {
        if (dot is not { IsShown: true, ObjectPointed: { } thing })
            return null;

        var (most, place) = (size / 2 - new Vector2(border), view.Place(thing.Transform.Position));
        if (MathF.Abs(place.X) <= most.X && MathF.Abs(place.Y) <= most.Y)
            return null;

        var far = view.playerPlace + radar.PlaceOf(dot) / radar.mapScale * (size.X + size.Y);
        return (GPSMarker.Limit(far, view.playerPlace, most), Vector2.Distance(place, view.playerPlace));
    }

    /// <param name="Place">Of its dot, from the middle of the map.</param>
    /// <param name="Distance">From the player, in units of the map.</param>
    private readonly record struct Goal(MRRadarPointer Dot, Vector2 Place, float Distance);
}
