using Kerbline.Engine.Animation;
using Kerbline.Engine.Hosting;
using Velmorin.Effects;
using Velmorin.Effects.Internal;

namespace Kerbline.Spare.Tests.Framework;

public class Turns
{
    [Theory]
    [InlineData(360, 0.25f, 90)]
    [InlineData(360, 0.5f, 180)]
    [InlineData(-170, 1, 190)]
    public void GoTheWholeWay(float target, float progress, float angle)
    {
        using var host = new HeadlessHost();
        var turn = new RotateEffectorData
        {
            TargetRotation = new Vector3(0, target, 0),
            overrideAnimationCurve = true,
            animationCurve = Curve.Straight(Vector2.Zero, Vector2.One)
        };
        var item = new SceneObject("Item");
        item.Add<Effect>(each => (each.data.effectorData, each.data.behaviour) = ([turn], [new BehaviourData()])).SetProgress(progress);
        host.Step();
        Assert.Equal(angle, item.Transform.LocalAngles.Y, 0.01f);
        Assert.Empty(host.Errors);
    }
}
