using Velmorin;

namespace VirovovIror.Multiplayer;

/// <summary>Says whether the room is one for everybody or one of the own network.</summary>
public class MultiplayerLobbyNameLabel : Behaviour
{
    public Label lobbyLabel = null!;

    [KeyOf(KeyKind.Text)]
    public string localLobbyKey = "localLobby", globalLobbyKey = "globalLobby";

    protected override void Switched(bool on)
    {
        if (on)
            lobbyLabel.SetText(MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon ? globalLobbyKey : localLobbyKey);
    }
}
