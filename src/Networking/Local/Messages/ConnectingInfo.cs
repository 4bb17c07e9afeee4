using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Messages;

/// <summary>Who the new guest is, and who is there already: the host first, then guests in order of coming.</summary>
public sealed record ConnectingInfo(int myID, int[] playersIDs) : IWireContent<ConnectingInfo>
{
    public void Write(WireWriter writer)
    {
        writer.Packed(myID);
        writer.Short((ushort)playersIDs.Length);
        foreach (int id in playersIDs)
            writer.Packed(id);
    }

    public static ConnectingInfo Read(ref WireReader reader)
    {
        int own = reader.Packed();
        var others = new List<int>();
        for (int count = reader.Short(); count > 0 && !reader.IsBroken; count--)
            others.Add(reader.Packed());

        return new ConnectingInfo(own, [.. others]);
    }
}
