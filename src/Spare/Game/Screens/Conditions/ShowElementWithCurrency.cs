namespace VirovovIror.UI;

/// <summary>For players who have at least so much.</summary>
public class ShowElementWithCurrency : ShowElementWithConditionFullfiled
{
    public string currencyID = "";
    public int minimumCount;

    public override bool IsConditionFullfiled() => Core.Store.GetCurrencyCount(currencyID) >= minimumCount;

    protected override void Listen(bool on)
    {
        if (on)
            Core.Store.CurrencyCountChanged += HandleCount;
        else
            Core.Store?.CurrencyCountChanged -= HandleCount;
    }

    private void HandleCount(string currency, long count)
    {
        if (currency == currencyID)
            SetState(count >= minimumCount);
    }
}
