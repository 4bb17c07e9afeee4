namespace Velmorin.Networking;

/// <content>What happens among the players. They outlive connections: subscribe once.</content>
public static partial class Networking
{
    public static event Action<IPlayer, string, object?>? PlayerPropertyChangedEvent
    {
        add => State.PlayerPropertyChanged += value;
        remove => State.PlayerPropertyChanged -= value;
    }

    /// <summary>The connection is gone; with the reason. Exactly once for each, and not for a silent end.</summary>
    public static event Action<string>? DisconectedEvent { add => State.Disconected += value; remove => State.Disconected -= value; }

    public static event Action<IPlayer>? PlayerDisconectedEvent
    {
        add => State.PlayerDisconected += value;
        remove => State.PlayerDisconected -= value;
    }

    /// <summary>Who joins hears it for himself alone, not for those who were there.</summary>
    public static event Action<IPlayer>? PlayerConnectedEvent
    {
        add => State.PlayerConnected += value;
        remove => State.PlayerConnected -= value;
    }

    public static event Action<IPlayer>? masterClientChanged
    {
        add => State.MasterClientChanged += value;
        remove => State.MasterClientChanged -= value;
    }

    /// <summary>A player's controls take effect now.</summary>
    public static event Action<IPlayer, NetworkInputData>? executeInput
    {
        add => State.ExecuteInput += value;
        remove => State.ExecuteInput -= value;
    }

    /// <summary>Old and new status.</summary>
    public static event Action<ConnectionStatus, ConnectionStatus>? ConnectionStateChangedEvent
    {
        add => State.ConnectionStateChanged += value;
        remove => State.ConnectionStateChanged -= value;
    }

    /// <summary>An object with a view has been made here, by whomever.</summary>
    public static event Action<INetworkingView>? ObjectInstantiatedEvent
    {
        add => State.ObjectInstantiated += value;
        remove => State.ObjectInstantiated -= value;
    }

    public static event Action<string, object?>? RoomPropertyChangedEvent
    {
        add => State.RoomPropertyChanged += value;
        remove => State.RoomPropertyChanged -= value;
    }

    /// <summary>Messages of the game: code and up to three values.</summary>
    public static event Action<int, object?, object?, object?>? onMessageRecived
    {
        add => State.MessageRecived += value;
        remove => State.MessageRecived -= value;
    }

    public static event Action<StartGameMode>? StartGameRecivedEvent
    {
        add => State.StartGameRecived += value;
        remove => State.StartGameRecived -= value;
    }

    public static event Action? MatchmakingSuccessEvent
    {
        add => State.MatchmakingSuccess += value;
        remove => State.MatchmakingSuccess -= value;
    }

    /// <summary>True: all objects that were made before are here.</summary>
    public static event Action<bool>? syncFinished { add => State.SyncFinished += value; remove => State.SyncFinished -= value; }
}
