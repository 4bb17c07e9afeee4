using DataManagement;

namespace BuildVersionInfo;

/// <summary>Reads and writes the record of the build, which the build itself puts beside the packaged files.</summary>
public class BuildInfoDataManager
{
    private const string fileName = "BuildVersion.xml";

    public static BuildInfoDataManager Instance => instance.Value;

    public string fileDirectory = Path.Combine(Files.PackageFolder, "BuildVersion");

    /// <summary>Null without a record that can be read.</summary>
    public BuildInfoDefinition? LoadBuildInfo() => Serializer.DeserializeXML<BuildInfoDefinition>(Files.Read(FilePath));

    public void SaveBuildInfo(BuildInfoDefinition buildInfo)
    {
        if (Serializer.SerializeXML(buildInfo) is { } bytes)
            Files.Write(FilePath, bytes);
    }

    private string FilePath => Path.Combine(fileDirectory, fileName);

    private static readonly PerRun<BuildInfoDataManager> instance = new(() => new());
}
