using Kerbline.Engine.Physics;
using VirovovIror.Levels;

namespace VirovovIror.Traffic;

/// <summary>When the player drives in here, the waiting cars of one route start. Once a run.</summary>
public class TrafficGroupTrigger : LevelElement
{
    private const string groupKey = "trafficGroupId";

    private int vehicleLayer;

    /// <summary>Place of the route in the <see cref="TrafficRouteContainer"/>; this value is none.</summary>
    public int trafficGroupID = -777;

    public bool wasVisited;

    public override void ResetObjectState() => wasVisited = false;

    protected override void Started() => vehicleLayer = Layers.Number(LayerNames.Vehicle);

    protected override void VolumeEntered(Collider own, Collider other)
    {
        if (wasVisited || other.Object.Layer != vehicleLayer)
            return;

        TrafficManager.Instance?.GroupTriggered?.Invoke(trafficGroupID);
        wasVisited = true;
    }

    protected override void ElementParametersSaving() => elementParameters![groupKey] = trafficGroupID;

    protected override void ElementParametersLoaded() => trafficGroupID = elementParameters.Read(groupKey, trafficGroupID);
}
