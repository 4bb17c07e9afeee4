using Kerbline.Plugins.Outside;
using Velmorin.Hosting;

namespace PM;

/// <summary>
/// Buys for real money at the platform's shop. Items are known here by their key, which is also the local parameter that holds the shop's
/// own id. Every request ends in one event, also when the shop never answers; what a late or lost answer would have brought comes with
/// the next list of products.
/// </summary>
public class AndroidStoreKitProvider : Behaviour
{
    /// <summary>Seconds without an answer after which the player gets his game back.</summary>
    private const float Patience = 20;

    private readonly Dictionary<string, InappProduct> products = [];

    /// <summary>Kind and name of the offer by which each item was first asked for.</summary>
    private readonly Dictionary<string, (string Type, string OfferName)> IAPMeta = [];
    private readonly HashSet<string> working = [];
    private IBilling billing = null!;
    private PreIAPPopup? prePopup;
    private string[] inapps = [];
    private HashSet<string> nonconsumable = [];
    private bool purchaseInProgress;

    /// <summary>Counts purchases, so that a late answer is told from that to the present one.</summary>
    private int purchaseNumber;
    private bool storeInitialized;
    private bool pmInitialized;
    private bool firstQueryIAP;

    /// <summary>Item, and whether it was bought before.</summary>
    public event AdAction<string, bool>? PurchaseSucesfullEvent;

    /// <summary>The item, or the shop's reason.</summary>
    public event AdActionString? PurchaseFailEvent;

    public event AdAction? InitInappsSuccessfullEvent;

    public event AdAction? InitInappsFailEvent;

    public event AdAction? RestoreInappsSuccessfullEvent;

    public event AdAction? RestoreInappsFailEvent;

    public event AdAction? FalseBackFromBackgroundEvent;

    public event AdActionString? StoreIsOpenEvent;

    public event AdActionString? StoreFailToOpenEvent;

    /// <summary>The player is being asked, or the shop has still to answer.</summary>
    public bool IsBuying => purchaseInProgress;

    /// <summary>Before the layer is ready.</summary>
    /// <param name="shop">Where it buys.</param>
    /// <param name="ids">The maker's public key.</param>
    public void Initialize(IBilling shop, params string[] ids)
    {
        billing = shop;
        billing.Open(ids.FirstOrDefault() ?? "", static _ => { });
        PluginManager.PluginManagerIsReadyEvent += OnPluginManagerIsReady;
    }

    /// <summary>Asks for products and prices, and hands over what was paid and never arrived.</summary>
    public void InitInapps(string[] keys)
    {
        if (storeInitialized && inapps.Length > 0)
        {
            AtFrameEnd(() => EachHandler.Call(InitInappsSuccessfullEvent, handler => handler()));
            return;
        }

        inapps = [.. keys.Select(PluginManager.GetLocalParameter)];
        if (inapps.Length == 0)
        {
            AtFrameEnd(() => EachHandler.Call(InitInappsFailEvent, handler => handler())); // nothing to ask for
            return;
        }

        if (PluginManager.GetParameter("NonconsumableIaps") is { Length: > 0 } list)
            nonconsumable = [.. list.Split(';')];

        if (pmInitialized)
            Query();
    }

    public void BuyInapp(string key)
    {
        var consents = ConsentManager.instance;
        if (!AsksForConsent)
            BuyInappWithConsent(key);
        else if (consents is not { ConsentsReady: true })
            FailLater(key);
        else if (!consents.IsConsentRequired(ConsentType.iaps) || consents.HasConsent(ConsentType.iaps))
            BuyInappWithConsent(key);
        else
            AskForConsent(consents, key);
    }

    /// <summary>Whoever counts purchases also hears of the offer.</summary>
    public void BuyInapp(string key, string type, string offerName)
    {
        IAPMeta.TryAdd(key, (type, offerName));
        BuyInapp(key);
    }

    /// <summary>Uses up what the player owns of it, and gives nothing for it. For testers.</summary>
    public void ConsumeIAP(string key) => UseUp([PluginManager.GetLocalParameter(key)]);

