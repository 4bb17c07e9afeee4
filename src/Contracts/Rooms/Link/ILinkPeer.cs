namespace Kerbline.Contracts.Rooms;

/// <summary>The other end of a connection.</summary>
public interface ILinkPeer
{
    /// <summary>Different for all who are connected at the same time.</summary>
    int Id { get; }

    /// <summary>Without the port.</summary>
    string Address { get; }

    /// <summary>Milliseconds there and back.</summary>
    int RoundTrip { get; }

    /// <summary>Whatever the owner of the link keeps for him.</summary>
    object? Owner { get; set; }

    /// <summary>Goes out at the end of the next <see cref="IMessageLink.Poll"/> at the latest. To one who has left it does nothing.</summary>
    void Send(ushort message, ReadOnlySpan<byte> content);

    /// <summary>The same for what a newer one replaces soon: it may get lost, and nothing waits for it.</summary>
    void SendLoosely(ushort message, ReadOnlySpan<byte> content);

    void Close();
}
