using Kerbline.Engine.Hosting;
using Velmorin.Effects;
using Velmorin.Effects.Internal;

namespace Kerbline.Framework.Tests.Effects;

/// <summary>Several effects move one object that others move too.</summary>
public sealed class Poses : IDisposable
{
    private readonly HeadlessHost host = new();
    private readonly SceneObject item = new("Item");

    public void Dispose()
    {
        Assert.Empty(host.Errors);
        host.Dispose();
    }

    [Fact]
    public void EffectsAddUpAroundThePlaceThatTheGameGives()
    {
        item.Transform.LocalPosition = new Vector3(5, 0, 0);
        item.Transform.LocalScale = new Vector3(2);
        Show(new SlideEffectorData { Offset = new Vector3(0, 100, 0) });
        Show(new SlideEffectorData { Offset = new Vector3(3, -2, 0) });
        Show(new ScaleEffectorData { UseRelativeScale = true, UseUnifiedScale = true, UnifiedTo = 0.5f });
        Show(new ScaleEffectorData { UseRelativeScale = true, CustomTo = new Vector3(1, 2, 1) });
        host.Step();
        Assert.Equal(new Vector3(8, 98, 0), item.Transform.LocalPosition);
        Assert.Equal(new Vector3(1, 2, 1), item.Transform.LocalScale);

        item.Transform.LocalPosition = new Vector3(50, 0, 0);
        host.Step();
        Show(new SlideEffectorData { Offset = new Vector3(1, 0, 0) });
        host.Step();
        Assert.Equal(new Vector3(54, 98, 0), item.Transform.LocalPosition);
    }

    [Fact]
    public void AShakeStaysInItsRangeAndEndsAtRest()
    {
        var effect = Make(new ShakeEffectorData
        {
            PositionAmplitude = new Vector3(4, 0, 0),
            RotationAmplitude = new Vector3(0, 10, 0),
            OctaveCount = 8,
        });
        float farthest = 0, last = 0;
        for (int play = 0; play < 2; play++)
        {
            effect.Play();
            while (effect.IsPlaying)
            {
                host.Step();
                farthest = MathF.Max(farthest, MathF.Abs(item.Transform.LocalPosition.X));
                last = MathF.Max(last, MathF.Abs(Maths.WrapAngle(item.Transform.LocalAngles.Y)));
            }
        }

        Assert.InRange(farthest, 0.8f, 4);
        Assert.InRange(last, 3, 10);
        host.Step();
        Assert.Equal((Vector3.Zero, Quaternion.Identity), (item.Transform.LocalPosition, item.Transform.LocalRotation));
    }

    private void Show(EffectorData part, float progress = 1) => Make(part).SetProgress(progress);

    private Effect Make(EffectorData part)
    {
        part.overrideAnimationCurve = true;
        part.animationCurve = Kerbline.Engine.Animation.Curve.Straight(Vector2.Zero, Vector2.One);
        return item.Add<Effect>(each => (each.data.effectorData, each.data.behaviour) = ([part], [new BehaviourData()]));
    }
}
