using PluginAgents;

namespace VirovovIror.Scoring;

/// <content>What a run begins with, and what changes the points of every deed.</content>
public partial class ComfortPoints
{
    /// <summary>At the beginning of each run.</summary>
    public float startPoints = 500;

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
        for (int i = 0; i < kinds.Length; i++)
            kinds[i] = kinds[i].WithParameters();

        startPoints = Read(RemoteParamName.COMFORT_POINTS_START_VALUE, startPoints);
        easyModePenaltyMultipler = Read(RemoteParamName.EASY_MODE_PENALTY_MULTIPLIER, easyModePenaltyMultipler);
        multiplayerPointsMultiplierInc = Read(RemoteParamName.MULTI_COMFORT_MULTIPLIER_INC, multiplayerPointsMultiplierInc);
        multiplayerPointsMultiplierDec = Read(RemoteParamName.MULTI_COMFORT_MULTIPLIER_DEC, multiplayerPointsMultiplierDec);
        multiplayerCarCrashMultiplier = Read(RemoteParamName.MULTI_CAR_CRASH_MULTIPLIER, multiplayerCarCrashMultiplier);
    }

    private static float Read(RemoteParamName name, float value) => PluginManagerUtil.GetRemoteParameterFloat(name, value);
}
