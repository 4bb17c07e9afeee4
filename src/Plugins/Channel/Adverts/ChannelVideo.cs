using ExponeaImplementation;
using Velmorin.Hosting;

namespace Kerbline.Plugins.Channel;

/// <summary>Videos of the channel that pay. Whoever closes one before its end gets nothing, and is told so.</summary>
public static class ChannelVideo
{
    /// <summary>What the player gets for one.</summary>
    public const int Coins = 3600;

    /// <summary>Under which older versions kept the coins, apart from those that can be spent.</summary>
    public const string CoinsKey = "Coins";

    /// <summary>What a video is for, as the channel hears it.</summary>
    public const string ForCoins = "Coins", ForPack = "unlock", Pack = "coin", ForCountdown = "chong";

    /// <summary>A video in place of the next countdown was seen.</summary>
    public static event Action? CountdownPaid { add => countdownPaid.Value += value; remove => countdownPaid.Value -= value; }

    private const string packItem = "coinPackMini";

    /// <param name="purpose">One of the above.</param>
    /// <param name="give">Only when it was seen to its end.</param>
    public static void Watch(string purpose, Action give) => ClientIdeSystem.Control(ClientIde.Video, purpose, test: true, isSeen =>
    {
        if (isSeen)
        {
            give();
            AdShow.AdAlert("视频观看完成，已获得奖励", "Video viewing complete, awarded");
        }
        else
        {
            AdShow.AdAlert("视频未看完，无法获得奖励", "You can't get rewards if you haven't finished watching the video");
        }
    });

    public static void GiveCoins()
    {
        Core.Store.AddCurrency(Coins);
        ExponeaWrapper.ReportReward("coins", Coins, "video", "coins", double_coins: false);
    }

    public static void DropCountdown() => EachHandler.Call(countdownPaid.Value);

    /// <summary>The small pack of coins. Nobody pays for what a video has earned.</summary>
    public static void GivePack()
    {
        ExponeaWrapper.ReportShopItemClicked("cash", packItem);
        GiveCoins();
        AdShow.AdAlert($"获得金币{Coins}", $"Get {Coins} gold coins");
    }

    /// <summary>Coins that could not be spent become some that can. Once: nothing is kept apart any more.</summary>
    public static void MoveOldCoins()
    {
        int old = Prefs.GetInt(CoinsKey);
        if (old > 0)
        {
            Prefs.SaveTogether(() =>
            {
                Prefs.Set(CoinsKey, 0);
                Core.Store.AddCurrency(old);
            });
        }
    }

    private static readonly PerRun<Action?> countdownPaid = new();
}
