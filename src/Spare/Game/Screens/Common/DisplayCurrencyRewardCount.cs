using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Tells how many coins a video pays; they grow with the player's progress.</summary>
public class DisplayCurrencyRewardCount : Behaviour
{
    /// <summary>Of a beginner; the maker may change it from outside.</summary>
    public int currencyReward = 1;
    public DisplayItemCount? itemCountDisplay;

    protected override void Started()
    {
        Core.Store.ItemPurchaseSuccess += HandlePurchase;
        ApplicationInitialization.Refresh += Refresh;
        Refresh();
    }

    protected override void Destroyed()
    {
        Core.Store?.ItemPurchaseSuccess -= HandlePurchase;
        ApplicationInitialization.Refresh -= Refresh;
    }

    private void Refresh()
    {
        currencyReward = PluginManagerUtil.GetRemoteParameterInt(RemoteParamName.VIDEO_AD_CURRENCY_REWARD, currencyReward);
        itemCountDisplay?.Count = currencyReward * (Core.GetModule<GameProgress>()?.gameProgress ?? 1);
    }

    private void HandlePurchase(string itemID) => Refresh();
}
