using VirovovIror.Levels;

namespace VirovovIror.Waypoints;

/// <summary>How the route of a level is to be driven. A level without one gets the usual.</summary>
public class WaypointGroup : LevelElement
{
    public int showWaypointsAhead = 2;
    public VisitMode visitMode;
    public bool isClosed;
    public int id = -1;

    public int ID => id;

    public bool IsClosed => isClosed;

    public IReadOnlyList<Waypoint> Points => WaypointManager.Instance?.Waypoints ?? [];

    public Vector3 Center => Transform.Position;

    protected override void Started() => WaypointManager.Instance?.RegisterGroup(this);

    protected override void ElementParametersSaving()
    {
        base.ElementParametersSaving();
        elementParameters!["groupID"] = id;
        elementParameters["isClosed"] = isClosed;
        elementParameters["showWaypointsAhead"] = showWaypointsAhead;
        elementParameters["visitMode"] = visitMode;
    }

    protected override void ElementParametersLoaded()
    {
        base.ElementParametersLoaded();
        id = elementParameters.Read("groupID", id);
        isClosed = elementParameters.Read("isClosed", isClosed);
        showWaypointsAhead = elementParameters.Read("showWaypointsAhead", showWaypointsAhead);
        visitMode = elementParameters.Read("visitMode", visitMode);
    }
}

public enum VisitMode
{
    OrderedRequireAll = 0,

    /// <summary>Driving on to the next gate passes the present one over.</summary>
    OrderedAllowSkipping = 1,
}
