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

    /// <summary>A sign of this kind can be seen now.</summary>
    public bool Shows(Predicate<MRObjectDetectedOnRadar> isWanted)
    {
        var pointers = World.Single<MRMap>()?.OnMapPointers ?? [];
        for (int i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].ObjectPointed is { } thing && isWanted(thing) && PlaceOf(pointers, i, Area.Size) != null)
                return true;
        }

        return false;
    }

    /// <summary>The sign of a goal stands within so many units of a place on the map.</summary>
    public bool Covers(Vector2 place, Vector2 reach)
    {
        var pointers = World.Single<MRMap>()?.OnMapPointers ?? [];
        for (int i = 0; i < pointers.Count; i++)
        {
            if (pointers[i].ObjectPointed is { alwaysShowOnRadar: true } && PlaceOf(pointers, i, Area.Size) is { } sign
                && MathF.Abs(sign.X - place.X) < reach.X && MathF.Abs(sign.Y - place.Y) < reach.Y)
                return true;
        }

        return false;
    }

    protected override void Paint(Painter painter, Vector2 size)
    {
        if (World.Single<MRMap>() is not { } plane)
            return;

        for (int i = 0; i < plane.OnMapPointers.Count; i++)
        {
            if (PlaceOf(plane.OnMapPointers, i, size) is { } place)
                plane.OnMapPointers[i].Paint(painter, size / 2 + place, map!);
        }
    }

    /// <summary>Units from the middle; null: it is not seen.</summary>
    private Vector2? PlaceOf(IReadOnlyList<MRRadarPointer> pointers, int index, Vector2 size)
    {
        map ??= Object.GetInParents<ITownMap>(inactiveToo: true);
        var pointer = pointers[index];
        if (map == null || pointer is not { IsShown: true, ObjectPointed.alwaysShowOnRadar: var isGoal } || goalsOnly && !isGoal)
            return null;

        var place = map.Place(pointer.Transform.Position);
        var away = Vector2.Abs(place) - size / 2 + new Vector2(isGoal ? border : -overhang);
        return away.X > 0 || away.Y > 0 || isGoal && IsCovered(pointers, index, place) ? null : place;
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
