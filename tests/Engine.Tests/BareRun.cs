using Kerbline.Engine.Hosting;

namespace Kerbline.Engine.Tests;

/// <summary>A run without frames, for parts that need no objects. Its user folder goes with it.</summary>
internal sealed class BareRun : Host
{
    public BareRun(string? folder = null)
        : base(new HostOptions { UserFolder = folder ?? Directory.CreateTempSubdirectory("kerbline").FullName }) { }

    public string Folder => Options.UserFolder!;

    protected override void Dispose(bool disposing) => Ended += () => Directory.Delete(Folder, recursive: true);
}
