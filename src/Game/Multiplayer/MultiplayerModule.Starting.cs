using PluginAgents;
using Velmorin.Networking;
using VirovovIror.Gameplay;
using VirovovIror.Traffic;
using VirovovIror.Vehicles;

namespace VirovovIror.Multiplayer;

/// <content>From a loaded scenery to a car on the road, and what happens to the room meanwhile.</content>
public partial class MultiplayerModule
{
    public const string DisconnectedWindow = "DisconnectedWindow";

    private const string trophy = "Prefabs/Multiplayer/Trophy";

    /// <summary>In place of a player's number among those who begin: he is not one of them.</summary>
    private const int nowhere = -1;

    /// <summary>
    /// Everybody who is on his way has loaded, and nobody drives yet. Those in the lobby do not count, nor those who have come since the match
    /// began: they join it as soon as they can.
    /// </summary>
    public static bool AllPlayersReady()
    {
        return !IsSomebodyDriving
            && Networking.players.All(player => Has(player, IsLevelLoadedKey) || player.GetPlayerProperty(PlayerSpawnIndexKey) is null or nowhere
                || State.latecomers.Contains(player.actorID));
    }

    public static void StartGameForEveryone()
    {
        State.startTimeout?.Stop();
        Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.StartGame);
    }

    /// <summary>As many as the parameters say, below the ground until they are placed. Only for the master.</summary>
    public static void SpawnTrophies()
    {
        int count = PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.MULTI_TROPHY_MAX_COUNT, State.config.TrophyMaxCount);
        if (Assets.Load<SceneObject>(trophy) == null)
            return; // this game has none yet

        for (; count > 0; count--)
            Networking.NetworkInstantiate(trophy, new Vector3(0, -100, 0), Quaternion.Identity, sceneObject: true);
    }

    internal static void SetGameStarted()
    {
        (State.gameStarted, State.keepsCar) = (true, false);
        if (Networking.Hosted is { IsRoomVisible: true })
            State.wantedRoom = null; // others have come by chance: if the room is lost, he finds them again in the same way

        if (!IsOnline && Networking.isMasterClient)
            Networking.SetRoomProperty(MissionPackKey, GameplaySettings.MissionPack.Value?.PackName); // from now on others can join him
    }

    private static void GameManagerInstanceInit()
    {
        if (GameManager.Instance is { } level)
            level.LevelLoaded += OnLevelLoaded;
    }

    private static void OnLevelLoaded()
    {
        if (!useMultiplayer || GameManager.Instance is not { } level)
            return;

        foreach (var vehicle in World.FindAll<Vehicle>())
        {
            if (vehicle.Object.GetInParents<MultiplayerCarController>() == null && vehicle.Transform.Parent is { } holder)
                World.DestroyNow(holder.Object);
        }

        if (!IsConnected())
        {
            TellLoss(State.lossReason); // it dropped while the scenery was loading
            return;
        }

        level.onMultiplayerPauseChanged += OnPauseChanged;
        Networking.myPlayer?.SetPlayerProperty(IsLevelLoadedKey, true);
        Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.SceneLoaded, Networking.myID);
        if (IsOnline && Networking.myPlayer is { } own)
            Core.BehaviourHost.StartTask(LeaveWhenHeld(own));
    }

    /// <summary>
    /// Others drive here, or could, and this player waits in vain: their master does not let him in, or his program is broken. As long as
    /// somebody still loads he has more patience.
    /// </summary>
    private static IEnumerator<Wait> LeaveWhenHeld(IPlayer own)
    {
        const int patience = 30, longest = 120; // seconds
        for (int all = 0, idle = 0; all < longest && idle < patience; all++)
        {
            yield return Wait.RealSeconds(1);
            if (Networking.myPlayer != own || Networking.isMasterClient || Has(own, PlayerStartedKey))
                yield break;

            idle = AllPlayersReady() || Networking.players.Any(player => Has(player, PlayerStartedKey)) ? idle + 1 : 0;
        }

        LeaveRoom();
    }

    /// <summary>He reads why, and comes to other players next.</summary>
    private static void LeaveRoom()
    {
        Networking.AvoidRoom();
        Networking.Disconect(NoAnswerReason, isSilent: false);
    }

    private static void OnPauseChanged(bool isPaused)
    {
        if (GetLocalCar() is { } car)
            Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.PlayerPauseMessage, car.view.viewID, isPaused);
    }

    /// <summary>Somebody has come who did not hear that the player looks at his pause screen, or at the results of an event.</summary>
    internal static void TellRest()
    {
        if (GameManager.Instance is { IsPaused: true } && GetLocalCar() is { } car)
            Networking.SendMessage(NetworkTargets.Others, MultiplayerMessageType.PlayerPauseMessage, car.view.viewID, true);
    }

    private static void OnSceneLoaded(int sender)
    {
        if (Has(Networking.myPlayer, IsLevelLoadedKey))
        {
            if (Networking.isMasterClient)
                StartIfReady();
            else if (sender == Networking.myID && !gameStarted && (!IsOnline || canJoinToGame || Networking.GetRoomProperty(StartTimeKey) != null))
                Networking.SyncObjects();
        }
    }

    /// <summary>Somebody may drive already because he has loaded faster: then the master follows him alone.</summary>
    private static void StartIfReady()
    {
        if (!Has(Networking.myPlayer, IsLevelLoadedKey))
            return;

        if (AllPlayersReady())
            StartGameForEveryone();
        else if (IsSomebodyDriving)
            StartMultiplayerGame();
    }

    /// <summary>In the own network all begin with the host: a guest who says that he drives already would keep the others from it.</summary>
    private static bool IsSomebodyDriving => Networking.players.Any(player => (IsOnline || player.isMasterClient) && Has(player, PlayerStartedKey));

    private static void StartMultiplayerGame()
    {
        if (Networking.myPlayer is not { } own || Has(own, PlayerStartedKey))
            return;

        if (!Has(own, IsLevelLoadedKey))
        {
            Log.Info("### The match begins; this player follows as soon as he has loaded it");
            canJoinToGame = true;
            return;
        }

        if (Networking.isMasterClient)
            SpawnTrophies();

        Core.BehaviourHost.StartTask(new CarSpawn().Run());
    }

    private static void OnStartGameRecivedEvent(StartGameMode mode)
    {
        canJoinToGame = mode != StartGameMode.Normal;
        State.isBack = mode == StartGameMode.Reconnecting;
        if (State.isBack)
            GoOn();
        else
            State.lostScore = null;
    }

    private static void OnNetworkingSyncFinished(bool isComplete)
    {
        if (!isComplete)
        {
            LeaveRoom();
            return;
        }

        if (!IsOnline && !canJoinToGame)
            return; // the host says when all begin

        if (Networking.myPlayer is { } own && own.GetPlayerProperty(PlayerSpawnIndexKey) == null)
            own.SetPlayerProperty(PlayerSpawnIndexKey, nowhere);

        StartMultiplayerGame();
        Networking.SendMessage(NetworkTargets.All, MultiplayerMessageType.TrophyRefresh);
    }

    private static void OnPlayerConnected(IPlayer player)
    {
        if (player.actorID == Networking.myID)
        {
            player.SetPlayerProperty(IsLevelLoadedKey, false); // nobody else: who is busy loading would say it too late
            SetPlayerInfos(player);
            State.host = IsOnline ? null : Networking.GetMasterClient();
        }
        else if (Networking.GetRoomProperty(StartTimeKey) != null)
            State.latecomers.Add(player.actorID);

        if (Networking.isMasterClient)
            AddPlayerColorIndex(player);
    }

    private static void OnPlayerDisconected(IPlayer player)
    {
        RemovePlayerColorIndex(player);
        RemovePlayerPictureData(player);
        State.latecomers.Remove(player.actorID);
        if (Networking.GetRoomProperty(ChangeMasterKey) is not int candidate || candidate == player.actorID)
            Networking.SetRoomProperty(ChangeMasterKey, -1);

        // He may have been the last one that the others waited for.
        if (Networking.isMasterClient && useMultiplayer)
            StartIfReady();
    }

    private static void OnNetworkingMasterClientChanged(IPlayer master)
    {
        bool isOwn = master.actorID == Networking.myID;
        object? candidate = Networking.GetRoomProperty(ChangeMasterKey);
        if (isOwn && !Has(master, IsLevelLoadedKey))
        {
            canJoinToGame = false;
            bool isLoading = master.GetPlayerProperty(PlayerSpawnIndexKey) != null; // then nobody drives yet, and he begins when he is ready
            if (Networking.GetRoomProperty(StartTimeKey) != null && !master.actorID.Equals(candidate) && !isLoading)
            {
                Log.Warning("Invalid master client! Disconnect");
                LookForAnotherRoom();
                return;
            }
        }

        TrafficManager.enabledInMultiplayer = isOwn;
        if (isOwn)
        {
            TrafficManager.Instance?.SpawnVehiclesContinue();
            PedestrianManager.Instance?.SpawnPedestriansContinue();
            RebuldPlayerColors();
        }

        if (master.actorID.Equals(candidate))
            canJoinToGame = true;
    }

    private static void DisconectedEvent(string reason)
    {
        const float ownWish = 0.25f; // real seconds
        bool wasDriving = gameStarted;
        ForgetRoom();
        State.lossReason = reason;
        if (!useMultiplayer || GameManager.Instance is not { } level)
            return;

        level.PauseLevelImmediate();
        if (Clock.RealNow - State.manualyDisconnectedTime <= ownWish)
            return;

        State.share = IsOnline || !wasDriving ? null : MultiplayerTrophyManager.Instance?.TakeShare();
        TellLoss(reason);
    }

    private static void ForgetRoom()
    {
        canJoinToGame = State.gameStarted = State.keepsCar = false;
        State.share = null;
        State.startTimeout?.Stop();
        State.latecomers.Clear();
        ForgetPictures();
        ResetAvailableColors(State.config.playerColors.Count);
        TrafficManager.enabledInMultiplayer = false;
    }

    /// <summary>The last one who drove has left while this player still waits: nobody can go on with that match. He keeps a car park, where others find him.</summary>
    private static void LookForAnotherRoom()
    {
        Networking.Disconect("The match is over", isSilent: true);
        Networking.ForgetLastGame();
        ForgetRoom();
        Connect();
    }

    /// <summary>Nobody pulls a trailer in a match.</summary>
    private static void OnObjectInstantiated(INetworkingView view)
    {
        if ((view as NetworkingView)?.Transform.Parent?.Object.GetInChildren<Trailer>() is { } trailer)
            trailer.Object.Active = false;
    }

    private static bool Has(IPlayer? player, string key) => player?.GetPlayerProperty(key) is true;
}
