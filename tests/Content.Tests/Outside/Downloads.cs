using Kerbline.Content.Screens;
using Kerbline.Engine.Hosting;
using Velmorin;
using Velmorin.UI;
using VirovovIror;
using VirovovIror.UI;

namespace Kerbline.Content.Tests.Outside;

/// <summary>The window that fetches packs calls back when all are there, and only then.</summary>
public sealed class Downloads : IDisposable
{
    private readonly GameRun run = new();
    private readonly PackPanel panel = new();
    private readonly List<string> told = [];
    private readonly DownloadingModal window;
    private bool isCompleted;

    public Downloads()
    {
        ScreenList.LoadKept();
        window = Core.UI.GetWindow<DownloadingModal>(WindowKeys.DownloadContent)!;
        Journal.Written += line => told.Add(line.Text);
    }

    public void Dispose()
    {
        Assert.Empty(run.Errors);
        run.Dispose();
    }

    [Fact]
    public void EachOfThreePacksIsAThird()
    {
        Begin("first", "second", "third");
        Assert.True(run.Host.StepUntil(() => window.bundleToLoad == "second" && AssetPacks.ProgressOf("second") >= 0.5f, limit: 10));
        run.Host.StepSeconds(0.1f);
        Assert.InRange(int.Parse(window.progressLabel.Parameters[0]), 50, 55);
        Assert.False(isCompleted);
        Assert.True(run.Host.StepUntil(() => isCompleted, limit: 10));
        Assert.True(window.IsHidden);
        Assert.Equal(3, told.Count(line => line.Contains(" was loaded successfully in ")));
    }

    [Fact]
    public void AMissingPackEndsItAndNoFurtherOneIsFetched()
    {
        Begin("first", "missing", "third");
        WaitForFailure(limit: 10);
        Assert.Equal("missing", window.bundleToLoad);
        Assert.Contains(told, line => line.Contains("missing was not loaded successfully in "));
    }

    [Fact]
    public void OneThatStopsIsGivenUpAfterTenSeconds()
    {
        Begin("stuck");
        run.Host.StepSeconds(10);
        Assert.True(window.IsVisible);
        Assert.Equal("50", window.progressLabel.Parameters[0]);
        WaitForFailure(limit: 3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoStopsItIsNotToldThatItIsThere(bool byBackKey)
    {
        Begin("first");
        run.Host.StepSeconds(1);
        if (byBackKey)
            Core.RequestBack();
        else
            window.Close();

        run.Host.StepSeconds(4);
        Assert.True(window.IsHidden);
        Assert.False(isCompleted);
        Assert.True(Core.UI.GetWindow(WindowKeys.DownloadFail)!.IsHidden);
    }

    private void Begin(params List<string> packs)
    {
        panel.Fetch(packs);
        window.downloadCompleted += () => isCompleted = true;
    }

    private void WaitForFailure(float limit)
    {
        Assert.True(run.Host.StepUntil(() => Core.UI.GetWindow(WindowKeys.DownloadFail)!.IsVisible && window.IsHidden, limit));
        run.Host.StepSeconds(3);
        Assert.False(isCompleted);
    }
}
