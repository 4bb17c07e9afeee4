using Velmorin.States;

namespace Kerbline.Framework.Tests.States;

public sealed class Switching : IDisposable
{
    private const string config =
        """
        {
          'states': {
            'initialState': 'first',
            'states': [
              { 'type': 'Kerbline.Framework.Tests.States.Switching+First', 'key': 'first' },
              { 'type': 'Kerbline.Framework.Tests.States.Switching+Second', 'key': 'menu', 'scenes': ['shared', 'menu'] },
              { 'type': 'Kerbline.Framework.Tests.States.Switching+Second', 'key': 'play', 'scenes': ['play', 'shared'] },
              { 'type': 'Kerbline.Framework.Tests.States.Switching+Broken', 'key': 'broken', 'scenes': ['shared', 'unknown'] }
            ],
            'subStates': [
              { 'type': 'Velmorin.States.ActivitySubstate', 'key': 'activity' },
              { 'type': 'Kerbline.Framework.Tests.States.Switching+Overlay', 'key': 'overlay', 'scenes': ['overlay'] }
            ]
          }
        }
        """;

    private readonly List<string> loads = [];
    private readonly FrameworkRun run;

    public Switching()
    {
        run = new FrameworkRun("", null, typeof(First), typeof(Second), typeof(Broken), typeof(Overlay));
        foreach (string name in (string[])["shared", "menu", "play", "overlay"])
            Scenes.Register(name, Build);

        run.Stop();
        run.Start(config);
        Settle("menu");

        IEnumerable<float> Build(Scene scene)
        {
            loads.Add(scene.Name);
            yield return 1;
        }
    }

    public void Dispose() => run.Dispose();

    [Fact]
    public void AToolFindsTheStateOfAScene()
    {
        var reader = new ConfigReader();
        Assert.Equal("play", reader.GetStateKeyForLaunchScene("Scenes/play.scene")); // it makes this one active
        reader.Config.states[1].defaultForEditorScene = ["Scenes/old.scene", "Scenes/play.scene"];
        Assert.Equal("menu", reader.GetStateKeyForLaunchScene("Scenes/play.scene"));
        reader.Config.ScenePathChanged("Scenes/old.scene", "Scenes/new.scene");
        Assert.Equal(["Scenes/new.scene", "Scenes/play.scene"], reader.Config.states[1].defaultForEditorScene);
        Assert.Equal("", reader.GetStateKeyForLaunchScene("Scenes/old.scene"));
    }

    [Fact]
    public void ScenesFollowTheStatesAndSharedOnesStay()
    {
        Assert.Equal(["shared", "menu"], loads);
        Assert.Equal("shared", Scenes.Active.Name);

        var progress = new List<float>();
        int completed = 0;
        Core.States.ProgressChangedTo += progress.Add;
        Core.States.OperationCompleted += () => completed++;
        IState? entered = null;
        Core.States.SwitchState("play", state => entered = state);
        Core.States.SwitchState("menu");
        Assert.Contains("currently in state switching", Assert.Single(run.Errors).Text);

        Settle("play");
        Assert.Same(Core.States.Active, entered);
        Assert.Equal(["shared", "menu", "play"], loads);
        Assert.Equal(["Core", "play", "shared"], Scenes.Loaded.Select(scene => scene.Name).Where(name => name != "").Order());
        Assert.Equal(progress.Order(), progress);
        Assert.Equal((1, 1f, 0f), (completed, progress[^1], Core.States.Progress));
    }

    /// <summary>Its load, its scene and all its hooks fail; the switch ends, and the next one works.</summary>
    [Fact]
    public void StateThatFailsEverywhereStopsNobody()
    {
        bool isEntered = false;
        Core.States.SwitchState("broken", _ => isEntered = true);
        Settle("broken");
        Assert.True(isEntered);
        Assert.Contains(run.Errors, error => error.Text.Contains("broken load"));

        Core.States.SwitchState("menu");
        Settle("menu");
        Assert.Single(Core.States.StateStack);
    }

