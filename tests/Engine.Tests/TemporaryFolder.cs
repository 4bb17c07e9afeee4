namespace Kerbline.Engine.Tests;

/// <summary>An empty folder that goes with its holder.</summary>
internal sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("kerbline").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
