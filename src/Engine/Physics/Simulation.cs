using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Physics;

/// <summary>The physical world as a whole. Same inputs give the same result on every run.</summary>
public static class Simulation
{
    /// <summary>m/s².</summary>
    public static Vector3 Gravity { get => gravity.Value; set => gravity.Value = value; }

    /// <summary>
    /// Drives and crashes some boxes out of sight, so that the first real steps do not stutter. Takes about 0.7 s; for the
    /// first loading screen.
    /// </summary>
    public static void WarmUp() => Rehearsal.Play();

    /// <summary>Before the step hooks of the behaviours.</summary>
    public static event Action? StepBegins { add => stepBegins.Value += value; remove => stepBegins.Value -= value; }

    /// <summary>After solver and contact hooks.</summary>
    public static event Action? StepEnded { add => stepEnded.Value += value; remove => stepEnded.Value -= value; }

    /// <summary>Right before the step hooks.</summary>
    internal static void BeginStep() => stepBegins.Value?.Invoke();

    /// <summary>
    /// One step of <see cref="Clock.Step"/>: solver, volume hooks, contact hooks. The step hooks have run before.
    /// </summary>
    internal static void Advance()
    {
        State.Advance();
        if (stepEnded.Value is { } handlers)
            Guard.Run(handlers);
    }

    /// <summary>Transforms of bodies show their true poses, for physics steps.</summary>
    internal static void ShowTruePoses() => State.ShowPoses(1);

    /// <summary>Transforms of bodies show where they are drawn, between the last two steps.</summary>
    /// <param name="share">0: the last step but one. 1: the last step.</param>
    internal static void ShowDrawnPoses(float share) => State.ShowPoses(share);

    internal static SimulationState State => state.Value;

    private static readonly PerRun<Vector3> gravity = new(() => new(0, -9.81f, 0));
    private static readonly PerRun<Action?> stepBegins = new();
    private static readonly PerRun<Action?> stepEnded = new();
    private static readonly PerRun<SimulationState> state = new(() =>
    {
        var state = new SimulationState();
        Host.Here.Ended += state.Dispose;
        return state;
    });
}
