namespace VirovovIror.UI;

/// <summary>Keeps a counter at what the player owns of a currency.</summary>
public class DisplayCurrencyCount : Behaviour
{
    public DisplayItemCount? countDisplay;

    /// <summary>Empty: coins.</summary>
    public string currencyID = "";

    /// <summary>Reads the number again.</summary>
    public void SetFont()
    {
        if (ApplicationInitialization.IsInitialized)
            countDisplay?.Count = Core.Store.GetCurrencyCount(currencyID);
    }

    protected override void Started()
    {
        if (currencyID == "")
            currencyID = Core.Store.DefaultCurrency.CurrencyID;

        Core.Store.CurrencyCountChanged += HandleCurrency;
        ApplicationInitialization.InitializedEvent += SetFont;
        SetFont();
    }

    protected override void Destroyed()
    {
        Core.Store?.CurrencyCountChanged -= HandleCurrency;
        ApplicationInitialization.InitializedEvent -= SetFont;
    }

    private void HandleCurrency(string currency, long count) => SetFont();
}
