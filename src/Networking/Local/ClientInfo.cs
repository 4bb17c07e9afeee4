using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Messages;

namespace Velmorin.Networking.LAN;

/// <summary>A guest as the host knows him; also the buttons that he presses.</summary>
/// <param name="peer">His end of the link.</param>
/// <param name="id">Of the player.</param>
public sealed class ClientInfo(ILinkPeer peer, int id) : Controller
{
    public int playerId => id;
    public string ipAdress => peer.Address;

    /// <summary>Of his computer, as soon as he has told it.</summary>
    public string name { get; internal set; } = "";

    public ClientStatus status { get; internal set; } = ClientStatus.Connecting;

    /// <summary>He has said that he goes.</summary>
    public bool willDisconnect { get; internal set; }

    public int score { get; private set; }

    /// <summary>Of all data from him: the code, and its text.</summary>
    public event Action<ushort, string>? onCustomDataReceived;

    internal ILinkPeer Peer => peer;
    internal SenderConduct Conduct { get; } = new(LinkQuality.Time);

    /// <summary>Older data come too late.</summary>
    internal int LastDataFrameId { get; set; }

    /// <summary>He hears his new score.</summary>
    public void IncreaseScore(int value)
    {
        score += value;
        (NetworkConnector.currentEntity as Server)?.SendMessageToClient(this, CustomNetworkMessages.scoreUpdateMessage, new NumberMessage(score));
    }

    internal void TellData(ushort code, string text) => onCustomDataReceived?.Invoke(code, text);
}
