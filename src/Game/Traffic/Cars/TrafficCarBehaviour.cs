using Kerbline.Engine.Physics;

namespace VirovovIror.Traffic;

/// <summary>A traffic car: steers, drives and brakes itself along the lanes.</summary>
public class TrafficCarBehaviour : TrafficClientBase
{
    /// <summary>Pool to which it belongs.</summary>
    public TrafficVehicleType vehicleType;

    /// <summary>The way it knows; the first is the point passed last.</summary>
    public List<TrafficPointData> Route { get; } = [];

    /// <summary>On the same object; knows where on the lanes the car is.</summary>
    public RouteWrapperBase? RouteWrapper { get; set; }

    /// <summary>Whoever keeps it from entering a crossing.</summary>
    public TrafficCarBehaviour? WaitingFor { get; set; }

    public Body? CarRigidbody { get; set; }

    public bool Initialized { get; set; }

    public bool Crashed { get; set; }

    /// <summary>Waits for a trigger of the level.</summary>
    public bool TriggeredStart { get; set; }

    public bool Triggered { get; set; }

    /// <summary>Puts it on its wrapper's place and starts it.</summary>
    /// <param name="triggered">It waits for its route's trigger.</param>
    public virtual void Init(bool triggered) => throw new NotImplementedException();

    /// <summary>Off all crossings; the manager pools it afterwards.</summary>
    public virtual void DisableCar() => throw new NotImplementedException();

    /// <summary>After its values were put back to an earlier time.</summary>
    public virtual void InitAfterTimeRewind() => throw new NotImplementedException();

    /// <summary>The crossing lets it go.</summary>
    public virtual void NotifyIsGreenLight() => throw new NotImplementedException();
}
