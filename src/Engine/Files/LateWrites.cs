using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>Files that a worker is still writing, by full path. The run does not end before they are on disk.</summary>
internal sealed class LateWrites
{
    private readonly Dictionary<string, Task> last = [];
    private readonly Host run = Host.Here;

    public LateWrites() => run.Ended += () =>
    {
        foreach (var write in last.Values)
            write.Wait();
    };

    public Operation Start(string path, byte[] content)
    {
        var operation = new Pending<bool>();
        last[path] = last.GetValueOrDefault(path, Task.CompletedTask).ContinueWith(_ =>
        {
            try
            {
                SafeFile.Write(path, content);
                run.Posted.Add(() => operation.Finish(true));
            }
            catch (Exception error)
            {
                Journal.Error(error);
                run.Posted.Add(() => operation.Fail(error));
            }
        }, TaskScheduler.Default);
        return operation;
    }

    /// <summary>So that whoever touches the file next finds it as it was left.</summary>
    public void WaitFor(string path)
    {
        if (last.Remove(path, out var write))
            write.Wait();
    }

    public void WaitForAll()
    {
        foreach (string path in last.Keys.ToArray())
            WaitFor(path);
    }
}
