using Kerbline.Engine.Hosting;

namespace Kerbline.Engine;

/// <summary>A file that waits for a worker. Until one takes it, newer content may replace the old, so that only the last is written.</summary>
internal sealed class LateWrite(string path, Host run)
{
    private readonly Lock gate = new();
    private readonly List<Pending<bool>> operations = [];
    private byte[]? content;
    private bool isTaken;

    /// <summary>False when a worker has begun to write.</summary>
    public bool TryTake(byte[] newer, Pending<bool> operation)
    {
        lock (gate)
        {
            if (isTaken)
                return false;

            content = newer;
            operations.Add(operation);
            return true;
        }
    }

    /// <summary>False when it could not be written.</summary>
    public bool Run()
    {
        lock (gate)
            isTaken = true;

        try
        {
            SafeFile.Write(path, content);
            content = null;
            run.Posted.Add(() => operations.ForEach(operation => operation.Finish(true)));
            return true;
        }
        catch (Exception error)
        {
            if (error is IOException)
                Journal.Error(error.Message); // a full disk is nobody's mistake
            else
                Journal.Error(error);

            run.Posted.Add(() => operations.ForEach(operation => operation.Fail(error)));
            return false;
        }
    }
}
