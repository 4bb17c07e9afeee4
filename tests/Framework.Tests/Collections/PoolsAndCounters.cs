using Kerbline.Engine.Hosting;
using Velmorin;

namespace Kerbline.Framework.Tests.Collections;

public sealed class PoolsAndCounters : IDisposable
{
    private readonly HeadlessHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void PoolKeepsSoManyIdleOnesAndSkipsDestroyedOnes()
    {
        int destroyed = 0, returned = 0;
        var pool = new ObjectPool<SceneObject>(() => new SceneObject("Thing"), _ => destroyed++, _ => returned++)
        {
            MaximumInactiveElements = 2,
        };
        SceneObject[] things = [pool.Get(), pool.Get(), pool.Get()];
        foreach (var thing in things)
            pool.Release(thing);

        pool.Release(things[0]);
        Assert.Equal((1, 2, 2, 0, 2), (destroyed, returned, pool.Count, pool.Active, pool.Inactive));

        World.DestroyNow(things[1]);
        Assert.Same(things[0], pool.Get());
        Assert.Equal((1, 1, 0), (pool.Count, pool.Active, pool.Inactive));
    }

    [Fact]
    public void SemaphoreTellsOnlyTheFirstLockAndTheLastRelease()
    {
        var told = new List<string>();
        var semaphore = new Semaphore();
        semaphore.Locked += () => told.Add("locked");
        semaphore.Unlocked += () => told.Add("unlocked");
        semaphore.Raise();
        semaphore.Raise();
        semaphore.Release();
        semaphore.Release();
        Assert.Throws<InvalidOperationException>(semaphore.Release);
        Assert.Equal(["locked", "unlocked"], told);
        Assert.Equal(0, semaphore.Value);
    }

    [Fact]
    public void QueueLetsGoOfItsMiddle()
    {
        var queue = new ManagedQueue<int>();
        for (int i = 0; i < 6; i++)
            queue.Enqueue(i);

        queue.RemoveAllMatching(number => number % 2 == 0);
        Assert.True(queue.Remove(3));
        Assert.Equal([1, 5], queue);
        queue.RemoveAllMatching(_ => true);
        Assert.Throws<InvalidOperationException>(() => queue.Dequeue());
    }
}
