using System.Text;

namespace Kerbline.Contracts.Rooms;

/// <summary>Into which room somebody wants.</summary>
/// <param name="Kind">The three ways.</param>
/// <param name="Name">Of the room; empty: any, or for a new one a name that the server invents.</param>
/// <param name="Lobby">Rooms of different lobbies are never found together; empty is one, too.</param>
/// <param name="Filter">For <see cref="RoomWishKind.Random"/>: what <see cref="Listed"/> properties must be; empty: anything.</param>
/// <param name="MostPlayers">Of a new room, and in a named lobby of the room that is looked for.</param>
/// <param name="Visible">A new one may be found by chance.</param>
/// <param name="Properties">Of a new one.</param>
/// <param name="Listed">Names of those that filters may ask for.</param>
public sealed record RoomWish(
    RoomWishKind Kind, string Name, string Lobby, string Filter, byte MostPlayers, bool Visible,
    IReadOnlyDictionary<string, object?> Properties, IReadOnlyList<string> Listed) : IWireContent<RoomWish>
{
    public void Write(WireWriter writer)
    {
        writer.Byte((byte)Kind);
        writer.Text(Name);
        writer.Text(Lobby);
        writer.Bytes(Encoding.UTF8.GetBytes(Filter));
        writer.Byte(MostPlayers);
        writer.Bool(Visible);
        RoomProperties.Write(writer, Properties);
        writer.Byte((byte)Listed.Count);
        foreach (string name in Listed)
            writer.Text(name);
    }

    public static RoomWish Read(ref WireReader reader)
    {
        var kind = (RoomWishKind)reader.Byte();
        if (kind > RoomWishKind.New)
            reader.Break<int>();

        var (name, lobby, filter) = (reader.Text(), reader.Text(), Encoding.UTF8.GetString(reader.Part()));
        var (most, visible) = (reader.Byte(), reader.Bool());
        var properties = RoomProperties.ReadAll(ref reader);
        string[] listed = new string[reader.Byte()];
        for (int i = 0; i < listed.Length; i++)
            listed[i] = reader.Text();

        return new RoomWish(kind, name, lobby, filter, most, visible, properties, listed);
    }
}

public enum RoomWishKind : byte
{
    /// <summary>One that is visible, open and not full; the oldest first.</summary>
    Random = 0,

    /// <summary>The one of this name, seen or unseen; a new one when there is none.</summary>
    Named = 1,
    New = 2,
}
