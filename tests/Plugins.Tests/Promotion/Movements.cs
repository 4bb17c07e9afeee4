using Kerbline.Engine.Hosting;

namespace Kerbline.Plugins.Tests.Promotion;

public sealed class Movements : IDisposable
{
    private readonly HeadlessHost game = new();
    private readonly List<string> news = [];

    public Movements()
    {
        AnimMaster.stopAnimationEvent += id => news.Add($"end {id}");
        AnimMaster.interruptAnimationEvent += id => news.Add($"stopped {id}");
        AnimMaster.animatedObjectIsNullEvent += id => news.Add($"gone {id}");
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void EndOnceAtTheirTarget()
    {
        var thing = new SceneObject("Thing");
        int now = AnimMaster.ScaleTo(thing, new Vector3(2), 0);
        Assert.Equal((1, new Vector3(2)), (now, thing.Transform.LocalScale));
        Assert.Equal(["end 1"], news);

        int curve = AnimMaster.CurveMove(thing, new Vector3(4, 0, 0), 1, 2, new Vector3(0, 5, 0));
        game.StepSeconds(0.5f);
        Assert.True(AnimMaster.AnimationStillAlive(curve));
        Assert.InRange(Vector3.Distance(thing.Transform.Position, new Vector3(2, 2, 0)), 0, 0.2f);
        game.StepSeconds(0.6f);
        Assert.Equal(new Vector3(4, 0, 0), thing.Transform.Position);

        int turn = AnimMaster.RotateTowardsToPoint(thing, Vector3.UnitY, Vector3.Zero, 180, 0.5f);
        game.StepSeconds(0.6f);
        Assert.InRange(Vector3.Distance(thing.Transform.Position, new Vector3(-4, 0, 0)), 0, 0.01f);
        Assert.Equal(["end 1", $"end {curve}", $"end {turn}"], news);
    }

    [Fact]
    public void CanBeStoppedAndLoseWhatTheyMove()
    {
        var (first, second) = (new SceneObject("First"), new SceneObject("Second"));
        int stopped = AnimMaster.MoveTo(first, Vector3.One, 1), lost = AnimMaster.MoveTo(second, Vector3.One, 1);
        AnimMaster.StopAnimationById(stopped);
        Assert.False(AnimMaster.AnimationStillAlive(stopped));
        World.Destroy(second);
        game.StepSeconds(2);
        Assert.Equal([$"stopped {stopped}", $"gone {lost}"], news);
        Assert.Equal(Vector3.Zero, first.Transform.Position);
        AnimMaster.StopAnimationById(stopped);
        Assert.Equal(2, news.Count);
    }
}
