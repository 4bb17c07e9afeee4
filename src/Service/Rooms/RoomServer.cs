using Kerbline.Contracts.Rooms;

namespace Kerbline.Service.Rooms;

/// <summary>
/// Where matches meet: it keeps rooms with their players and properties and passes on what they say. It knows no rules of the game.
/// Rooms live in memory and go with their last player.
/// </summary>
/// <remarks>
/// Who may do what. Everybody: set properties of the room and of any player, call others. The master alone: flags, states and calls
/// for room objects. Everybody for his own objects: states. All else is dropped and counts as a mistake.
/// A new master is the first with "#LevelLoaded" true, else the lowest number.
/// </remarks>
public sealed class RoomServer : IDisposable
{
    private readonly IMessageLink link;

    /// <summary>Does nothing by itself: call <see cref="Poll"/>. For tests, on any link.</summary>
    public RoomServer(IMessageLink link) => this.link = link;

    /// <summary>0 on a link without ports.</summary>
    public int Port => (link as UdpLink)?.Port ?? 0;

    /// <summary>Those who play now.</summary>
    public int Players => throw new NotImplementedException();

    /// <summary>Works on a thread of its own until it is disposed.</summary>
    /// <param name="problem">One sentence for the log when the answer is null.</param>
    public static RoomServer? Start(RoomServerOptions options, out string problem) => throw new NotImplementedException();

    /// <summary>Handles what has come in, and limits that have run out.</summary>
    public void Poll() => throw new NotImplementedException();

    public void Dispose() => link.Dispose();
}
