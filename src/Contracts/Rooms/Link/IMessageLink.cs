namespace Kerbline.Contracts.Rooms;

/// <summary>
/// Messages between one host and its guests: each with a number and its content, all delivered, in order, but for loose ones. Both kinds of matches, the
/// room server and the local network, talk over one. Everything but the keeping alive happens inside <see cref="Poll"/>, on the
/// thread that calls it.
/// </summary>
public interface IMessageLink : IDisposable
{
    /// <summary>The host sees its guests here, a guest the host alone.</summary>
    IReadOnlyList<ILinkPeer> Peers { get; }

    event Action<ILinkPeer>? Connected;

    /// <summary>With the cause in one word. Also told to a guest who never got through.</summary>
    event Action<ILinkPeer, string>? Disconnected;

    event LinkMessageHandler? Received;

    /// <summary>Tells what has happened since the last call. Once a frame, before the frame's own work.</summary>
    void Poll();

    /// <summary>What was sent since then goes out at once: the program may not come to its next frame for a long time.</summary>
    void Flush();
}

/// <param name="from">Who sent it; believe no other name that stands inside.</param>
/// <param name="message">Its number.</param>
/// <param name="content">Valid only inside the call.</param>
public delegate void LinkMessageHandler(ILinkPeer from, ushort message, ReadOnlySpan<byte> content);
