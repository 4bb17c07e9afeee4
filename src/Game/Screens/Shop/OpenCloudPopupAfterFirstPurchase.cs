using Velmorin.Data;
using Velmorin.Data.Preferences;
using Velmorin.UI;

namespace VirovovIror.UI;

/// <summary>The first time in a run that the player spends something, tells him that it is kept.</summary>
public class OpenCloudPopupAfterFirstPurchase : Behaviour
{
    [KeyOf(KeyKind.Window)]
    public const string WindowKey = "CloudInfo";

    /// <summary>Set it before this is made, or it does nothing.</summary>
    public static readonly PropertyKey<bool> IsWanted = new("wasCloudInfoDisplayed", Persistence.VolatileName, false);

    private long lastCurrencyCount;

    protected override void Created()
    {
        if (!IsWanted.Value || Core.Plugins.Config.IsInReview())
            return;

        lastCurrencyCount = Core.Store.GetCurrencyCount();
        Core.Store.CurrencyCountChanged += HandleCurrency;
    }

    protected override void Destroyed() => Core.Store?.CurrencyCountChanged -= HandleCurrency;

    private void HandleCurrency(string currency, long count)
    {
        if (currency != Core.Store.DefaultCurrency.CurrencyID)
            return; // the rank counts by itself

        if (count < lastCurrencyCount)
        {
            Core.UI.ShowWindow(WindowKey);
            Core.Store.CurrencyCountChanged -= HandleCurrency;
        }

        lastCurrencyCount = count;
    }
}
