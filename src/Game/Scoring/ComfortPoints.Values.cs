using PluginAgents;

namespace VirovovIror.Scoring;

/// <content>What each deed is worth. Pairs hold the bonus in X and the penalty, below 0, in Y.</content>
public partial class ComfortPoints
{
    /// <summary>At the beginning of each run.</summary>
    public float startPoints = 500;

    public Vector2 doorsPoints = new(40, -40);

    /// <summary>Green light and red light.</summary>
    public Vector2 crossroadPoints = new(40, -40);
    public Vector2 speedPoints = new(5, -40);
    public Vector2 signPoints = new(40, -40);
    public Vector2 waypointPoints = new(40, -10);
    public Vector2 blinkersPoints = new(40, -40);
    public Vector2 seatbeltPoints = new(40, -40);
    public Vector2 headLightsPoints = new(40, -40);
    public Vector2 enginePoints = new(40, -40);
    public float wipersBonusPoints = 40;
    public float wipersPenaltyInRain = -40;
    public float wipersPenaltyOutsideRain = -20;
    public float drivingUpstreamPoints = -40;

    /// <summary>At full speed; slower ones cost less.</summary>
    public float crashPoints = -40;
    public float doubleLinePoints = -40;
    public float missedRoadPoints = -100;
    public float trophyPoints = 100;
    public float superTrophyPoints = 500;
    public float brakingPoints = -40;

    /// <summary>Hard braking counts as a fault.</summary>
    public bool trackBraking;

    /// <summary>Of all penalties at the difficulty "Easy".</summary>
    public float easyModePenaltyMultipler = 0.8f;

    // Only in a match.
    public float multiplayerPointsMultiplierInc = 1;
    public float multiplayerPointsMultiplierDec = 1;
    public float multiplayerCarCrashMultiplier = 1;

    /// <summary>The maker may change some of them from outside.</summary>
    private void ReadParameters()
    {
        startPoints = Read(RemoteParamName.COMFORT_POINTS_START_VALUE, startPoints);
        crossroadPoints.Y = Read(RemoteParamName.COMFORT_POINTS_RED_LIGHTS, crossroadPoints.Y);
        speedPoints.X = Read(RemoteParamName.COMFORT_POINTS_SPEED_REWARD, speedPoints.X);
        signPoints.Y = Read(RemoteParamName.COMFORT_POINTS_STOP_SIGN, signPoints.Y);
        crashPoints = Read(RemoteParamName.COMFORT_POINTS_CRASH, crashPoints);
        doubleLinePoints = Read(RemoteParamName.COMFORT_POINTS_DOUBLE_LINE, doubleLinePoints);
        missedRoadPoints = Read(RemoteParamName.COMFORT_POINTS_GPS, missedRoadPoints);
        trophyPoints = Read(RemoteParamName.COMFORT_POINTS_TROPHY, trophyPoints);
        superTrophyPoints = Read(RemoteParamName.COMFORT_POINTS_SUPER_TROPHY, superTrophyPoints);
        easyModePenaltyMultipler = Read(RemoteParamName.EASY_MODE_PENALTY_MULTIPLIER, easyModePenaltyMultipler);
        multiplayerPointsMultiplierInc = Read(RemoteParamName.MULTI_COMFORT_MULTIPLIER_INC, multiplayerPointsMultiplierInc);
        multiplayerPointsMultiplierDec = Read(RemoteParamName.MULTI_COMFORT_MULTIPLIER_DEC, multiplayerPointsMultiplierDec);
        multiplayerCarCrashMultiplier = Read(RemoteParamName.MULTI_CAR_CRASH_MULTIPLIER, multiplayerCarCrashMultiplier);
    }

    private static float Read(RemoteParamName name, float value) => PluginManagerUtil.GetRemoteParameterFloat(name, value);
}