    public void ConsumeAllIAPs() => UseUp(inapps);

    public bool IsInappBought(string key) => Flags.Of(key) >= BoughtFlags.Bought;

    public bool IsInappInited(string key) => products.ContainsKey(key);

    /// <summary>Tells all that is owned once more.</summary>
    public void RestoreInapps() => Ask(inapps, stock =>
    {
        if (stock != null)
            TakePurchases(stock);

        EachHandler.Call(stock != null ? RestoreInappsSuccessfullEvent : RestoreInappsFailEvent, handler => handler());
    });

    public string GetInappCurrency(string key) => products.GetValueOrDefault(key)?.Currency ?? "USD";

    public decimal GetInappDecimalPrice(string key) => (products.GetValueOrDefault(key)?.Price ?? 0) / 1_000_000m;

    /// <summary>"2.99", or as the shop writes it: "€2.99". "0" for an unknown one.</summary>
    public string GetInappPrice(string key, bool getFormattedPrice, out string priceSymbol)
    {
        priceSymbol = "";
        if (!products.TryGetValue(key, out var product))
            return "0";

        priceSymbol = product.Currency;
        return getFormattedPrice ? product.PriceText : DigitsOf(product);
    }

    /// <summary>"2.99 EUR"</summary>
    public string GetInappPriceWithoutSpecialCharacters(string key) =>
        products.TryGetValue(key, out var product) ? $"{DigitsOf(product)} {CurrencyOf(product)}" : "0";

    /// <summary>The page of a program in a shop, where this computer can show one.</summary>
    public void DisplayAppInStore(string appId) => OpenPage(appId, PageOf(appId));

    /// <summary>The page also hears who has sent the player.</summary>
    public void DisplayAppInStore(string appId, string campaignId, string affiliateId)
    {
        string page = PageOf(appId), sender = Uri.EscapeDataString($"utm_source={affiliateId}&utm_campaign={campaignId}");
        OpenPage(appId, $"{page}{(page.Contains('?') ? '&' : '?')}referrer={sender}");
    }

    private BoughtFlags Flags => field ??= MakeFlags();

    /// <summary>Purchases are also a matter of privacy there.</summary>
    protected virtual bool AsksForConsent => true;

    /// <summary>See <see cref="PreIAPPopup"/>; for a shop that does not ask itself.</summary>
    protected virtual bool AsksBeforeBuying => true;

    private protected virtual BoughtFlags MakeFlags() => new();

    protected virtual string CurrencyOf(InappProduct product) => product.Currency;

    /// <summary>Where the shop shows a program. Only web addresses open on this computer.</summary>
    protected virtual string PageOf(string appId) => appId;

    /// <summary>A trip to the shop's own screen is no real absence.</summary>
    protected override void ApplicationPaused(bool paused)
    {
        if (paused && purchaseInProgress)
            EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
    }

    protected override void Destroyed() => PluginManager.PluginManagerIsReadyEvent -= OnPluginManagerIsReady;

    private void OpenPage(string appId, string address)
    {
        EachHandler.Call(FalseBackFromBackgroundEvent, handler => handler());
        bool isOpen = OutsideDevice.OpenPage(address);
        AtFrameEnd(() => EachHandler.Call(isOpen ? StoreIsOpenEvent : StoreFailToOpenEvent, handler => handler(appId)));
    }

    private void AskForConsent(ConsentManager consents, string key)
    {
        consents.ConsentsReadyEvent += GoOn;
        consents.ShowConsent(ConsentType.iaps);

        void GoOn()
        {
            consents.ConsentsReadyEvent -= GoOn;
            if (consents.HasConsent(ConsentType.iaps))
                BuyInappWithConsent(key);
            else
                FailLater(key);
        }
    }

    private void OnPluginManagerIsReady()
    {
        PluginManager.PluginManagerIsReadyEvent -= OnPluginManagerIsReady;
        prePopup = new SceneObject("PreIAPPopup").Add<PreIAPPopup>();
        prePopup.Initialize(Transform);
        prePopup.BuyInappEvent += inapp => StartPurchase(inapp);
        prePopup.CancelBuyInappEvent += inapp => PurchaseFail(inapp, BillingAnswer.Refused);
        pmInitialized = true;
        if (inapps.Length > 0)
            Query();
    }

