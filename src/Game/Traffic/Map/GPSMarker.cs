using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>A sign on a map, for a place or for something that moves.</summary>
public class GPSMarker : Element
{
    private ITownMap? map;
    private bool _initialized;

    /// <summary>It turns with what it follows.</summary>
    public bool applyRotation;

    /// <summary>False: it only moves when it is told to.</summary>
    public bool constantUpdate = true;

    /// <summary>
    /// Half the width and height of the room in which it stays, in units from the middle. What lies farther off is shown on the edge, in its
    /// direction from <see cref="seenFrom"/>. Zero: it may lie anywhere.
    /// </summary>
    public Vector2 maxDistance;

    /// <summary>Units from the middle of the map.</summary>
    public Vector2 seenFrom;

    /// <summary>Null: it stays at <see cref="targetPosition"/>.</summary>
    public Transform? followTarget;

    /// <summary>In the world.</summary>
    public Vector3 targetPosition;

    /// <summary>Units of the map for a metre.</summary>
    public float modifier => map?.Scale ?? 1;

    public void SetTargetPosition(Vector3 position)
    {
        (followTarget, targetPosition) = (null, position);
        UpdateMarker();
    }

    public void SetTarget(Transform target)
    {
        followTarget = target;
        UpdateMarker();
    }

    public void UpdateMarker()
    {
        map ??= Object.GetInParents<ITownMap>(inactiveToo: true);
        if (map == null)
            return;

        if (!_initialized)
        {
            _initialized = true;
            Initialize();
        }

        if (followTarget.Alive() is { } target)
        {
            targetPosition = target.Position;
            if (applyRotation)
                Transform.LocalAngles = new Vector3(0, 0, -map.TurnOf(target));
        }

        var place = map.Place(targetPosition);
        Area.Position = maxDistance == Vector2.Zero ? place : Limit(place, seenFrom, maxDistance);
    }

    /// <summary>Once, when its map is known and before it is placed.</summary>
    protected virtual void Initialize() { }

    protected override void LateFrame()
    {
        if (constantUpdate)
            UpdateMarker();
    }

    /// <summary>A place on a map, or the point of its edge in the same direction.</summary>
    /// <param name="place">Units from the middle.</param>
    /// <param name="seenFrom">The same.</param>
    /// <param name="most">Half the width and height.</param>
    internal static Vector2 Limit(Vector2 place, Vector2 seenFrom, Vector2 most)
    {
        var way = place - seenFrom;
        return seenFrom + way * MathF.Min(ShareInside(way.X, seenFrom.X, most.X), ShareInside(way.Y, seenFrom.Y, most.Y));
    }

    /// <summary>How much of a way stays within so many units of the middle.</summary>
    private static float ShareInside(float way, float start, float most)
    {
        float room = way > 0 ? most - start : most + start;
        return MathF.Abs(way) > room ? room / MathF.Abs(way) : 1;
    }
}
