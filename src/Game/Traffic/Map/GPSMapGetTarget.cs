using Kerbline.Engine.Interface;
using VirovovIror.UI;

namespace VirovovIror.Traffic;

/// <summary>On the map window: a tap leads the guide to the nearest road there.</summary>
public class GPSMapGetTarget : Behaviour, IClickTarget
{
    public void Clicked(Pointer pointer)
    {
        if (!pointer.IsDragging && Object.GetInParents<MapModal>()?.PlaceAt(pointer.Position) is { } place)
            Lead(place);
    }

    /// <param name="place">In the world. On a car park: to where one drives in.</param>
    public void Lead(Vector3 place)
    {
        place = ParkingArea.At(place)?.entry ?? place;
        if (TrafficGPS.Instance is not { } guide
            || guide.FindClosestTrafficPointsWithIntersect(place, false) is not { closestPoint: { } start, closestNextPoint: { } end })
            return;

        bool isAtEnd = Vector3.Distance(place, end.cachedGlobalPosition) < Vector3.Distance(place, start.cachedGlobalPosition);
        guide.SetTargetPoint(isAtEnd ? end : start, true);
    }
}
