using Kerbline.Engine.Physics;
using Velmorin.Hosting;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking;

/// <summary>
/// Makes its object the same one for all players: the peer that controls it tells where it is, the others are told in each physics
/// step where it should be. Its connection registers it before any hook of the object runs, so owner and number are known in
/// Created. Without a connection the object is the player's own.
/// </summary>
public partial class NetworkingView : Behaviour, INetworkingView
{
    private const int activation = 1000;

    /// <summary>Times as long as usual between two states of something that does not move.</summary>
    private const float resting = 5;

    private readonly NetworkObjectData shown = new();
    private int id = -1;
    private int owner = -1;
    private double lastSent = double.MinValue;
    private (Vector3 Position, Quaternion Rotation) lastPlace;

    public int viewID => myConnection == null ? -1 : id;

    public int ownerID => myConnection == null ? -1 : owner;

    public bool isMine => ownerID == Networking.myID;

    public bool isScene => myConnection != null && owner == myConnection.SceneOwner;

    public bool isControlledByMe => isMine || isScene && Networking.isMasterClient;

    [Copied]
    public SyncMode syncMode { get; set; }

    /// <summary>Seconds to look ahead beyond the way of the message.</summary>
    [Copied]
    public float rigidbodyForwardPrediction { get; set; } = 0.2f;

    /// <summary>Null: the object's own place is shared.</summary>
    [Copied]
    public Body? myRigidbody { get; set; }

    public CalculatePhysics? calculatePhysics { get; set; }

    /// <summary>Of the template.</summary>
    public string resourcePath { get; private set; } = "";

    /// <summary>All that was made with it from one template; goes with it.</summary>
    [Copied(false)] internal SceneObject? Whole { get; set; }

    /// <summary>Null until a connection has registered it.</summary>
    public Connection? myConnection { get; private set; }

    /// <summary>The newest state: the own one on the peer in control, what came from there on all others.</summary>
    public NetworkObjectData lastObjectData { get; } = new();

    public event Action<NetworkObjectData>? setPosition;

    public event Action? gainControll;

    public static int ViewIDToOwnerID(int viewID) => viewID / 1000;

    /// <summary>For connections alone, once, before the object wakes.</summary>
    /// <param name="goesWithConnection">Its object is destroyed when the connection ends; else it stands still from then on.</param>
    public void Initialize(int viewID, Connection connection, string path, bool goesWithConnection)
    {
        (id, owner, resourcePath, myConnection) = (viewID, ViewIDToOwnerID(viewID), path, connection);
        connection.internalMessageRecived += HandleInternalMessage;
        connection.masterClientChanged += HandleMasterChange;
        if (goesWithConnection)
            Networking.DisconectedEvent += HandleDisconnect;

        FillLastObjectData();
    }

    /// <summary>Shows or hides the object for everybody; only the peer in control may.</summary>
    /// <param name="active">For all.</param>
    /// <param name="resetPosition">Bring the others' copies to where it is now.</param>
    public void SetNetworkActive(bool active, bool resetPosition)
    {
        Object.Active = active;
        if (active && resetPosition)
            FillLastObjectData();

        bool tellsPlace = active && resetPosition;
        myConnection?.SendInternalMessage(new InternalMessage(activation, viewID, active,
            tellsPlace ? lastObjectData.position : null, tellsPlace ? lastObjectData.rotation : null));
    }

    public void FillLastObjectData()
    {
        var place = Shared;
        (lastObjectData.sendTimestamp, lastObjectData.position, lastObjectData.rotation) =
            (Networking.exactTime, place.Position, place.Rotation);
    }

    /// <summary>The owner's controls that were in force then; an empty record when none were. Do not write into it.</summary>
    public NetworkInputData GetLastInputData(float timestamp)
    {
        var records = Networking.GetPlayer(ownerID)?.input.input;
        for (int i = records?.Count - 1 ?? -1; i >= 0; i--)
        {
            if (records![i].executeTimestamp <= timestamp)
                return records[i];
        }

        return Networking.NoInput;
    }

    protected override void Started()
    {
        if (syncMode != SyncMode.RigidbodyPrediction)
            return;

        myRigidbody ??= Object.Get<Body>();
        if (myRigidbody == null)
            Journal.Error("choosed rigidbody sync method but no rigidbody found on the object", this);
        else if (myConnection != null && !isControlledByMe)
            myRigidbody.Kind = BodyKind.Kinematic;
    }

    protected override void PhysicsStep()
    {
        if (myConnection == null || syncMode == SyncMode.None)
            return;

        if (isControlledByMe)
        {
            Send();
            if (syncMode == SyncMode.SimulatedPhysicsPredition)
                setPosition?.Invoke(PredictObjectData());

            if (syncMode != SyncMode.RigidbodyPrediction)
                FillLastObjectData();
        }
        else
        {
            setPosition?.Invoke(syncMode switch
            {
                SyncMode.RigidbodyPrediction => PredictBody(),
                SyncMode.SimulatedPhysicsPredition => PredictObjectData(),
                _ => lastObjectData
            });
        }
    }

    protected override void Destroyed()
    {
        Networking.DisconectedEvent -= HandleDisconnect;
        if (myConnection is not { } connection)
            return;

        connection.internalMessageRecived -= HandleInternalMessage;
        connection.masterClientChanged -= HandleMasterChange;
        connection.ViewDestroyed(this);
        if (Whole != Object)
            World.Destroy(Whole); // what was made with it, such as the marks of a car's tyres
    }

    private Transform Shared => myRigidbody.Alive()?.Transform ?? Transform;

    private void Send()
    {
        const float still = 0.001f; // metres, and about as much of a turn
        var place = (Shared.Position, Shared.Rotation);
        bool rests = Vector3.Distance(place.Position, lastPlace.Position) < still
            && MathF.Abs(Quaternion.Dot(place.Rotation, lastPlace.Rotation)) > 1 - still * still;
        float interval = myConnection!.StateInterval * (rests ? resting : 1);
        if (Clock.Now - lastSent < interval)
            return;

        (lastSent, lastPlace) = (Clock.Now, place);
        myConnection.SendState(this);
    }

    private void HandleMasterChange(IPlayer master)
    {
        if (isScene && master.actorID == Networking.myID)
            EachHandler.Call(gainControll);
    }

    private void HandleDisconnect(string reason) => World.Destroy(Object);

    private void HandleInternalMessage(InternalMessage message)
    {
        if (message.messageID != activation || message.parameter1 is not int view || view != viewID || isControlledByMe)
            return;

        if (message is not { parameter2: bool active })
            return;

        if (active && message is { parameter3: Vector3 position, parameter4: Quaternion rotation } && CanBe(position))
        {
            if (myRigidbody.Alive() is { } body)
                body.Teleport(position, rotation);
            else
                Transform.Place(position, rotation);

            FillLastObjectData();
        }

        Object.Active = active;
    }
}
