using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>Shows on a map where the player has to go: to the next gate that can be seen, and where his way ends.</summary>
public sealed class MapMarks : Behaviour
{
    private ITownMap? map;

    /// <summary>Units for a metre from which on the parking place itself is seen.</summary>
    public float near = float.PositiveInfinity;

    public GPSMarker gate = null!;
    public GPSMarker halt = null!;
    public GPSMarker parking = null!;
    public GPSMarker chosen = null!;

    /// <param name="map">On which they lie.</param>
    /// <param name="make">Makes a marker with a sign.</param>
    public static MapMarks Add(Area map, Func<MapSignKind, GPSMarker> make) => map.Object.Add<MapMarks>(marks =>
    {
        // The later lie on top.
        marks.gate = make(MapSignKind.Gate);
        marks.halt = make(MapSignKind.Halt);
        marks.chosen = make(MapSignKind.Chosen);
        marks.parking = make(MapSignKind.Parking);
        foreach (var mark in (ReadOnlySpan<GPSMarker>)[marks.gate, marks.halt, marks.chosen, marks.parking])
            mark.Object.Active = false;
    });

    protected override void Frame()
    {
        map ??= Object.GetInParents<ITownMap>();
        if (map == null)
            return;

        var next = NextGate();
        var finish = GameManager.Instance?.FinishMonitor.Alive()?.Transform.Position;
        var end = TrafficGPS.Instance?.Destination ?? finish;
        bool isParking = end == finish;
        bool isCovered = next != null && end != null && Vector2.Distance(map.Place(next.Center), map.Place(end.Value)) < gate.Area.Size.X;
        Show(gate, next is Checkpoint || isCovered ? null : next?.Center);
        Show(halt, next is Checkpoint ? next.Center : null);
        Show(parking, isParking && map.Scale < near ? end : null);
        Show(chosen, isParking ? null : end);
    }

    private static Waypoint? NextGate()
    {
        if (WaypointManager.Instance is not { VisitedAll: false } route)
            return null;

        for (int i = route.ActiveWaypointIndex; i < route.Count; i++)
        {
            if (route.Waypoints[i] is { optional: false } gate)
                return gate;
        }

        return null;
    }

    private static void Show(GPSMarker mark, Vector3? place)
    {
        mark.Object.Active = place != null;
        if (place is { } there)
            mark.targetPosition = there;
    }
}
