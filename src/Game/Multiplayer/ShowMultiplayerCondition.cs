using Velmorin.Networking;
using VirovovIror.UI;

namespace VirovovIror.Multiplayer;

public enum ShowCondition
{
    None = 0,

    /// <summary>This player's program leads the match.</summary>
    IsMaster = 1,
    IsClient = 2,
    IsConnected = 3,
    IsNotConnected = 4,
    IsGameStarted = 5,

    /// <summary>Late ones may come.</summary>
    CanJoin = 6,

    /// <summary>Wins count for the ranking of the week.</summary>
    CanShowLeaderboards = 7,
}

/// <summary>Shows its object while something holds of the match. The lobby asks it whenever something has changed.</summary>
public class ShowMultiplayerCondition : ShowElementWithConditionFullfiled
{
    public ShowCondition condition;

    public void ShowConditionUpdate() => SetState();

    public override bool IsConditionFullfiled()
    {
        bool isConnected = Networking.connectionState != ConnectionStatus.NotConnected;
        bool isOnline = MultiplayerModule.connectionType == MultiplayerModule.ConnectionType.Photon;
        return condition switch
        {
            ShowCondition.IsMaster => Networking.isMasterClient,
            ShowCondition.IsClient => isConnected && !Networking.isMasterClient,
            ShowCondition.IsConnected => isConnected,
            ShowCondition.IsNotConnected => !isConnected,
            ShowCondition.IsGameStarted => isConnected && Networking.GetRoomProperty(MultiplayerModule.IsGameStartedKey) is true,
            ShowCondition.CanJoin => isOnline && Networking.allowConnectAfterGameStart,
            ShowCondition.CanShowLeaderboards => isOnline && MultiplayerModule.leaderboardsEnabled,
            _ => false
        };
    }
}
