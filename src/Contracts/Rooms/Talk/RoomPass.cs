namespace Kerbline.Contracts.Rooms;

/// <param name="Pass">What the service has given the player when he signed in.</param>
public readonly record struct RoomPass(string Pass) : IWireContent<RoomPass>
{
    public void Write(WireWriter writer) => writer.Text(Pass);

    public static RoomPass Read(ref WireReader reader) => new(reader.Text());
}
