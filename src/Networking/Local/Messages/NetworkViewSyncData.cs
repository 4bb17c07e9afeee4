using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>Where an object is and how it moves.</summary>
/// <param name="timestamp">Seconds of game time.</param>
public readonly record struct NetworkViewSyncData(
    int networkViewID, Vector3 position, Quaternion rotation, Vector3 velocity, Vector3 angularVelocity,
    float timestamp) : IWireContent<NetworkViewSyncData>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(networkViewID);
        writer.Vector(position);
        writer.Turn(rotation);
        writer.Vector(velocity);
        writer.Vector(angularVelocity);
        writer.Float(timestamp);
    }

    public static NetworkViewSyncData Read(ref WireReader reader) =>
        new(reader.Packed(), reader.Vector(), reader.Turn(), reader.Vector(), reader.Vector(), reader.Float());
}