    private void Query()
    {
        if (firstQueryIAP)
            return;

        firstQueryIAP = true;
        Ask(inapps, stock =>
        {
            products.Clear();
            foreach (var product in stock?.Products ?? [])
            {
                if (PluginManager.GetLocalParameterKey(product.Id) is { Length: > 0 } key)
                    products[key] = product;
            }

            storeInitialized = firstQueryIAP = stock is { Products.Count: > 0 };
            if (!storeInitialized)
                Log.Info("PM Init inapps failed: " + (stock == null ? "no answer" : "googleProducts is 0"));

            EachHandler.Call(storeInitialized ? InitInappsSuccessfullEvent : InitInappsFailEvent, handler => handler());
            if (storeInitialized)
                TakePurchases(stock!);
        });
    }

    /// <summary>Null when the shop fails or takes too long.</summary>
    private void Ask(IReadOnlyList<string> ids, Action<BillingStock?> answer)
    {
        bool isAnswered = false;
        billing.Query(ids, Tell);
        Core.BehaviourHost.InvokeAfterRealtime(() => Tell(null), Patience);

        void Tell(BillingStock? stock)
        {
            if (isAnswered || this.Alive() == null)
                return;

            isAnswered = true;
            answer(stock);
        }
    }

    /// <summary>All that is owned, and what was used up in a run that did not live to hand it over.</summary>
    private void TakePurchases(BillingStock stock)
    {
        foreach (var purchase in OpenGoods.All.Except(stock.Purchases).Where(purchase => !working.Contains(purchase.Token)))
            HandOver(purchase);

        foreach (var purchase in stock.Purchases)
            PurchaseSuccessfull(purchase, isRestored: true);
    }

    private void BuyInappWithConsent(string key)
    {
        string inapp = PluginManager.GetLocalParameter(key);
        if (purchaseInProgress || inapp == "")
        {
            FailLater(key);
            return;
        }

        purchaseInProgress = true;
        purchaseNumber++;
        if (AsksBeforeBuying && prePopup is { ShouldBeUsed: true } && products.TryGetValue(key, out var product))
            prePopup.ShowPopup(inapp, product.Title, product.Text, product.PriceText);
        else
            StartPurchase(inapp);
    }

    private void StartPurchase(string inapp, bool isSecondTry = false)
    {
        int number = purchaseNumber;
        if (!isSecondTry)
            RunTask(LosePatience(inapp, number));

        billing.Buy(inapp, (answer, purchase) =>
        {
            bool isPresent = purchaseInProgress && number == purchaseNumber;
            if (answer == BillingAnswer.Fine && purchase != null)
            {
                purchaseInProgress &= !isPresent;
                PurchaseSuccessfull(purchase, isRestored: false);
            }
            else if (isPresent && answer == BillingAnswer.Gone && !isSecondTry)
            {
                StartPurchase(inapp, isSecondTry: true);
            }
            else if (isPresent)
            {
                PurchaseFail(inapp, answer);
            }
        });
    }

    /// <summary>The time that the player takes in the shop's own window does not count.</summary>
    private IEnumerator<Wait> LosePatience(string inapp, int number)
    {
        for (float silence = 0; silence < Patience; silence += Clock.RealDelta)
        {
            yield return Wait.Frame;
            if (!purchaseInProgress || number != purchaseNumber)
                yield break;

            if (billing.IsAsking)
                silence = 0;
        }

        PurchaseFail(inapp, BillingAnswer.BadAnswer);
    }

