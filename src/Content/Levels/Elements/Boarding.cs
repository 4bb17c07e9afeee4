using Kerbline.Content.Missions;
using Kerbline.Engine.Physics;
using VirovovIror.Levels;
using VirovovIror.Waypoints;

namespace Kerbline.Content.Levels.Elements;

/// <summary>
/// Somebody or something waits beside a stop and comes aboard while the vehicle stands there, one after the other. Who drives off
/// too early leaves them all behind. Parameter "stop": index of the stop on the route.
/// </summary>
internal sealed class Boarding : LevelElement
{
    /// <summary>Metres to the vehicle.</summary>
    private const float Way = 1.3f;

    private readonly List<(Transform Figure, Vector3 Place)> waiting = [];
    private Waypoint? stop;
    private int index;
    private float held;
    private float shown;

    /// <summary>So many of the first objects below this one only look on.</summary>
    public int staying;

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        index = elementParameters.Read("stop", 0);
    }

    protected override void Started()
    {
        base.Started();
        for (int i = staying; i < Transform.ChildCount; i++)
            waiting.Add((Transform.Child(i), Transform.Child(i).LocalPosition));
    }

    protected override void Frame()
    {
        if ((stop = stop.Alive() ?? FindStop()) == null)
            return;

        float share = stop is BusStop doors ? doors.Boarded : Share((Checkpoint)stop);
        if (share == shown)
            return;

        shown = share;
        for (int i = 0; i < waiting.Count; i++)
            Show(waiting[i].Figure, waiting[i].Place, Math.Clamp(share * waiting.Count - i, 0, 1));
    }

    private static void Show(Transform figure, Vector3 place, float gone)
    {
        figure.LocalPosition = place + Vector3.Transform(Vector3.UnitZ, figure.LocalRotation) * (gone * Way);
        figure.Object.Active = gone < 1;
        if (figure.Object.Get<Collider>() is { } body)
            body.Enabled = gone == 0; // the vehicle may stand as close to the kerb as it likes
    }

    private float Share(Checkpoint place)
    {
        held = place.IsBusIndicator ? held + Clock.Delta : 0;
        return place.IsVisited ? 1 : MathF.Min(1, held / place.checkpointTime);
    }

    private Waypoint? FindStop()
    {
        foreach (var waypoint in WaypointManager.Instance?.Waypoints ?? [])
        {
            if (waypoint.Index == index)
                return waypoint;
        }

        return null;
    }
}
