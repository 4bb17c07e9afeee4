using Kerbline.Engine.Interface;
using Velmorin.Data.Preferences;
using Velmorin.UI;
using VirovovIror.Scoring;
using VirovovIror.UI;

namespace Kerbline.Spare.Tests.Game.Screens;

public class Instruments
{
    [Fact]
    public void FollowTheirSharedValues()
    {
        using var run = new FrameworkRun();
        var engine = Core.Data.GetProperty("tachometer", 0f, Persistence.VolatileName);
        SceneObject[] segments = [.. Enumerable.Range(1, 4).Select(number => new SceneObject($"{number}"))];
        var ring = new SceneObject("Ring").Add<PictureWidget>();
        new SceneObject("Row").Add<Tachometer>(row => (row.propertyName, row.list) = ("tachometer", segments));
        ring.Object.Add<TachometerDigital>(digital => (digital.propertyName, digital.radialImage) = ("tachometer", ring));
        Assert.DoesNotContain(segments, segment => segment.Active);
        engine.Value = 0.49f;
        Assert.Equal(1, segments.Count(segment => segment.Active));
        engine.Value = 0.5f;
        Assert.Equal([true, true, false, false], segments.Select(segment => segment.Active));
        Assert.Equal(0.497f, ring.FillAmount, 3);
        Assert.Empty(run.Errors);
    }

    [Fact]
    public void TellHowLongNoCrashCounts()
    {
        using var run = new FrameworkRun();
        var crashes = new SceneObject("Crashes").Add<Crashes>();
        new SceneObject("Indicator").Add<CrashInvulnerabilityIndicator>();
        var window = new SceneObject("Protection").Add<HudWindow>(made => made.key = "InvulnerabilityIndicatorHud");
        Core.UI.RegisterWindow(window);
        run.Host.Step(2);
        crashes.Protect(2);
        run.Host.StepSeconds(1);
        Assert.True(window.IsVisible);
        Assert.InRange(Core.Data.GetProperty("invulnerabilityValue", 0f, Persistence.VolatileName).Value, 0.45f, 0.55f);
        run.Host.StepSeconds(2);
        Assert.True(window.IsHidden);
        Assert.Empty(run.Errors);
    }

    private sealed class Crashes : CrashHandling
    {
        public void Protect(float seconds) => OnInvulnerabilityStarted(seconds);
    }
}
