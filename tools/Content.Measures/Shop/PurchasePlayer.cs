using Kerbline.Content.Goods;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore;
using TarvoStore.UI;
using Velmorin.Data;
using Velmorin.Store;

namespace Kerbline.Content.Measures.Shop;

/// <summary>Buys in the trial shop, and spends, until somebody kills him. First he says what he has.</summary>
internal static class PurchasePlayer
{
    /// <summary>How his first line ends when all is as it should be.</summary>
    public const string Fine = "all is right";

    private const float longest = 60;

    /// <param name="folder">Where he keeps his things.</param>
    [Example("", "one player of purchases, which starts him")]
    public static IEnumerable<Figure> Measure(string folder)
    {
        var words = System.Console.Out;
        System.Console.SetOut(TextWriter.Null);
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder });
        GameStart.Prepare(new StartChoice { IsTrial = true });
        TrialRules.Current = new TrialRules { Delay = 0.02f, End = TrialEnd.Done };
        Core.Config = ConfigTools.LoadConfig();
        Core.Config.GetProperty("states/initialState", "").Value = ""; // no menu: he only buys
        Core.Initialize();
        if (!game.StepUntil(() => Core.IsInitialized && Core.Store.State == StoreState.Idle && !OwesCoins(), limit: longest))
            yield break;

        game.StepSeconds(0.2f);
        words.WriteLine(Describe());
        words.Flush();
        for (int turn = 0; ; turn++)
        {
            string item = turn % 8 == 3 ? StoreKeys.Deluxe : ShopGoods.PackId(turn % 2);
            bool isDone = false;
            Core.Store.TryItemPurchaseForRealMoney(item, (_, _) => isDone = true);
            while (!isDone)
            {
                game.Step();
                foreach (var window in Core.UI.GetWindows<StoreWindow>().Where(window => window.IsEnabled))
                    window.CallBack(true);
            }

            Core.Store.TryItemPurchaseForCurrency(StoreKeys.SkipLevel, 1);
        }
    }

    /// <summary>The shop still holds coins that were paid.</summary>
    private static bool OwesCoins() => TestBilling.Read().Owned.Any(purchase => purchase.ProductId.StartsWith("coins", StringComparison.Ordinal));

    private static string Describe()
    {
        var account = TestBilling.Read();
        long sold = ShopGoods.Packs.Select((coins, i) => coins * SoldOf(ShopGoods.PackId(i))).Sum();
        long price = Core.Store.GetItemCurrencyCost(StoreKeys.SkipLevel);
        long has = Core.Store.GetCurrencyCount(StoreKeys.Coins) + price * Core.Store.GetItemCount(StoreKeys.SkipLevel);
        bool hasAll = Core.Store.IsItemPurchased(StoreKeys.Deluxe), isAllSold = SoldOf(StoreKeys.Deluxe) > 0;
        string verdict = has == sold && hasAll == isAllSold ? Fine : "WRONG";
        return $"{account.Receipts} sold, {sold} coins paid, {has} there, everything {(isAllSold ? "" : "not ")}sold and {(hasAll ? "" : "not ")}there: {verdict}";

        long SoldOf(string item) => account.Sold.GetValueOrDefault(PluginManager.GetLocalParameter(item));
    }
}
