using VirovovIror.Traffic;

namespace Kerbline.Game.Tests.Traffic.Crossings;

/// <summary>A car without physics: it rolls at one speed, keeps its lane and its distance, and asks the crossing like all others.</summary>
internal sealed class ModelCar : TrafficCarBehaviour
{
    /// <summary>Metres to the stop line; below 0 it is on the crossing.</summary>
    public float Way { get; set; }

    public bool HasAsked { get; private set; }

    public bool MayGo { get; private set; }

    /// <summary>Seconds since it asked.</summary>
    public float Waited { get; set; }

    public ModelWay Path => (ModelWay)RouteWrapper!;

    public static ModelCar Make()
    {
        var home = new SceneObject("Car");
        var car = home.Add<ModelCar>();
        car.RouteWrapper = home.Add<ModelWay>();
        return car;
    }

    public void Enter(TrafficLineGroup lane, float way, TrafficLineGroup next)
    {
        (Path.Current, Path.Next, Way) = (lane, next, way);
        (HasAsked, MayGo, Waited) = (false, false, 0);
        CarTurnDirection = TrafficUtils.GetTurnDirectionFromCrossroad(lane, next);
        Place();
    }

    public void Place() => CarPosition = Path.Current!.points[^1].cachedGlobalPosition + new Vector3(0, 0, Way);

    public void Ask(TrafficCrossing crossing)
    {
        HasAsked = true;
        if (crossing.IsCrossroadFree(Path.Current!, this))
            NotifyIsGreenLight();
    }

    public override void NotifyIsGreenLight()
    {
        MayGo = true;
        (Path.Current, Path.Next) = (Path.Next, null);
    }
}

internal sealed class ModelWay : RouteWrapperTraffic_v2
{
    public TrafficLineGroup? Current { get; set; }

    public TrafficLineGroup? Next { get; set; }

    public override TrafficLineGroup? GetCurrentGroup() => Current;

    public override TrafficLineGroup? GetNextGroup() => Next;
}
