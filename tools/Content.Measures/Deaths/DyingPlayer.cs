using System.Diagnostics;
using Kerbline.Content.Goods;
using Kerbline.Content.Player;
using Kerbline.Content.Screens.Account;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Plugins.Outside;
using OBRIN;
using PM;
using TarvoStore;
using TarvoStore.UI;
using Velmorin.Hosting;
using Velmorin.Store;
using VirovovIror;
using VirovovIror.Gameplay;
using VirovovIror.Levels;
using VirovovIror.States;
using VirovovIror.UI;

namespace Kerbline.Content.Measures.Deaths;

/// <summary>
/// Buys, wins, takes gifts and daily rewards, keeps copies of his game and postcards, in any order, until somebody kills him. Each line that
/// he says is a <see cref="DeathLine"/>.
/// </summary>
public static class DyingPlayer
{
    private const int lessons = 8, mostCopies = 4;
    private const float patience = 120; // seconds

    /// <param name="order">His folder and the address of the service.</param>
    [Example("", "one player of deaths, which starts him")]
    public static IEnumerable<Figure> Measure(string order)
    {
        if (order.Split(' ') is not [var folder, var service])
            throw new ArgumentException("Say folder and service.");

        var words = System.Console.Out;
        System.Console.SetOut(TextWriter.Null);
        using var game = new HeadlessHost(new HostOptions { UserFolder = folder, Seed = Environment.ProcessId, Start = Begin }) { FrameTime = 1 / 30f };
        Wait(game, () => Core.UI?.GetWindow<NewMenuWindow>() is { IsVisible: true }, "The menu does not come.");
        ServiceAddress.Set(service);
        Wait(game, () => MultiplayerState.isInitialized && Core.Store.State == StoreState.Idle && !OwesCoins(), "Nothing is settled.");
        game.StepSeconds(0.2f); // what the shop has given is handed over
        Say(DeathLine.Begun, 0);
        File.WriteAllText(Path.Combine(folder, "id"), OBRINRequests.playerID);

        for (var luck = new Random(Environment.ProcessId); ; Say(DeathLine.Idle, 0))
        {
            game.Step(luck.Next(1, 20));
            switch (luck.Next(10))
            {
                case 0 or 1 or 2: Buy(game, luck.Next(2)); break;
                case 3: Core.Store.TryItemPurchaseForCurrency(StoreKeys.SkipLevel, 1); break;
                case 4 or 5: GiftManager.gifts.ToList().ForEach(GiftManager.AcceptGift); break;
                case 6 when Core.UI.GetWindow<DailyBonus>() is { IsDue: true } bonus:
                    bonus.OpenLadder();
                    Say(DeathLine.Bonus, Today(bonus));
                    bonus.GetReward();
                    break;
                case 7 when GameCopy.All.Count < mostCopies: Core.UI.GetWindow<SavedGamesWindow>()!.SaveHere(); break;
                case 8: KeepPostcard(game); break;
                case 9: Win(game, luck.Next(1, lessons)); break;
            }
        }

        void Begin()
        {
            GameStart.Begin(new StartChoice { IsTrial = true });
            TrialRules.Current = new TrialRules { Delay = 0.02f, End = TrialEnd.Done };
        }

        void Say(string what, long detail)
        {
            words.WriteLine(new DeathLine(what, detail, Earned(), SavedGames.Names.Count, GameCopy.All.Count, Gifts, game.Errors.Count).ToString());
            words.Flush();
        }

        void Win(HeadlessHost game, int lesson)
        {
            Say(DeathLine.Mission, lesson);
            GameplaySettings.Choose("DrivingLicense", $"level{lesson:00}");
            LevelLoader.LoadLevel();
            Wait(game, () => GameManager.Instance?.GameState == GameState.Playing, "The lesson does not begin.");
            HalveskCommands.EndGame();
            Wait(game, () => GameManager.Instance?.GameState == GameState.EndGameScreen, "The lesson does not end.");
            CommonCommands.SwitchState(StateKeys.Menu);
            Wait(game, () => Core.States is { IsSwitchingState: false, Active.Key: StateKeys.Menu }, "The menu does not come back.");
        }
    }

    /// <summary>What he has or has spent, without all that others have given or sold him: only missions and days change it.</summary>
    private static long Earned()
    {
        var account = TestBilling.Read();
        long sold = ShopGoods.Packs.Select((coins, i) => coins * account.Sold.GetValueOrDefault(PluginManager.GetLocalParameter(ShopGoods.PackId(i)))).Sum();
        long spent = Core.Store.GetItemCurrencyCost(StoreKeys.SkipLevel) * Core.Store.GetItemCount(StoreKeys.SkipLevel);
        long waiting = GiftManager.gifts.Sum(gift => gift.giftAmount);
        return Core.Store.GetCurrencyCount() + spent + waiting - sold - Gifts * BettingConfig.Current.giftAmount;
    }

    /// <summary>All that ever came; the game remembers a hundred.</summary>
    private static int Gifts => BettingData.List<string>("OBRIN_known_gifts").Count;

    private static long Today(DailyBonus bonus) => (long)(bonus.GetCurrentDate() - DateTime.UnixEpoch).TotalDays;

    /// <summary>The shop still holds coins that were paid, or the game has not handed them over yet.</summary>
    private static bool OwesCoins() => Prefs.GetText("PM_OPEN_GOODS") != ""
        || TestBilling.Read().Owned.Any(purchase => purchase.ProductId.StartsWith("coins", StringComparison.Ordinal));

    private static void Buy(HeadlessHost game, int pack)
    {
        bool isDone = false;
        Core.Store.TryItemPurchaseForRealMoney(ShopGoods.PackId(pack), (_, _) => isDone = true);
        while (!isDone)
        {
            game.Step();
            foreach (var window in Core.UI.GetWindows<StoreWindow>().Where(window => window.IsEnabled))
                window.CallBack(true);
        }
    }

    private static void KeepPostcard(HeadlessHost game)
    {
        var window = Core.UI.GetWindow<PostcardWindow>() ?? (PostcardWindow)Core.UI.LoadAndRegisterWindow(ShareWindow.Template)!;
        window.Share("Look", "A lesson", null);
        game.Step(3);
        window.Keep();
        window.Hide();
        game.StepSeconds(1);
    }

    /// <summary>The service needs real time.</summary>
    private static void Wait(HeadlessHost game, Func<bool> condition, string problem)
    {
        for (var clock = Stopwatch.StartNew(); !condition(); System.Threading.Thread.Sleep(1))
        {
            if (clock.Elapsed.TotalSeconds > patience)
                throw new InvalidOperationException(problem);

            game.Step();
        }
    }
}
