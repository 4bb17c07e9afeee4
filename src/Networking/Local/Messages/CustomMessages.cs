namespace Velmorin.Networking.Messages;

/// <summary>Numbers of the messages between host and guests of a local game. They never change.</summary>
public static class CustomMessages
{
    /// <summary>To the new guest.</summary>
    public const ushort connectingInfo = 1101;

    /// <summary>To all other guests.</summary>
    public const ushort playerConnected = 1102;
    public const ushort playerDisconected = 1103;

    // From anybody; the host passes them on to all other guests

    public const ushort publicMessage = 1104;
    public const ushort propertyChanged = 1108;
    public const ushort networkViewCreate = 1110;
    public const ushort networkViewDestroy = 1111;
    public const ushort networkViewSyncData = 1112;
    public const ushort inputData = 1113;

    // Between two

    /// <summary>A guest's stays with the host; the host's goes to all.</summary>
    public const ushort internalMessage = 1105;
    public const ushort ping = 1106;
    public const ushort pong = 1107;

    /// <summary>From the host alone.</summary>
    public const ushort startGame = 1109;
}
