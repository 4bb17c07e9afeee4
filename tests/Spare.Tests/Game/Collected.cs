using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;
using VirovovIror;

namespace Kerbline.Spare.Tests.Game;

public class Collected
{
    [Fact]
    public void OnlyTheVehicleTakesThings()
    {
        using var host = new HeadlessHost();
        LayerNames.Define();
        var thing = new SceneObject("Thing");
        thing.Add<BallShape>(ball => ball.IsVolume = true);
        thing.Add<Pickup>();
        Come(LayerNames.Traffic);
        Assert.True(thing.IsAlive);
        Come(LayerNames.Vehicle);
        Assert.False(thing.IsAlive);

        void Come(string layer)
        {
            var car = new SceneObject("Car") { Layer = Layers.Number(layer) };
            car.Add<BoxShape>();
            car.Add<Body>(body => body.HasGravity = false);
            host.StepSeconds(0.2f);
            World.DestroyNow(car);
        }
    }
}
