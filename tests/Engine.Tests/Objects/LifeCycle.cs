using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

/// <summary>Hooks come in the promised order, whatever switches, copies or destroys their object.</summary>
public class LifeCycle
{
    [Fact]
    public void HooksComeInOrder()
    {
        using var game = new HeadlessHost();
        var diary = new List<string>();
        var gate = new SceneObject("Gate");
        var writer = gate.Add<Writer>(writer => writer.Diary = diary);
        Assert.Equal(["created", "on"], diary);

        game.Step(frameTime: 0.02f);
        Assert.Equal(["started", "step", "frame", "late"], diary.Skip(2));

        diary.Clear();
        gate.Active = false;
        game.Step(frameTime: 0.02f);
        writer.Enabled = false;
        gate.Active = true;
        Assert.Equal(["off"], diary);

        writer.Enabled = true;
        World.Destroy(gate);
        Assert.True(gate.IsAlive);
        diary.Clear();
        game.Step(frameTime: 0.001f);
        Assert.Equal(["frame", "late", "off", "destroyed"], diary);
        Assert.Null(writer.Alive());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AnErrorEndsOnlyItsOwnCall()
    {
        using var game = new HeadlessHost();
        var thing = new SceneObject("Thing");
        thing.Add<Failing>();
        var counter = thing.Add<Counter>();
        game.Step(3);
        Assert.Equal(3, counter.Frames);
        Assert.Equal(3, game.Errors.Count);
        Assert.Contains("Thing", game.Errors[0].Context);
    }

    [Fact]
    public void ListsMayChangeWhileTheyAreWalked()
    {
        using var game = new HeadlessHost();
        var third = new SceneObject("Third");
        var first = new SceneObject("First").Add<Actor>();
        var second = new SceneObject("Second").Add<Counter>();
        var late = third.Add<Counter>();
        first.Act = () =>
        {
            second.Enabled = false;
            World.DestroyNow(third);
            new SceneObject("New").Add<Counter>();
        };
        game.Step();
        Assert.Equal((0, 0), (second.Frames, late.Frames));

        first.Act = () => second.Enabled = true;
        game.Step();
        first.Act = null;
        game.Step();
        Assert.Equal(1, second.Frames);
        Assert.Equal(2, World.FindNamed("New")!.Get<Counter>()!.Frames);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void EverythingGoesWithTheRun()
    {
        var diary = new List<string>();
        using (new HeadlessHost())
            new SceneObject("Gate").Add<Writer>(writer => writer.Diary = diary);

        Assert.Equal(["created", "on", "quitting", "off", "destroyed"], diary.Where(line => line != "started"));
    }

    private sealed class Writer : Behaviour
    {
        public List<string> Diary { get; set; } = [];

        protected internal override void Created() => Diary.Add("created");

        protected internal override void Switched(bool on) => Diary.Add(on ? "on" : "off");

        protected internal override void Started() => Diary.Add("started");

        protected internal override void PhysicsStep() => Diary.Add("step");

        protected internal override void Frame() => Diary.Add("frame");

        protected internal override void LateFrame() => Diary.Add("late");

        protected internal override void ApplicationQuitting() => Diary.Add("quitting");

        protected internal override void Destroyed() => Diary.Add("destroyed");
    }

    private sealed class Counter : Behaviour
    {
        public int Frames { get; private set; }

        protected internal override void Frame() => Frames++;
    }

    private sealed class Failing : Behaviour
    {
        protected internal override void Frame() => throw new InvalidOperationException("Out of petrol.");
    }

    private sealed class Actor : Behaviour
    {
        public Action? Act { get; set; }

        protected internal override void Frame() => Act?.Invoke();
    }
}
