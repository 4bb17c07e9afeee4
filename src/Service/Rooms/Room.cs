using System.Collections.ObjectModel;
using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>Players who hear each other, and what they share. It goes with the last of them.</summary>
internal sealed class Room(string name, RoomGreeting greeting, RoomWish wish, TimeProvider time)
{
    /// <summary>Player properties: true for one who has loaded the match, and for one who drives in it and so knows all things there.</summary>
    private const string levelLoaded = "#LevelLoaded", started = "#Started";

    /// <summary>Room properties: what the running match plays, which its master says, and who is about to become master.</summary>
    private const string missionPack = "#MissionPack", nextMaster = "changeMasterToID";

    /// <summary>As long as the usual loading of a scenery: a master of whom nothing moves for longer is not there.</summary>
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    private readonly WireWriter writer = new();
    private readonly List<Guest> guests = [];
    private int lastNumber;

    /// <summary>When the master has last begun something, or told where something of his is.</summary>
    private long lastSign = time.GetTimestamp();

    public string Name => name;

    /// <summary>No other room has had it.</summary>
    public string Id { get; } = Guid.NewGuid().ToString("N");
    public RoomGreeting Greeting => greeting;
    public string Lobby => wish.Lobby;
    public byte MostPlayers => wish.MostPlayers;
    public RoomFlags Flags { get; private set; } = new(Open: true, wish.Visible);
    public int Master { get; private set; }
    public Dictionary<string, object?> Properties { get; } = new(wish.Properties);
    /// <summary>False: what the room shares is more than others could be told.</summary>
    public bool IsSound => WireLimits.HaveRoom(Properties, ReadOnlyDictionary<string, object?>.Empty, 1);

    public bool IsEmpty => guests.Count == 0;
    public bool IsFull => guests.Count >= MostPlayers;

    /// <summary>A match runs here whose master is away: nobody lets newcomers in.</summary>
    public bool IsForsaken => HasMatch && time.GetElapsedTime(lastSign) > patience;

    /// <summary>What filters may ask for.</summary>
    public Dictionary<string, object?> Listed => Properties.Where(entry => wish.Listed.Contains(entry.Key)).ToDictionary();

    /// <summary>Passes of those whose cars have moved with others on the road, since it was asked last; none for one alone.</summary>
    public IReadOnlyList<string> TakeCompany()
    {
        int drivers = guests.Count(guest => guest.Properties.GetValueOrDefault(levelLoaded) is true);
        string[] company = drivers > 1 ? [.. guests.Where(guest => guest.HasDriven).Select(guest => guest.Pass).OfType<string>()] : [];
        guests.ForEach(guest => guest.Rest());
        return company;
    }

    /// <summary>False when the room has grown too large to be told about.</summary>
    public bool TryAdd(Guest guest)
    {
        int number = lastNumber + 1, master = IsEmpty ? number : Master;
        RoomPlayer[] players =
            [.. guests.Select(known => new RoomPlayer(known.Number, known.Properties)), new RoomPlayer(number, new Dictionary<string, object?>())];
        new RoomEntered(name, number, master, MostPlayers, Flags, Properties, players).Write(writer.Clear());
        if (writer.Length > WireLimits.Message)
            return false;

        guest.Peer.Send((ushort)RoomMessage.Entered, writer.Content);
        Tell(RoomMessage.Came, players[^1]);
        (guest.Room, guest.Number, lastNumber, Master) = (this, number, number, master);
        guests.Add(guest);
        return true;
    }

    public void Remove(Guest guest)
    {
        guests.Remove(guest);
        guest.Room = null;
        guest.Properties.Clear();
        guest.TellsWhetherHeDrives = false;
        guest.Rest();
        guest.Groups.Clear();
        Tell(RoomMessage.Went, new RoomMaster(guest.Number));
        if (Master == guest.Number && !IsEmpty)
            SetMaster((FindWith(started) ?? FindWith(levelLoaded) ?? guests[0]).Number);
    }

    /// <summary>Whoever wants to begin becomes master. From that of a running match nobody takes it, and who tries is told what holds.</summary>
    public void TakeOver(Guest sender)
    {
        if (HasMatch && !IsForsaken)
            sender.Peer.Send(RoomMessage.Master, new RoomMaster(Master), writer);
        else if (sender.Number != Master)
            SetMaster(sender.Number);
    }

