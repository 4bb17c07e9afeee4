using Kerbline.Engine.Interface;

namespace VirovovIror.Traffic;

/// <summary>On the picture of a map, which has the world's origin at its own: a tap leads the guide to the nearest road there.</summary>
public class GPSMapGetTarget : Behaviour, IClickTarget
{
    /// <summary>Units of the map for one metre.</summary>
    public float multipler = 0.5f;

    public void Clicked(Pointer pointer)
    {
        if (TrafficGPS.Instance is not { } guide || Object.Get<Area>() is not { } map || !map.Contains(pointer.Position))
            return;

        var place = map.ToLocal(pointer.Position) / multipler;
        if (guide.FindClosestTrafficPointsWithIntersect(new Vector3(place.X, 0, place.Y), false).closestPoint is { } point)
            guide.SetTargetPoint(point, true);
    }
}
