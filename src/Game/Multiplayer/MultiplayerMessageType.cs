using System.Reflection;

namespace VirovovIror.Multiplayer;

/// <summary>Codes of the messages between games, and their values. "All" includes the sender, whose copy is handled inside the call.</summary>
public static class MultiplayerMessageType
{
    /// <summary>Pack and mission (texts), from the host to all: load this. Local network only.</summary>
    public const int LaunchGameScene = 12303;

    /// <summary>Player id, to all: his scenery stands.</summary>
    public const int SceneLoaded = 12304;

    /// <summary>From the master to all: make your cars.</summary>
    public const int StartGame = 12305;
    public const int SynchronizeLights = 12306;

    /// <summary>View, position, type (int), from the master to all.</summary>
    public const int TrophySetPosition = 12307;

    /// <summary>View, to all.</summary>
    public const int TrophyCollected = 12308;

    /// <summary>From the master to all: hide every trophy.</summary>
    public const int TrophyHide = 12309;

    /// <summary>To all: the master tells every trophy again.</summary>
    public const int TrophyRefresh = 12310;

    /// <summary>Seconds of the storm clock, from the master to all.</summary>
    public const int RainSystemUpdateTime = 12311;

    /// <summary>To all: the master tells the storm clock.</summary>
    public const int RainSystemSyncTime = 12312;

    /// <summary>View, parameter, moving (bool or nothing), from the master to all: a walker changes his way of moving.</summary>
    public const int ChangeAnimationID = 12377;

    /// <summary>View, turn (<see cref="Traffic.Direction"/> as int), crashed (bool), from the master to the others: what a traffic car's blinkers show.</summary>
    public const int TrafficCarControlChanged = 12378;

    /// <summary>View, visible (bool), to all.</summary>
    public const int VisibilityChanged = 12379;

    /// <summary>View, from the master to all: who sees it?</summary>
    public const int TestVisibility = 12380;
    public const int EventStarted = 12381;

    /// <summary>Seconds of an event, seconds of event and pause, from the master to the others.</summary>
    public const int TrophyTimeSync = 12382;

    /// <summary>Asks for <see cref="DiagnosticMessageText"/>; answered only in debug mode.</summary>
    public const int SendDiagnosticMessage = 12383;
    public const int DiagnosticMessageText = 12384;

    /// <summary>View, position, rotation, to the others: the car stands there now.</summary>
    public const int RespawnMessage = 12385;

    /// <summary>View, paused (bool), to the others: the program is in the background.</summary>
    public const int ApplicationPausedMessage = 12386;

    /// <summary>View, paused (bool), to all: the player looks at his pause screen.</summary>
    public const int PlayerPauseMessage = 12387;

    /// <summary>View, to the others.</summary>
    public const int PlayerHornMessage = 12388;

    /// <summary>Vector (own view, view that was hit, 0 a player's car or 1 traffic), impulse, point; to all.</summary>
    public const int CollisionMessage = 12389;

    /// <summary>View, active (bool), from the master to the others.</summary>
    public const int NetworkingViewActive = 12390;

    /// <summary>View, to the others: is it active?</summary>
    public const int NetworkingViewActiveCheck = 12391;

    /// <summary>What nobody but the master may say.</summary>
    internal static readonly IReadOnlyList<int> OfTheMaster =
    [
        LaunchGameScene, StartGame, TrophySetPosition, TrophyHide, RainSystemUpdateTime, ChangeAnimationID, TestVisibility, TrophyTimeSync,
        NetworkingViewActive, TrafficCarControlChanged
    ];

    /// <summary>What each player says of his own car alone.</summary>
    internal static readonly IReadOnlyList<int> OfTheDriver =
        [RespawnMessage, ApplicationPausedMessage, PlayerPauseMessage, PlayerHornMessage, CollisionMessage];

    /// <summary>For logs; null for an unknown code.</summary>
    public static string? GetMessageName(int code) =>
        typeof(MultiplayerMessageType).GetFields(BindingFlags.Public | BindingFlags.Static)
            .FirstOrDefault(field => field.IsLiteral && code.Equals(field.GetRawConstantValue()))?.Name;
}
