using Kerbline.Contracts.Rooms;
using Velmorin.Networking.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <content>Into a room, and who is there.</content>
public sealed partial class PhotonConnection
{
    private void HandleWelcome()
    {
        SetStatus(ConnectionStatus.InLobby);
        switch (Networking.connectionMode)
        {
            case ConnectionMode.Photon when selectedRoomName == null:
                Wish(RoomWishKind.Random);
                break;
            case ConnectionMode.Photon:
                Wish(RoomWishKind.Named, selectedRoomName, selectedRooms, isVisible: false);
                break;
            case ConnectionMode.Matchmaking:
                Wish(RoomWishKind.Named, selectedRoomName!, matchmakingRooms, isVisible: false);
                break;
            case ConnectionMode.CustomMatchmaking:
                WishByQuery(RoomWishKind.Random);
                break;
        }
    }

    private void Wish(RoomWishKind kind, string name = "", string lobby = "", bool isVisible = true) =>
        seat.Wish(new RoomWish(kind, name, lobby, "", Networking.defaultMaxPlayers, isVisible, new Dictionary<string, object?>(), []));

    private void HandleRefused(RoomRefused refusal)
    {
        if (Networking.connectionMode == ConnectionMode.Matchmaking)
            Networking.Disconect($"Failed to {(refusal.Cause is "Closed" or "Full" ? "join" : "create")} Room during matchmaking", false);
        else if (refusal.Wish == RoomWishKind.Random && Networking.connectionMode == ConnectionMode.CustomMatchmaking)
            WishByQuery(RoomWishKind.New);
        else if (refusal.Wish == RoomWishKind.Random)
            Wish(RoomWishKind.New);
        else
        {
            seat.Dispose();
            End(refusal.Cause); // the way back stays: somebody may leave the room
        }
    }

    private void HandleEntered()
    {
        if (Networking.connectionMode == ConnectionMode.Photon && selectedRoomName == null && Networking.IsAvoided(RoomName))
        {
            seat.Leave(); // the server's welcome begins the next search, and it leads nobody back
            return;
        }

        if (Networking.allowConnectAfterGameStart)
            SetGroup(IsMasterClient());

        SetStatus(ConnectionStatus.InRoom);
        UpdatePlayers();
        foreach (var player in known.Where(player => player.actorID != myID))
            TellProperties(player);

        if (Networking.connectionMode == ConnectionMode.CustomMatchmaking)
            queryBegan = Clock.RealNow;

        if (Networking.connectionMode != ConnectionMode.Photon)
            CountMatchmaking();

        if (reconnectInProgress)
            ComeBack();
    }

    private void HandleCame(RoomMate mate)
    {
        UpdatePlayers();
        if (GetPlayer(mate.Number) is { } player)
            TellProperties(player);

        CountMatchmaking();
    }

    private void HandleWent(RoomMate mate)
    {
        var gone = GetPlayer(mate.Number);
        UpdatePlayers();
        DestroyObjectsOf(mate.Number);
        if (Networking.allowReconnecting && IsMasterClient())
            IsRoomOpen = true; // so that he can come back

        if (Networking.connectionMode == ConnectionMode.CustomMatchmaking && GetConnectionState() == ConnectionStatus.InRoom)
            queryBegan ??= Clock.RealNow;

        if (gone != null)
            TellWent(gone);

        if (Networking.connectionMode == ConnectionMode.Matchmaking)
            Networking.Disconect("Player disconected during matchmaking", false);
    }

    /// <summary>Told once, for the last new one: so whoever joins announces only himself.</summary>
    private void UpdatePlayers()
    {
        var old = known;
        known = [.. seat.Players.Select(mate => Array.Find(old, player => player.Mate == mate) ?? new Player(this, mate))];
        if (Array.FindLast(known, player => !old.Contains(player)) is { } newest)
            TellCame(newest);
    }

    private void TellProperties(IPlayer player)
    {
        foreach (var (key, value) in player.Properties.ToArray())
            TellPlayerProperty(player, key, value);
    }

    private void CountMatchmaking()
    {
        if (known.Length != Networking.defaultMaxPlayers)
            return;

        matchmakingSucess = true;
        queryBegan = null; // they have found each other
        matchmakingReady?.Invoke();
    }

    private void HandleProperty(int owner, string key, object? value)
    {
        if (owner != 0)
        {
            if (GetPlayer(owner) is { } player)
                TellPlayerProperty(player, key, value);

            return;
        }

        TakeRoomProperty(key, value);
    }

    private void HandleMaster(int number)
    {
        if (GetPlayer(number) is not { } master)
        {
            Journal.Warning($"Master client changed but cant find new master with id: {number}");
            return;
        }

        if (Networking.allowReconnecting && IsMasterClient() && GetConnectionState() == ConnectionStatus.InGame)
            IsRoomOpen = true; // the old master may want to come back

        if (Networking.allowConnectAfterGameStart && (IsMasterClient() || !syncDone))
            SetGroup(IsMasterClient());

        // The old one will no longer say what lies on the road.
        if (syncInProgress && IsMasterClient())
            (syncInProgress, syncDone) = (false, true);
        else if (syncInProgress)
            seat.Call(0, askForObjects, myID);

        TellMaster(master);
    }
}
