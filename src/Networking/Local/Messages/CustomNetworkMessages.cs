namespace Velmorin.Networking.Messages;

/// <summary>Numbers around joining, and of a guest that is only a set of buttons.</summary>
public static class CustomNetworkMessages
{
    // Joining

    public const ushort playerIdMessage = 1025;
    public const ushort deviceNameMessage = 1026;
    public const ushort playerReadyMessage = 1027;
    public const ushort clientWillDisconnectMessage = 2000;

    // Buttons: codes inside of a data message

    public const ushort buttonDownMessage = 1030;
    public const ushort buttonUpMessage = 1031;
    public const ushort dataMessage = 1060;
    public const ushort dataCounterResetEvent = 1061;

    // Game news; guests listen, no game sends them yet

    public const ushort gameStartedEvent = 1040;
    public const ushort gameEndedEvent = 1041;
    public const ushort playerDiedEvent = 1042;
    public const ushort scoreUpdateMessage = 1050;
    public const ushort rankingUpdateMessage = 1051;
    public const ushort resetScoresMessage = 1052;
}
