using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

public class Tasks
{
    public static TheoryData<string, Func<Wait>, int> Waits => new()
    {
        { "frame", () => Wait.Frame, 1 },
        { "frames", () => Wait.Frames(3), 3 },
        { "no frames", () => Wait.Frames(0), 0 },
        { "half a second", () => Wait.Seconds(0.5f), 5 },
        { "no time, but a frame", () => Wait.Seconds(0), 1 },
        { "half a real second", () => Wait.RealSeconds(0.5f), 5 },
        { "what is true", () => Wait.Until(() => true), 0 },
        { "a moment", () => Wait.Until(() => Clock.FrameCount == 4), 4 },
        { "a routine", () => Wait.For(Two()), 2 },
        { "a task", () => FrameTasks.Run(Two()), 2 },
    };

    [Theory]
    [MemberData(nameof(Waits))]
    public void EveryWaitTakesItsTime(string name, Func<Wait> wait, int frames)
    {
        using var game = new HeadlessHost();
        var task = FrameTasks.Run(One(wait));
        int steps = 0;
        for (; !task.IsDone && steps < 20; steps++)
            game.Step(frameTime: 0.1f);

        Assert.True(frames == steps, $"{name}: {steps} frames");
    }

    [Fact]
    public void TheFrameEndsAfterTheStepAndTheTasks()
    {
        using var game = new HeadlessHost();
        var diary = new List<string>();
        FrameTasks.Run(Write("end", Wait.EndOfFrame));
        FrameTasks.Run(Write("frame", Wait.Frame));
        FrameTasks.Run(Write("step", Wait.PhysicsStep));
        game.Step(2, frameTime: 0.02f);
        Assert.Equal(["step", "frame", "end", "step", "frame", "end"], diary);

        IEnumerator<Wait> Write(string word, Wait wait)
        {
            while (true)
            {
                yield return wait;
                diary.Add(word);
            }
        }
    }

    [Fact]
    public void AStoppedTaskCleansUpAndStaysSilent()
    {
        using var game = new HeadlessHost();
        var owner = new SceneObject("Owner").Add<Owner>();
        bool cleaned = false, told = false;
        var task = owner.RunTask(Careful());
        task.Done += _ => told = true;
        game.Step();
        owner.Object.Active = false;
        Assert.Equal((true, true, false), (cleaned, task.WasStopped, told));
        Assert.NotNull(owner.RunTask(Careful()).Error);

        IEnumerator<Wait> Careful()
        {
            try
            {
                yield return Wait.For(Two());
                yield return Wait.RealSeconds(100);
            }
            finally
            {
                cleaned = true;
            }
        }
    }

    [Fact]
    public void WhoWaitsForAFailedTaskIsTold()
    {
        using var game = new HeadlessHost();
        Exception? seen = null;
        FrameTasks.Run(Waiting());
        game.Step(2);
        Assert.IsType<TimeoutException>(seen);
        Assert.Single(game.Errors);

        IEnumerator<Wait> Waiting()
        {
            var task = FrameTasks.Run(Late());
            yield return task;
            seen = task.Error;
        }

        static IEnumerator<Wait> Late()
        {
            yield return Wait.Frame;
            throw new TimeoutException();
        }
    }

    [Fact]
    public void APausedTaskKeepsTheTimeThatWasLeft()
    {
        using var game = new HeadlessHost();
        var task = FrameTasks.Run(One(() => Wait.Seconds(0.5f)));
        game.Step(2, frameTime: 0.1f);
        task.Paused = true;
        game.Step(20, frameTime: 0.1f);
        task.Paused = false;
        game.Step(2, frameTime: 0.1f);
        Assert.False(task.IsDone);
        game.Step(2, frameTime: 0.1f);
        Assert.True(task.IsDone);
    }

    private static IEnumerator<Wait> One(Func<Wait> wait)
    {
        yield return wait();
    }

    private static IEnumerator<Wait> Two()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    private sealed class Owner : Behaviour;
}
