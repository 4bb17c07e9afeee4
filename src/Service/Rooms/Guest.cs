using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>Somebody who is connected, in a room or on his way into one.</summary>
internal sealed class Guest(ILinkPeer peer, TimeProvider time)
{
    private Vector3? from;

    public ILinkPeer Peer => peer;

    /// <summary>Null until he has said who he is.</summary>
    public RoomGreeting? Greeting { get; set; }

    /// <summary>Of his session at the service, which alone can read it. Null: he has not signed in.</summary>
    public string? Pass { get; set; }

    /// <summary>Null: he looks for one.</summary>
    public Room? Room { get; set; }

    /// <summary>Ids of those that he has left to others since he came.</summary>
    public HashSet<string> LeftRooms { get; } = [];

    /// <summary>In his room.</summary>
    public int Number { get; set; }

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>He has said himself whether he stands in the middle of a match.</summary>
    public bool TellsWhetherHeDrives { get; set; }

    /// <summary>His car has gone some way since <see cref="Rest"/>.</summary>
    public bool HasDriven { get; private set; }

    /// <summary>Whose objects he wants to see, besides those of group 0.</summary>
    public HashSet<byte> Groups { get; } = [];

    public SenderConduct Conduct { get; } = new(time);

    /// <param name="place">Of his car.</param>
    public void Drive(Vector3 place)
    {
        const float some = 20; // metres
        from ??= place;
        HasDriven |= Vector3.Distance(place, from.Value) > some;
    }

    public void Rest() => (HasDriven, from) = (false, null);
}
