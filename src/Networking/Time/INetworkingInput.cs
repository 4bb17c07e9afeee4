namespace Velmorin.Networking;

public interface INetworkingInput
{
    /// <summary>The one in force, then those to come.</summary>
    List<NetworkInputData> input { get; }

    void RegisterInput(NetworkInputData newInput);
}
