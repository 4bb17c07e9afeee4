using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Rooms;

/// <summary>
/// A seat at the room server. It knows players, rooms and properties, but nothing of the game. Everything is told inside
/// <see cref="Poll"/>, on the main thread. After <see cref="Lost"/> it is of no more use.
/// </summary>
public interface IRoomClient : IDisposable
{
    /// <summary>Null outside a room.</summary>
    string? RoomName { get; }

    byte MostPlayers { get; }

    /// <summary>Setting sends; the value can be read back at once.</summary>
    RoomFlags Flags { get; set; }

    /// <summary>0 outside a room.</summary>
    int OwnNumber { get; }

    int MasterNumber { get; }

    /// <summary>In order of their numbers.</summary>
    IReadOnlyList<RoomMate> Players { get; }

    IReadOnlyDictionary<string, object?> RoomProperties { get; }

    /// <summary>Milliseconds, the same for all within 10; it never jumps back and may run over. 0 before the first answer.</summary>
    int ServerTime { get; }

    /// <summary>Milliseconds there and back.</summary>
    int RoundTrip { get; }

    /// <summary>Stands in no room: after the greeting, and after each leaving.</summary>
    event Action? Welcomed;

    event Action? Entered;

    event Action<RoomRefused>? Refused;

    event Action<RoomMate>? Came;

    event Action<RoomMate>? Went;

    /// <summary>
    /// In the server's order, also what this player has set himself; 0 is the room. Those that were there already come, too, right
    /// after <see cref="Entered"/>.
    /// </summary>
    event Action<int, string, object?>? PropertyChanged;

    /// <summary>Only when it is another one than before.</summary>
    event Action<int>? MasterSwitched;

    /// <summary>From whom, what, and its arguments.</summary>
    event Action<int, string, object?[]>? Called;

    /// <summary>Of which view. Valid only inside the call.</summary>
    event RoomStateHandler? StateCame;

    /// <summary>The cause in one word. Also when nobody ever answered.</summary>
    event Action<string>? Lost;

    void Greet(RoomGreeting greeting);

    void Wish(RoomWish wish);

    void Leave();

    /// <summary>Can be read back at once.</summary>
    /// <param name="owner">Any player; 0: the room.</param>
    void SetProperty(int owner, string name, object? value);

    void BecomeMaster();

    /// <param name="to">0: all others.</param>
    void Call(int to, string method, params ReadOnlySpan<object?> arguments);

    void SendState(int view, byte group, ReadOnlySpan<byte> state);

    void SetGroup(byte group, bool on);

    bool IsGroupOn(byte group);

    /// <summary>Once a frame.</summary>
    void Poll();

    /// <summary>What was sent goes out at once, not in the next frame.</summary>
    void Flush();
}

public delegate void RoomStateHandler(int view, ReadOnlySpan<byte> state);
