namespace VirovovIror.UI;

/// <summary>While the shop of the platform looks at this edition.</summary>
public class ShowElementInReview : ShowElementByConfiguration
{
    public override bool IsConditionFullfiled() => Core.Plugins.Config.IsInReview();
}
