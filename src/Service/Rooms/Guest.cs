using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>Somebody who is connected, in a room or on his way into one.</summary>
internal sealed class Guest(ILinkPeer peer)
{
    private readonly Allowance messages = new(WireLimits.MessagesPerSecond), states = new(WireLimits.StatesPerSecond);

    public ILinkPeer Peer => peer;

    /// <summary>Null until he has said who he is.</summary>
    public RoomGreeting? Greeting { get; set; }

    /// <summary>Null: he looks for one.</summary>
    public Room? Room { get; set; }

    /// <summary>In his room.</summary>
    public int Number { get; set; }

    public Dictionary<string, object?> Properties { get; } = [];

    /// <summary>Whose objects he wants to see, besides those of group 0.</summary>
    public HashSet<byte> Groups { get; } = [];

    /// <summary>What he has sent that nobody could read, or that was too much.</summary>
    public int Mistakes { get; set; }

    public bool MaySend(RoomMessage message) => (message == RoomMessage.ObjectState ? states : messages).Take();
}
