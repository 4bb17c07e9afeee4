using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>Files that a worker is still writing, by full path. The run does not end before they are on disk.</summary>
internal sealed class LateWrites
{
    private readonly Dictionary<string, Task<bool>> last = [];
    private readonly Dictionary<string, LateWrite> next = [];
    private readonly Host run = Host.Here;

    public LateWrites() => run.Ended += () =>
    {
        foreach (var write in last.Values)
            write.Wait();
    };

    public Operation Start(string path, byte[] content)
    {
        var operation = new Pending<bool>();
        if (next.TryGetValue(path, out var waiting) && waiting.TryTake(content, operation))
            return operation;

        var write = next[path] = new LateWrite(path, run);
        write.TryTake(content, operation);
        last[path] = last.GetValueOrDefault(path, Task.FromResult(true)).ContinueWith(_ => write.Run(), TaskScheduler.Default);
        return operation;
    }

    /// <summary>So that whoever touches the file next finds it as it was left. False when the last write has failed.</summary>
    public bool WaitFor(string path) => !last.Remove(path, out var write) || write.Result;

    public void WaitForAll()
    {
        foreach (string path in last.Keys.ToArray())
            WaitFor(path);
    }
}
