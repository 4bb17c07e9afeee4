using PluginAgents;
using PluginAgents.TarvoAsyncMultiplayer;
using TarvoStore;
using Velmorin.Items;
using VirovovIror.Levels;

namespace VirovovIror;

/// <summary>Stretches the times of a level by the difficulty and by bought extra time.</summary>
public class LevelSettingsModifierManager
{
    private const float boughtIncrease = 0.5f;

    public static LevelSettingsModifierManager Instance => instance.Value;

    /// <summary>New settings; the given ones stay as they are.</summary>
    /// <param name="settings">As the level names them.</param>
    /// <param name="mode">Id of the difficulty; an unknown one changes nothing.</param>
    public LevelSettings ModifySettings(LevelSettings settings, string? mode)
    {
        float target = settings.TargetTime * Ease(mode);
        float changed = MathF.Ceiling(Bought * MathF.Truncate(target));
        if (settings.TargetTime < 0 && changed >= 0)
            changed = -1; // a level without a limit keeps none, however short its target

        return new LevelSettings
        {
            LevelName = settings.LevelName,
            TargetTime = changed,
            LevelParameters = new(settings.LevelParameters ?? [])
            {
                [LevelSettingsParameters.DefaultTimeLimit] = MathF.Abs(MathF.Ceiling(target))
            }
        };
    }

    /// <summary>What difficulty and bought extra time multiply the times of a level with.</summary>
    /// <param name="mode">Id of the difficulty.</param>
    public float TimeFactor(string? mode) => Ease(mode) * Bought;

    /// <summary>What bought extra time multiplies every target with.</summary>
    public float GetIAPTimeMultiplier() =>
        1 + PluginManagerUtil.GetRemoteParameterFloat(RemoteParamName.MORE_TIME_IAP_INCREASE, boughtIncrease);

    private static float Ease(string? mode) => ItemsGroup<Difficulty>.GetItem(mode)?.parameters.timeMultiplier ?? 1;

    /// <summary>Nobody buys an advantage over others.</summary>
    private float Bought => Core.Store.IsItemPurchased(StoreKeys.MoreTime) && !TarvoAsyncMultiplayerManager.IsChallengeRunning
        ? GetIAPTimeMultiplier() : 1;

    private static readonly PerRun<LevelSettingsModifierManager> instance = new(() => new());
}
