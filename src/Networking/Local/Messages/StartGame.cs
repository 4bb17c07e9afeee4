using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>The game begins.</summary>
/// <param name="startGameTime">Milliseconds of the host's clock.</param>
public readonly record struct StartGame(int startGameTime) : IWireContent<StartGame>
{
    public void Write(WireWriter writer) => writer.Packed(startGameTime);

    public static StartGame Read(ref WireReader reader) => new(reader.Packed());
}
