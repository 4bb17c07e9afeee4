using Velmorin.Networking.Messages;

namespace Velmorin.Networking;

/// <summary>For networked views alone: what they tell each other.</summary>
public interface IConnectionInternal
{
    event Action<InternalMessage>? internalMessageRecived;

    void SendInternalMessage(InternalMessage message);
}
