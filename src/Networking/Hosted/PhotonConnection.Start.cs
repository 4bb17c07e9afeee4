using Kerbline.Contracts.Rooms;

namespace Velmorin.Networking.PhotonCore;

/// <content>The beginning of a game: with all others, late, or once more.</content>
public sealed partial class PhotonConnection
{
    public override void StartGame()
    {
        if (!IsMasterClient())
        {
            Journal.Info("Trying to start game as non-master client!!!");
            return;
        }

        int now = GetServerTime();
        StartHere(now, StartGameMode.Normal);
        seat.Call(0, startGame, now); // before the property, which starts those who come late
        SetRoomProperty(StartGameTimeKey, now);
    }

    /// <summary>False: there is no game to go back to.</summary>
    public bool Reconnect()
    {
        if (!Networking.allowReconnecting)
        {
            Journal.Info("Allow Reconnect flag is disabled!");
            return false;
        }

        if (!Prefs.Has(ReconnectData.RoomNameKey))
        {
            Journal.Info("Can't find previous game. Maybe it was ended in proper way or exited manualy?");
            return false;
        }

        reconnectInProgress = true;
        selectedRoomName = Prefs.GetText(ReconnectData.RoomNameKey);
        greeting = new RoomGreeting(Prefs.GetText(ReconnectData.AppIDKey),
            Prefs.GetText(ReconnectData.AppUniqueNameKey), Prefs.GetText(ReconnectData.ForcedRegionKey));
        Connect();
        return true;
    }

    protected override void StartHere(int startTime, StartGameMode mode)
    {
        if (IsMasterClient() && !Networking.allowConnectAfterGameStart)
            seat.Flags = new RoomFlags(false, false);

        if (mode == StartGameMode.Normal && Networking.allowConnectAfterGameStart)
        {
            syncDone = true;
            if (!IsMasterClient() && Networking.allowConnectAfterGameStart_autoSyncAfterStart)
                SetGroup(true);
        }

        StartClock(startTime);
        if (Networking.allowReconnecting)
            SetupReconnectData();

        TellStart(startTime, mode);
    }

    private void ComeBack()
    {
        // Alone in the room: the old game is over, and this is a new one.
        if (known.Length == 1 || GetRoomProperty(StartGameTimeKey) is not int began)
        {
            Disconect();
            return;
        }

        reconnectInProgress = false;
        StartHere(began, StartGameMode.Reconnecting);
    }

    private void SetupReconnectData()
    {
        Prefs.Set(ReconnectData.RoomNameKey, RoomName ?? "");
        Prefs.Set(ReconnectData.AppIDKey, greeting.Application);
        Prefs.Set(ReconnectData.AppUniqueNameKey, greeting.Version);
        Prefs.Set(ReconnectData.ForcedRegionKey, greeting.Region);
        Prefs.SaveLater();
    }
}
