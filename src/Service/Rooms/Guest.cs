using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>Somebody who is connected, in a room or on his way into one.</summary>
internal sealed class Guest(ILinkPeer peer, TimeProvider time)
{
    public ILinkPeer Peer => peer;

    /// <summary>Null until he has said who he is.</summary>
    public RoomGreeting? Greeting { get; set; }

    /// <summary>Of his session at the service, which alone can read it. Null: he has not signed in.</summary>
    public string? Pass { get; set; }

    /// <summary>Null: he looks for one.</summary>
    public Room? Room { get; set; }

    /// <summary>In his room.</summary>
    public int Number { get; set; }

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>He has said himself whether he stands in the middle of a match.</summary>
    public bool TellsWhetherHeDrives { get; set; }

    /// <summary>Whose objects he wants to see, besides those of group 0.</summary>
    public HashSet<byte> Groups { get; } = [];

    public SenderConduct Conduct { get; } = new(time);
}
