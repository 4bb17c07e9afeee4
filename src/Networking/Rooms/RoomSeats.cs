namespace Velmorin.Networking.Rooms;

/// <summary>Where the next connection gets its seat from.</summary>
public static class RoomSeats
{
    /// <summary>As long as nobody sets another: a room for one.</summary>
    public static Func<IRoomClient> Take { get => take.Value; set => take.Value = value; }

    private static readonly PerRun<Func<IRoomClient>> take = new(() => () => new RoomForOne());
}
