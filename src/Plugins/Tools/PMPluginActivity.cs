namespace PM;

/// <summary>What a provider does.</summary>
/// <param name="activityType">What it is.</param>
/// <param name="pluginTag">Of the provider.</param>
public sealed class PMPluginActivity(PMActivityType activityType, string pluginTag) : PMActivity(activityType)
{
    public string PluginTag => pluginTag;

    public override string ToString() => $"{ActivityType} {pluginTag}";
}
