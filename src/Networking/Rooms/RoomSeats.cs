using Kerbline.Contracts.Rooms;
using Velmorin.Hosting;

namespace Velmorin.Networking.Rooms;

/// <summary>Where the next connection gets its seat from.</summary>
public static class RoomSeats
{
    /// <summary>As long as nobody sets another: a room for one.</summary>
    public static Func<IRoomClient> Take { get => take.Value; set => take.Value = value; }

    /// <summary>Among all who play at the game's service. Without a service the connection ends as soon as it begins.</summary>
    public static IRoomClient AtService()
    {
        string? address = ServiceAddress.Current;
        string host = address != null ? new Uri(address).Host : "";
        return new RoomClient(
            LinkQuality.Connect(host, host == "" ? 0 : ServiceAddress.RoomPort, RoomGreeting.Key),
            () => ServiceAddress.Current == address ? ServiceAddress.Pass : null); // the player may go to another service while he drives
    }

    private static readonly PerRun<Func<IRoomClient>> take = new(() => () => new RoomForOne());
}
