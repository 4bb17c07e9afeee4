using Velmorin.Networking;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <summary>A car of the traffic that all players share: the master's traffic drives it, the others see it.</summary>
public class TrafficCarWatcher : SharedWatcher
{
    /// <summary>m/s² from which on its brake lamps are lit.</summary>
    private const float braking = 0.8f;

    /// <summary>m/s below which its wheels stay as they are.</summary>
    private const float slow = 0.5f;

    private TrafficCarBehaviour carBehaviour = null!; // from Created on
    private float speed;

    /// <summary>Game time of the last one.</summary>
    private float blowTime = float.MinValue;

    /// <summary>What the others know of its blinkers.</summary>
    private (Direction Turn, bool Crashed) told = (Direction.None, false);

    protected override void Created()
    {
        base.Created();
        carBehaviour = Object.Get<TrafficCarBehaviour>() ?? throw new InvalidOperationException($"{Name} is no traffic car.");
        MultiplayerModule.RegisterTrafficCar(this);
        TrafficManager.Instance?.Adopt(carBehaviour);
        if (!view.isControlledByMe)
            Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.NetworkingViewActiveCheck, view.viewID);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        MultiplayerModule.UnregisterTrafficCar(this);
        TrafficManager.Instance?.Forget(carBehaviour);
    }

    protected override void Switched(bool on)
    {
        base.Switched(on);
        carBehaviour.IsLed = !view.isControlledByMe;
        if (carBehaviour.IsLed)
            TrafficManager.Instance?.UpdateVehicleStatus(carBehaviour, on);
    }

    protected override void Frame()
    {
        base.Frame();
        if (view.isControlledByMe && Object.Active && told != (carBehaviour.CarTurnDirection, carBehaviour.Crashed))
            TellBlinkers();
    }

    protected override void PhysicsStep()
    {
        base.PhysicsStep();
        if (!carBehaviour.IsLed)
            return;

        float now = simulatedVelocity.Length();
        if (now > slow && myRigidbody.Alive() is { } body)
        {
            float angle = MathF.Atan(body.AngularVelocity.Y * carBehaviour.wheelbase / now) * 180 / MathF.PI;
            carBehaviour.CurrentSteeringAngle = Maths.Lerp(carBehaviour.CurrentSteeringAngle, angle, 0.1f);
        }

        carBehaviour.LedBraking = Maths.Lerp(carBehaviour.LedBraking, (speed - now) / Clock.Delta / braking, 0.1f);
        speed = now;
    }

    /// <summary>A player has hit it. Only for the master.</summary>
    internal void OnNetworkCollision(Vector3 force, Vector3 position)
    {
        if (Networking.timestamp - blowTime <= Blow.Same)
            return;

        blowTime = Networking.timestamp;
        if (myRigidbody.Alive() is { } body)
            Blow.Hit(body, force, position);
    }

    protected override void TellSwitched(bool on)
    {
        Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.NetworkingViewActive, view.viewID, on);
        if (on)
            TellBlinkers();
    }

    protected override void Disable() => TrafficManager.Instance?.DisableVehicle(carBehaviour, true);

    protected override void TakeOver()
    {
        carBehaviour.IsLed = false;
        if (TrafficManager.Instance is not { } traffic)
            return;

        if (Object.Active)
            traffic.GoOnWith(carBehaviour);
        else
            traffic.UpdateVehicleStatus(carBehaviour, false);
    }

    protected override void HandOver()
    {
        carBehaviour.DisableCar();
        carBehaviour.IsLed = true;
    }

    protected override void HandleMessage(int code, object? value1, object? value2, object? value3)
    {
        if (value1 is not int about || about != view.viewID)
            return;

        if (code == MultiplayerMessageType.NetworkingViewActiveCheck && view.isControlledByMe)
            AnswerWhetherHere();
        else if (code == MultiplayerMessageType.NetworkingViewActive && value2 is bool active && !view.isControlledByMe)
            Object.Active = active;
        else if (code == MultiplayerMessageType.TrafficCarControlChanged && value2 is int turn && !view.isControlledByMe)
            (carBehaviour.CarTurnDirection, carBehaviour.Crashed) = told = ((Direction)turn, value3 is true);
    }

    private void TellBlinkers()
    {
        told = (carBehaviour.CarTurnDirection, carBehaviour.Crashed);
        Networking.SendMessage(
            NetworkTargets.Others, MultiplayerMessageType.TrafficCarControlChanged, view.viewID, (int)told.Turn, told.Crashed);
    }
}
