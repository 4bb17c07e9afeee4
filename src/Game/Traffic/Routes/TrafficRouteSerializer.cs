using VirovovIror.Levels;

namespace VirovovIror.Traffic;

/// <summary>Brings a level's own routes and closed lanes into its scenery. What the level leaves out stays as the scenery has it.</summary>
public class TrafficRouteSerializer : LevelElement
{
    private const string routeKey = "route", disabledKey = "disabled";

    /// <summary>Null: the one on the same object, else that of the scenery.</summary>
    public TrafficRouteContainer? RouteContainer
    {
        get => field.Alive() ?? Object.Get<TrafficRouteContainer>() ?? World.Single<TrafficRouteContainer>();
        set;
    }

    protected override void ElementParametersSaving()
    {
        if (RouteContainer is not { } container)
            return;

        elementParameters![routeKey] = container.routes;
        elementParameters[disabledKey] = container.disabledGroups;
    }

    protected override void ElementParametersLoaded()
    {
        if (RouteContainer is not { } container)
            return;

        container.routes = elementParameters.Read(routeKey, container.routes);
        container.disabledGroups = elementParameters.Read(disabledKey, container.disabledGroups);
        var closed = container.disabledGroups.ToHashSet(StringComparer.Ordinal);
        foreach (var lane in World.FindAll<TrafficLineGroup>())
            lane.Disabled = closed.Contains(lane.GUID);
    }
}
