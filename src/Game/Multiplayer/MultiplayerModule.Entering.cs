using OBRIN;
using Performance;
using Velmorin.Networking;
using VirovovIror.Levels;
using VirovovIror.Missions;
using VirovovIror.Traffic;

namespace VirovovIror.Multiplayer;

/// <content>From the menu to the loading of a scenery.</content>
public partial class MultiplayerModule
{
    /// <summary>Real seconds in which everybody hears who wants to be master.</summary>
    private const float takeOverTime = 0.5f;

    /// <summary>Real seconds that a player waits for others who say that they begin.</summary>
    private const float beginTime = 10;

    /// <summary>Somebody drives in this room already, or loads. A pack that nobody knows is no match.</summary>
    public static bool IsMatchRunning => RunningPack != null;

    /// <summary>What they drive there; null: nobody does yet.</summary>
    public static MissionPack? RunningPack => Networking.GetRoomProperty(MissionPackKey) is string pack ? GetMissionPackByName(pack) : null;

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
        State.search?.Stop();
        Networking.Disconect();
    }

    /// <summary>Back to playing alone, by whatever way the player has left the road.</summary>
    public static void LeaveMatch()
    {
        bool isThere = IsConnected() || Networking.Hosted != null; // perhaps he was just coming back
        if (!useMultiplayer && !isThere)
            return;

        GameplaySettings.GameplayType.Value = GameplayType.SinglePlayer;
        if (isThere)
            Disconnect();

        Networking.ForgetLastGame();
    }

    /// <summary>Into the match of this room. Where none runs yet, one of those who want to drive begins it, and the others follow him.</summary>
    public static void JoinGame()
    {
        if (!IsConnected() || !IsOnline && !canJoinToGame || Networking.myPlayer is not { } own)
            return;

        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        own.SetPlayerProperty(PlayerSpawnIndexKey, Array.IndexOf(Networking.players, own));
        State.takeOver?.Stop();
        if (IsMatchRunning)
            LoadRunning();
        else
            State.takeOver = Core.BehaviourHost.StartTask(TakeOver(own));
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

        Networking.SetRoomProperty(StartCornerKey, Chance.Game.Range(0, int.MaxValue));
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

        State.startTimeout?.Stop();
        if (!IsOnline)
            State.startTimeout = Core.BehaviourHost.StartTask(BeginWithoutSlowOnes());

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

    public static void LoadLevel()
    {
        GameplaySettings.Difficulty.Value = Difficulty.Normal; // the same for all, also for whoever comes from an easy drive
        LevelLoader.LoadLevel();
    }

    private static bool IsOnline => connectionType == ConnectionType.Photon;

    /// <summary>
    /// Of several who press at the same moment the one whose name the room holds in the end begins. The others wait for him, for the room
    /// counts on them; when he leaves before, or does nothing, another one begins.
    /// </summary>
    private static IEnumerator<Wait> TakeOver(IPlayer own)
    {
        double end = Clock.RealNow + beginTime;
        while (Networking.myPlayer == own)
        {
            if (IsMatchRunning)
            {
                LoadRunning();
                yield break;
            }

            if (IsSomebodyElseBeginning())
            {
                yield return Wait.Frame;
                continue;
            }

            Networking.SetRoomProperty(ChangeMasterKey, own.actorID);
            yield return Wait.RealSeconds(takeOverTime);
            if (IsMatchRunning || IsSomebodyElseBeginning())
                continue;

            if (!GameStartedWithScenery)
            {
                Networking.BecomeMasterClient();
                yield return Wait.RealSeconds(takeOverTime);
                if (IsMatchRunning || !Networking.isMasterClient)
                    continue; // somebody was faster, and this computer too slow to hear it in time

                PlayGame();
            }

            Networking.SetRoomProperty(ChangeMasterKey, -1);
            yield break;
        }

        bool IsSomebodyElseBeginning() =>
            Clock.RealNow < end && Networking.GetRoomProperty(ChangeMasterKey) is int other && other != -1 && other != own.actorID;
    }

    /// <summary>
    /// In the own network the host begins for all. Whoever is choosing his car then, earns coins for it or has agreed to a duel does so in
    /// peace, and joins afterwards.
    /// </summary>
    private static void BeginWithHost(string pack)
    {
        if (!Networking.isMasterClient && Core.UI.GetWindowsHistory().Exists(page => page is IWindow { Key: WindowKeys.Garage } or IDrawingOpponentWindow))
        {
            canJoinToGame = true;
            Networking.myPlayer?.SetPlayerProperty(PlayerSpawnIndexKey, nowhere);
            return;
        }

        TrafficManager.enabledInMultiplayer = Networking.isMasterClient;
        GameplaySettings.GameplayType.Value = GameplayType.AsyncMultiplayer;
        if (Choose(pack))
            LoadLevel();
    }

    private static void LoadRunning()
    {
        TrafficManager.enabledInMultiplayer = Networking.isMasterClient;
        if (Choose(Networking.GetRoomProperty(MissionPackKey) as string))
            LoadLevel();
    }

    /// <summary>Nobody keeps the others waiting for long: he joins them when he has loaded. The host's own loading does not count.</summary>
    private static IEnumerator<Wait> BeginWithoutSlowOnes()
    {
        const float patience = 30;
        yield return Wait.Until(() => Has(Networking.myPlayer, IsLevelLoadedKey));
        yield return Wait.RealSeconds(patience);
        StartGameForEveryone();
    }
}
