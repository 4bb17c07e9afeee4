using Kerbline.Plugins.Tests.Promotion;
using PM;

namespace Kerbline.Plugins.Tests.Social;

public sealed class Following : IDisposable
{
    private readonly PromotionRun run = new();

    public void Dispose() => run.Dispose();

    [Fact]
    public void WhoOnlyWantsToHearOfFailuresWaitsForOne()
    {
        List<string> failures = [];
        Core.Plugins.Social.Twitter.Follow("kerbline", null, failures.Add);
        PluginManager.OnTwitterFollowSuccess("kerbline");
        Assert.Empty(failures);
        PluginManager.OnTwitterFollowFail("kerbline");
        PluginManager.OnTwitterFollowFail("kerbline"); // told before
        Assert.Equal(["kerbline"], failures);
    }
}
