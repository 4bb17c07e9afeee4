using Kerbline.Content.Look;
using Kerbline.Content.Screens.Kit;
using Kerbline.Engine.Interface;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Screens.Hud;

/// <summary>
/// Shows on a map where the player has to go: to the next gate that can be seen, and where his way ends. Where the map is near enough to
/// show the place itself, no sign covers it.
/// </summary>
public sealed class MapMarks : Behaviour
{
    /// <summary>Units for a metre from which on a parking place is seen.</summary>
    private const float near = 3;

    private ITownMap? map;

    public GPSMarker gate = null!;
    public GPSMarker halt = null!;
    public GPSMarker parking = null!;
    public GPSMarker chosen = null!;

    /// <param name="map">On which they lie.</param>
    /// <param name="make">Makes a coloured disc.</param>
    public static void Add(Area map, Func<string, GPSMarker> make) => map.Object.Add<MapMarks>(marks =>
    {
        marks.gate = Sign("Gate", Icons.Finish);
        marks.halt = Sign("Halt", Icons.StopSign);
        marks.chosen = Sign("Chosen place", Icons.Destination);
        marks.parking = Disc("Parking place");
        float size = marks.parking.Area.Size.X;
        marks.parking.Area.Text(Caption.Plain("P"), TextStyles.Strong(size * 0.74f), Palette.Ink).Centred(size / 2, size / 2, size).Live = true;

        GPSMarker Sign(string name, Outline icon)
        {
            var mark = Disc(name);
            mark.Area.Icon(icon, Palette.Ink, 2.4f).Covering(new Margins(mark.Area.Size.X * 0.18f)).Live = true;
            return mark;
        }

        GPSMarker Disc(string name)
        {
            var disc = make(name);
            disc.Object.Active = false;
            return disc;
        }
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
