using Velmorin.Networking;

namespace VirovovIror.Multiplayer;

/// <summary>
/// Moves the copy of something that another peer controls: base of players' cars, traffic and people. States come some ten times a second;
/// the body glides along a curve through them, as late as the way of the messages needs. Where the next state is late, it goes on as it did;
/// where it has fallen behind, it hurries.
/// </summary>
public partial class NetworkingViewController : Behaviour
{
    /// <summary>States that are kept; nobody wants to see older ones.</summary>
    private const int bufferDataSize = 32;

    /// <summary>Seconds between sending and hearing; beyond it one of the two clocks is wrong.</summary>
    private const float longestWay = 10;

    /// <summary>Seconds after which it is shown with what is known.</summary>
    private const float patience = 1;

    /// <summary>Set on the template.</summary>
    public NetworkingView view = null!;

    /// <summary>Null: that of the view.</summary>
    public Body? myRigidbody;

    public InterpolationType interpolation;

    /// <summary>With the least latency: share of the way to the newest state that is made up in a second.</summary>
    public float updatePositionFrequency = 10;

    /// <summary>Seconds behind its own peer that are fine.</summary>
    public float lagCompensationThreshold = 0.24f;

    /// <summary>It has heard enough to be shown where it really is.</summary>
    public bool PositionSynchronized
    {
        get => positionSynchronized;
        set
        {
            positionSynchronized = value;
            EachHandler.Call(ReceivedSyncData);
        }
    }

    public event Action? ReceivedSyncData;

    /// <summary>It has come by the road to where it is.</summary>
    public bool HasDrivenHere => Networking.timestamp - lastJump > 2;

    /// <summary>Where it is led to.</summary>
    public Vector3 simulatedPosition { get; protected set; }

    public Quaternion simulatedRotation { get; protected set; } = Quaternion.Identity;

    /// <summary>m/s along the way on which it is led.</summary>
    public Vector3 simulatedVelocity { get; protected set; }

    /// <summary>Seconds of game time by which it is shown late.</summary>
    public float networkingDelay { get; private set; }

    /// <summary>Moved by code wherever another peer controls it. Again after each change of the master.</summary>
    public virtual void SetupRigidbody()
    {
        myRigidbody ??= view.myRigidbody ?? Object.Get<Body>();
        if (myRigidbody.Alive() is { } body)
            body.IsKinematic = !view.isControlledByMe;
    }

    /// <summary>The owner tells the others what he does with his controls.</summary>
    public virtual void ExecuteInput() { }

    protected override void Started()
    {
        SetupRigidbody();
        (simulatedPosition, simulatedRotation) = (Transform.Position, Transform.Rotation);
        if (!view.isControlledByMe)
            RunTask(ShowAtLast());

        view.setPosition += SetPosition;
        if (Networking.connectionMode == ConnectionMode.Lan)
            lagCompensationThreshold = 0.12f;
    }

    protected override void Destroyed() => view.setPosition -= SetPosition;

    protected override void PhysicsStep()
    {
        if (interpolation == InterpolationType.BestPrecision && positionSynchronized && !view.isControlledByMe)
            PlayBack(Networking.exactTime);
    }

    /// <param name="data">Used again by the view: copy what you keep.</param>
    protected virtual void SetPosition(NetworkObjectData data)
    {
        if (data.reciveTimestamp <= 0)
            return; // nothing has come yet

        if (!TimestampValid(data))
        {
            Snap(data);
            return;
        }

        if (interpolation == InterpolationType.MinimalLatency)
            Chase(data);
        else
            BufferData(data);

        if (!positionSynchronized && (buffer.Count >= 2 || interpolation == InterpolationType.MinimalLatency))
            PositionSynchronized = true;
    }

    /// <summary>It waits for new states before it moves again.</summary>
    protected void Desynchronize()
    {
        positionSynchronized = false;
        ClearBuffer();
    }

    private bool positionSynchronized;

    private static bool TimestampValid(NetworkObjectData data) => Math.Abs(data.reciveTimestamp - data.sendTimestamp) < longestWay;

    private IEnumerator<Wait> ShowAtLast()
    {
        yield return Wait.Seconds(patience);
        if (!positionSynchronized)
            PositionSynchronized = true;
    }

    private void Snap(NetworkObjectData data)
    {
        (simulatedPosition, simulatedRotation, simulatedVelocity) = (data.position, data.rotation, data.velocity);
        Lead();
    }

    private void Chase(NetworkObjectData data)
    {
        if (!positionSynchronized || myRigidbody.Alive() is not { } body)
        {
            Snap(data);
            return;
        }

        float share = Math.Min(Clock.Delta * updatePositionFrequency, 1);
        var speed = Vector3.Transform(data.velocity, Maths.FromAngles(4 * data.angularVelocity));
        var target = data.position + speed * (float)(Networking.exactTime - data.sendTimestamp);
        (simulatedPosition, simulatedVelocity) = (Vector3.Lerp(body.Position, target, share), speed);
        simulatedRotation = Quaternion.Slerp(body.Rotation, data.rotation, share);
        body.MoveTo(simulatedPosition, simulatedRotation);
    }
}
