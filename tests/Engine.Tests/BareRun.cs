using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

/// <summary>A run without frames, for parts that need no objects. Without a folder it has its own, which goes with it.</summary>
internal sealed class BareRun : Host
{
    private readonly bool ownsFolder;

    public BareRun(string? folder = null)
        : base(new HostOptions { UserFolder = folder ?? Directory.CreateTempSubdirectory("kerbline").FullName }) =>
        ownsFolder = folder == null;

    public string Folder => Options.UserFolder!;

    protected override void Dispose(bool disposing)
    {
        if (ownsFolder)
            Ended += () => Directory.Delete(Folder, recursive: true);
    }
}
