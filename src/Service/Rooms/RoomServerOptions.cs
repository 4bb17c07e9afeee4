namespace Kerbline.Service.Rooms;

public sealed record RoomServerOptions
{
    /// <summary>0: any free one, see <see cref="RoomServer.Port"/>.</summary>
    public int Port { get; init; }

    /// <summary>False: only for games on this machine.</summary>
    public bool Everywhere { get; init; }

    /// <summary>Hears what went wrong, from the server's thread.</summary>
    public Action<string> Log { get; init; } = Console.Error.WriteLine;
}
