using System.Globalization;
using Kerbline.Content.Screens.Shop;
using Kerbline.Plugins.Outside;
using PM;
using Velmorin.UI;

namespace Kerbline.Content.Screens.Outside;

/// <summary>Writes the slip for what is being bought.</summary>
public sealed class TestPurchaseView : TestPurchaseWindow
{
    private const decimal taxShare = 0.19m;

    public Label asked = null!;
    public Label question = null!;
    public Label slipHead = null!;
    public Label product = null!;
    public Label price = null!;
    public Label tax = null!;
    public Label sum = null!;
    public Label code = null!;
    public Bars bars = null!;

    protected override void Present(InappProduct sold, long number)
    {
        string name = ShopWords.NameOf(PluginManager.GetLocalParameterKey(sold.Id));
        question.SetText("trialPurchase", name, sold.PriceText);
        asked.SetTextDirectly("billing.purchase  " + sold.Id);
        slipHead.SetTextDirectly(string.Create(
            CultureInfo.InvariantCulture, $"{Clock.Wall.GetLocalNow():dd.MM.yyyy   HH:mm}   No. {number:0000}"));
        product.SetTextDirectly(name);
        price.SetTextDirectly(sold.PriceText);
        sum.SetTextDirectly(sold.PriceText);
        tax.SetTextDirectly(string.Create(CultureInfo.InvariantCulture, $"€{sold.Price / 1_000_000m * taxShare / (1 + taxShare):0.00}"));
        code.SetTextDirectly(sold.Id);
        bars.Code = sold.Id;
    }
}
