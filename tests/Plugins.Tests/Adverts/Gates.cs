using Kerbline.Engine.Hosting;

namespace Kerbline.Plugins.Tests.Adverts;

public sealed class Gates : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void ATagRestsAfterTooManyTries()
    {
        var tries = new PMAdSemafor("TEST", tries: 3);
        Assert.False(tries.IsAdBanned("A"));
        tries.BanAd("A");
        Assert.False(tries.IsAdBanned("A")); // counts, too
        tries.BanAd("A");
        Assert.True(tries.IsAdBanned("A"));
        Assert.False(tries.IsAdBanned("B"));
        game.StepSeconds(16);
        Assert.False(tries.IsAdBanned("A"));
        tries.BanAd("A");
        tries.UnBanAd("A");
        Assert.False(tries.IsAdBanned("A"));
    }

    [Fact]
    public void ABlockOpensWithItsLastHolder()
    {
        var block = new PMSemafor();
        block.Block();
        block.Block();
        block.Unblock();
        Assert.True(block.IsBlocked);
        block.Unblock();
        block.Unblock();
        block.Block();
        block.Unblock();
        Assert.False(block.IsBlocked);
    }
}
