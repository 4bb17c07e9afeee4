using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking;

/// <content>What travels, and what is made of it on the other side.</content>
public partial class NetworkingView
{
    /// <summary>Older states say nothing about where the object is now.</summary>
    private const float longestWay = 10;

    /// <summary>Seconds after which the time on the way begins at 0 again, or its float would be too coarse in a match of days.</summary>
    private const int lap = 65536;

    /// <summary>Seconds of one simulated step, and how far ahead it is simulated at most.</summary>
    private const float predictionStep = 0.02f, longestPrediction = 1;

    /// <summary>The state for the room server. The order is that of <see cref="ReadState"/>.</summary>
    public void WriteState(WireWriter writer)
    {
        var place = Shared;
        if (syncMode != SyncMode.PositionRotation)
            writer.Float((float)(Networking.exactTime % lap));

        writer.Vector(place.Position);
        writer.Turn(place.Rotation);
        if (syncMode != SyncMode.RigidbodyPrediction || myRigidbody.Alive() is not { } body)
            return;

        writer.Vector(body.Velocity);
        writer.Vector(body.AngularVelocity);
    }

    /// <summary>The same for a transport with messages of its own. Used again: copy what you keep.</summary>
    public NetworkObjectData MakeState()
    {
        var (place, body) = (Shared, syncMode == SyncMode.RigidbodyPrediction ? myRigidbody.Alive() : null);
        (shown.sendTimestamp, shown.position, shown.rotation) = (Networking.exactTime % lap, place.Position, place.Rotation);
        (shown.velocity, shown.angularVelocity) = (body?.Velocity ?? default, body?.AngularVelocity ?? default);
        return shown;
    }

    /// <summary>One that is cut, or cannot be true, changes nothing.</summary>
    public void ReadState(ReadOnlySpan<byte> state)
    {
        var reader = new WireReader(state);
        float sent = syncMode != SyncMode.PositionRotation ? reader.Float() : 0;
        var (position, rotation) = (reader.Vector(), reader.Turn());
        bool hasSpeeds = syncMode == SyncMode.RigidbodyPrediction;
        var (velocity, turning) = hasSpeeds ? (reader.Vector(), reader.Vector()) : default;
        if (reader.IsWhole)
            TakeState(sent, position, rotation, velocity, turning);
    }

    /// <summary>Others may tell of places where no town is.</summary>
    public static bool CanBe(Vector3 position) => position.Length() <= WireLimits.Coordinate;

    /// <summary>The same for a transport with messages of its own.</summary>
    public void TakeState(float sent, Vector3 position, Quaternion rotation, Vector3 velocity, Vector3 angularVelocity)
    {
        if (!CanBe(position) || velocity.Length() > WireLimits.Speed || angularVelocity.Length() > WireLimits.Turning)
            return;

        double now = Networking.exactTime;
        (lastObjectData.sendTimestamp, lastObjectData.reciveTimestamp) = (now - Math.IEEERemainder(now - sent, lap), now);
        (lastObjectData.position, lastObjectData.rotation) = (position, rotation);
        (lastObjectData.velocity, lastObjectData.angularVelocity) = (velocity, angularVelocity);
    }

    /// <summary>The game's own simulation, from the last known state to now.</summary>
    public NetworkObjectData PredictObjectData()
    {
        var state = lastObjectData;
        float left = (float)Math.Min(Networking.exactTime - state.sendTimestamp, longestPrediction);
        float at = (float)state.sendTimestamp;
        for (; left > 0; left -= predictionStep, at += predictionStep)
            state = PredictNextStep(state, GetLastInputData(at), Math.Min(left, predictionStep));

        return state;
    }

    public NetworkObjectData PredictNextStep(NetworkObjectData objectData, NetworkInputData lastInputData, float deltaTime) =>
        calculatePhysics?.Invoke(objectData, lastInputData, deltaTime) ?? objectData;

    private NetworkObjectData PredictBody()
    {
        shown.Take(lastObjectData);
        var state = calculatePhysics?.Invoke(shown, GetLastInputData(Networking.timestamp), Clock.Delta) ?? shown;
        float way = (float)(Networking.exactTime - state.reciveTimestamp);
        state.predictedPosition = Math.Abs(way) < longestWay
            ? state.position + state.velocity * (way + rigidbodyForwardPrediction)
            : state.position;
        return state;
    }
}
