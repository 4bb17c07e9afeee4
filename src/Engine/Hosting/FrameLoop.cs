using System.Diagnostics;
using Kerbline.Engine.Animation;
using Kerbline.Engine.Developer;
using Kerbline.Engine.Drawing;
using Kerbline.Engine.Input;
using Kerbline.Engine.Interface;
using Kerbline.Engine.Physics;
using Kerbline.Engine.Sound;

namespace Kerbline.Engine.Hosting;

/// <summary>The stages of one frame, in their order. An error in a stage of the engine itself never takes the next ones with it.</summary>
internal sealed class FrameLoop
{
    private readonly Action<FrameStage> announce;
    private readonly (FrameStage Stage, Action Work)[] stages;
    private readonly float[] milliseconds;
    private int steps;

    /// <param name="announce">Called before each stage.</param>
    public FrameLoop(Action<FrameStage> announce)
    {
        this.announce = announce;
        stages =
        [
            (FrameStage.Input, TakeInput),
            (FrameStage.Physics, RunPhysics),
            (FrameStage.Frame, RunFrameHooks),
            (FrameStage.Tasks, () => TaskRunner.Current.Advance(WaitStage.Tasks)),
            (FrameStage.Animation, Animations.Advance),
            (FrameStage.LateFrame, RunLateHooks),
            (FrameStage.Layout, SheetRenderer.Layout),
            (FrameStage.Drawing, Draw),
            (FrameStage.EndOfFrame, () => TaskRunner.Current.Advance(WaitStage.EndOfFrame)),
            (FrameStage.Destruction, () => Destruction.Current.CarryDue())
        ];
        milliseconds = new float[stages.Length];
    }

    public FrameReport Report { get; private set; }

    /// <param name="seconds">Real time that this frame stands for.</param>
    public void Run(float seconds)
    {
        long garbage = GC.GetAllocatedBytesForCurrentThread();
        long began = Stopwatch.GetTimestamp();
        Clock.State.BeginFrame(seconds);
        foreach (var (stage, work) in stages)
        {
            long stageBegan = Stopwatch.GetTimestamp();
            announce(stage);
            Guard.Run(work);
            milliseconds[(int)stage] = (float)Stopwatch.GetElapsedTime(stageBegan).TotalMilliseconds;
        }

        Report = new FrameReport(
            (float)Stopwatch.GetElapsedTime(began).TotalMilliseconds,
            steps,
            Renderer.DrawCalls,
            Renderer.Triangles,
            GC.GetAllocatedBytesForCurrentThread() - garbage)
        { Stages = milliseconds };
    }

    /// <summary>The orderly end of a run: quit hooks, then all objects go.</summary>
    public static void End()
    {
        Guard.Run(Application.TellQuitting);
        Guard.Run(TaskRunner.Current.StopEverything);
        Guard.Run(Scenes.UnloadAll);
        Guard.Run(Prefs.Save);
        Guard.Run(Files.FinishWrites);
    }

    private static void TakeInput()
    {
        Guard.Run(Application.Advance);
        MainThread.Advance();
        InputFeed.BeginFrame();
        InterfaceInput.Advance();
    }

    private void RunPhysics()
    {
        var clock = Clock.State;
        steps = 0;
        while (clock.BeginStep())
        {
            if (steps++ == 0)
                Simulation.ShowTruePoses();

            try
            {
                Guard.Run(Simulation.BeginStep);
                Behaviours.Current.PhysicsStep();
                Simulation.Advance();
                TaskRunner.Current.Advance(WaitStage.PhysicsStep);
            }
            finally
            {
                clock.EndStep();
            }
        }

        Simulation.ShowDrawnPoses(clock.ShareOfStep);
    }

    private static void RunFrameHooks()
    {
        Guard.Run(Renderer.TellSeen);
        Behaviours.Current.StartNew();
        Behaviours.Current.Frame();
    }

    private static void RunLateHooks()
    {
        Behaviours.Current.LateFrame();
        SoundOutput.Advance();
    }

    private static void Draw()
    {
        bool rests = Application.Presence.IsMinimized || Host.Here is HeadlessHost { DrawsOnlyScreenshots: true } && !Screenshots.AreWanted;
        if (GameWindow.Current is not { } window || rests)
        {
            Renderer.Look();
            Screenshots.Serve(isComplete: false);
            Screenshots.Serve(isComplete: true);
            return;
        }

        Renderer.Draw(window);
        Screenshots.Serve(isComplete: false);
        SheetRenderer.Draw(window);
        Screenshots.Serve(isComplete: true);
        DeveloperPanels.Draw(window);
    }
}
