using Kerbline.Contracts.Rooms;
using Velmorin.Hosting;

namespace Velmorin.Networking.Rooms;

/// <content>What the server says. It may be an unknown one, so nothing of it is believed unread.</content>
public sealed partial class RoomClient
{
    /// <summary>Questions about the clock in quick order at first, then a few for each minute. Milliseconds.</summary>
    private const int firstQuestions = 10, quickly = 60, slowly = 3000;

    private readonly ServerClock clock = new();
    /// <summary>Lines in the journal: other players' words come this way, too.</summary>
    private const int mostTold = 50;

    private int misunderstood;
    private int questions;
    private int lastQuestion;

    private void AskClock()
    {
        int now = clock.Own;
        if (server == null || questions > 0 && unchecked(now - lastQuestion) < (questions < firstQuestions ? quickly : slowly))
            return;

        (questions, lastQuestion) = (questions + 1, now);
        Send(RoomMessage.AskClock, new RoomClockQuestion(now));
    }

    private void HandleConnected(ILinkPeer peer)
    {
        server = peer;
        if (greeting is { } words)
            Send(RoomMessage.Greeting, words);

        AskClock();
    }

    private void HandleDisconnected(ILinkPeer peer, string cause)
    {
        server = null;
        if (isOver)
            return;

        isOver = true;
        EachHandler.Call(Lost, cause);
    }

    private void HandleMessage(ILinkPeer from, ushort number, ReadOnlySpan<byte> content)
    {
        var message = (RoomMessage)number;
        bool isAboutRoom = message is not (RoomMessage.Welcome or RoomMessage.Clock or RoomMessage.Entered or RoomMessage.Refused);
        if (isOver || isLeaving && message is not (RoomMessage.Welcome or RoomMessage.Clock) || isAboutRoom && RoomName == null)
            return; // on its way since before the end

        if (!TryHandle(message, content) && misunderstood++ < mostTold)
            Journal.Warning($"The room server says something that cannot be understood: {message}.");
    }

    private bool TryHandle(RoomMessage message, ReadOnlySpan<byte> content)
    {
        switch (message)
        {
            case RoomMessage.Welcome when content.IsEmpty:
                isLeaving = false;
                EachHandler.Call(Welcomed);
                return true;
            case RoomMessage.Clock when WireSending.TryRead<RoomClock>(content, out var told):
                clock.Learn(told.Asked, told.Milliseconds, RoundTrip);
                return true;
            case RoomMessage.Entered when WireSending.TryRead<RoomEntered>(content, out var room):
                return TryEnter(room);
            case RoomMessage.Refused when WireSending.TryRead<RoomRefused>(content, out var refusal):
                EachHandler.Call(Refused, refusal);
                return true;
            case RoomMessage.Came when WireSending.TryRead<RoomPlayer>(content, out var player):
                if (players.Exists(mate => mate.Number >= player.Number))
                    return false;

                players.Add(MateOf(player));
                EachHandler.Call(Came, players[^1]);
                return true;
            case RoomMessage.Went when WireSending.TryRead<RoomMaster>(content, out var gone):
                if (gone.Number == OwnNumber || players.Find(mate => mate.Number == gone.Number) is not { } left)
                    return false;

                players.Remove(left);
                EachHandler.Call(Went, left);
                return true;
            case RoomMessage.Master when WireSending.TryRead<RoomMaster>(content, out var master):
                if (MasterNumber == master.Number)
                    return true;

                MasterNumber = master.Number;
                EachHandler.Call(MasterSwitched, master.Number);
                return true;
            case RoomMessage.Flags when WireSending.TryRead<RoomFlags>(content, out var set):
                flags = set;
                return true;
            case RoomMessage.Properties when WireSending.TryRead<RoomProperties>(content, out var change):
                TakeProperties(change);
                return true;
            case RoomMessage.Call when WireSending.TryRead<RoomCall>(content, out var call):
                return TryTakeCall(call);
            case RoomMessage.ObjectState:
                return TryTakeState(content);
            default:
                return false;
        }
    }

    private bool TryEnter(RoomEntered room)
    {
        if (RoomName != null || room.Players is not [.., var last] || last.Number != room.Own || room.Own <= 0)
            return false;

        LeaveRoom();
        (RoomName, OwnNumber, MasterNumber, MostPlayers, flags) = (room.Name, room.Own, room.Master, room.MostPlayers, room.Flags);
        players.AddRange(room.Players.Select(MateOf));
        foreach (var (name, value) in room.Properties)
            properties[name] = value;

        EachHandler.Call(Entered);
        foreach (var (name, value) in room.Properties)
        {
            if (RoomName == null)
                break; // he has left inside of a handler

            TellProperty(0, name, value);
        }

        return true;
    }

    private static RoomMate MateOf(RoomPlayer player)
    {
        var mate = new RoomMate(player.Number);
        foreach (var (name, value) in player.Properties)
            mate.Properties[name] = value;

        return mate;
    }

    private void TakeProperties(RoomProperties change)
    {
        foreach (var (name, value) in change.Values)
        {
            if (ValuesOf(change.Owner) is not { } values)
                return; // he has left, or this player inside of a handler

            var key = (change.Owner, name);
            int rest = untold.GetValueOrDefault(key) - (change.From == OwnNumber ? 1 : 0);
            if (rest > 0)
                untold[key] = rest; // the own value comes later in the server's order
            else
            {
                untold.Remove(key);
                values[name] = value;
            }

            TellProperty(change.Owner, name, value);
        }
    }

    private void TellProperty(int owner, string name, object? value) =>
        EachHandler.Call(PropertyChanged, handler => handler(owner, name, value));

    private bool TryTakeCall(RoomCall call)
    {
        var reader = new WireReader(call.Arguments);
        int count = reader.Packed();
        if (count < 0 || count > call.Arguments.Length)
            return false;

        object?[] values = new object?[count];
        for (int i = 0; i < count; i++)
            values[i] = reader.Value();

        if (reader.IsWhole)
            EachHandler.Call(Called, handler => handler(call.From, call.Method, values));

        return reader.IsWhole;
    }

    private bool TryTakeState(ReadOnlySpan<byte> content)
    {
        var reader = new WireReader(content);
        var (view, _) = (reader.Packed(), reader.Byte());
        var state = reader.Part();
        if (reader.IsWhole)
            StateCame?.Invoke(view, state);

        return reader.IsWhole;
    }
}