    private void PurchaseSuccessfull(BillingPurchase purchase, bool isRestored)
    {
        string key = PluginManager.GetLocalParameterKey(purchase.ProductId);
        if (key == "")
        {
            Log.ErrorFormat("The shop has sold '{0}', which is in no local parameter.", purchase.ProductId);
            EachHandler.Call(PurchaseFailEvent, handler => handler("Unknown Product purchase failed"));
        }
        else if (nonconsumable.Contains(key))
        {
            Flags.Raise(key, BoughtFlags.Bought);
            EachHandler.Call(PurchaseSucesfullEvent, handler => handler(key, isRestored));
            if (Flags.Of(key) < BoughtFlags.Reported && Report(key))
                Flags.Set(key, BoughtFlags.Reported);
        }
        else if (working.Add(purchase.Token))
        {
            OpenGoods.Add(purchase);
            billing.Consume(purchase, answer => PurchaseConsumed(purchase, key, answer));
        }
    }

    private void PurchaseConsumed(BillingPurchase purchase, string key, BillingAnswer answer)
    {
        working.Remove(purchase.Token);
        if (Core.IsDeinitializing || this.Alive() == null)
            return; // nobody would take it; it stays open for the next run

        if (answer == BillingAnswer.Fine)
            HandOver(purchase);
        else
            EachHandler.Call(PurchaseFailEvent, handler => handler(key)); // the next list of products tells what became of it
    }

    private void HandOver(BillingPurchase purchase)
    {
        string key = PluginManager.GetLocalParameterKey(purchase.ProductId);
        if (key == "")
            return;

        bool isNew = OpenGoods.HandOver(purchase, () =>
        {
            Flags.Set(key, BoughtFlags.Bought);
            EachHandler.Call(PurchaseSucesfullEvent, handler => handler(key, false));
        });
        if (isNew)
            Report(key);
    }

    private void PurchaseFail(string inapp, BillingAnswer answer)
    {
        purchaseInProgress = false;
        if (answer == BillingAnswer.Owned)
        {
            TakeOwned(inapp);
            return;
        }

        string key = PluginManager.GetLocalParameterKey(inapp);
        string reason = answer switch
        {
            BillingAnswer.Cancelled => "User Cancelled",
            BillingAnswer.BadAnswer => "Error bad response",
            _ => key != "" ? key : "Error: " + inapp
        };
        EachHandler.Call(PurchaseFailEvent, handler => handler(reason));
    }

    /// <summary>It was paid before: an earlier run has not heard of it.</summary>
    private void TakeOwned(string inapp) => Ask([inapp], stock =>
    {
        if (stock?.Purchases.FirstOrDefault(purchase => purchase.ProductId == inapp) is { } owned)
            PurchaseSuccessfull(owned, isRestored: true);
        else
            EachHandler.Call(PurchaseFailEvent, handler => handler("Error response 7 query failed"));
    });

    private void UseUp(IReadOnlyCollection<string> ids) => Ask([.. ids], stock =>
    {
        foreach (var purchase in (stock?.Purchases ?? []).Where(purchase => ids.Contains(purchase.ProductId) && working.Add(purchase.Token)))
        {
            billing.Consume(purchase, _ => working.Remove(purchase.Token));
            Flags.Set(PluginManager.GetLocalParameterKey(purchase.ProductId), BoughtFlags.No);
        }
    });

    /// <summary>To those who count purchases. False while the price is unknown.</summary>
    private bool Report(string key)
    {
        if (!products.TryGetValue(key, out var product))
            return false;

        string? offer = IAPMeta.TryGetValue(key, out var meta) ? $"{meta.Type}: {meta.OfferName}" : null;
        AppsFlyerProvider.TrackPurchaseEvent(product.Id, product.Price / 1e6f, 1, product.Currency, offer);
        return true;
    }

    private void FailLater(string key) => AtFrameEnd(() => EachHandler.Call(PurchaseFailEvent, handler => handler(key)));

    private void AtFrameEnd(Action call)
    {
        RunTask(Wait());

        IEnumerator<Wait> Wait()
        {
            yield return Kerbline.Engine.Wait.EndOfFrame;
            call();
        }
    }

    private static string DigitsOf(InappProduct product) =>
        string.Concat(product.PriceText.Where(sign => char.IsAsciiDigit(sign) || sign is '.' or ','));
}
