using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>An object to make.</summary>
/// <param name="networkViewID">-1 for one without a view.</param>
public readonly record struct NetworkViewCreate(
    string templatePath, int networkViewID, Vector3 position, Quaternion rotation) : IWireContent<NetworkViewCreate>
{
    public void Write(WireWriter writer)
    {
        writer.Text(templatePath);
        writer.Packed(networkViewID);
        writer.Vector(position);
        writer.Turn(rotation);
    }

    public static NetworkViewCreate Read(ref WireReader reader) =>
        new(reader.Text(), reader.Packed(), reader.Vector(), reader.Turn());
}