    [Fact]
    public void SubStateLiesAboveItsStateUntilItLeavesOrIsAborted()
    {
        int left = 0;
        Core.States.EnterSubstate("overlay", _ => left++);
        Settle("overlay");
        Assert.Equal(["menu", "overlay"], Core.States.StateStack.Select(state => state.Key));

        ((SubState)Core.States.Active).Leave();
        Assert.Equal(("menu", 1), (Core.States.Active.Key, left));

        Core.States.EnterSubstate("overlay", _ => left++);
        Settle("overlay");
        Assert.Single(loads, "overlay");

        Core.States.SwitchState("play");
        Settle("play");
        Assert.Equal(["play"], Core.States.StateStack.Select(state => state.Key));
        Assert.Null(Scenes.Get("overlay"));
        Assert.Equal(1, left);
    }

    [Fact]
    public void ActivityCoversTheGameAndComesBackAfterASwitch()
    {
        var answers = new List<string>();
        Core.Activity.Enter(callback: result => answers.Add($"first {result}"));
        Core.Activity.Enter(callback: result => answers.Add($"second {result}"));
        Settle("activity");
        Assert.True(run.Host.StepUntil(() => answers.Count == 2, 2));

        Core.States.SwitchState("play");
        Assert.True(run.Host.StepUntil(() => Core.States.CurrentState.Key == "play" && Core.States.Active.Key == "activity", 5));

        Core.Activity.Exit(callback: result => answers.Add($"third {result}"));
        Assert.True(Core.Activity.IsEntered);
        Core.Activity.Exit(callback: result => answers.Add($"fourth {result}"));
        Settle("play");
        Assert.Equal(["first True", "second True", "third True", "fourth True"], answers);
        Assert.Empty(run.Errors);
    }

    /// <summary>As with clips that fail at once, or end while the game goes on to its next state.</summary>
    [Fact]
    public void ActivityThatEndsWhileItsStateLoadsLeavesNothingBehind()
    {
        for (int i = 0; i < 2; i++)
        {
            Core.Activity.Enter();
            Core.Activity.Exit();
        }

        run.Host.StepSeconds(1);
        Assert.Equal("menu", Core.States.Active.Key);

        Core.Activity.Enter();
        Settle("activity");
        Core.States.SwitchState("play");
        Assert.True(run.Host.StepUntil(() => Core.States.CurrentState.Key == "play", limit: 5));
        Core.Activity.Exit();
        run.Host.StepSeconds(1);
        Assert.Equal("play", Core.States.Active.Key);
    }

    [Fact]
    public void StopDuringASwitchEndsAndLeavesNoScenes()
    {
        Core.States.SwitchState("play");
        run.Host.Step(2);
        run.Stop();
        Assert.DoesNotContain(Scenes.Loaded, scene => scene.Name is "menu" or "shared" or "play");
        run.Start(config);
        Settle("menu");
    }

    private void Settle(string state) => Assert.True(
        run.Host.StepUntil(() => !Core.States.IsSwitchingState && Core.States.Active.Key == state, limit: 5),
        $"{state} never became active, but {Core.States.Active.Key}");

    /// <summary>Goes on to the menu as soon as it is there, like the game's own first state.</summary>
    public sealed class First : State
    {
        public override void BecameActive(State? previousActiveState) => Core.States.SwitchState("menu");
    }

    public sealed class Second : State;

    public sealed class Overlay : SubState;

    public sealed class Broken : State
    {
        public override IEnumerator<Wait> ProcessLoad()
        {
            yield return Wait.Frame;
            throw new InvalidOperationException("broken load");
        }

        public override IEnumerator<Wait> ProcessUnload() => throw new InvalidOperationException("broken unload");

        public override void OnEnter(State? previousState) => throw new InvalidOperationException("broken hook");

        public override void BecameActive(State? previousActiveState) => throw new InvalidOperationException("broken hook");

        public override void OnExit(State? nextState) => throw new InvalidOperationException("broken hook");
    }
}
