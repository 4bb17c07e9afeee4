using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>
/// A player's car. For its owner it is the ordinary one, and this tells the others about it; for them it is a <see cref="PuppetCar"/>, and
/// this does with its lamps what its driver does.
/// </summary>
public partial class MultiplayerCarController : NetworkingViewController
{
    /// <summary>Seconds of game time.</summary>
    private const float pushed = 2;

    /// <summary>Its driver presses the pedal.</summary>
    public bool braking;

    // Its lamps, as its driver has switched them.
    public bool leftBlinker { get => car.LeftBlinkers.Value; private set => car.LeftBlinkers.Value = value; }
    public bool rightBlinker { get => car.RightBlinkers.Value; private set => car.RightBlinkers.Value = value; }
    public bool emergencyLight { get => car.EmergencyLights.Value; private set => car.EmergencyLights.Value = value; }
    public int headLights { get => car.FrontLights.Value; private set => car.FrontLights.Value = value; }

    /// <summary>From the ground to the car's own place; set on the template.</summary>
    public Vector3 carPivot;

    private Car car = null!; // from Created on
    private PuppetCar? puppet;
    private PlayerTransparency? transparency; // from Started on; messages may come before

    /// <summary>m/s, as it is shown now; also for a puppet.</summary>
    public Vector3 velocity { get; private set; }

    /// <summary>Game time (<see cref="Networking.timestamp"/>) of the last blow that another player gave the local car; 0 for none.</summary>
    public static float NetworkingCrashTime { get => crashTime.Value; protected set => crashTime.Value = value; }

    /// <summary>Another player has just hit the local car: where it goes now, and what it touches there, is not its driver's fault.</summary>
    public static bool IsPushed => GameplaySettings.GameplayType.Value == GameplayType.AsyncMultiplayer
        && NetworkingCrashTime is > 0 and var blow && Networking.timestamp - blow < pushed;

    /// <summary>Only of the local player's car.</summary>
    public MultiplayerTracking? tracking { get; private set; }

    /// <summary>Its player looks at his pause screen, or has left the program: it is clear as glass, and in nobody's way.</summary>
    public bool IsTransparent => transparency is { IsTransparent: true };

    /// <summary>The ground below a place; the place itself where there is none.</summary>
    public static Vector3 CastAtPosition(Vector3 castPosition)
    {
        const float from = 2, length = 50;
        return Casts.Ray(castPosition + new Vector3(0, from, 0), -Vector3.UnitY, length, Layers.Of(LayerNames.Default), out var hit)
            ? hit.Point
            : castPosition;
    }

    /// <summary>Drops something on it that all players see, and that its driver pushes with the arrow keys; the car itself no longer drives.</summary>
    public void NetworkingTest()
    {
        Networking.NetworkInstantiate("NetworkingViewController", Transform.Position + 4 * Vector3.UnitY, Quaternion.Identity, sceneObject: false);
        car.Drivetrain.blockWheels = true;
    }

    // Registered before anybody asks for the local car: the vehicle does so while it is made.
    protected override void Created()
    {
        MultiplayerModule.RegisterCar(this);
        car = Object.Get<Car>() ?? throw new InvalidOperationException($"{Name} is no car.");
        if (!view.isMine)
            puppet = new PuppetCar(this, car);
    }

    protected override void Started()
    {
        base.Started();
        view.calculatePhysics = TakeControls;
        transparency = Object.Add<PlayerTransparency>();
        transparency.Initialize(Object);
        transparency.TransparencyChanged += HandleTransparency;
        if (view.isMine)
            StartAsOwner();

        IsAway = Networking.GetPlayer(view.ownerID)?.GetPlayerProperty(MultiplayerModule.PlayerAwayKey) is true;
        ShowWhetherHeIsThere();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        MultiplayerModule.UnregisterCar(this);
        if (tracking != null)
            EndAsOwner();
    }

    protected override void Frame()
    {
        if (puppet == null)
            ExecuteInput();
    }

    protected override void PhysicsStep()
    {
        base.PhysicsStep();
        if (puppet == null)
        {
            velocity = car.Rigidbody.Velocity;
            shove?.BeginStep();
            return;
        }

        velocity = simulatedVelocity;
        puppet.Roll(simulatedVelocity);
    }

    /// <summary>What was under way when the car was put elsewhere cannot pull it back.</summary>
    protected override void SetPosition(NetworkObjectData data)
    {
        const float shielded = 0.25f; // seconds of game time
        if (Networking.timestamp - respawnTime >= shielded)
            base.SetPosition(data);
    }

    /// <summary>A puppet shows what its driver did with his controls; where it is comes with its states.</summary>
    private NetworkObjectData TakeControls(NetworkObjectData state, NetworkInputData controls, float seconds)
    {
        if (puppet != null && controls is MultiplayerCarControllerInput own)
        {
            (braking, headLights) = (own.braking, own.headLights ? 1 : 0);
            (leftBlinker, rightBlinker, emergencyLight) = (own.leftBlinker, own.rightBlinker, own.emergencyLight);
        }

        return state;
    }

    private void HandleTransparency(bool isTransparent) => car.Rigidbody.IsKinematic = isTransparent || !view.isControlledByMe;

    private static readonly PerRun<float> crashTime = new();
}
