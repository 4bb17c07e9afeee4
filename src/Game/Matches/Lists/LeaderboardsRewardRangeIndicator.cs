using Kerbline.Engine.Interface;

namespace OBRIN;

/// <summary>What neighbouring places get at the end of the week.</summary>
public class LeaderboardsRewardRangeIndicator : Element
{
    public Label? rangeLabel;
    public Label? valueLabel;
    public PictureWidget? image;

    public virtual void SetLeaderboardsRewardRange(RewardRange rewardRange, string currency)
    {
        rangeLabel?.SetTextDirectly(
            rewardRange.beginning < rewardRange.end ? $"{rewardRange.beginning}-{rewardRange.end}" : $"{rewardRange.beginning}");
        valueLabel?.SetTextDirectly(TextUtils.IntFormater(rewardRange.amount));
        if (image == null)
            return;

        image.Enabled = true;
        if (currency == Betting.config.bettingCurrency)
            image.Picture = ResourcesManager.currencyPicture;
        else if (currency == Betting.config.bettingSecondaryCurrency)
            image.Picture = ResourcesManager.secondaryCurrencyPicture;
    }
}
