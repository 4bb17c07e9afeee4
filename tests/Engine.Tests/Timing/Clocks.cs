using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class Clocks
{
    [Theory]
    [InlineData(1 / 60f, 60, 1f, 50)]
    [InlineData(0.02f, 50, 1f, 50)]
    [InlineData(0.02f, 50, 0.2f, 10)]
    [InlineData(0.02f, 50, 0f, 0)]
    [InlineData(0.125f, 8, 1f, 50)] // a slow computer drives as fast as its clock goes
    [InlineData(1f, 3, 1f, 30)]
    public void StepsFollowGameTime(float frameTime, int frames, float scale, int steps)
    {
        using var game = new HeadlessHost();
        var counter = new SceneObject("Counter").Add<Counter>();
        Clock.Scale = scale;
        game.Step(frames, frameTime);
        Assert.Equal(steps, counter.Steps);
        Assert.Equal(frames * frameTime, Clock.RealNow, 0.001);
        Assert.Equal(frames * Math.Min(frameTime, 0.2f) * scale, Clock.Now, 0.001);
    }

    private sealed class Counter : Behaviour
    {
        public int Steps { get; private set; }

        protected internal override void PhysicsStep()
        {
            Assert.Equal((Clock.Step, true), (Clock.Delta, Clock.InPhysicsStep));
            Steps++;
        }
    }
}
