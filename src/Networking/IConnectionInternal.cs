using Velmorin.Networking.Messages;

namespace Velmorin.Networking;

/// <summary>For networked views alone: what they tell each other. The first value is the view that it is about, and only who moves it may tell.</summary>
public interface IConnectionInternal
{
    event Action<InternalMessage>? internalMessageRecived;

    void SendInternalMessage(InternalMessage message);
}
