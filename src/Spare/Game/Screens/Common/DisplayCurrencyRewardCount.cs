using PluginAgents;

namespace VirovovIror.UI;

/// <summary>Tells how many coins a video pays; the more, the later the last vehicle that he has bought stands in the garage.</summary>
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
        itemCountDisplay?.Count = currencyReward * (ShowCurrencyPopupAtEndScreen.LatestUnlockedVehicleIndex() + 1);
    }

    private void HandlePurchase(string itemID) => Refresh();
}
