using Kerbline.Plugins.Outside;

namespace PM;

/// <summary>Amazon's shop tells prices as text alone: the currency is read from its sign, and sometimes from the country.</summary>
public sealed class AmazonIAPProvider : AndroidStoreKitProvider
{
    protected override bool AsksForConsent => false;

    protected override bool AsksBeforeBuying => false;

    /// <summary>Empty for an unknown sign.</summary>
    /// <param name="price">As the shop writes it.</param>
    /// <param name="country">Two capitals.</param>
    public static string CurrencyOf(string price, string country) =>
        price.Contains("R$") ? "BRL"
        : price.Contains('$') ? country switch { "CA" => "CDN", "AU" => "AUD", "BR" => "BRL", _ => "USD" }
        : price.Contains('€') ? "EUR"
        : price.Contains('£') ? "GBP"
        : price.Contains('¥') ? country == "JP" ? "JPY" : "CNY"
        : price.Contains("zł") ? "PLN"
        : "";

    protected override string CurrencyOf(InappProduct product) => CurrencyOf(product.PriceText, Device.Region);
}
