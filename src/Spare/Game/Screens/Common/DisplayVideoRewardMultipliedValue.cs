using VideoAdBehaviours;

namespace VirovovIror.UI;

/// <summary>For videos that pay more to those who have come further: what one pays at first.</summary>
public class DisplayVideoRewardMultipliedValue : DisplayVideoRewardValue
{
    protected override int Reward => VideoForCurrencyMultiplied.GetBaseVideoReward(videoKey);
}
