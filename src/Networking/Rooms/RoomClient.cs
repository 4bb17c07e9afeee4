using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.Rooms;

/// <summary>The seat at a real server, over any link. What it must do stands at the members of <see cref="IRoomClient"/>.</summary>
/// <param name="link">Belongs to it from now on.</param>
public sealed class RoomClient(IMessageLink link) : IRoomClient
{
    public string? RoomName => throw new NotImplementedException();

    public byte MostPlayers => throw new NotImplementedException();

    public RoomFlags Flags { get => throw new NotImplementedException(); set => throw new NotImplementedException(); }

    public int OwnNumber => throw new NotImplementedException();

    public int MasterNumber => throw new NotImplementedException();

    public IReadOnlyList<RoomMate> Players => throw new NotImplementedException();

    public IReadOnlyDictionary<string, object?> RoomProperties => throw new NotImplementedException();

    public int ServerTime => throw new NotImplementedException();

    public int RoundTrip => throw new NotImplementedException();

    public event Action? Welcomed;

    public event Action? Entered;

    public event Action<RoomRefused>? Refused;

    public event Action<RoomMate>? Came;

    public event Action<RoomMate>? Went;

    public event Action<int, string, object?>? PropertyChanged;

    public event Action<int>? MasterSwitched;

    public event Action<int, string, object?[]>? Called;

    public event RoomStateHandler? StateCame;

    public event Action<string>? Lost;

    public void Greet(RoomGreeting greeting) => throw new NotImplementedException();

    public void Wish(RoomWish wish) => throw new NotImplementedException();

    public void Leave() => throw new NotImplementedException();

    public void SetProperty(int owner, string name, object? value) => throw new NotImplementedException();

    public void BecomeMaster() => throw new NotImplementedException();

    public void Call(int to, string method, params ReadOnlySpan<object?> arguments) => throw new NotImplementedException();

    public void SendState(int view, byte group, ReadOnlySpan<byte> state) => throw new NotImplementedException();

    public void SetGroup(byte group, bool on) => throw new NotImplementedException();

    public bool IsGroupOn(byte group) => throw new NotImplementedException();

    public void Poll() => throw new NotImplementedException();

    public void Dispose() => link.Dispose();
}
