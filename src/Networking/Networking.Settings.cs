namespace Velmorin.Networking;

/// <content>What the game sets before it connects.</content>
public static partial class Networking
{
    /// <summary>Peers with different ones never meet.</summary>
    public const string networkingVersion = "1.0";

    /// <summary>Owner of room objects on the local network; on the room server it is 0.</summary>
    public static int sceneObjectPlayerID { get => State.sceneObjectPlayerID; set => State.sceneObjectPlayerID = value; }

    public static bool internalDebug { get => State.internalDebug; set => State.internalDebug = value; }

    public static byte defaultMaxPlayers { get => State.defaultMaxPlayers; set => State.defaultMaxPlayers = value; }

    /// <summary>Others may join a running game.</summary>
    public static bool allowConnectAfterGameStart
    {
        get => State.allowConnectAfterGameStart;
        set => State.allowConnectAfterGameStart = value;
    }

    public static bool allowReconnecting { get => State.allowReconnecting; set => State.allowReconnecting = value; }

    /// <summary>Who was in the room at the start gets all objects at once; else he asks with <see cref="SyncObjects"/>.</summary>
    public static bool allowConnectAfterGameStart_autoSyncAfterStart
    {
        get => State.allowConnectAfterGameStart_autoSyncAfterStart;
        set => State.allowConnectAfterGameStart_autoSyncAfterStart = value;
    }

    /// <summary>Seconds.</summary>
    public static float syncObjectTimeout { get => State.syncObjectTimeout; set => State.syncObjectTimeout = value; }

    /// <summary>Seconds.</summary>
    public static float maxInputDelay { get => State.maxInputDelay; set => State.maxInputDelay = value; }

    /// <summary>Seconds.</summary>
    public static float matchmakingTimeout { get => State.matchmakingTimeout; set => State.matchmakingTimeout = value; }

    /// <summary>The game's own kind of controls; without it players share none.</summary>
    public static CreateInputInstance? getInputInstance
    {
        get => State.getInputInstance;
        set => (State.getInputInstance, State.noInput) = (value, null);
    }

    /// <summary>A new, empty record.</summary>
    public static NetworkInputData MakeInput() => getInputInstance?.Invoke() ?? new EmptyInput();

    /// <summary>The empty record for those who only read.</summary>
    internal static NetworkInputData NoInput => State.noInput ??= MakeInput();

    private static NetworkingState State => state.Value;

    private static readonly PerRun<NetworkingState> state = new(() => new());

    private sealed class EmptyInput : NetworkInputData
    {
        public override int GetCompressedInput() => 0;

        public override void DecompresInput(int compressedInput) { }
    }
}
