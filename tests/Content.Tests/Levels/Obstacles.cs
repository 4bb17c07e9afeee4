using Kerbline.Content.Levels.Elements;
using Kerbline.Engine.Hosting;
using Kerbline.Engine.Physics;

namespace Kerbline.Content.Tests.Levels;

public sealed class Obstacles
{
    [Fact]
    public void ConesAndFencesFallOverWhenACarDrivesIntoThem()
    {
        using var game = new HeadlessHost();
        var ground = new SceneObject("Ground");
        ground.Transform.Position = new Vector3(0, -0.5f, 0);
        ground.Add<BoxShape>(box => box.Size = new Vector3(100, 1, 100));
        foreach (var build in (Action<SceneObject>[])[Cones.Counted, Barriers.Fence])
        {
            var thing = new SceneObject("Thing");
            build(thing);
            game.StepSeconds(3);
            Assert.True(thing.Transform.Up.Y > 0.99f, "It does not stand by itself.");

            var car = new SceneObject("Car");
            car.Transform.Position = new Vector3(0, 0.72f, -4);
            car.Add<BoxShape>(box => box.Size = new Vector3(1.8f, 0.9f, 4));
            car.Add<Body>(body => (body.Mass, body.HasGravity, body.Velocity) = (1300, false, new Vector3(0, 0, 4)));
            game.StepSeconds(3);
            Assert.True(thing.Transform.Up.Y < 0.5f, $"{build.Method.Name} was only pushed along: {thing.Transform.Up} at {thing.Transform.Position}.");
            Assert.InRange(car.Get<Body>()!.Velocity.Z, 2, 4);
            World.DestroyNow(car);
            World.DestroyNow(thing);
        }
    }
}
