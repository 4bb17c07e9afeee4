namespace SocialIncentive;

/// <summary>Not while somebody examines the game for a shop.</summary>
public class PluginsIncentive : Incentive
{
    public override void Initialize(string wasAwardedKey, IncentiveData data)
    {
        base.Initialize(wasAwardedKey, data);
        if (Core.Plugins is { IsInitialized: false } plugins)
            plugins.Initialized += Refresh;
    }

    public override bool CheckAvailability() => base.CheckAvailability() && Core.Plugins?.Config.IsInReview() != true;
}
