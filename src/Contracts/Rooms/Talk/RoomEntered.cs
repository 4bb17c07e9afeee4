namespace Kerbline.Contracts.Rooms;

/// <summary>All about the room that one has come into.</summary>
/// <param name="Own">The number of the one who reads this.</param>
/// <param name="Players">With himself, as the last.</param>
public sealed record RoomEntered(
    string Name, int Own, int Master, byte MostPlayers, RoomFlags Flags, IReadOnlyDictionary<string, object?> Properties,
    IReadOnlyList<RoomPlayer> Players) : IWireContent<RoomEntered>
{
    public void Write(WireWriter writer)
    {
        writer.Text(Name);
        writer.Packed(Own);
        writer.Packed(Master);
        writer.Byte(MostPlayers);
        Flags.Write(writer);
        RoomProperties.Write(writer, Properties);
        writer.Byte((byte)Players.Count);
        foreach (var player in Players)
            player.Write(writer);
    }

    public static RoomEntered Read(ref WireReader reader)
    {
        var (name, own, master, most) = (reader.Text(), reader.Packed(), reader.Packed(), reader.Byte());
        var (flags, properties) = (RoomFlags.Read(ref reader), RoomProperties.ReadAll(ref reader));
        var players = new List<RoomPlayer>();
        for (int count = reader.Byte(); count > 0 && !reader.IsBroken; count--)
            players.Add(RoomPlayer.Read(ref reader));

        return new RoomEntered(name, own, master, most, flags, properties, players);
    }
}
