namespace VirovovIror.Waypoints;

/// <summary>Lets gates appear and vanish in real time. A new fade of a gate ends its old one.</summary>
internal sealed class WaypointFades(Behaviour owner)
{
    private readonly Dictionary<Waypoint, FrameTask> running = [];

    public void Begin(Waypoint waypoint, float visibility, Color color, float seconds)
    {
        Forget(waypoint);
        if (waypoint.waypointVisualInstance.Alive() is { } visual && owner.IsWorking)
            running[waypoint] = owner.RunTask(Fade(waypoint, visual, visibility, color, seconds));
    }

    /// <summary>It stays as it is, or goes.</summary>
    public void Forget(Waypoint waypoint)
    {
        if (running.Remove(waypoint, out var fade))
            fade.Stop();
    }

    /// <summary>All stay as they are.</summary>
    public void Stop()
    {
        foreach (var fade in running.Values)
            fade.Stop();

        running.Clear();
    }

    private static IEnumerator<Wait> Fade(Waypoint waypoint, WaypointVisual visual, float visibility, Color color, float seconds)
    {
        double start = Clock.RealNow;
        float share;
        do
        {
            yield return Wait.Frame;
            if (!waypoint.IsAlive || !visual.IsAlive)
                yield break;

            share = seconds > 0 ? Math.Min((float)(Clock.RealNow - start) / seconds, 1) : 1;
            waypoint.SetActive(Maths.Lerp(visual.Visibility, visibility, share));
            visual.Color = Color.Lerp(visual.Color, color, share); // last: a ring that is shown lets its sparks wait anew
        }
        while (share < 1);
    }
}
