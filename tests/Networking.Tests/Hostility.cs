using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Kerbline.Networking.Tests;

/// <summary>Messages of somebody who wants to break a game: noise, and true ones that are cut or changed.</summary>
internal sealed class Hostility
{
    private readonly Random chance = new(1);
    private readonly List<(ushort Id, byte[] Content)> good = [];
    private readonly WireWriter writer = new();

    public static Hostility OfRooms()
    {
        var hostility = new Hostility();
        var values = new Dictionary<string, object?> { ["#LevelLoaded"] = true, ["a"] = "b", ["c"] = 1.5f };
        hostility.writer.Packed(4);
        hostility.writer.Value("Bad");
        hostility.writer.Value(Vector3.One);
        hostility.writer.Value(Quaternion.Identity);
        hostility.writer.Value(2005);
        byte[] made = hostility.writer.Content.ToArray();
        hostility.Add(RoomMessage.Greeting, new RoomGreeting("app", "name", "none"));
        hostility.Add(RoomMessage.Wish, new RoomWish(RoomWishKind.Random, "", "", "C0 = 1", 8, true, values, ["a"]));
        hostility.Add(RoomMessage.Properties, new RoomProperties(1, 1, values));
        hostility.Add(RoomMessage.Properties, new RoomProperties(1, 0, values));
        hostility.Add(RoomMessage.Flags, new RoomFlags(false, false));
        hostility.Add(RoomMessage.Call, new RoomCall(1, 0, "NetworkInstantiateInternal", made));
        hostility.Add(RoomMessage.Call, new RoomCall(1, 0, "SyncRequestResponceRecived", made));
        hostility.Add(RoomMessage.Call, new RoomCall(1, 0, "MessageRecived", made));
        hostility.Add(RoomMessage.ObjectState, new RoomObjectState(1002, 0, new byte[56]));
        hostility.Add(RoomMessage.Group, new RoomGroup(10, true));
        hostility.Add(RoomMessage.AskClock, new RoomClockQuestion(5));
        hostility.Add(RoomMessage.Clock, new RoomClock(5, 6));
        return hostility;
    }

    public static Hostility OfLocalGames()
    {
        var hostility = new Hostility();
        hostility.Add(CustomMessages.publicMessage, new PublicMessage(12305, 1, "a", Vector3.One));
        hostility.Add(CustomMessages.internalMessage, new InternalMessage(1000, 2, true, Vector3.One, Quaternion.Identity));
        hostility.Add(CustomMessages.propertyChanged, new PropertyChanged(true, 0, "#Name", "x"));
        hostility.Add(CustomMessages.networkViewCreate, new NetworkViewCreate("Bad", 1005, Vector3.One, Quaternion.Identity));
        hostility.Add(CustomMessages.networkViewDestroy, new NetworkViewDestroy(2));
        hostility.Add(CustomMessages.networkViewSyncData, new NetworkViewSyncData(2, default, Quaternion.Identity, default, default, 1));
        hostility.Add(CustomMessages.inputData, new InputData(0, 1, 1));
        hostility.Add(CustomMessages.ping, new Ping(1, 1));
        hostility.Add(CustomNetworkMessages.dataMessage, new TextMessage("1;1030;2;30"));
        hostility.Add(CustomNetworkMessages.deviceNameMessage, new TextMessage("pad"));
        return hostility;
    }

    public (ushort Id, byte[] Content) Next()
    {
        var (id, content) = good[chance.Next(good.Count)];
        content = [.. content];
        switch (chance.Next(4))
        {
            case 0:
                chance.NextBytes(content);
                return ((ushort)chance.Next(chance.Next(2) == 0 ? 50 : ushort.MaxValue), content);
            case 1:
                return (id, content[..chance.Next(content.Length)]);
            case 2:
                for (int changes = chance.Next(1, 4); changes > 0 && content.Length > 0; changes--)
                    content[chance.Next(content.Length)] = (byte)chance.Next(256);

                return (id, content);
            default:
                return (id, content);
        }
    }

    private void Add<T>(RoomMessage id, T content) where T : IWireContent<T> => Add((ushort)id, content);

    private void Add<T>(ushort id, T content) where T : IWireContent<T>
    {
        content.Write(writer.Clear());
        good.Add((id, writer.Content.ToArray()));
    }
}
