using VirovovIror.GameConfiguration;
using VirovovIror.Levels;

namespace VirovovIror.Gameplay;

/// <summary>The time of one run in seconds: how much has gone, what was added as a penalty, and where the limits lie.</summary>
internal sealed class LevelClock
{
    public float Elapsed { get; set; }

    public float Penalty { get; set; }

    public bool IsInfinite { get; set; }

    public float BestTime { get; set; }

    public float BestTimeDefault { get; set; }

    public float Limit { get; set; }

    public float LimitDefault { get; set; }

    public TimeFlow Flow { get; set; }

    public TimeoutBehaviour Timeout { get; set; }

    /// <summary>Never below 0.</summary>
    public float Left => MathF.Max(0, Limit - (Elapsed + Penalty));

    /// <summary>Whether this level can be lost by time at all.</summary>
    public bool CanRunOut => Flow == TimeFlow.Decrease && Timeout == TimeoutBehaviour.EndGame && !IsInfinite;

    /// <summary>Back to 0, with the limits that follow from the target time.</summary>
    /// <param name="settings">With the changes of difficulty and purchases.</param>
    /// <param name="limitMultiplier">Limit as a multiple of the target time.</param>
    public void Begin(LevelSettings settings, float limitMultiplier)
    {
        (Elapsed, Penalty) = (0, 0);
        IsInfinite = settings.TargetTime < 0;
        BestTime = MathF.Abs(settings.TargetTime);
        Limit = MathF.Ceiling(limitMultiplier * BestTime);
        if (settings.LevelParameters.GetValueOrDefault(LevelSettingsParameters.DefaultTimeLimit) is float unpaid)
            (BestTimeDefault, LimitDefault) = (unpaid, limitMultiplier * unpaid);
        else
            (BestTimeDefault, LimitDefault) = (BestTime, Limit);
    }
}
