using Kerbline.Plugins.Tests.Promotion;
using PM;

namespace Kerbline.Plugins.Tests.Adverts;

public sealed class FirstVisits : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kerbline-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TimeBeforeTheFirstAdvertCountsOverAllVisits()
    {
        for (int visit = 1; visit <= 3; visit++)
        {
            using var run = new PromotionRun(folder);
            run.Set("PM_DELAY_BEFORE_FIRST_AD", "100");
            run.Step(40);
            Assert.Equal(visit == 3, PlatformPluginManager.instance!.IsShowingAdsPossible(PMFunctionality.interestitials));
            run.Minimize(visit == 1); // ends there, and no second counts twice
        }
    }

    [Theory]
    [InlineData(PMGameState.main_menu, 1)]
    [InlineData(PMGameState.gameplay, 0)] // he drives at once
    public void TheAdvertOfAReturnComesOverNoDrive(PMGameState next, int expected)
    {
        using var run = new PromotionRun(folder);
        run.Set("AD_VARIANT_FROM_BACKGROUND", "AA");
        int adverts = 0;
        PluginManager.InterstitialWillShowEvent += () => adverts++;
        run.Minimize(true);
        run.Step(40);
        run.Minimize(false);
        PluginManager.SetGameState(next);
        run.Step(2);
        Assert.Equal(expected, adverts);
    }
}
