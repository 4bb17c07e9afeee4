using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>The signs on the map on which it lies: all that <see cref="MRMap"/> has a pointer for.</summary>
public class GPSMiniMap : Widget
{
    /// <summary>Units by which a sign may reach beyond the place where it stands.</summary>
    private const float overhang = 24;

    private ITownMap? map;

    public GPSMiniMap() => (TakesPointer, Live) = (false, true);

    /// <summary>Without what the player only sees from near, such as cars.</summary>
    public bool goalsOnly;

    /// <summary>Units from the edge within which <see cref="RadarRim"/> shows the goals.</summary>
    public float border;

    /// <summary>Units between two goals; of nearer ones only the last is shown.</summary>
    public float room = 38;

    protected override void Paint(Painter painter, Vector2 size)
    {
        map ??= Object.GetInParents<ITownMap>(inactiveToo: true);
        if (map == null || World.Single<MRMap>() is not { } plane)
            return;

        var paper = new Rect(-size.X / 2, -size.Y / 2, size.X, size.Y);
        var (seen, inside) = (paper.Inset(-overhang), paper.Inset(border));
        var pointers = plane.OnMapPointers;
        for (int i = 0; i < pointers.Count; i++)
        {
            if (pointers[i] is not { IsShown: true, ObjectPointed.alwaysShowOnRadar: var isGoal } pointer || goalsOnly && !isGoal)
                continue;

            var place = map.Place(pointer.Transform.Position);
            if (isGoal ? inside.Contains(place) && !IsCovered(pointers, i, place) : seen.Contains(place))
                pointer.Paint(painter, size / 2 + place, map);
        }
    }

    private bool IsCovered(IReadOnlyList<MRRadarPointer> pointers, int index, Vector2 place)
    {
        for (int i = index + 1; i < pointers.Count; i++)
        {
            if (pointers[i] is { IsShown: true, ObjectPointed.alwaysShowOnRadar: true } later
                && Vector2.Distance(map!.Place(later.Transform.Position), place) < room)
            {
                return true;
            }
        }

        return false;
    }
}
