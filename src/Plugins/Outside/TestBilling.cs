using System.Globalization;
using System.Text.Json;
using PM;

namespace Kerbline.Plugins.Outside;

/// <summary>
/// The shop of the trial: its window says that nothing is charged. What the player owns is kept in a file of its own, written before the
/// program hears of it. Without trial there is no shop.
/// </summary>
public sealed class TestBilling : IBilling
{
    /// <summary>What is owned. Lost saves come back from here by restoring.</summary>
    public const string Path = "trial/purchases.json";

    private const string CataloguePath = "PluginManager/testShop";
    private const float Late = 10; // seconds

    /// <summary>What the file holds.</summary>
    /// <param name="Sold">How many of each product, ever.</param>
    /// <param name="Owned">And not used up.</param>
    public sealed record Account(IReadOnlyDictionary<string, long> Sold, IReadOnlyList<BillingPurchase> Owned)
    {
        public long Receipts => Sold.Values.Sum();
    }

    private sealed record Offer(string Id, string Title, string Text, decimal Price);

    private TestPurchaseWindow? window;

    public bool IsAsking { get; private set; }

    /// <summary>As it lies on the disk. A damaged file is kept aside, and the account begins anew.</summary>
    public static Account Read()
    {
        try
        {
            if (Files.ReadText(Path) is { } text)
            {
                return JsonSerializer.Deserialize<Account>(text) is { Sold: not null, Owned: not null } known && known.Owned.All(purchase => purchase != null)
                    ? known
                    : throw new JsonException("Something is missing in it.");
            }
        }
        catch (JsonException e)
        {
            Log.ErrorFormat("The trial shop cannot read its file, which is kept as {0}: {1}", Files.SetAside(Path), e.Message);
        }

        return new Account(new Dictionary<string, long>(), []);
    }

    public void Open(string publicKey, Action<bool> answer) => Later(() => answer(OutsideChoice.Current.IsTrial));

    public void Query(IReadOnlyList<string> productIds, Action<BillingStock?> answer)
    {
        if (TrialRules.Current.End == TrialEnd.Silent)
            return;

        Later(() =>
        {
            bool isOpen = OutsideChoice.Current.IsTrial && TrialRules.Current.End != TrialEnd.Failed;
            answer(isOpen ? new BillingStock([.. Products().Where(product => productIds.Contains(product.Id))], Read().Owned) : null);
        });
    }

    public void Buy(string productId, Action<BillingAnswer, BillingPurchase?> answer)
    {
        var product = Products().FirstOrDefault(product => product.Id == productId);
        if (product == null || !OutsideChoice.Current.IsTrial)
            Later(() => answer(BillingAnswer.BadAnswer, null));
        else if (Read().Owned.Any(owned => owned.ProductId == productId))
            Later(() => answer(BillingAnswer.Owned, null));
        else if (TrialRules.Current.End is { } end)
            End(productId, end, TrialRules.Current.Delay, answer);
        else
            Ask(product, end => End(productId, end, end == TrialEnd.Late ? Late : TrialRules.Current.Delay, answer));
    }

    public void Consume(BillingPurchase purchase, Action<BillingAnswer> answer)
    {
        var account = Read();
        bool isOwned = account.Owned.Contains(purchase);
        if (isOwned)
            Keep(account with { Owned = [.. account.Owned.Where(owned => owned != purchase)] });

        Later(() => answer(isOwned ? BillingAnswer.Fine : BillingAnswer.BadAnswer));
    }

    private static void End(string productId, TrialEnd end, float delay, Action<BillingAnswer, BillingPurchase?> answer)
    {
        if (end == TrialEnd.Silent)
            return;

        if (end is TrialEnd.Cancelled or TrialEnd.Failed)
        {
            Later(() => answer(end == TrialEnd.Cancelled ? BillingAnswer.Cancelled : BillingAnswer.Refused, null), delay);
            return;
        }

        // Sold from here on, whether the program lives to hear of it or not.
        var account = Read();
        var purchase = new BillingPurchase(productId, (account.Receipts + 1).ToString("0000", CultureInfo.InvariantCulture));
        var sold = new Dictionary<string, long>(account.Sold) { [productId] = account.Sold.GetValueOrDefault(productId) + 1 };
        try
        {
            Keep(new Account(sold, [.. account.Owned, purchase]));
        }
        catch (IOException error)
        {
            Log.Warning($"The trial shop sells nothing that it cannot write down: {error.Message}");
            Later(() => answer(BillingAnswer.Refused, null), delay);
            return;
        }

        Later(() => answer(BillingAnswer.Fine, purchase), delay);
    }

    private static void Keep(Account account) => Files.WriteText(Path, JsonSerializer.Serialize(account));

    private static void Later(Action call, float? delay = null) =>
        Core.BehaviourHost.InvokeAfterRealtime(call, delay ?? TrialRules.Current.Delay);

    private static IEnumerable<InappProduct> Products() =>
        from offer in JsonSerializer.Deserialize<Offer[]>(Assets.Text(CataloguePath) ?? "[]", JsonSerializerOptions.Web)!
        let price = string.Create(CultureInfo.InvariantCulture, $"€{offer.Price:0.00}")
        select new InappProduct(offer.Id, offer.Title, offer.Text, (long)(offer.Price * 1_000_000), "EUR", price);

    /// <summary>Without a window nobody can say yes.</summary>
    private void Ask(InappProduct product, Action<TrialEnd> answer)
    {
        window = window.Alive() ?? Core.UI.LoadAndRegisterWindow(TestPurchaseWindow.Template) as TestPurchaseWindow;
        if (window == null)
        {
            answer(TrialEnd.Failed);
            return;
        }

        IsAsking = true;
        window.Ask(product, Read().Receipts + 1, end =>
        {
            IsAsking = false;
            answer(end);
        });
    }
}
