using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace VirovovIror.Traffic;

/// <summary>On the map window: a tap leads the guide to the nearest road there.</summary>
public class GPSMapGetTarget : Behaviour, IClickTarget
{
    public void Clicked(Pointer pointer)
    {
        if (pointer.IsDragging || TrafficGPS.Instance is not { } guide || Object.GetInParents<MapModal>()?.PlaceAt(pointer.Position) is not { } place)
            return;

        if (guide.FindClosestTrafficPointsWithIntersect(place, false) is not { closestPoint: { } start, closestNextPoint: { } end })
            return;

        bool isAtEnd = Vector3.Distance(place, end.cachedGlobalPosition) < Vector3.Distance(place, start.cachedGlobalPosition);
        guide.SetTargetPoint(isAtEnd ? end : start, true);
    }
}
