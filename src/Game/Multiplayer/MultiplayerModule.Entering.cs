using Performance;
using Velmorin.Networking;
using VirovovIror.Levels;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <content>From the menu to the loading of a scenery.</content>
public partial class MultiplayerModule
{
    /// <summary>Real seconds in which everybody hears who wants to be master.</summary>
    private const float takeOverTime = 0.5f;

    public static bool IsConnected() => Networking.connectionState != ConnectionStatus.NotConnected;

    /// <summary>Does nothing while there is a connection.</summary>
    public static void Connect()
    {
        if (connectionType == ConnectionType.Wifi)
            Networking.ConnectUsingLAN(beServer, State.photonUniqueAppName, multiplayerVersion);

        if (connectionType != ConnectionType.Photon)
            return;

        // Only those meet who play the same scenery on computers of the same kind.
        string suffix = DevicePerformance.Instance.ClassSlowerEqual(DevicePerformanceClass.Slow) ? "_Slow" : "";
        State.uniqueConnectionName = State.photonUniqueAppName + GetWeeklyMissionPack()?.PackName + suffix;
        Networking.ConnectUsingPhotonToRoom(State.photonAppID, UniqueConnectionName, State.wantedRoom, multiplayerVersion);
    }

    /// <summary>Whoever asks for it sees no message about a lost connection.</summary>
    public static void Disconnect()
    {
        canJoinToGame = false;
        State.manualyDisconnectedTime = Clock.RealNow;
        State.startTimeout?.Stop();
        Networking.Disconect();
    }

    /// <summary>Back to playing alone, by whatever way the player has left the road.</summary>
    public static void LeaveMatch()
    {
        if (!useMultiplayer)
            return;

        GameplaySettings.GameplayType.Value = GameplayType.SinglePlayer;
        if (IsConnected() || Networking.Hosted != null) // perhaps he was just coming back
            Disconnect();

        Networking.ForgetLastGame();
    }

    /// <summary>Into the match of this room; the first one begins it and becomes its master.</summary>
    public static void JoinGame()
    {
        if (!IsConnected() || !IsOnline && !canJoinToGame || Networking.myPlayer is not { } own)
            return;

        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        own.SetPlayerProperty(PlayerSpawnIndexKey, Array.IndexOf(Networking.players, own));
        TrafficManager.enabledInMultiplayer = Networking.isMasterClient;
        if (Networking.GetRoomProperty(MissionPackKey) is string { Length: > 0 } running)
        {
            if (Choose(running))
                LoadLevel();

            return;
        }

        if (Networking.GetRoomProperty(ChangeMasterKey) is int other && other != -1 && other != own.actorID)
            return; // somebody else is about to begin

        State.takeOver?.Stop();
        State.takeOver = Core.BehaviourHost.StartTask(TakeOver());
    }

    /// <summary>Begins a match for the room; only the master can.</summary>
    public static void PlayGame()
    {
        Log.InfoFormat("Play game {0}", Networking.timestamp);
        if (!Networking.isMasterClient)
            return;

        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        if (IsOnline)
        {
            Networking.SetRoomProperty(MissionPackKey, GameplaySettings.MissionPack.Value?.PackName);
            Networking.SetRoomProperty(SceneryNameKey, GameplaySettings.MissionPack.Value?.Missions?.FirstOrDefault()?.missionName);
        }

        Networking.StartGame();
        LaunchGameSceneForPlayers(allPlayers: !IsOnline);
    }

    /// <param name="allPlayers">Everybody loads now; else only this one, and the others when they want.</param>
    public static void LaunchGameSceneForPlayers(bool allPlayers)
    {
        for (int i = 0; i < Networking.players.Length; i++)
        {
            if (allPlayers || Networking.players[i].actorID == Networking.myID)
                Networking.players[i].SetPlayerProperty(PlayerSpawnIndexKey, i);
        }

        State.forceShowDisconnect = false;
        State.startTimeout?.Stop();
        if (!IsOnline)
            State.startTimeout = Core.BehaviourHost.StartTask(GiveUpLater());

        if (allPlayers)
        {
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.LaunchGameScene,
                GameplaySettings.MissionPack.Value?.PackName, GameplaySettings.Mission.Value?.missionName);
        }
        else
        {
            TrafficManager.enabledInMultiplayer = Networking.isMasterClient;
            LoadLevel();
        }
    }

    public static void LoadLevel() => LevelLoader.LoadLevel();

    private static bool IsOnline => connectionType == ConnectionType.Photon;

    /// <summary>Of several who press at the same moment the one whose name the room holds in the end begins.</summary>
    private static IEnumerator<Wait> TakeOver()
    {
        if (Networking.myPlayer is not { } own)
            yield break;

        Networking.SetRoomProperty(ChangeMasterKey, own.actorID);
        yield return Wait.RealSeconds(takeOverTime);
        if (!IsConnected() || Networking.GetRoomProperty(ChangeMasterKey) is int winner && winner != own.actorID)
            yield break;

        if (Networking.GetRoomProperty(MissionPackKey) is string { Length: > 0 })
        {
            JoinGame(); // somebody was faster, and this computer too slow to hear it in time
            yield break;
        }

        if (Networking.GetRoomProperty(LevelGroupKey) is not string { Length: > 0 })
        {
            Networking.BecomeMasterClient();
            yield return Wait.RealSeconds(takeOverTime);
            PlayGame();
        }

        if (IsConnected())
            Networking.SetRoomProperty(ChangeMasterKey, -1);
    }

    private static IEnumerator<Wait> GiveUpLater()
    {
        const float patience = 30;
        yield return Wait.RealSeconds(patience);
        State.forceShowDisconnect = true;
        Disconnect();
    }
}
