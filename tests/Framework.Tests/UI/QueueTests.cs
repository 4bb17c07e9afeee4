using Velmorin.Worker;

namespace Kerbline.Framework.Tests.UI;

public sealed class QueueTests : IDisposable
{
    private readonly FrameworkRun run = new();
    private readonly Worker<Step> worker = new();
    private readonly List<string> told = [];

    public void Dispose() => run.Dispose();

    [Theory]
    [InlineData("+a -a +b", "+b")] // both together change nothing
    [InlineData("-a +b -a", "-a")]
    [InlineData("+a +b -b -a", "")]
    [InlineData("+a +b +c", "+a +b +c")]
    public void WhatCancelsOutIsLeftOutButAnswered(string steps, string run)
    {
        worker.Lock();
        Step[] all = [.. steps.Split(' ').Select(name => new Step(name, told))];
        foreach (var step in all)
            Assert.True(worker.RegisterTask(step));

        worker.Unlock();
        this.run.Host.Step(20);
        Assert.Equal(run, string.Join(' ', told));
        Assert.All(all, step => Assert.True(step.IsFinished));
        Assert.Empty(worker.Tasks);
    }

    [Fact]
    public void OneAfterAnotherAndNoneWhileLocked()
    {
        var first = new Step("+a", told) { Lasts = true };
        worker.RegisterTask(first);
        Assert.False(worker.RegisterTask(new Step("+a", told))); // is being done
        var second = new Step("+b", told);
        worker.RegisterTask(second);
        worker.RegisterTask(second);
        Assert.Equal("Task already registered!", Assert.Single(run.Errors).Text);
        worker.Lock();
        worker.Lock();
        first.Success();
        run.Host.Step(3);
        worker.Unlock();
        run.Host.Step(3);
        Assert.Equal(["+a"], told);
        worker.Unlock();
        run.Host.Step(3);
        Assert.Equal(["+a", "+b"], told);

        // One that fails or loses what it works on does not hold up the next.
        worker.RegisterTask(new Step("!", told));
        var lost = new Step("+c", told) { Lasts = true };
        worker.RegisterTask(lost);
        worker.RegisterTask(new Step("+d", told));
        run.Host.Step(3);
        lost.IsLost = true;
        run.Host.Step(3);
        Assert.Equal(["+a", "+b", "+c", "+d"], told);
        Assert.Equal(TaskState.Aborted, lost.CurrentState);
    }

    private sealed class Step(string name, List<string> told) : Task
    {
        public bool Lasts { get; init; }

        public bool IsLost { get; set; }

        public override void Execute()
        {
            base.Execute();
            if (name == "!")
                throw new InvalidOperationException(name);

            told.Add(name);
            if (!Lasts)
                Success();
        }

        public override bool IsValidTask() => !IsLost;

        public override bool WouldCancel(Task task) => task is Step other && other.Name[1..] == Name[1..] && other.Name != Name;

        public override bool IsTheSameAs(Task task) => task is Step other && other.Name == Name;

        private string Name => name;
    }
}
