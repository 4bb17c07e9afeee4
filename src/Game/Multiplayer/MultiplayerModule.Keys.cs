namespace VirovovIror.Multiplayer;

/// <content>Names of shared values, so that nobody spells one, and what the author has set.</content>
public partial class MultiplayerModule
{
    /// <summary>Of the room: a match runs there as soon as it is set.</summary>
    public const string MissionPackKey = "#MissionPack";

    /// <summary>Of the room: when its match began, on the clock that all share.</summary>
    internal const string StartTimeKey = Velmorin.Networking.Connection.StartGameTimeKey;

    /// <summary>Of the room: a number by chance, from which all who drive there find the same corner of the town.</summary>
    internal const string StartCornerKey = "#StartCorner";

    /// <summary>Of a player: false as long as he stands where the event has found him, and when he has come too late for it.</summary>
    public const string PlayerDrivenKey = "#Driven";

    /// <summary>Of a player: his program is in the background. Whoever comes meanwhile would not hear of it.</summary>
    public const string PlayerAwayKey = "#Away";

    /// <summary>Of the room: who is about to become its master; -1 when nobody is.</summary>
    internal const string ChangeMasterKey = "changeMasterToID";

    public static MultiplayerConfigNode multiplayerData => State.config;

    public static string PlayerNamePropertyKey => State.config.playerNameKey;

    public static string PlayerRankPropertyKey => State.config.playerRankKey;

    public static string PlayerScorePropertyKey => State.config.playerScoreKey;

    public static string PlayerFBIDPropertyKey => State.config.playerFBIDKey;

    public static string PlayerPictureHashKey => State.config.playerAvatarKey;

    public static string PlayerVehiclePropertyKey => State.config.playerVehicleKey;

    public static string PlayerSpawnIndexKey => State.config.playerSpawnIndexKey;

    public static string PlayerColorIndexKey => State.config.playerColorIndexKey;

    public static string PlayerTopPlaceKey => State.config.playerTopPlace;

    public static string PlayerStartedKey => State.config.playerStartedKey;

    /// <summary>Seconds of game time at which his car was made.</summary>
    public static string PlayerStartTimeKey => State.config.playerStartTimeKey;

    public static string LevelGroupKey => State.config.levelGroupKey;

    public static string SceneryNameKey => State.config.sceneryNameKey;

    /// <summary>Of a player.</summary>
    public static string IsLevelLoadedKey => State.config.levelLoadedKey;

    public static string IsGameStartedKey => State.config.gameStartedKey;

    public static float MultiplayerEventDuration => State.config.multiplayerEventDuration;

    public static float MultiplayerEventWaitForNext => State.config.multiplayerEventWaitForNext;

    /// <summary>Whoever minimises the game gives up his place.</summary>
    public static bool closeConnectionOnApplicationPause => State.config.closeConnectionOnApplicationPause;

    public static bool SimulatePlayerPhysics => State.config.simulatePlayerPhysics;

    public static bool isInDebugMode => State.config.debugMode;

    public static string multiplayerVersion => State.config.version;

    /// <summary>What the last connection was named: only players with equal ones meet.</summary>
    public static string UniqueConnectionName => State.uniqueConnectionName;
}
