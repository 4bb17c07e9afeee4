namespace Velmorin.Networking;

/// <summary>A moment of a networked object. Times are seconds of game time.</summary>
public sealed class NetworkObjectData
{
    public double sendTimestamp;
    public double reciveTimestamp;
    public Vector3 position;
    public Quaternion rotation = Quaternion.Identity;
    public Vector3 velocity;
    public Vector3 angularVelocity;

    /// <summary>Where it must be by now, as this peer estimates.</summary>
    public Vector3 predictedPosition;

    public NetworkObjectData GetCopy()
    {
        var copy = new NetworkObjectData();
        copy.Take(this);
        return copy;
    }

    public void Take(NetworkObjectData other)
    {
        (sendTimestamp, reciveTimestamp) = (other.sendTimestamp, other.reciveTimestamp);
        (position, rotation, velocity) = (other.position, other.rotation, other.velocity);
        (angularVelocity, predictedPosition) = (other.angularVelocity, other.predictedPosition);
    }
}

/// <summary>The game's way to move an object on by some seconds under its owner's controls.</summary>
public delegate NetworkObjectData CalculatePhysics(NetworkObjectData state, NetworkInputData lastInput, float seconds);
