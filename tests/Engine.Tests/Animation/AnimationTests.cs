using Kerbline.Engine.Animation;
using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests.Animation;

public class AnimationTests
{
    [Fact]
    public void CurvesAreSmoothBetweenAndConstantOutside()
    {
        var curve = new Curve(new CurveKey(1, 10), new CurveKey(0, 0, 5, 0));
        Assert.Equal([0, 0, 1.5625f, 5, 10, 10], new[] { -1, 0, 0.25f, 0.5f, 1, 3 }.Select(curve.At));
        curve.Add(new CurveKey(1, 4));
        curve.Add(new CurveKey(0.5f, 7));
        Assert.Equal([0f, 7, 4], curve.Keys.Select(key => key.Value));
        Assert.Equal(2.5f, Curve.Straight(new(0, 0), new(1, 2), new(2, 3)).At(1.5f), 5);
        Assert.Equal(0, new Curve().At(1));
        Assert.Equal(0.25f, new ColorCurve((0, Color.Black), (1, Color.White)).At(0.25f).G);
    }

    [Fact]
    public void AMotionMovesAGateAndSendsItsOperations()
    {
        using var game = new HeadlessHost();
        var root = new SceneObject("Gate");
        var bar = new SceneObject("Bar", root.Transform);
        var bell = root.Add<Bell>();
        var player = root.Add<MotionPlayer>();
        player.Motions.Add(new Motion
        {
            Name = "open",
            Tracks =
            [
                new Track("Bar", TrackKind.Pitch, Curve.Straight(new(0, 0), new(1, -90))),
                new Track("", TrackKind.Value, Curve.Straight(new(0, 1), new(1, 3)), "Bell.Loudness")
            ],
            Events = [(0, "Ring"), (0.5f, "Ring"), (1, "Ring")]
        });

        Assert.False(player.Play("close"));
        Assert.True(player.Play("open"));
        game.StepSeconds(0.5f);
        Assert.InRange(bar.Transform.LocalAngles.X, 300, 330);
        Assert.True(game.StepUntil(() => !player.IsPlaying, limit: 0.6f));
        Assert.Equal(270, bar.Transform.LocalAngles.X, 2);
        Assert.Equal(3, bell.Loudness);
        Assert.Equal(3, bell.Rings);
        Assert.True(bell.Changes > 50);

        player.Speed = -1;
        player.Play("open");
        game.StepSeconds(1.1f);
        Assert.Equal(6, bell.Rings);
        Assert.Equal(0, bar.Transform.LocalAngles.X, 2);

        player.Play("open");
        player.Sample();
        player.Stop();
        player.Sample();
        Assert.Equal(1, bell.Loudness);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void AStateGraphFollowsItsParameters()
    {
        using var game = new HeadlessHost();
        var step = new Step();
        var graph = new StateGraph
        {
            Name = "person",
            States =
            [
                new GraphState("Base.Idle"),
                new GraphState("Base.Walk", Slide(0, 10)) { SpeedParameter = "Speed", Behaviours = () => [step] },
                new GraphState("Base.Phone", Slide(5, 5))
            ],
            Transitions =
            [
                new GraphTransition("Base.Idle", "Base.Walk", [new GraphCondition("Move")]),
                new GraphTransition("", "Base.Phone", [new GraphCondition("Phone", Comparison.Triggered)]),
                new GraphTransition("Base.Phone", "Base.Idle", [])
            ]
        };
        var player = new SceneObject("Person").Add<StatePlayer>();
        Assert.False(player.IsReady);
        player.Graph = graph;
        player.Set("Speed", 2f);
        game.Step(2);
        Assert.True(player.IsIn("Base.Idle"));

        player.Set("Move", true);
        game.StepSeconds(0.6f);
        Assert.True(player.IsIn("Base.Walk"));
        Assert.InRange(player.StateTime, 1.05f, 1.25f);
        Assert.Equal(10, player.Transform.LocalPosition.X, 3);
        Assert.Equal(1, step.Entries);

        player.Trigger("Phone");
        game.Step(2);
        Assert.True(player.IsIn("Base.Phone"));
        Assert.Equal(1, step.Exits);
        game.StepSeconds(0.8f);
        Assert.True(player.IsIn("Base.Phone"));
        player.Set("Move", false);
        game.StepSeconds(0.4f);
        Assert.True(player.IsIn("Base.Idle"));

        Clock.Scale = 0;
        game.Step(2);
        player.Play(StatePlayer.IdOf("Base.Walk"), 0.5f);
        Assert.Equal(5, player.Transform.LocalPosition.X, 3);
        Assert.Equal(unchecked((int)0x811C9DC5), StatePlayer.IdOf(""));
        Assert.Equal(unchecked((int)0xE40C292C), StatePlayer.IdOf("a"));
        Assert.Empty(game.Errors);

        static Motion Slide(float from, float to) => new()
        {
            Name = "slide",
            Tracks = [new Track("", TrackKind.PositionX, Curve.Straight(new(0, from), new(1, to)))]
        };
    }

    private sealed class Bell : Behaviour
    {
        public float Loudness { get; set; }

        public int Rings { get; private set; }

        public int Changes { get; private set; }

        [Callable]
        public void Ring() => Rings++;

        protected internal override void Animated() => Changes++;
    }

    private sealed class Step : StateBehaviour
    {
        public int Entries { get; private set; }

        public int Exits { get; private set; }

        protected internal override void Entered(StatePlayer player) => Entries++;

        protected internal override void Left(StatePlayer player) => Exits++;
    }
}
