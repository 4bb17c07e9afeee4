using System.Text.Json;
using Kerbline.Content.Goods;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Analytics;
using Kerbline.Plugins.Outside;
using PM;
using TarvoStore.UI;
using Velmorin.Store;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>In the trial the game has accounts with services that count; each call is a line.</summary>
public sealed class WhatServicesHear
{
    [Fact]
    public void OfAFirstStartAndAFirstPurchase()
    {
        using var game = new HeadlessHost(new HostOptions
        {
            Start = () =>
            {
                const string shop = "PluginManager/testShop";
                string goods = Assets.Text(shop)!;
                Assets.Register(shop, () => goods.Replace("0.99", "1234.5")); // written with a comma
                GameStart.Begin(new StartChoice { IsTrial = true });
            }
        });
        Assert.True(game.StepUntil(() => Core.UI?.GetWindow(WindowKeys.MainMenu)?.IsVisible == true, limit: 30));
        TrialRules.Current = new TrialRules { Delay = 0.02f, End = TrialEnd.Done };
        Assert.True(game.StepUntil(() => Core.Store.State == StoreState.Idle, limit: 10));
        game.StepSeconds(5);
        Assert.Equal(0, UsageFile.Count); // the trial allows everything, the player has allowed nothing
        ConsentManager.instance!.ChangeConsent(ConsentType.analytics, true);
        Assert.True(game.StepUntil(() => UsageFile.Count > 0, limit: 20));

        bool isDone = false;
        Core.Store.TryItemPurchaseForRealMoney(ShopGoods.PackId(0), (_, _) => isDone = true);
        Assert.True(game.StepUntil(() =>
        {
            foreach (var window in Core.UI.GetWindows<StoreWindow>().Where(window => window.IsEnabled))
                window.CallBack(true);

            return isDone;
        }, limit: 20));
        game.StepSeconds(2);
        Assert.Equal(
            ["session_start", "first_run", "af_purchase", "paying_user", "user_fast_payment_2"],
            Lines(EventFile.Path).Where(line => line.GetProperty("service").GetString() == "AppsFlyer").Select(NameOf));
        var payment = Lines(UsageFile.Path).Single(line => NameOf(line) == "payment").GetProperty("values");
        Assert.Equal(("coinOffer", "1234.50", ShopGoods.PackId(0)), (Text("type"), Text("gross_amount"), Text("offer_name")));
        Assert.Empty(game.Errors);

        string Text(string key) => payment.GetProperty(key).ToString();
    }

    private static string NameOf(JsonElement line) => line.GetProperty("name").GetString()!;

    private static IEnumerable<JsonElement> Lines(string path) =>
        (Files.ReadText(path) ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(line => JsonSerializer.Deserialize<JsonElement>(line));
}
