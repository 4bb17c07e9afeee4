using Kerbline.Engine.Drawing;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Interface;
using Velmorin.Effects;
using Velmorin.Effects.Internal;

namespace Kerbline.Framework.Tests.Effects;

/// <summary>A widget that fades in over one second, played by code.</summary>
public sealed class Playing : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly ElementGroup group;
    private readonly Effect effect;
    private readonly List<string> events = [];

    public Playing()
    {
        var part = new SceneObject("Part");
        group = part.Add<ElementGroup>();
        effect = part.Add<Effect>(each => each.data = Fade(new BehaviourData()));
        effect.PlayFinished += () => events.Add("forwards");
        effect.PlayReverseFinished += () => events.Add("backwards");
    }

    public void Dispose()
    {
        Assert.Empty(host.Errors);
        host.Dispose();
    }

    [Fact]
    public void TurningBackContinuesWhereItStands()
    {
        effect.Play();
        host.StepSeconds(0.3f);
        float shown = group.Opacity;
        Assert.InRange(shown, 0.28f, 0.35f);

        effect.PlayReverse();
        host.Step();
        Assert.Equal(shown, group.Opacity, 0.03f);

        effect.Pause();
        host.StepSeconds(2);
        Assert.False(effect.IsPlaying);
        effect.PlayReverse();
        Assert.True(host.StepUntil(() => events.Count > 0, limit: 0.5f));
        Assert.Equal(["backwards"], events);
        Assert.Equal(0, group.Opacity);
    }

    [Fact]
    public void ALoopRunsItsRoundsEachTime()
    {
        effect.data.behaviour.Add(new BehaviourData { behaviour = BehaviourType.Loop, loopCount = 3 });
        for (int play = 1; play <= 2; play++)
        {
            effect.Play();
            double start = Clock.RealNow;
            Assert.True(host.StepUntil(() => events.Count == play, limit: 5));
            Assert.InRange(Clock.RealNow - start, 2.95, 3.2);
        }

        effect.Play();
        host.StepSeconds(1.2f);
        effect.CancelLoop();
        Assert.True(host.StepUntil(() => events.Count == 3, limit: 1));
    }

    [Fact]
    public void ACopyOfAPlayedObjectHasPartsOfItsOwn()
    {
        effect.Play();
        host.StepSeconds(0.5f);
        var copy = World.Copy(effect);
        copy.Play();
        host.StepSeconds(0.2f);

        Assert.NotSame(effect.GetEffector<AlphaEffector>(), copy.GetEffector<AlphaEffector>());
        Assert.Single(copy.Object.GetAll<AlphaEffector>());
        Assert.InRange(copy.Object.Get<ElementGroup>()!.Opacity, 0.15f, 0.25f);
        Assert.InRange(group.Opacity, 0.65f, 0.8f);
    }

    [Fact]
    public void TheLookOfOneModelCanBeGivenToAnother()
    {
        var (first, second) = (new SceneObject("First").Add<Model>(), new SceneObject("Second").Add<Model>());
        var look = new RendererRenderInfo(first) { Alpha = 0.4f };
        new RendererRenderInfo(second).SetMaterialPropertyBlock(look.GetMaterialPropertyBlock());
        look.Alpha = 1;
        Assert.Equal((1, 0.4f), (first.GetFloat(ValueName.Alpha), second.GetFloat(ValueName.Alpha)));
    }

    private static EffectData Fade(params List<BehaviourData> timeLine) => new()
    {
        mainEffectCurve = Kerbline.Engine.Animation.Curve.Straight(Vector2.Zero, Vector2.One),
        effectorData = [new AlphaEffectorData { StartAlpha = 0, EndAlpha = 1 }],
        behaviour = timeLine,
    };
}
