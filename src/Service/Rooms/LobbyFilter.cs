namespace Kerbline.Service.Rooms;

/// <summary>
/// What a room must be like. Parts joined by AND, each one of: <c>C0 = 3</c>, <c>C1 = 'text'</c>, <c>C2 IN (1, 2)</c>,
/// <c>C3 IN ('a', 'b')</c>, <c>C4 BETWEEN 2 AND 5</c>, both ends included. Names are C0 to C9.
/// </summary>
public sealed class LobbyFilter
{
    /// <summary>Null when it is none. Empty text fits every room.</summary>
    public static LobbyFilter? Read(string text) => throw new NotImplementedException();

    /// <param name="listed">The properties that the room shows.</param>
    public bool Fits(IReadOnlyDictionary<string, object?> listed) => throw new NotImplementedException();
}
