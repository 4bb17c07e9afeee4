using PM;

namespace Kerbline.Plugins.Tests.Promotion;

public sealed class FetchedPictures : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;
    private readonly List<string> news = [];

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void AreFetchedOnceAndThereAtTheNextStart()
    {
        using (var run = Start())
        {
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "../car", PromotionRun.Service + "car", reloadIfExist: false);
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "none", PromotionRun.Service + "missing", reloadIfExist: false);
            run.Step();
            Assert.Empty(run.Calls);
            PMNewResourceManager.LoadResource("none", useFIFO: true);
            PMNewResourceManager.LoadResource("../car", useFIFO: true);
            PMNewResourceManager.LoadResource("unknown", useFIFO: true);
            Assert.True(run.StepUntil(() => news.Count == 3));
            Assert.Equal(["-unknown", "-none", "../car"], news);
            PMNewResourceManager.ReleaseResource("../car");
            Assert.False(PMNewResourceManager.IsResourceLoaded("../car"));
            run.Step();
        }

        Assert.All(Directory.GetFiles(folder, "*car*", SearchOption.AllDirectories), file => Assert.StartsWith(folder, file));
        using (var run = Start())
        {
            PMNewResourceManager.LoadResource("../car", useFIFO: true);
            Assert.True(run.StepUntil(() => news.Count == 1));
            Assert.Equal(["../car"], news);
            Assert.Empty(run.Calls);

            // A newer one is fetched again, but not while somebody uses the old one.
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "../car", PromotionRun.Service + "car2", reloadIfExist: true);
            PMNewResourceManager.ReleaseResource("../car");
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "../car", PromotionRun.Service + "car3", reloadIfExist: true);
            PMNewResourceManager.LoadResource("../car", useFIFO: true);
            Assert.True(run.StepUntil(() => news.Count == 2));
            Assert.Equal(["car3"], run.Calls);
        }
    }

    /// <summary>From the service, then from the player's folder.</summary>
    [Fact]
    public void StayUntilAllWhoWaitedHaveGivenThemBack()
    {
        using var run = Start();
        PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "sign", PromotionRun.Service + "sign", reloadIfExist: false);
        for (int time = 1; time <= 2; time++)
        {
            PMNewResourceManager.LoadResource("sign", useFIFO: true);
            PMNewResourceManager.LoadResource("sign", useFIFO: false);
            Assert.True(run.StepUntil(() => news.Count == time));
            PMNewResourceManager.ReleaseResource("sign");
            Assert.True(PMNewResourceManager.IsResourceLoaded("sign"));
            PMNewResourceManager.ReleaseResource("sign");
            Assert.False(PMNewResourceManager.IsResourceLoaded("sign"));
        }

        Assert.Equal(["sign"], run.Calls);
    }

    /// <summary>Whoever names its address asks first whether it is known.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AreForgottenWhenTheirFileIsNoGood(bool isThere)
    {
        using var run = Start();
        for (int time = 1; time <= 2; time++)
        {
            Assert.False(PMNewResourceManager.IsReourceExist("sign"));
            PMNewResourceManager.AddResourceFromInternet(PMNResourceType.texture, "sign", PromotionRun.Service + "sign", reloadIfExist: false);
            PMNewResourceManager.LoadResource("sign", useFIFO: true);
            Assert.True(run.StepUntil(() => news.Count == 2 * time - 1));
            PMNewResourceManager.ReleaseResource("sign");
            if (isThere)
                Files.WriteText("PMResources/sign", "nothing");
            else
                Files.Delete("PMResources/sign");

            PMNewResourceManager.LoadResource("sign", useFIFO: true);
            Assert.True(run.StepUntil(() => news.Count == 2 * time));
        }

        Assert.Equal(["sign", "-sign", "sign", "-sign"], news);
    }

    private PromotionRun Start()
    {
        var run = new PromotionRun(folder);
        news.Clear();
        PMNewResourceManager.ResourceLoadedEvent += (_, tag) => news.Add(tag);
        PMNewResourceManager.FailToLoadResourceEvent += tag => news.Add("-" + tag);
        return run;
    }
}
