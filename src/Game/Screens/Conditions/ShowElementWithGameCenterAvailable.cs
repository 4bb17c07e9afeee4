namespace VirovovIror.UI;

/// <summary>Where the platform has achievements and leaderboards.</summary>
public class ShowElementWithGameCenterAvailable : ShowElementByConfiguration
{
    public override bool IsConditionFullfiled() => Core.Plugins.GameServices.IsAvailable();
}
