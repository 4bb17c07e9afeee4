using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;

namespace Kerbline.Framework.Tests.Effects;

/// <summary>A window of 200 units that slides in from the right edge of the sheet while it fades in.</summary>
public sealed class Transitions : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly Area area;
    private readonly ElementGroup group;
    private readonly EffectGroup transitions;
    private readonly List<string> answers = [];

    public Transitions()
    {
        var sheet = new SceneObject("Sheet").Add<Sheet>();
        var window = sheet.Object.GetOrAdd<Area>().Add<Window>("Window");
        area = window.Object.GetOrAdd<Area>();
        (area.ExtraSize, area.Position) = (new Vector2(200), new Vector2(0, 50));
        group = window.Object.Add<ElementGroup>();
        window.Object.Add<Effect>(each => (each.controlMode, each.data.effectorData) = (ControlMode.Transition,
        [
            new AlphaEffectorData { EndAlpha = 1 },
            new SlideEffectorData { OffScreen = true, Direction = SlideDirection.Right },
        ]));
        transitions = new EffectGroup(window) { ShowTransitionTime = 0.5f, HideTransitionTime = 0.5f };
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void AWindowComesInFromBeyondTheEdge()
    {
        transitions.PlayShowTransition(() => answers.Add("shown"), () => answers.Add("not shown"));
        host.Step();
        float halfSheet = area.Sheet!.Size.X / 2;
        Assert.InRange(area.Position.X, halfSheet + 95, halfSheet + 100);
        Assert.Equal(50, area.Position.Y);

        Assert.True(host.StepUntil(() => answers.Count > 0, limit: 0.6f));
        host.Step();
        Assert.Equal(["shown"], answers);
        Assert.Equal((new Vector2(0, 50), 1), (area.Position, group.Opacity));
    }

    [Fact]
    public void HidingAHalfShownWindowTurnsItRound()
    {
        transitions.PlayShowTransition(() => answers.Add("shown"), () => answers.Add("not shown"));
        host.StepSeconds(0.25f);
        float shown = group.Opacity;

        transitions.PlayHideTransition(() => answers.Add("hidden"), () => answers.Add("not hidden"));
        host.Step();
        Assert.InRange(group.Opacity, shown - 0.1f, shown);
        Assert.True(host.StepUntil(() => answers.Contains("hidden"), limit: 0.35f));
        Assert.Equal(["not shown", "hidden"], answers);
        Assert.Equal(0, group.Opacity);
    }

    [Theory]
    [InlineData(false, "shown")]
    [InlineData(true, "not shown")]
    public void WhoWaitsIsAnsweredWhenTheWindowGoes(bool isDestroyed, string answer)
    {
        transitions.PlayShowTransition(() => answers.Add("shown"), () => answers.Add("not shown"));
        host.StepSeconds(0.1f);
        if (isDestroyed)
            World.Destroy(area.Object);
        else
            area.Object.Active = false;

        host.StepSeconds(1);
        Assert.Equal([answer], answers);
        Assert.Empty(host.Errors);
    }

    private sealed class Window : Behaviour;
}
