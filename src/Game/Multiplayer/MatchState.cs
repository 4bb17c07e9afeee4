using Kerbline.Engine.Drawing;
using Velmorin.Networking;
using VirovovIror.Missions;
using VirovovIror.Weather;

namespace VirovovIror.Multiplayer;

/// <summary>What <see cref="MultiplayerModule"/> knows in one run of the game.</summary>
internal sealed class MatchState
{
    public MultiplayerConfigNode config = new();
    public MultiplayerModule.ConnectionType connectionType;
    public string photonAppID = "";
    public string photonUniqueAppName = "";
    public string uniqueConnectionName = "";
    public bool beServer;
    public string? wantedRoom;
    public bool canJoinToGame;
    public bool pedestriansEnabled;
    public bool leaderboardsEnabled;
    public bool gameStarted;
    public bool keepsCar;
    public bool isBack;

    /// <summary>Real seconds; long ago when nobody has asked for it.</summary>
    public double manualyDisconnectedTime = double.MinValue;

    /// <summary>Numbers of players who came when the match had begun: nobody waits for them.</summary>
    public readonly HashSet<int> latecomers = [];
    public string lossReason = "";
    public IPlayer? host;
    public (int Place, int Players, int Experience)? share;

    /// <summary>Points in the running match and the player's face, for the case that the connection drops.</summary>
    public object? lostScore, lostFace;
    public FrameTask? takeOver;
    public FrameTask? startTimeout;
    public FrameTask? search;
    public List<int> sceneryQueue = [0];
    public bool isQueueRefreshed;
    public int weekOffset;
    public int dayOffset;
    public readonly List<int> availableColorIndex = [];
    public readonly Dictionary<IPlayer, Picture> playerProfilePicture = [];

    /// <summary>Players whose pictures are still to be asked for, and the one whose is on its way.</summary>
    public readonly List<IPlayer> pictureQueue = [];
    public IPlayer? pictureOf;
    public readonly List<MultiplayerCarController> cars = [];
    public readonly List<TrafficCarWatcher> trafficCars = [];
    public readonly List<MultiplayerSpawnPoint> spawnPoints = [];
    public readonly SharedAnswer stormTime = new(pause: 1, () => RainSystem.Instance?.NotifiCurrentStormTime());
    public readonly SharedAnswer rest = new(pause: 1, MultiplayerModule.TellRest);
    public IReadOnlyList<MissionPack> Packs => config.missionList;
}
