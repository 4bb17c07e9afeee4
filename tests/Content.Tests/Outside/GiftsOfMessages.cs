using PM;
using TarvoStore;

namespace Kerbline.Content.Tests.Outside;

public sealed class GiftsOfMessages
{
    [Fact]
    public void TheyBringCoinsAndTakeNone()
    {
        using var run = new GameRun();
        Core.Store.SetCurrencyCount(StoreKeys.Coins, 1000);
        foreach (string gift in (ReadOnlySpan<string>)["50", "-500"])
            PluginManager.OnLaunchAfterRemoteNotificationWithParams(new Dictionary<string, string> { [StoreKeys.Coins] = gift });

        Assert.Equal(1050, Core.Store.GetCurrencyCount());
        Assert.Empty(run.Errors);
    }
}
