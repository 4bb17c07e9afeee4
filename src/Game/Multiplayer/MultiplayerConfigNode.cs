using Velmorin.Data.Config;
using VirovovIror.Missions;

namespace VirovovIror.Multiplayer;

/// <summary>Section with everything about matches that an author may change. Texts that begin with "#" are names of shared values.</summary>
public class MultiplayerConfigNode : ConfigNode
{
    public const string configKey = "virovovIror_multiplayer";

    public string photonAppID = "5e1f2c04-7a3b-4d6e-9c58-b1a0d7f36e29";
    public string photonAppIDKey = "photon_app_id";
    public string photonUniqueAppName = "CarHalveskSimulator";
    public int defaultMaxPlayers = 8;

    /// <summary>Seconds.</summary>
    public float syncObjectTimeout = 20;

    /// <summary>Not looked at: rotations travel whole.</summary>
    public float precisionForQuaternionSynchronization = 1;
    public bool closeConnectionOnApplicationPause;

    /// <summary>Not looked at: there is one server.</summary>
    public bool connectToBestPhotonServer;

    // Of a player
    public string playerNameKey = "#Name";
    public string playerRankKey = "#Rank";
    public string playerScoreKey = "#Score";
    public string playerFBIDKey = "#FBID";
    public string playerAvatarKey = "#Avatar";
    public string playerVehicleKey = "#Vehicle";
    public string playerSpawnIndexKey = "#SpawnIndex";
    public string playerColorIndexKey = "#ColorIndex";
    public string playerStartedKey = "#Started";
    public string playerStartTimeKey = "#StartTime";
    public string playerTopPlace = "#TopPlace";

    // Of the room; the first and the last stay empty, else no match begins
    public string levelGroupKey = "#LevelGroup";
    public string sceneryNameKey = "#SceneryName";
    public string levelLoadedKey = "#LevelLoaded";
    public string gameStartedKey = "#GameStarted";
    public string gameScenePrefix = "game_";

    /// <summary>One is played each week.</summary>
    public List<MissionPack> missionList = [];

    /// <summary>Indices into it; the first counts as long as no service names the week.</summary>
    public List<int> sceneryQueue = [0];

    /// <summary>Cars push each other.</summary>
    public bool simulatePlayerPhysics;

    /// <summary>Seconds.</summary>
    public float multiplayerEventDuration = 300;

    /// <summary>Seconds.</summary>
    public float multiplayerEventWaitForNext = 60;
    public int TrophyMaxCount = 4;
    public List<Color> playerColors = [];
    public string version = "1.0";
    public bool debugMode;

    public override string Key => configKey;
}