    /// <summary>Nothing changes when somebody who is no longer the master wants it; he is told what holds.</summary>
    public void SetFlags(Guest sender, RoomFlags flags)
    {
        if (sender.Number != Master)
        {
            sender.Peer.Send(RoomMessage.Flags, Flags, writer);
            return;
        }

        Flags = flags;
        Tell(RoomMessage.Flags, flags, except: sender);
    }

    /// <summary>
    /// False when somebody has too many of them, or one that cannot be shared. Those of a player who has gone are dropped; who may not set them
    /// is told what holds.
    /// </summary>
    public bool SetProperties(Guest sender, RoomProperties change)
    {
        if (change.Values.Values.Any(value => value is byte[]))
            return false;

        var owner = Find(change.Owner);
        if ((change.Owner == 0 ? Properties : owner?.Properties) is not { } properties)
            return true;

        if (!MaySet(sender, owner, change.Values))
        {
            var known = change.Values.Keys.ToDictionary(key => key, key => properties.GetValueOrDefault(key));
            sender.Peer.Send(RoomMessage.Properties, new RoomProperties(sender.Number, change.Owner, known), writer);
            return true;
        }

        if (owner == sender)
            owner.TellsWhetherHeDrives |= change.Values.ContainsKey(levelLoaded);
        else if (owner == null && sender.Number == Master)
            lastSign = time.GetTimestamp();

        if (!WireLimits.HaveRoom(properties, change.Values, 1))
            return false;

        // Half of it stays free for those to whom it belongs.
        if (sender != owner && sender.Number != Master && !WireLimits.HaveRoom(properties, change.Values, 2))
            return true;

        foreach (var (key, value) in change.Values)
        {
            if (value == null)
                properties.Remove(key);
            else
                properties[key] = value;
        }

        Tell(RoomMessage.Properties, change with { From = sender.Number });
        return true;
    }

    public void Call(Guest sender, RoomCall call)
    {
        if (call.To == 0)
            Tell(RoomMessage.Call, call with { From = sender.Number }, except: sender);
        else if (call.To != sender.Number)
            Find(call.To)?.Peer.Send(RoomMessage.Call, call with { From = sender.Number }, writer);
    }

    /// <summary>Only from the one who moves the object: its owner, or the master for those of the room. Whoever drives takes a forsaken match over.</summary>
    /// <param name="content">As it came, with the state in it.</param>
    public void PassState(Guest sender, int view, byte group, ReadOnlySpan<byte> state, ReadOnlySpan<byte> content)
    {
        int owner = view / 1000;
        if (owner != sender.Number && !(owner == 0 && sender.Number == Master))
            return;

        if (owner == sender.Number && RoomObjectState.PlaceIn(state) is { } place)
            sender.Drive(place);

        if (sender.Number == Master)
            lastSign = time.GetTimestamp();
        else if (IsForsaken)
            SetMaster(sender.Number);

        foreach (var guest in guests)
        {
            if (guest != sender && (group == 0 || guest.Groups.Contains(group)))
                guest.Peer.SendLoosely((ushort)RoomMessage.ObjectState, content);
        }
    }

    private bool HasMatch => Properties.GetValueOrDefault(missionPack) is string { Length: > 0 };

    /// <summary>
    /// A player's values come from him or the master, but whether he drives he alone knows. What a room is like says its master, as soon as a match
    /// runs there.
    /// </summary>
    /// <param name="owner">Null: the room.</param>
    private bool MaySet(Guest sender, Guest? owner, IReadOnlyDictionary<string, object?> values) =>
        owner == sender
        || (sender.Number == Master ? owner is not { TellsWhetherHeDrives: true } || !values.ContainsKey(levelLoaded)
            : owner == null && (!HasMatch || values.Keys.All(name => name == nextMaster)));

    private void SetMaster(int number)
    {
        (Master, lastSign) = (number, time.GetTimestamp());
        Tell(RoomMessage.Master, new RoomMaster(number));
    }

    private Guest? Find(int number) => guests.Find(guest => guest.Number == number);

    private Guest? FindWith(string property) => guests.Find(guest => guest.Properties.GetValueOrDefault(property) is true);

    private void Tell<T>(RoomMessage message, T content, Guest? except = null) where T : IWireContent<T>
    {
        content.Write(writer.Clear());
        foreach (var guest in guests)
        {
            if (guest != except)
                guest.Peer.Send((ushort)message, writer.Content);
        }
    }
}
